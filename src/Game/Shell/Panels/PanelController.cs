using System.Numerics;

namespace Parlour.Game.Shell;

/// <summary>The side to which a panel leaves.</summary>
public enum PanelDirection { UP, DOWN, LEFT, RIGHT }

/// <summary>Slides a panel into the screen and out of it. While it moves it takes no presses.</summary>
public sealed class PanelController : Component
{
    const float Seconds = .5f;

    Vector2 place;
    Tween? slide;
    InputGroup input = null!;

    public PanelDirection hideDirection { get; set; }

    /// <summary>How far it slides.</summary>
    public int hideDistance { get; set; } = 250;

    /// <summary>Hides the panel's object when it is out.</summary>
    public bool disableOnTweenIn { get; set; } = true;

    public bool isTweening => slide is { IsDone: false };

    /// <summary>The panel is in, or was before it began to leave.</summary>
    public bool tweenedIn { get; private set; }

    Vector2 Out => place + hideDistance * (hideDirection switch
    {
        PanelDirection.UP => Vector2.UnitY,
        PanelDirection.DOWN => -Vector2.UnitY,
        PanelDirection.LEFT => -Vector2.UnitX,
        _ => Vector2.UnitX,
    });

    /// <summary>Where the panel is on the screen when it is in.</summary>
    public Vector2 RestingPoint => Object.Parent!.OnScreen(Object.LocalPosition + place - Object.Rect!.AnchoredPosition);

    protected override void Created()
    {
        place = Object.Rect!.AnchoredPosition;
        input = Object.GetOrAdd<InputGroup>();
    }

    /// <summary>Comes in from outside.</summary>
    public void TweenIn(Action? onComplete = null)
    {
        Object.Active = true;
        Object.Rect!.AnchoredPosition = Out;
        Slide(place, Ease.OutSine, () =>
        {
            tweenedIn = true;
            onComplete?.Invoke();
        });
    }

    /// <summary>Goes out from where it is.</summary>
    public void TweenOut(Action? onComplete = null)
    {
        Object.Active = true;
        Slide(Out, Ease.InSine, () =>
        {
            tweenedIn = false;
            if (disableOnTweenIn) Object.Active = false;
            onComplete?.Invoke();
        });
    }

    void Slide(Vector2 to, Ease ease, Action done)
    {
        slide?.Stop();
        input.Usable = false;
        slide = Object.MoveAnchoredTo(to, Seconds).WithEase(ease).InRealTime().Surviving().OnDone(() =>
        {
            input.Usable = true;
            done();
        });
    }
}
