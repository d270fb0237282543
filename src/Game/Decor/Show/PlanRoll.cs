using System.Globalization;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>The plan of a room: it unrolls over the whole screen, and rolls up again from its end.</summary>
sealed class PlanRoll : Component
{
    const float Seconds = 1.1f, RollWidth = 150, EndsAt = 34;

    SceneObject paper = null!, roll = null!;

    /// <summary>Hidden until it unrolls.</summary>
    public static PlanRoll Create(Ui over, int room)
    {
        var ui = over.Box("Plan", 0, 0, ScreenSpace.BaseWidth, ScreenSpace.BaseHeight);
        ui.Object.Add<CoverScreen>(c => c.OnlyWidth = true);
        var plan = ui.Object.Add<PlanRoll>();
        var view = ui.Box("Paper", 0, 0, ScreenSpace.BaseWidth, ScreenSpace.BaseHeight);
        view.Object.Add<ClipArea>();
        view.Picture("sketch_" + room.ToString(CultureInfo.InvariantCulture), 960, 540, ScreenSpace.BaseWidth, ScreenSpace.BaseHeight);
        plan.paper = view.Object;
        plan.roll = ui.Picture("sketch_roll", 0, 540).Object;
        plan.Show(0);
        return plan;
    }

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
        var edge = share * (ScreenSpace.BaseWidth + RollWidth) - RollWidth / 2;
        paper.Active = share > 0;
        var rect = paper.Rect!;
        var width = Math.Clamp(edge - RollWidth / 2 + EndsAt, 0, ScreenSpace.BaseWidth);
        (rect.Size, rect.AnchoredPosition) = (new(width, ScreenSpace.BaseHeight), new((width - ScreenSpace.BaseWidth) / 2, 0));
        // The drawing keeps its place while its frame grows.
        paper.Children[0].Rect!.AnchoredPosition = new((ScreenSpace.BaseWidth - width) / 2, 0);
        roll.Rect!.AnchoredPosition = new(edge - ScreenSpace.BaseWidth / 2, 0);
        roll.Active = share is > 0 and < 1;
    }
}
