using System.Numerics;

namespace Parlour.Engine;

public enum ButtonState { Normal, Hover, Pressed, Disabled }

/// <summary>A component that hears of every named button below it: a window with one handler for all.</summary>
public interface IButtonListener
{
    void ButtonPressed(string name);
}

/// <summary>
/// Answers to clicks. Its face shows the state with pictures named after it, see <see cref="ButtonLook"/>.
/// </summary>
public sealed class Button : Component, IPressable, IHoverable
{
    /// <summary>Seconds within which a second click belongs to the first.</summary>
    public const double DoubleClick = .5;

    string look = "";
    bool over, down, usable = true;
    ButtonState state;
    Tween? motion, refusal;
    Vector2? rest;
    float sunk;
    double clicked = double.NegativeInfinity;

    /// <summary>After each click on a usable button. The whole set can be taken out and put back.</summary>
    public Signal Clicked { get; set; } = new();

    /// <summary>Handed to the nearest <see cref="IButtonListener"/> above.</summary>
    public string? Argument { get; set; }

    /// <summary>Each click takes back what the last one did, so the second of a double click doesn't count.</summary>
    public bool IsSwitch { get; set; }

    /// <summary>Real time from which on it has been there. A row of a list that went and came again stands for something else.</summary>
    internal double Since { get; private set; }

    /// <summary>Sound of a click; none if it is empty.</summary>
    public string Sound { get; set; } = "button_click";

    /// <summary>The picture that changes with the state.</summary>
    public Image? Face { get; set; }

    /// <summary>What stands on the face and sinks with it.</summary>
    public SceneObject? Content { get; set; }

    /// <summary>How far the content sinks while the button is pressed.</summary>
    public float Sink { get; set; }

    /// <summary>The icon on it, which loses its colours with the button.</summary>
    public Image? Icon { get; set; }

    /// <summary>The words on it, whose outline pales with the button.</summary>
    public Label? Caption { get; set; }
    public Color? DisabledOutline { get; set; }

    /// <summary>False leaves the button as it is whatever the pointer does.</summary>
    public bool ShowsState { get; set; } = true;

    /// <summary>Whenever the state changes, for looks of another kind.</summary>
    public Signal<ButtonState> StateChanged { get; } = new();

    /// <summary>Stands there without its colours, though it may still be pressed, for a thing that isn't possible yet.</summary>
    public bool Grey
    {
        get;
        set
        {
            field = value;
            ShowFace();
        }
    }

    public ButtonState State => state;

    /// <summary>A button that can't be used takes no clicks, and neither does what lies behind it.</summary>
    public bool Usable
    {
        get => usable;
        set
        {
            usable = value;
            if (!value) down = false;
            Show();
        }
    }

    /// <summary>Name of the face in its normal state.</summary>
    public string Look
    {
        get => look;
        set
        {
            look = value;
            ShowFace();
        }
    }

    /// <summary>Puts one handler in the place of all.</summary>
    public void SetHandler(Action handler)
    {
        Clicked.Clear();
        Clicked.Add(handler);
    }

    /// <summary>The last click switched nothing, so the next one counts however soon it comes.</summary>
    public void Forget() => clicked = double.NegativeInfinity;

    /// <summary>Does what a click does.</summary>
    public void Click()
    {
        if (!usable || !IsOn || IsSwitch && App.Time.RealNow < clicked + DoubleClick) return;
        clicked = App.Time.RealNow;
        if (Sound.Length > 0) App.UiSounds.Raise(Sound);
        Clicked.Raise();
        if (Argument is { } name) Object.GetAbove<IButtonListener>()?.ButtonPressed(name);
    }

    public void Pressed(PointerPress press)
    {
        if (!usable)
        {
            Refuse();
            return;
        }
        down = true;
        Show();
    }

    public void Released(PointerPress press, bool click)
    {
        var was = down;
        down = false;
        Show();
        if (click && was) Click();
    }

    public void Hovered(bool isOver)
    {
        over = isOver;
        Show();
    }

    protected override void Enabled()
    {
        Since = App.Time.RealNow;
        ShowFace();
    }

    protected override void Disabled()
    {
        (over, down) = (false, false);
        motion?.Stop();
        Object.LocalScale = rest ?? Object.LocalScale;
        rest = null;
        if (state is ButtonState.Hover or ButtonState.Pressed) Show();
    }

    void Show()
    {
        var now = !usable ? ButtonState.Disabled : down ? ButtonState.Pressed : over ? ButtonState.Hover : ButtonState.Normal;
        if (now == state) return;
        var before = state;
        state = now;
        ShowFace();
        if (ShowsState && IsOn && (now == ButtonState.Pressed || before == ButtonState.Pressed)) Move(now == ButtonState.Pressed);
        StateChanged.Raise(now);
    }

    void ShowFace()
    {
        if (!ShowsState) return;
        if (Face != null && look.Length > 0)
        {
            var own = Grey ? null : ButtonLook.Find(App.Sprites, look, state);
            Face.Sprite = own ?? App.Sprites.Get(look);
            Face.Grey = Grey || own == null && state == ButtonState.Disabled;
        }
        var sink = state == ButtonState.Pressed ? Sink : 0;
        if (Content?.Rect is { } r && sunk != sink) r.AnchoredPosition += new Vector2(0, sunk - sink);
        sunk = sink;
        if (Icon != null) Icon.Grey = Grey || state == ButtonState.Disabled;
        if (Caption != null) Caption.OutlineColor = Grey || state == ButtonState.Disabled ? DisabledOutline : null;
    }

    /// <summary>Down at once, up with a small leap.</summary>
    void Move(bool pressed)
    {
        motion?.Stop();
        rest ??= Object.LocalScale;
        Vector2 from = Object.LocalScale, to = rest.Value * (pressed ? .95f : 1);
        motion = App.Tweens.Run(this, pressed ? .04f : .12f, t => Object.LocalScale = Vector2.Lerp(from, to, t))
            .WithEase(pressed ? Ease.OutQuad : Ease.OutBack).Surviving().InRealTime().OnDone(() => { if (!pressed) rest = null; });
    }

    /// <summary>Shakes its head: a press that does nothing would seem to be lost.</summary>
    void Refuse()
    {
        if (!ShowsState || refusal is { IsDone: false }) return;
        if (Sound.Length > 0) App.UiSounds.Raise("refusal");
        var aside = 0f;
        refusal = App.Tweens.Run(this, .18f, t =>
        {
            var now = t < 1 ? 6 * (1 - t) * MathF.Sin(t * 4 * MathF.PI) : 0;
            Object.LocalPosition += new Vector2(now - aside, 0);
            aside = now;
        }).WithEase(Ease.Linear).InRealTime();
    }
}
