using System.Numerics;

namespace Parlour.Game.Board;

/// <summary>A slot's place in the scene: it catches presses, and the story finds it by its name, such as "Slot_3x5".</summary>
public sealed class SlotView : Component, IPressable, IDraggable
{
    Vector2 start;

    public Slot Slot { get; private set; } = null!;

    internal static SceneObject Create(Slot slot, SceneObject stage)
    {
        var view = new SceneObject($"Slot_{slot.x}x{slot.y}") { LocalPosition = slot.Center };
        view.Add<HitArea>(a => a.Size = new Vector2(Project.slot_offset));
        view.Add<SlotView>(v => v.Slot = slot);
        return stage.AddChild(view);
    }

    // The board answers when the finger comes down, not when it leaves.
    public void Pressed(PointerPress press)
    {
        start = OnField(press);
        Slot.Level.Input.Press(Slot);
    }

    public bool DragStarted(PointerPress press) => true;
    public void Dragged(PointerPress press) => Slot.Level.Input.Follow(start, OnField(press));
    public void DragEnded(PointerPress press) { }

    // What has come to lie over the board meanwhile has the press now.
    public void Released(PointerPress press, bool click) => Slot.Level.Input.Release(press.IsLost || App.Input.Hit(Object.ScreenPoint)?.Get<SlotView>() == null);

    Vector2 OnField(PointerPress press) => App.Camera.ScreenToWorld(press.Point);
}
