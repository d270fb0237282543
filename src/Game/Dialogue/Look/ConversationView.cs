using System.Numerics;
using Parlour.Engine;
using Parlour.Game.Foundation;
using Parlour.Game.Shell;

namespace Parlour.Game.Dialogue;

/// <summary>Two people face each other over a panel with what one of them says.</summary>
sealed class ConversationView : Component
{
    /// <summary>One of the two places, with who stands there.</summary>
    sealed record Side(Image Portrait, SceneObject Tag, Label Name, float Way)
    {
        public string Who { get; set; } = "";
    }

    const float Enters = .5f, Comes = .35f, Aside = 420, Goes = 750, Sinks = 500;

    static readonly Color Listens = "#B09E9C";

    Side left = null!, right = null!;
    Side? speaking;
    SceneObject panel = null!;
    Spoken spoken = null!;

    protected override void Created()
    {
        var ui = new Ui(Object).At(.5f, 0);
        Image Portrait(float x)
        {
            var box = ui.Box("Portrait", x, 89, 744, 769);
            return box.Object.Add<Image>();
        }
        var (one, other) = (Portrait(20), Portrait(1156));
        var words = ui.Panel("Words", 100, 806, 1720, 252, "window_medium");
        panel = words.Object;
        panel.Active = false;
        (SceneObject, Label) Tag(string picture, float x, ButtonKind kind)
        {
            var tag = words.Stretched(picture, x - 150, 774, 300);
            var name = words.On(tag.Object).Text("", x, 807, Theme.OnColor(38, kind.Lip), width: 250);
            name.MinSize = 16;
            return (tag.Object, name);
        }
        var (leftTag, leftName) = Tag("name_tag_left", 320, Theme.Coral);
        var (rightTag, rightName) = Tag("name_tag_right", 1600, Theme.Teal);
        (left, right) = (new(one, leftTag, leftName, -1), new(other, rightTag, rightName, 1));
        var text = words.TextBox("", 190, 846, 1540, 134, Theme.Body with { Size = 44 }, Align.Start);
        spoken = text.Object.Add<Spoken>(s => s.Label = text);
        var hint = words.Text("", 1702, 1002, Theme.Note with { Size = 27 }, Align.End, 700);
        hint.Translate("ui_continue_hint", "Press anywhere to go on");
        hint.Object.Add<Pulsing>();
        words.Picture("arrow_point_down", 1742, 1000, 60).Object.Add<Pulsing>(p => p.Nods = true);
    }

    public void Say(DialogueDataRow row, string text)
    {
        if (row.Char.Length > 0) Take(SideOf(row.Char), row);
        foreach (var side in new[] { left, right })
        {
            side.Portrait.Object.Active = side.Who.Length > 0;
            side.Portrait.Color = side == speaking ? Color.White : Listens;
            side.Tag.Active = side == speaking && row.Char.Length > 0;
        }
        if (text.Length > 0 && !panel.Active) Raise();
        panel.Active = text.Length > 0;
        spoken.Say(row.Char, text);
    }

    void Raise()
    {
        var home = panel.Rect!.AnchoredPosition;
        panel.Rect.AnchoredPosition = home - new Vector2(0, Sinks);
        panel.MoveAnchoredTo(home, Comes).WithEase(Ease.OutBack).InRealTime().Surviving();
    }

    /// <summary>Whoever stands there already keeps the place; a third one takes that of who spoke before the last.</summary>
    Side SideOf(string who)
        => left.Who.Length == 0 || left.Who == who || right.Who.Length > 0 && right.Who != who && speaking != left ? left : right;

    void Take(Side side, DialogueDataRow row)
    {
        var isNew = side.Who.Length == 0;
        (side.Who, speaking) = (row.Char, side);
        side.Portrait.SpriteName = row.Portrait;
        side.Name.Text = Phrases.Of(row.CharName, row.CharName);
        var o = side.Portrait.Object;
        // Portraits look to the right.
        o.LocalScale = new(side == left != row.FlipCharacter ? 1 : -1, 1);
        o.SiblingIndex = 1;
        if (!isNew) return;
        var home = o.Rect!.AnchoredPosition;
        o.Rect.AnchoredPosition = home + new Vector2(side.Way * Aside, 0);
        o.Opacity = 0;
        o.FadeTo(1, Enters / 2).InRealTime().Surviving();
        o.MoveAnchoredTo(home, Enters).WithEase(Ease.OutCubic).InRealTime().Surviving();
    }

    /// <summary>Everybody goes to their side, and the panel sinks.</summary>
    public void Leave(float seconds)
    {
        spoken.Stop();
        foreach (var (o, way) in new[] { (left.Portrait.Object, new Vector2(-Goes, 0)), (right.Portrait.Object, new(Goes, 0)), (panel, new(0, -Sinks)) })
            o.MoveBy(way, seconds).WithEase(Ease.InCubic).InRealTime().Surviving();
    }
}
