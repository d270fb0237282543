namespace Parlour.Engine;

/// <summary>
/// A switch, a box to tick, or one of several choices. It stands on the object of a button, whose clicks turn it over; what shows
/// for on and for off is set here.
/// </summary>
public sealed class Toggle : Component
{
    bool on;
    Tween? slide;

    /// <summary>After each change, by the player or by code.</summary>
    public Signal<bool> Changed { get; } = new();

    /// <summary>Shown only while it is on, and only while it is off.</summary>
    public SceneObject? OnPart { get; set; }
    public SceneObject? OffPart { get; set; }

    /// <summary>Slides to this side while it is on, and as far to the other while it is off.</summary>
    public SceneObject? Knob { get; set; }
    public float KnobWay { get; set; }

    /// <summary>Can't be turned off by a click; for one of several choices.</summary>
    public bool StaysOn { get; set; }

    public bool On
    {
        get => on;
        set
        {
            if (on == value) return;
            on = value;
            Show(IsOn);
            Changed.Raise(value);
        }
    }

    /// <summary>Sets it without telling anybody; for a window that shows what is already so.</summary>
    public void SetQuietly(bool value)
    {
        on = value;
        Show(false);
    }

    protected override void Created()
    {
        Show(false);
        if (Object.Get<Button>() is not { } button) return;
        (button.Sound, button.IsSwitch) = ("", true);
        button.Clicked.Add(Turn);
    }

    void Turn()
    {
        if (on && StaysOn) return;
        On = !on;
        // Only now: the switch for the sound is heard as it comes on, not as it goes off.
        App.UiSounds.Raise(on ? "toggle_on" : "toggle_off");
    }

    void Show(bool moving)
    {
        if (OnPart != null) OnPart.Active = on;
        if (OffPart != null) OffPart.Active = !on;
        if (Knob?.Rect is not { } r) return;
        slide?.Stop();
        float from = r.AnchoredPosition.X, to = on ? KnobWay : -KnobWay;
        if (!moving) r.AnchoredPosition = new(to, r.AnchoredPosition.Y);
        else slide = App.Tweens.Run(this, .14f, t => r.AnchoredPosition = new(from + (to - from) * t, r.AnchoredPosition.Y)).WithEase(Ease.OutBack).InRealTime();
    }
}

/// <summary>Lets only one of several toggles be on.</summary>
public sealed class Choice
{
    readonly List<Toggle> toggles = [];

    /// <summary>After another one was chosen.</summary>
    public Signal<int> Changed { get; } = new();

    /// <summary>Index of the one that is on, or -1.</summary>
    public int Index
    {
        get => toggles.FindIndex(t => t.On);
        set { if (value >= 0 && value < toggles.Count) toggles[value].On = true; }
    }

    public void Add(Toggle toggle)
    {
        toggle.StaysOn = true;
        toggles.Add(toggle);
        toggle.Changed.Add(on => { if (on) Choose(toggle); });
    }

    void Choose(Toggle chosen)
    {
        foreach (var t in toggles) if (t != chosen) t.On = false;
        Changed.Raise(toggles.IndexOf(chosen));
    }
}
