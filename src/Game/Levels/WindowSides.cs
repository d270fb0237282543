using System.Numerics;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>
/// What stands on both sides of a window before a level. A screen that is higher than wide has no room there; then it stands below, and the
/// window can grow.
/// </summary>
public sealed class WindowSides : Component
{
    const float Width = 524, Height = 936, Top = 150, Left = 46, Right = 1350, Apart = 540, Up = 483, Below = 445;

    readonly List<(SceneObject Slot, Vector2 Anchor, Vector2 Place)> slots = [];
    readonly List<HeadStartSide> all = [];
    bool isBelow;

    /// <summary>Builds what there is, out of sight. The window has everything else already.</summary>
    public static WindowSides Create(Ui window, IEnumerable<Func<Ui, IEnumerable<HeadStartSide>>> left, IEnumerable<Func<Ui, IEnumerable<HeadStartSide>>> right)
    {
        var sides = window.Object.Add<WindowSides>();
        sides.Build(window.Box("Left", Left, Top, Width, Height), left);
        sides.Build(window.At(1, .5f).Box("Right", Right, Top, Width, Height), right);
        sides.Arrange();
        return sides;
    }

    void Build(Ui slot, IEnumerable<Func<Ui, IEnumerable<HeadStartSide>>> sources)
    {
        List<HeadStartSide> built = [.. sources.SelectMany(build => build(slot))];
        if (built.Count == 0)
        {
            slot.Object.DestroyNow();
            return;
        }
        foreach (var side in built) side.Hide();
        all.AddRange(built);
        slots.Add((slot.Object, slot.Object.Rect!.AnchorMin, slot.Object.Rect.AnchoredPosition));
    }

    protected override void Created() => App.Screen.Resized.Add(Follow);
    protected override void Destroyed() => App.Screen.Resized.Remove(Follow);

    void Follow()
    {
        if (Arrange()) Object.Get<WindowController>()!.Rest();
    }

    bool Arrange()
    {
        if (slots.Count == 0 || isBelow == App.Screen.IsHigh) return false;
        isBelow = App.Screen.IsHigh;
        foreach (var part in Object.Children) part.Rect!.AnchoredPosition += new Vector2(0, isBelow ? Up : -Up);
        for (var i = 0; i < slots.Count; i++)
        {
            var (slot, anchor, place) = slots[i];
            (slot.Rect!.Anchor, slot.Rect.AnchoredPosition) = isBelow ? (new(.5f), new((i - (slots.Count - 1) / 2f) * Apart, -Below)) : (anchor, place);
        }
        return true;
    }

    public void ComeIn() => all.ForEach(side => side.ComeIn());

    /// <summary>How long it takes until nothing is left.</summary>
    public float Leave()
    {
        all.ForEach(side => side.Leave());
        return all.Count > 0 ? HeadStartSide.Leaves : 0;
    }
}
