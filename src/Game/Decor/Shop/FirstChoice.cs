using Parlour.Game.Dialogue;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>An arrow for whoever furnishes for the first time: it leads to another variant, so that it is seen in the room, and then to the tick.</summary>
sealed class FirstChoice(SceneObject first, SceneObject second, SceneObject tick)
{
    static readonly DialogueDataRow Above = new() { ArrowDirection = nameof(DialogueArrow.DOWN) }, Below = new() { ArrowDirection = nameof(DialogueArrow.UP) };

    SceneObject? arrow, target;

    /// <summary>Nothing but the first variant was looked at yet.</summary>
    public bool IsTrying { get; private set; } = true;

    public void Selected(int variant, bool canBuy)
    {
        IsTrying &= variant == 0;
        var next = IsTrying ? second : canBuy ? tick : first;
        if (next == target) return;
        End();
        target = next;
        var layer = Core.overlayCanvas;
        arrow = PointingArrow.Create(layer, next, PointingArrow.HasRoom(layer, next, Above) ? Above : Below).Object;
    }

    public void End()
    {
        arrow?.Destroy();
        (arrow, target) = (null, null);
    }
}
