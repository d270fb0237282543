using Parlour.Engine;
using Parlour.Game.Board;

namespace Parlour.Game.Boosters;

/// <summary>The picture of something collected on its way to its counter: it pops out of the board, over the panels, and shrinks as it flies.</summary>
public sealed class GoalIcon : Component, ICollectedIcon
{
    // Pieces are drawn for cells of 100 units; a counter's picture is a little smaller.
    const float OnBoard = Project.slot_offset * ScreenSpace.UnitsPerWorldUnit / 100;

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
        => Object.Get<SpriteRenderer>()!.SpriteName = (item as IHasIcon)?.Icon ?? GoalIcons.Of(item.Name, (item as IColored)?.color ?? ItemColor.Unknown);
}
