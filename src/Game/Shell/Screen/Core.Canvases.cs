namespace Parlour.Game.Shell;

// The layers over all scenes.
public sealed partial class Core
{
    SceneObject? overlay, topLayer;

    /// <summary>Windows and conversations stand here, over the scene.</summary>
    public static SceneObject overlayCanvas => Instance.overlay ??= Instance.AddCanvas("Overlay Canvas", 9998);

    /// <summary>Over the windows: the loading screen, tooltips and what flies across everything.</summary>
    public static SceneObject topLayerCanvas => Instance.topLayer ??= Instance.AddCanvas("Top Layer Canvas", 9999);

    SceneObject AddCanvas(string name, int order)
    {
        var canvas = new SceneObject(name);
        canvas.Add<Canvas>(c => (c.SortingLayer, c.Order) = (name, order));
        return App.Scenes.Persistent.AddChild(canvas);
    }
}
