/*
 * Builds the parts of each board booster's view and holds the "Work" clips that bring them to
 * life. The two are joined by the child names "Tool", "Burst" and "Cut", so a renamed child needs
 * the same change in its clips. The parts start inactive and the clip switches them on. Clip and
 * particle times are in milliseconds and have to agree with the seconds that the booster classes
 * wait in Act.
 */
using System.Numerics;
using Parlour.Game.Pieces;

namespace Parlour.Game.Boosters;

/// <summary>
/// How boosters look at their work: a tool that is hidden until then, and what flies when it strikes. All times are those of the sounds.
/// <code>View / Tool (the clip moves it) / Picture, particles</code>
/// </summary>
static class ToolPictures
{
    /// <summary>
    /// Scales both the picture and its offset from the pivot, so the offsets passed to AddTool are
    /// in the measure of the unscaled picture.
    /// </summary>
    const float Size = 2;

    // Over all pieces and what bursts.
    const int Order = 30;

    /// <summary>The mallet's handle ends at its pivot, and its face hits the middle of the cell.</summary>
    public static void Hammer(SceneObject view)
    {
        view.AddTool("hammer", new(26, 30)).LocalPosition = Art.Units(-122, 50);
        // The burst is switched on when the clip starts, so each kind waits by its own At. They go
        // off from 900 to 910, around the blow that GloveBooster deals after .91 seconds.
        view.AddBurst(
            new("fx_flash") { At = 900, Life = 220, Size = [(0, .3f), (70, 1.7f, Ease.OutCubic), (220, 2)], Opacity = [(80, 1), (220, 0)] },
            new("fx_ring") { At = 905, Life = 330, Size = [(0, .3f), (330, 2.1f, Ease.OutCubic)], Opacity = [(0, 1), (120, .8f), (330, 0)] },
            new("fx_spark") { At = 905, Count = 12, Even = true, Life = (300, 460), Out = (100, 165), Spin = 60, Scale = (.7f, 1.2f), Size = [(0, .5f), (90, 1), (460, 0)] },
            new("fx_dust_1", "fx_dust_2") { At = 910, Count = 8, Even = true, Life = (340, 480), From = 44, Out = (50, 90), Size = [(0, .2f), (140, .65f, Ease.OutQuad), (480, .4f)], Opacity = [(0, .9f), (200, .7f), (480, 0)] });
    }

    /// <summary>
    /// The mallet draws back to 54 degrees at 720, strikes to -45 at 900, rests there for 40 and
    /// springs back. If the strike moves, the At times in Hammer and GloveBooster's Swing must move
    /// with it.
    /// </summary>
    public static readonly Clip HammerWork = new Clip("Work").On("Tool").Active((0, true))
        .Scale((0, 0), (110, 1.12f, Ease.OutQuad), (190, 1, Ease.InOutQuad))
        .Rotate((0, -8), (120, -16, Ease.OutQuad), (560, 46, Ease.InOutQuad), (720, 54, Ease.OutQuad), (900, -45, Ease.InCubic), (940, -45), (1040, -24, Ease.OutQuad), (1140, -32, Ease.InOutQuad))
        .Fade((1080, 1), (1220, 0)).On("Burst").Active((0, true));

    /// <summary>The blade lies along the row, its teeth down; it goes to and fro while it moves on.</summary>
    public static void Saw(SceneObject view)
    {
        view.AddCut("#FFF6CF", 12, 1.4f);
        view.AddTool("saw", new(-28, 0), flip: true).LocalPosition = Art.Units(0, 24);
        // Both kinds are endless, so they go on until SawWork switches the burst off at 1000.
        view.AddBurst(
            new("fx_dust_1") { Every = 34, Endless = true, Life = (260, 380), Direction = 120, Spread = 90, Out = (30, 70), Falls = 30, Scale = (.35f, .6f), Opacity = [(0, .9f), (380, 0)], StaysBehind = true },
            new("shard_crumb") { Every = 22, Endless = true, Life = (320, 460), Direction = 105, Spread = 110, Out = (60, 110), Falls = 110, Scale = (.4f, .8f), Spin = 200, Opacity = [(300, 1), (460, 0)], StaysBehind = true });
    }

    /// <summary>
    /// The clip only rocks the blade in place; SawBooster slides the whole booster along the row in
    /// the same first second. After 1000 the blade swings away and fades while the cells burst.
    /// </summary>
    public static readonly Clip SawWork = new Clip("Work").On("Tool").Active((0, true))
        .Rotate((0, 33), (100, 37), (200, 33), (300, 37), (400, 33), (500, 37), (600, 33), (700, 37), (800, 33), (900, 37), (1000, 35), (1160, 12, Ease.OutQuad))
        .MoveX([.. Strokes(5, 200, 30), (1000, 0), (1160, 70, Ease.OutQuad)])
        .Scale((0, 0), (110, 1.1f, Ease.OutQuad), (170, 1)).Fade((1020, 1), (1160, 0))
        .On("Burst").Active((0, true), (1000, false)).On("Cut").Active((0, true));

    /// <summary>
    /// Gives two keys for each stroke, one at its start and one halfway. Strokes(5, 200, 30) runs
    /// from -30 at 0 and 30 at 100 up to 30 at 900, so the caller has to add the key that brings
    /// the blade to rest.
    /// </summary>
    static IEnumerable<ClipKey> Strokes(int count, float each, float far)
    {
        for (var i = 0; i < count; i++)
        {
            yield return (i * each, -far, Ease.InOutSine);
            yield return (i * each + each / 2, far, Ease.InOutSine);
        }
    }

