/*
 * Checks that a registered template can be changed like any object, that copies take over its
 * values, and that it gets none of the calls its copies get. The order matters: the template is
 * changed first, then copied, and only then does one copy change its list.
 */
using Parlour.Engine;

namespace Parlour.Tests.Engine;

public class TemplatesTests
{
    sealed class Crate : Component, ITemplated
    {
        public int Calls;
        public int Boards = 3;
        public List<string> Prizes = [];
        public Sprite? Picture;
        protected override void Created() => Calls++;
        protected override void Update() => Calls++;
        /// <summary>
        /// Prizes is spread into a new list so that copies don't share one, while the picture is
        /// passed on as the same object. Calls is left out, so a copy counts from 0.
        /// </summary>
        public void TakeFrom(Component template)
        {
            var t = (Crate)template;
            (Boards, Prizes, Picture) = (t.Boards, [.. t.Prizes], t.Picture);
        }
    }

    [Fact]
    public void A_template_is_read_and_written_but_runs_nothing_and_each_copy_has_lists_of_its_own()
    {
        using var app = new GameApp();
        app.Templates.Register("Pieces/Crate", o => o.Add<Crate>());
        var template = app.Templates.Original("Pieces/Crate").Get<Crate>()!;
        (template.Boards, template.Picture) = (5, app.Sprites.Get("crate"));
        template.Prizes.Add("coin");
        Crate one = Copy(), two = Copy();
        one.Prizes.Add("star");
        app.Step(.1f);
        Assert.Equal(0, template.Calls);
        // Two calls are Created and the update of the one step; the template beside it stays at 0.
        Assert.Equal((5, 2), (one.Boards, one.Calls));
        Assert.Equal("Crate", one.Name);
        Assert.Equal(["coin"], two.Prizes);
        Assert.Equal(["coin"], template.Prizes);
        Assert.Same(template.Picture, two.Picture);

        Crate Copy() => app.Templates.Create("Pieces/Crate", app.Scenes.Root).Get<Crate>()!;
    }
}
