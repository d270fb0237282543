namespace Parlour.Game.Dialogue;

/// <summary>Dark bands above and below a conversation, and a veil over the scene between them.</summary>
sealed class CinemaBars : Component
{
    const float Height = 120, Beyond = 200, Opens = .8f;

    static readonly Color Veil = ((Color)"#3A1424").WithAlpha(.29f);

    SceneObject veil = null!, top = null!, foot = null!;

    protected override void Created()
    {
        veil = Object.AddChild("Veil");
        veil.Rect = UiRect.Fill();
        veil.Add<Image>(i => (i.SpriteName, i.Color) = ("white", Veil));
        (top, foot) = (Band(1), Band(0));
    }

    // Both hang from their edge; the lower one is turned over. In a small window their ends are blurred, so those lie outside.
    SceneObject Band(float edge)
    {
        var band = Object.AddChild("Bar");
        band.Rect = new UiRect { AnchorMin = new(0, edge), AnchorMax = new(1, edge), Pivot = new(.5f, 1), SizeDelta = new(2 * Beyond, Height) };
        band.Add<Image>(i => i.SpriteName = "cinema_bar");
        return band;
    }

    public void Show(bool visible)
    {
        if (Object.Active == visible) return;
        Object.Active = visible;
        if (!visible) return;
        (top.LocalScale, foot.LocalScale, veil.Opacity) = (new(1, 0), new(1, 0), 0);
        Move(1, Opens);
    }

    public void Close(float seconds)
    {
        if (Object.Active) Move(0, seconds);
    }

    void Move(float height, float seconds)
    {
        foreach (var tween in new[] { top.ScaleYTo(height, seconds), foot.ScaleYTo(-height, seconds), veil.FadeTo(height, seconds / 2) }) tween.InRealTime().Surviving();
    }
}