    /// <summary>The blade goes up the wall and leaves a clean strip; a flick at the end.</summary>
    public static void Scraper(SceneObject view)
    {
        view.AddCut("#FFFFFF", 88, 1.2f);
        view.AddTool("scraper", new(-20, -22)).LocalPosition = Art.Units(0, 24);
        view.AddBurst(
            new("shard_wallpaper_1", "shard_wallpaper_2", "shard_wallpaper_3") { Every = 40, Endless = true, Life = (380, 520), Direction = 90, Spread = 150, Out = (70, 130), Falls = 130, Scale = (.5f, .9f), Spin = 220, Opacity = [(340, 1), (520, 0)], StaysBehind = true },
            new("fx_dust_2") { Every = 50, Endless = true, Life = 340, Spread = 200, Out = (30, 60), Scale = (.5f, .8f), Opacity = [(0, .8f), (340, 0)], StaysBehind = true });
    }

    /// <summary>
    /// Until 500 the tool swings in at the foot of the column, while TrowelBooster waits for Comes.
    /// Then it holds nearly still, as the booster itself slides up for a second. Burst and cut
    /// start only at 500, so that nothing is scraped before the blade touches the wall.
    /// </summary>
    public static readonly Clip ScraperWork = new Clip("Work").On("Tool").Active((0, true))
        .Scale((0, 0), (120, 1.12f, Ease.OutQuad), (200, 1, Ease.InOutQuad))
        .Rotate((0, 10), (240, 52, Ease.OutQuad), (440, 34, Ease.InOutQuad), (500, 40), (1440, 42), (1530, 4, Ease.OutQuad), (1620, 16, Ease.InOutQuad))
        .MoveY((0, 16), (240, 100, Ease.OutQuad), (440, 40, Ease.InOutQuad), (500, 0, Ease.InQuad), (1440, 0), (1530, 52, Ease.OutQuad))
        .Fade((1540, 1), (1680, 0)).On("Burst").Active((0, false), (500, true), (1480, false)).On("Cut").Active((0, false), (500, true));

    /// <summary>The sign in the middle of the whirl.</summary>
    public static void Shuffle(SceneObject view)
    {
        // Without an offset the sign turns around its own middle.
        view.AddTool("shuffle", default);
        // Out is negative, so the sparks fly inward: one that starts 300 away ends at about 110.
        view.AddBurst(
            new("fx_spark") { Every = 18, Endless = true, Life = (420, 600), From = (260, 420), Out = -190, Spin = 90, Scale = (.6f, 1.1f), Size = [(0, 0), (160, 1), (600, .2f)] },
            new("fx_dust_1", "fx_dust_2") { Every = 45, Endless = true, Life = 500, From = (120, 330), Out = (-40, 40), Spin = 120, Scale = (.7f, 1.2f), Opacity = [(0, 0), (160, .7f), (500, 0)] });
    }

    /// <summary>
    /// The full turn and the fade both end at 900, together with the .9 seconds for which
    /// TornadoBooster whirls the chips.
    /// </summary>
    public static readonly Clip ShuffleWork = new Clip("Work").On("Tool").Active((0, true))
        .Scale((0, 0), (160, 1.25f, Ease.OutQuad), (260, 1.1f), (700, 1.3f), (900, 1.7f, Ease.OutQuad))
        .Rotate((0, 30), (200, 0, Ease.OutQuad), (820, -330, Ease.InQuad), (900, -360)).Fade((760, 1), (900, 0)).On("Burst").Active((0, true), (800, false));

    /// <summary>
    /// The clip moves the outer object, while the inner picture keeps its own offset and scale. So
    /// the picture swings around the pivot, and a clip scale of 1.12 shows it at 2.24. The caller
    /// places the returned tool.
    /// </summary>
    static SceneObject AddTool(this SceneObject view, string sprite, Vector2 offset, bool flip = false)
    {
        Art.ForEffects(view);
        var tool = view.AddChild("Tool");
        tool.Active = false;
        var picture = tool.AddChild("Picture");
        (picture.LocalPosition, picture.LocalScale) = (Art.Units(offset.X, offset.Y) * Size, new(Size));
        picture.Add<SpriteRenderer>(r => (r.SpriteName, r.SortingLayer, r.Order, r.FlipX) = (sprite, Art.Above, Order, flip));
        return tool;
    }

    static void AddBurst(this SceneObject view, params Particles[] kinds)
    {
        var burst = view.AddChild("Burst");
        burst.Active = false;
        // One step below the tool, so the particles don't cover it.
        burst.Add(new ParticleEffect(kinds), p => (p.SortingLayer, p.Order) = (Art.Above, Order - 1));
    }

    /// <summary>What the tool leaves behind on its way.</summary>
    static void AddCut(this SceneObject view, Color color, float width, float seconds)
    {
        var cut = view.AddChild("Cut");
        cut.Active = false;
        // Lowest of the three, under tool and particles. The tail narrows to 60%: 88 becomes 52.8.
        cut.Add<Trail>(t => (t.Color, t.Width, t.TailWidth, t.Seconds, t.SortingLayer, t.Order) = (color.WithAlpha(.8f), width, width * .6f, seconds, Art.Above, Order - 2));
    }
}
