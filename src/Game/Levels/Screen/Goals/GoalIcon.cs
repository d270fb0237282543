using Parlour.Game.Board;

namespace Parlour.Game.Levels;

/// <summary>The picture of something collected on its way to its counter: it pops out of the board, over the panels, and shrinks as it flies.</summary>
public sealed class GoalIcon : Component, ICollectedIcon
{
    // Pieces are drawn for cells of 100 units; a counter's picture is a little smaller.
    const float Cell = 100, OnBoard = Project.slot_offset * ScreenSpace.UnitsPerWorldUnit / Cell;

    static readonly Clip Flight = new Clip("Flight").Scale((0, .7f), (110, 1.15f, Ease.OutQuad), (220, 1, Ease.InOutQuad), (520, .8f, Ease.InQuad));

    public static void Build(SceneObject view)
    {
        var icon = view.AddChild("Icon");
        icon.LocalScale = new(OnBoard);
        icon.Add<SpriteRenderer>(r => r.SortingLayer = "Overlay Canvas");
        icon.Add<GoalIcon>();
        icon.Add(new ClipPlayer(Flight) { DefaultClip = Flight.Name });
    }

    public void SetItem(ISlotContent item)
    {
        var picture = Object.Get<SpriteRenderer>()!;
        picture.SpriteName = (item as IHasIcon)?.Icon ?? GoalIcons.OfOne(item.original, (item as IColored)?.color ?? ItemColor.Unknown);
        // Those of large pieces are as small as the others on their way.
        if (picture.Sprite is { } sprite) Object.Parent!.LocalScale = new(Cell / Math.Max(Cell, Math.Max(sprite.Size.X, sprite.Size.Y)));
    }
}
