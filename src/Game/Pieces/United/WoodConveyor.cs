using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>A bolt holds each tile. The belt falls apart when the last one has gone.</summary>
public sealed class WoodConveyor() : SheetTile<WoodConveyor>(2), IJoined, IHoldsMany
{
    public static IReadOnlyList<(string Name, string Layer, int Order)> Sheets => [("wood_conveyor", "Default", 1), ("wood_conveyor_front", "Chips", -1)];

    public int Held => HasBolt && !destroying ? 1 : 0;
    public int HeldBy(SlotContent info) => 1;

    bool HasBolt => layer == 2;

    // Without its bolt it holds on to the others; only a vacuum tears it away.
    public override bool canDestroy => layer != 1 || !Sheet.Any(t => t.HasBolt);
    public override int Hit(HitReason reason) => HasBolt || reason == HitReason.Vacuum ? base.Hit(reason) : destroying ? 0 : destroyLayerReward;

    protected override void Count() => this.Recount();

    public override void OnChangeLayer(int layer)
    {
        base.OnChangeLayer(layer);
        Count();
        if (Sheet.Any(t => t.HasBolt)) return;
        foreach (var tile in Sheet) if (tile.IsAlive) tile.Go();
    }
}
