/*
 * Redraws the chain whenever the project reports a change. Show rebuilds the thread from the slots
 * in order, then the light under those slots and the others, and compares the chain with the
 * remembered length and fullness to choose sounds. These two are stored last, so that the
 * comparison still sees the former state.
 */
using System.Numerics;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>The thread that the player draws, the light under its chips, and a tone for each that joins.</summary>
sealed class ChainPicture : ILiveContent, ILevelPicture
{
    const float Thickness = 34 / Art.Cell * Project.slot_offset, ToWhite = .66f, Corner = .42f;
    const int HighestTone = 8, Steps = 8;

    HashSet<int2> lit = [];
    int length;
    bool isFull;
    Line? thread;
    SceneObject? light;

    public override void Initialize() => Level.Project.onChainChanged.Add(Show);

    void Show(Chain chain)
    {
        ShowThread(chain);
        ShowLight([.. chain.Slots.Concat(chain.Others)]);
        // Only growth sounds: three chips after two play take 3, from the eighth on it stays at 8,
        // and taking chips back is silent.
        if (chain.Slots.Count > length) Level.App.Audio.Play("match", take: Math.Min(chain.Slots.Count, HighestTone));
        if (chain.Part >= 1 && !isFull) Level.App.Audio.Play("chain_full");
        (length, isFull) = (chain.Slots.Count, chain.Part >= 1);
    }

    void ShowThread(Chain chain)
    {
        thread ??= AddThread();
        thread.Clear();
        for (var i = 0; i < chain.Slots.Count; i++) AddPoints(thread, chain.Slots, i);
        thread.Object.Get<MeshRenderer>()!.Color = Color.Lerp(RealColors.Get(chain.Color), Color.White, ToWhite);
    }

    // It runs straight from chip to chip and turns in a quarter of a circle.
    static void AddPoints(Line thread, IReadOnlyList<Slot> way, int i)
    {
        var at = way[i].Center;
        // The ends are tested first, so both neighbours exist when they are read. For cells (0,0),
        // (1,0), (1,1) the bend leaves at (.58,0) and ends at (1,.42). Corner stays below half, so
        // bends at neighbouring chips don't overlap.
        if (i == 0 || i == way.Count - 1 || way[i + 1].Center - at == at - way[i - 1].Center) thread.AddPoint(at);
        else for (var step = 0; step <= Steps; step++) thread.AddPoint(Bow.At(Vector2.Lerp(at, way[i - 1].Center, Corner), at, Vector2.Lerp(at, way[i + 1].Center, Corner), step / (float)Steps));
    }

    Line AddThread()
    {
        var o = View!.AddChild("Thread");
        o.Add<MeshRenderer>(m => (m.SortingLayer, m.Order) = (Art.Above, 5));
        return o.Add<Line>(l => (l.spriteName, l.thickness) = ("chain_thread", Thickness));
    }

    void ShowLight(List<Slot> slots)
    {
        var cells = slots.Select(s => s.position).ToHashSet();
        if (cells.SetEquals(lit)) return;
        light?.Destroy();
        light = cells.Count > 0 ? View!.AddChild("Light") : null;
        // Only cells that weren't lit before count as joined, so lit must be replaced after this.
        light?.Add(new CellLight(cells, []) { Joined = [.. cells.Except(lit)] });
        lit = cells;
    }
}
