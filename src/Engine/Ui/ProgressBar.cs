namespace Parlour.Engine;

/// <summary>Shows a share by the length of a picture, whose ends stay round.</summary>
public sealed class ProgressBar : Component
{
    float value, thick;
    Tween? motion;

    /// <summary>The picture that grows; it is as long now as it gets.</summary>
    public Image? Filling { get; set; }

    /// <summary>What stands on the bar, if there is room for words.</summary>
    public Label? Words { get; set; }

    /// <summary>Grows upwards instead of to the right.</summary>
    public bool Upright { get; set; }

    /// <summary>Length of the filling at 1; by default what it has when the bar wakes.</summary>
    public float Length { get; set; }

    /// <summary>0 to 1.</summary>
    public float Value
    {
        get => value;
        set
        {
            motion?.Stop();
            Show(value);
        }
    }

    /// <summary>Goes to a value in some time; the tween can be waited for.</summary>
    public Tween MoveTo(float target, float seconds)
    {
        motion?.Stop();
        var from = value;
        return motion = App.Tweens.Run(this, seconds, t => Show(from + (target - from) * t)).WithEase(Ease.OutQuad);
    }

    protected override void Created()
    {
        if (Filling?.Object.Rect is not { } r) return;
        // It grows from its near end.
        if (Length <= 0) Length = Upright ? r.Height : r.Width;
        thick = Upright ? r.Width : r.Height;
        Move(r, new(Upright ? .5f : 0, Upright ? 0 : .5f));
        Show(value);
    }

    static void Move(UiRect r, System.Numerics.Vector2 pivot)
    {
        r.AnchoredPosition += (pivot - r.Pivot) * r.Size;
        r.Pivot = pivot;
    }

    void Show(float share)
    {
        value = float.IsNaN(share) ? 0 : Math.Clamp(share, 0, 1);
        if (thick <= 0 || Filling?.Object is not { Rect: { } r } o) return;
        o.Active = value > 0;
        if (!o.Active) return;
        // A short one is a dot: as thick as ever, it would stand out of the round end.
        var (along, across) = (Length * value, Math.Min(thick, Length * value));
        (r.Width, r.Height) = Upright ? (across, along) : (along, across);
    }
}
