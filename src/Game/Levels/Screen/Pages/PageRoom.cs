using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>Around the window of a page, which moves by itself: in a window higher than wide it is as large there as all others.</summary>
sealed class PageRoom : Component
{
    protected override void Created()
    {
        Fit();
        App.Screen.Resized.Add(Fit);
    }

    protected override void Destroyed() => App.Screen.Resized.Remove(Fit);

    void Fit() => Object.LocalScale = new(WindowController.SizeOf(Object.Children[0]));
}
