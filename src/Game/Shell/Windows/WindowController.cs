using System.Collections;

namespace Parlour.Game.Shell;

/// <summary>The window as its manager knows it: on the root of every window.</summary>
public sealed partial class WindowController : Component
{
    const float Seconds = .2f;

    FrameTask? arrival;
    Tween? motion;
    Action? opened;

    /// <summary>Groups of pictures that it needs beside those that it shows at once, such as those of its other pages.</summary>
    public IReadOnlyList<string> Pictures { get; set; } = [];

    /// <summary>Whether Escape may close the window.</summary>
    public bool closableByPressingBack { get; set; } = true;

    /// <summary>The window is moving in or out.</summary>
    public bool isTweening => arrival is { IsDone: false } || motion is { IsDone: false };

    /// <summary>The window was closed, though it may still be moving out.</summary>
    public bool isClosing { get; internal set; }

    /// <summary>Shows this window, which exists already, on top.</summary>
    public void ShowWindow(bool useAnim = true, Action? activatedAction = null) => Core.windowManager.ShowWindow(this, useAnim, activatedAction);

    /// <summary>Closes the window; asked twice, it does nothing the second time.</summary>
    public void CloseWindow(bool useAnim = true, bool destroyOnClose = true, Action? closedAction = null)
        => Core.windowManager.CloseWindow(this, useAnim, destroyOnClose, closedAction);

    internal void AnimateShowWindow(Action onComplete)
    {
        Stop();
        opened = onComplete;
        // Some windows are built only when they know what to show.
        Fit();
        See(0);
        // Not a task of the window: that would end if something hid it for a moment, and it would never come.
        arrival = Core.windowManager.StartTask(Arrive());
    }

    IEnumerator Arrive()
    {
        // A list has its rows, with their pictures, only after the first frame.
        yield return null;
        yield return Wait.Until(HasPictures);
        // Comes a little too far and sits back.
        motion = Move(t => (t < .7f ? .8f + .24f * Ease.OutQuad.At(t / .7f) : 1.04f - .04f * (t - .7f) / .3f, Math.Min(1, t * 2.5f)), EndOpening);
    }

    bool HasPictures()
    {
        var shown = Object.GetAllBelow<Image>(inactive: false).Select(i => i.Sprite?.Page).OfType<TexturePage>();
        return App.Platform.Prepare([.. App.Sprites.PagesOf(Pictures).Union(shown)]);
    }

    void Stop()
    {
        arrival?.Stop();
        motion?.Stop();
    }

    internal void AnimateCloseWindow(Action onComplete)
    {
        // Closed while it was still moving in: whoever waits for the opening hears of it first.
        EndOpening();
        Stop();
        float size = Object.LocalScale.X / fit, opacity = Object.Opacity;
        motion = Move(t => (size * (1 - .25f * t * t), opacity * Math.Max(0, 1 - t * 1.4f)), onComplete);
    }

    Tween Move(Func<float, (float Size, float Opacity)> at, Action onComplete) => App.Tweens.Run(Object, Seconds, t =>
    {
        var (size, opacity) = at(t);
        Object.LocalScale = new(size * fit);
        See(opacity);
    }).WithEase(Ease.Linear).InRealTime().Surviving().OnDone(onComplete);

    // A press that was meant for what lay there before must not reach a button that nobody has seen yet.
    void See(float opacity)
    {
        Object.Opacity = opacity;
        Object.GetOrAdd<InputGroup>().Usable = opacity > 0;
    }

    internal void EndMotion()
    {
        EndOpening();
        Stop();
    }

    void EndOpening()
    {
        var action = opened;
        opened = null;
        action?.Invoke();
    }

    // Whoever removes the object without closing the window, the manager must not go on waiting for it.
    protected override void Destroyed() => App.SingleOrNone<WindowManager>()?.Forget(this);
}
