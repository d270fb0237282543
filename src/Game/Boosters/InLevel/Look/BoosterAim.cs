/*
 * Lays a pulsing mesh over the active cells and, while the pointer is on one, adds a child that
 * marks what a press there would work on. The cells come from TargetsOf, which the booster also
 * asks when it checks a click.
 */
using System.Numerics;
using Parlour.Game.Board;
using Parlour.Game.Pieces;

namespace Parlour.Game.Boosters;

/// <summary>While a booster waits, the cells shimmer, and the pointer lights up those that it would work on.</summary>
sealed class BoosterAim(Level level, IMultipleUseBooster booster) : Component
{
    const float Breath = 1.1f;

    // Above the cells and their rim, below all pieces.
    const int Order = -60;

    static readonly Color Shimmer = "#FFE3A0";

    MeshRenderer cells = null!;
    SceneObject? light;
    Slot? pointed;
    double start;

    protected override void Created()
    {
        start = App.Time.Now;
        cells = Object.Add<MeshRenderer>(m => (m.Order, m.Color) = (Order, Color.Clear));
        var (white, half) = (App.Sprites.Get("white"), new Vector2(Project.slot_offset / 2));
        foreach (var slot in level.Field.allActive) cells.Add(white, slot.Center - half, slot.Center + half, Vector2.Zero, Vector2.One);
    }

    protected override void Update()
    {
        // With the minus the pulse starts at its faintest: alpha .03 at first, .23 after .55
        // seconds, and back.
        cells.Color = Shimmer.WithAlpha(.13f - .1f * MathF.Cos((float)(App.Time.Now - start) / Breath * MathF.Tau));
        var now = level.Field.SlotAt(Object.FromScreen(App.Input.Pointer));
        // Targets are worked out only when the pointer reaches another cell, not in every frame.
        if (now == pointed) return;
        pointed = now;
        light?.Destroy();
        // Off the board now is null, which fails this test just as an inactive cell does.
        if (now is not { isActiveSlot: true }) return;
        var targets = booster.TargetsOf(now).ToList();
        light = Object.AddChild("Light");
        light.Add(new CellLight([.. targets.Select(s => s.position)], [.. targets.Select(s => s.chip?.View?.Find(Art.Nudge)).OfType<SceneObject>().Distinct()]));
    }
}
