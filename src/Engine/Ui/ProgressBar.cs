namespace Parlour.Engine;

/// <summary>Shows a share by the length of a picture, whose ends stay round.</summary>
public sealed class ProgressBar : Component
{
    float value;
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
        if (Length <= 0 || Filling?.Object is not { Rect: { } r } o) return;
        o.Active = value > 0;
        if (Upright) r.Height = Length * value;
        else r.Width = Length * value;
    }
}
