using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>A step of the ladder: helpers on a cushion, under a glass dome until the step is reached.</summary>
sealed class QuestStep
{
    const float Width = 236, Rises = 150;

    // The rest of the drawing is the foot, which stays as a shelf.
    const float GlassOfBack = .82f;

    readonly Image[] glass;
    readonly Label number;
    readonly float rest;

    public QuestStep(Ui ui, int step, IReadOnlyList<string> helpers, float x, float y)
    {
        ui.Picture("quest_shelf", x, y, Width);
        var back = ui.Picture("jar_back", x, y - 90, Width);
        (back.Fill, back.FillAmount) = (FillFrom.Top, GlassOfBack);
        ui.Picture("booster_pillow", x, y - 26, 176);
        ui.HelperHeap(helpers, x, y - 66);
        glass = [back, ui.Picture("jar_front", x, y - 90, Width)];
        rest = back.Object.Rect!.AnchoredPosition.Y;
        number = ui.Badge(Theme.Rank, $"{step}", x + 128, y - 6, 54);
    }

    /// <summary>How far the dome is lifted: 0 covers the helpers, at 1 it is gone.</summary>
    public void Lift(float part)
    {
        foreach (var pane in glass)
        {
            pane.Object.Active = part < 1;
            pane.Object.Opacity = 1 - part;
            pane.Object.Rect!.AnchoredPosition = new(pane.Object.Rect.AnchoredPosition.X, rest + Rises * part);
        }
    }

    /// <summary>The knob nods.</summary>
    public void Land() => glass[^1].Object.PunchScale(new System.Numerics.Vector2(0, -.05f), .25f, vibrato: 2).InRealTime();

    /// <summary>Reached numbers are blue, those ahead yellow.</summary>
    public bool IsReached
    {
        set
        {
            var kind = value ? Theme.OwnRank : Theme.Rank;
            number.Object.Parent!.Get<Image>()!.SpriteName = kind.Sprite;
            number.Style = number.Style with { Color = kind.Text };
        }
    }
}
