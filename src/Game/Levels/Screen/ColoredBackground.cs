namespace Parlour.Game.Levels;

/// <summary>The veil over the room behind the board. It takes on the colour of the chain that the player draws.</summary>
public sealed class ColoredBackground : Component
{
    const float delay = .3f, Strongest = .6f;

    Image image = null!;
    Color emptyColor, currentColor, targetColor;
    double actionTime = double.MinValue;

    protected override void Created()
    {
        image = Object.Get<Image>()!;
        emptyColor = currentColor = targetColor = image.Color;
    }

    /// <summary>Fades to so large a part of a colour; 0 for the plain veil.</summary>
    public void Show(Color color, float part)
    {
        var wanted = Color.Lerp(emptyColor, color.WithAlpha(Strongest), part);
        if (wanted == targetColor) return;
        (currentColor, targetColor, actionTime) = (image.Color, wanted, App.Time.RealNow);
    }

    protected override void Update()
    {
        if (image.Color == targetColor) return;
        var way = (float)(App.Time.RealNow - actionTime) / delay;
        image.Color = way < 1 ? Color.Lerp(currentColor, targetColor, way) : targetColor;
    }
}
