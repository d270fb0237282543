using System.Numerics;

namespace Parlour.Game.Shell;

// Texts that float away from where something was gained or lost.
public sealed partial class TooltipManager
{
    const float Way = 100, Near = 40;

    readonly List<Label> texts = [];

    /// <summary>
    /// Floats a text up, or down, from a point of the screen; from its middle if none is given. Several from one place stand below each other.
    /// </summary>
    public void ShowGotSomethingText(string text, Vector2 at = default, Color? color = null, float fontSize = 72, float showDuration = 2, bool top = true, float width = 500)
    {
        if (at == default) at = new Vector2(App.Screen.Width, App.Screen.Height) / 2;
        var canvas = Core.topLayerCanvas;
        var place = InSight(canvas.FromScreen(at), width, fontSize);
        while (texts.Exists(t => t.Object.Active && Vector2.Distance(t.Object.LocalPosition, place) < Near)) place.Y -= fontSize;

        var label = texts.Find(t => !t.Object.Active) ?? AddText(canvas);
        var tone = color ?? Color.White;
        label.Style = Theme.OnColor(fontSize, Color.Lerp(tone, "#3A1020", .72f)) with { Color = tone };
        (label.MinSize, label.Text) = (fontSize * .5f, text);
        label.Object.Rect!.Size = new(width, fontSize * 1.4f);
        label.Object.LocalPosition = place;
        label.Object.LocalScale = new(.6f);
        label.Object.Opacity = 1;
        label.Object.Active = true;
        label.Object.SiblingIndex = -1;
        label.Object.ScaleTo(1, .18f).WithEase(Ease.OutBack).InRealTime().Surviving();
        label.Object.FadeTo(0, showDuration * .3f).After(showDuration * .7f).InRealTime().Surviving();
        label.Object.MoveLocalTo(place + new Vector2(0, top ? Way : -Way), showDuration).WithEase(Ease.OutExpo).InRealTime().Surviving()
            .OnDone(() => label.Object.Active = false);
    }

    /// <summary>Takes all floating texts away at once.</summary>
    public void KillAllTweenAndDeactivate()
    {
        foreach (var t in texts)
        {
            App.Tweens.Stop(t.Object);
            t.Object.Active = false;
        }
    }

    // What happens at an edge is to be read, too.
    Vector2 InSight(Vector2 place, float width, float height)
    {
        var most = Vector2.Max(default, (App.Screen.CanvasSize - new Vector2(width * .6f, height * 1.2f)) / 2);
        return Vector2.Clamp(place, -most, most);
    }

    Label AddText(SceneObject canvas)
    {
        var label = new Ui(canvas).Add<Label>("Got Something Text", 0, 0, 100, 100);
        texts.Add(label);
        return label;
    }
}
