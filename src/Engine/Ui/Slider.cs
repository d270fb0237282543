namespace Parlour.Engine;

/// <summary>A number that is set by pulling a knob along a track. The track's object carries it and catches the pointer.</summary>
public sealed class Slider : Component, IPressable, IDraggable, IHoverable
{
    float value, min, max = 1;
    bool usable = true, over, down;

    /// <summary>After each change, by the player or by code.</summary>
    public Signal<float> Changed { get; } = new();

    public SceneObject? Knob { get; set; }
    public ProgressBar? Filling { get; set; }

    /// <summary>Room between the track's ends and the middle of the knob.</summary>
    public float Inset { get; set; }

    /// <summary>Whole numbers only.</summary>
    public bool Whole { get; set; }
    public bool Usable { get => usable; set { usable = value; ShowState(); } }

    /// <summary>Name of the knob's picture at rest; see <see cref="ButtonLook"/>.</summary>
    public string KnobLook { get; set; } = "";

    public float Min { get => min; set { min = value; Value = this.value; } }
    public float Max { get => max; set { max = value; Value = this.value; } }

    /// <summary>Share of the way from the least to the most.</summary>
    public float Normalized
    {
        get => max > min ? (value - min) / (max - min) : 0;
        set => Value = min + value * (max - min);
    }

    public float Value
    {
        get => value;
        set
        {
            var now = Math.Clamp(Whole ? MathF.Round(value) : value, min, MathF.Max(min, max));
            var changed = now != this.value;
            this.value = now;
            Show();
            if (changed) Changed.Raise(now);
        }
    }

    protected override void Enabled() => Show();

    void Show()
    {
        if (Filling != null) Filling.Value = Normalized;
        if (Knob?.Rect is { } k && Object.Rect is { } r) Knob.LocalPosition = new(r.Min.X + Inset + Normalized * (r.Width - 2 * Inset), Knob.LocalPosition.Y);
    }

    void ShowState()
    {
        if (KnobLook.Length == 0 || Knob?.Get<Image>() is not { } face) return;
        var state = !usable ? ButtonState.Disabled : down ? ButtonState.Pressed : over ? ButtonState.Hover : ButtonState.Normal;
        face.Sprite = ButtonLook.Find(App.Sprites, KnobLook, state) ?? App.Sprites.Get(KnobLook);
    }

    void Follow(PointerPress press)
    {
        if (!Usable || Knob is { Active: false } || Object.Rect is not { } r) return;
        Normalized = (Object.FromScreen(press.Point).X - r.Min.X - Inset) / MathF.Max(1, r.Width - 2 * Inset);
    }

    public void Hovered(bool isOver)
    {
        over = isOver;
        ShowState();
    }

    public void Pressed(PointerPress press)
    {
        down = true;
        ShowState();
        Follow(press);
    }

    public void Released(PointerPress press, bool click)
    {
        down = false;
        ShowState();
    }

    public bool DragStarted(PointerPress press) => Usable;
    public void Dragged(PointerPress press) => Follow(press);
    public void DragEnded(PointerPress press) { }
}
