/*
 * Darkens the room with a translucent image under the hub and fades it away again. The named child
 * is the only record of the dark, so Begin and End look it up first.
 */
namespace Parlour.Game.Decor;

/// <summary>The room in the dark, until somebody finds the fuse box.</summary>
static class PowerCut
{
    const string Name = "Dark room";
    const float Dims = .12f, Brightens = .35f;

    static readonly Color Dark = ((Color)"#0B1033").WithAlpha(.8f);

    public static void Begin(DecorSceneController hub)
    {
        if (hub.Object.Find(Name) != null) return;
        var dark = new SceneObject(Name) { Rect = UiRect.Fill(), Opacity = 0 };
        dark.Add<Image>(i => (i.SpriteName, i.Color) = ("white", Dark));
        hub.Object.AddChild(dark);
        dark.SiblingIndex = 0;
        dark.FadeTo(1, Dims).InRealTime();
        hub.App.Audio.Play("toggle_off");
    }

    public static void End(DecorSceneController hub)
    {
        if (hub.Object.Find(Name) is not { } dark) return;
        // The image can be found until its fade ends, so a Begin within those .35 seconds does
        // nothing.
        dark.FadeTo(0, Brightens).InRealTime().OnDone(dark.Destroy);
        hub.App.Audio.Play("bulb_on");
    }
}
