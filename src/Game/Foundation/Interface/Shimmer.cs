/*
 * Builds a tilted, additive streak below the object and moves it across, clipped to the shape of
 * the object's sprite. Created reads the three settings once, so changing them later doesn't
 * affect a streak that already runs. Destroyed takes the added objects away again.
 */
using System.Numerics;

namespace Parlour.Game.Foundation;

/// <summary>A streak of light that runs over the object's picture again and again.</summary>
public sealed class Shimmer : Component
{
    const float Crossing = 0.9f;
    const float Slant = -25;
    const float FullLight = 0.45f;

    SceneObject? mask;

    /// <summary>Seconds of rest between two runs.</summary>
    public float Pause { get; set; } = 1;

    /// <summary>Width of the streak as a share of the picture's.</summary>
    public float Size { get; set; } = 0.5f;

    public float Intensity { get; set; } = 1;

    protected override void Created()
    {
        if (Object.Get<Image>() is not { Sprite: { } sprite } image || Object.Rect is not { } rect) return;
        var room = rect.Size;
        // Matches the mask to the picture as drawn: a 50×50 sprite in a 200×100 rect is scaled by
        // 2, giving 100×100.
        if (image.KeepAspect) room = sprite.Size * Math.Min(room.X / sprite.Size.X, room.Y / sprite.Size.Y);
        mask = new SceneObject("Shimmer") { Rect = new UiRect(room.X, room.Y) };
        mask.Add<ClipArea>(clip => clip.Shape = sprite);
        var streak = new SceneObject("Streak") { Rect = new UiRect(room.X * Size, room.Y * 3), LocalRotation = Slant };
        streak.Add<Image>(light =>
        {
            light.Sprite = App.Sprites.Get("glow_soft");
            light.Color = Color.White.WithAlpha(Intensity * FullLight);
            light.Additive = true;
        });
        mask.AddChild(streak);
        Object.AddChild(mask);
        // Half the room plus half the streak, with half the height added for the slant. A 100×100
        // room and Size 0.5 give 125.
        Run(streak, room.X * (1 + Size) / 2 + room.Y / 2);
    }

    protected override void Destroyed() => mask?.Destroy();

    void Run(SceneObject streak, float reach)
    {
        // The tween runs past 1 to make the pause: with Pause 1 it goes to about 2.11 in 1.9
        // seconds, reaches 1 after 0.9, and Math.Min holds the streak outside until the loop
        // restarts. This needs the linear ease.
        var share = (Crossing + Pause) / Crossing;
        streak.Change(0, share, Crossing + Pause, way => streak.Rect!.AnchoredPosition = new Vector2(float.Lerp(-reach, reach, Math.Min(way, 1)), 0))
            .WithEase(Ease.Linear).Loop();
    }
}
