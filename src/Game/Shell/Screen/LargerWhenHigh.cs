namespace Parlour.Game.Shell;

/// <summary>
/// Makes an interface larger in a window that is higher than wide, where it would be tiny. It still fills the window, so what stands in it has
/// fewer units around.
/// </summary>
public sealed class LargerWhenHigh : Component
{
    public const float Size = 1.5f;

    public static float SizeOn(ScreenSpace screen) => screen.IsHigh ? Size : 1;

    protected override void Created()
    {
        Object.Rect = UiRect.Fill();
        Fit();
        App.Screen.Resized.Add(Fit);
    }

    protected override void Destroyed() => App.Screen.Resized.Remove(Fit);

    void Fit()
    {
        var size = SizeOn(App.Screen);
        Object.LocalScale = new(size);
        Object.Rect!.SizeDelta = App.Screen.CanvasSize * (1 / size - 1);
    }
}
