using System.Globalization;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>The plan of a room: it unrolls over the whole screen, and rolls up again from its end.</summary>
sealed class PlanRoll : Component
{
    const float Seconds = 1.1f, RollWidth = 150, EndsAt = 34;

    SceneObject paper = null!, drawing = null!, roll = null!;
    float shown;

    /// <summary>Hidden until it unrolls.</summary>
    public static PlanRoll Create(Ui over, int room)
    {
        var ui = over.Box("Plan", 0, 0, ScreenSpace.BaseWidth, ScreenSpace.BaseHeight);
        var view = ui.Box("Paper", 0, 0, ScreenSpace.BaseWidth, ScreenSpace.BaseHeight);
        view.Object.Add<ClipArea>();
        var drawing = view.Box("Drawing", 0, 0, ScreenSpace.BaseWidth, ScreenSpace.BaseHeight).Object;
        drawing.Add<PlanPaper>(p => p.Sprite = GameApp.Current.Sprites.Get("sketch_" + room.ToString(CultureInfo.InvariantCulture)));
        var roll = ui.Picture("sketch_roll", 0, 540).Object;
        return ui.Object.Add<PlanRoll>(p => (p.paper, p.drawing, p.roll) = (view.Object, drawing, roll));
    }

    protected override void Created()
    {
        Show(0);
        App.Screen.Resized.Add(Fit);
    }

    protected override void Destroyed() => App.Screen.Resized.Remove(Fit);

    void Fit() => Show(shown);

    public Wait Unroll() => Move(0, 1);

    public Wait RollUp() => Move(1, 0);

    Wait Move(float from, float to)
    {
        App.Audio.Play("scroll_open");
        return Object.Change(from, to, Seconds, Show).WithEase(Ease.InOutQuad).InRealTime();
    }

    // The roll stands at the edge of what is unrolled, and waits beyond the screen at both ends.
    void Show(float share)
    {
        shown = share;
        var screen = App.Screen.CanvasSize;
        var edge = share * (screen.X + RollWidth) - RollWidth / 2;
        paper.Active = share > 0;
        var width = Math.Clamp(edge - RollWidth / 2 + EndsAt, 0, screen.X);
        (paper.Rect!.Size, paper.Rect.AnchoredPosition) = (new(width, screen.Y), new((width - screen.X) / 2, 0));
        // The drawing keeps its place while its frame grows.
        drawing.Rect!.AnchoredPosition = new((screen.X - width) / 2, 0);
        (roll.Rect!.Height, roll.Rect.AnchoredPosition) = (screen.Y, new(edge - screen.X / 2, 0));
        roll.Active = share is > 0 and < 1;
    }
}
