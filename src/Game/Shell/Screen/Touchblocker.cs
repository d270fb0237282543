using Parlour.Engine;

namespace Parlour.Game.Shell;

/// <summary>Keeps the pointer from the world behind it, over all that the camera shows.</summary>
public sealed class Touchblocker : Component
{
    protected override void Enabled() => Object.GetOrAdd<HitArea>();

    protected override void LateUpdate()
    {
        Object.Position = App.Camera.Object.Position;
        Object.Get<HitArea>()!.Size = App.Camera.ViewSize;
    }
}
