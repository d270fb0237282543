using Parlour.Engine;

namespace Parlour.Game.Shell;

/// <summary>Covers the change from scene to scene.</summary>
public sealed class LoadingController : Component
{
    const float Seconds = .35f;

    Tween? motion;

    public bool IsAnimating => motion is { IsDone: false };

    public static LoadingController Create(SceneObject over)
    {
        var screen = new SceneObject("Loading Screen") { Rect = UiRect.Fill(), Active = false };
        screen.Add<Image>(i => (i.Sprite, i.Color, i.CatchesPointer) = (GameApp.Current.Sprites.White, "#3A2A4E", true));
        var controller = screen.Add<LoadingController>();
        over.AddChild(screen);
        return controller;
    }

    public void playAnimIn()
    {
        Object.Active = true;
        Object.Opacity = 0;
        Play(1, () => { });
    }

    public void playAnimOut() => Play(0, () => Object.Active = false);

    void Play(float opacity, Action done)
    {
        motion?.Stop();
        motion = Object.FadeTo(opacity, Seconds).InRealTime().WithId("global").OnDone(done);
    }
}
