using System.Numerics;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>
/// What stands on both sides of a window before a level. A screen that is higher than wide has no room there; then it stands below, and the
/// window can grow.
/// </summary>
public sealed class WindowSides : Component
{
    const float Width = 524, Height = 936, Top = 150, Left = 46, Right = 1350, Apart = 540, Up = 437, Below = 445, BetweenLooks = .25f;

    readonly List<Slot> slots = [];
    bool isBelow, isLeaving;

    /// <summary>One side of the window, and who has something to show there.</summary>
    sealed class Slot(Ui ui, IEnumerable<Func<Ui, IEnumerable<HeadStartSide>>> sources)
    {
        public UiRect Rect { get; } = ui.Object.Rect!;
        public Vector2 Anchor { get; } = ui.Object.Rect!.AnchorMin;
        public Vector2 Place { get; } = ui.Object.Rect!.AnchoredPosition;
        public List<HeadStartSide> Sides { get; } = [];

        public void Build()
        {
            Sides.AddRange(sources.SelectMany(build => build(ui)));
            Sides.ForEach(side => side.Hide());
        }

        public void ComeIn() => Sides.ForEach(side => side.ComeIn());

        public void Leave() => Sides.ForEach(side => side.Leave());
    }

    /// <summary>Builds what there is, out of sight. The window has everything else already.</summary>
    public static WindowSides Create(Ui window, IEnumerable<Func<Ui, IEnumerable<HeadStartSide>>> left, IEnumerable<Func<Ui, IEnumerable<HeadStartSide>>> right)
    {
        var sides = window.Object.Add<WindowSides>();
        sides.Build(window.Box("Left", Left, Top, Width, Height), left);
        sides.Build(window.Box("Right", Right, Top, Width, Height), right);
        sides.Arrange();
        return sides;
    }

    void Build(Ui ui, IEnumerable<Func<Ui, IEnumerable<HeadStartSide>>> sources)
    {
        var slot = new Slot(ui, sources);
        slot.Build();
        if (slot.Sides.Count > 0) slots.Add(slot);
        else ui.Object.DestroyNow();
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
            var slot = slots[i];
            (slot.Rect.Anchor, slot.Rect.AnchoredPosition) = isBelow ? (new(.5f), new((i - (slots.Count - 1) / 2f) * Apart, -Below)) : (slot.Anchor, slot.Place);
        }
        return true;
    }

    public void ComeIn()
    {
        slots.ForEach(slot => slot.ComeIn());
        App.Delays.Every(this, "ended", BetweenLooks, BetweenLooks, ReplaceEnded);
    }

    // At midnight one event makes way for the next.
    void ReplaceEnded()
    {
        foreach (var slot in slots.Where(s => s.Sides.Exists(side => side.IsOver())))
        {
            slot.Leave();
            List<HeadStartSide> ended = [.. slot.Sides];
            slot.Sides.Clear();
            App.Delays.After(this, HeadStartSide.Leaves, () =>
            {
                ended.ForEach(side => side.Object.Destroy());
                if (isLeaving) return;
                slot.Build();
                slot.ComeIn();
            }, realTime: true);
        }
    }

    /// <summary>How long it takes until nothing is left.</summary>
    public float Leave()
    {
        isLeaving = true;
        slots.ForEach(slot => slot.Leave());
        return slots.Count > 0 ? HeadStartSide.Leaves : 0;
    }
}
