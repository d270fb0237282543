namespace Parlour.Game.Shell;

/// <summary>Stays for a moment where a button was, and takes the presses of whoever presses it once too often: they aren't meant for what lies behind.</summary>
public sealed class SparePresses : Component, IPressable
{
    const float Stays = 1;

    double until;

    public static void Catch(SceneObject button)
    {
        if (button.BoxOn(Core.topLayerCanvas) is not var (min, max)) return;
        var place = new SceneObject("Spare presses") { Rect = new UiRect(max.X - min.X, max.Y - min.Y) { AnchoredPosition = (min + max) / 2 }, Layer = Core.Unblockable };
        place.Add<HitArea>();
        place.Add<SparePresses>();
        Core.topLayerCanvas.AddChild(place);
    }

    protected override void Created() => until = App.Time.RealNow + Stays;

    protected override void Update()
    {
        if (App.Time.RealNow > until) Object.Destroy();
    }

    void IPressable.Pressed(PointerPress press) => until = App.Time.RealNow + Stays;

    void IPressable.Released(PointerPress press, bool click) { }
}
