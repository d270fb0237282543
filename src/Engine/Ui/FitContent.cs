using System.Numerics;

namespace Parlour.Engine;

/// <summary>Gives its object the size that its text or picture would like, plus a margin.</summary>
public sealed class FitContent : LayoutGroup
{
    bool width = true, height = true;
    Vector2 margin, minSize;
    float maxWidth = float.PositiveInfinity;

    public bool Width { get => width; set => Set(ref width, value); }
    public bool Height { get => height; set => Set(ref height, value); }
    public Vector2 Margin { get => margin; set => Set(ref margin, value); }

    /// <summary>Widest it may get; text that may wrap does so there.</summary>
    public float MaxWidth { get => maxWidth; set => Set(ref maxWidth, value); }
    public Vector2 MinSize { get => minSize; set => Set(ref minSize, value); }

    protected internal override void Arrange()
    {
        if (Object.Rect is not { } rect || Measured() is not { } content) return;
        var wanted = content.Measure((Width ? MaxWidth : rect.Width) - Margin.X) + Margin;
        wanted = Vector2.Max(MinSize, new(MathF.Min(MaxWidth, wanted.X), wanted.Y));
        var size = new Vector2(Width ? wanted.X : rect.Width, Height ? wanted.Y : rect.Height);
        if (size != rect.Size) rect.Size = size;
    }

    /// <summary>The text on the object or just below it, or else its picture.</summary>
    IMeasured? Measured()
    {
        if (Object.Get<Label>() is { } own) return own;
        foreach (var c in Object.Children) if (c.Active && c.Get<Label>() is { } label) return label;
        return Object.Get<IMeasured>();
    }
}
