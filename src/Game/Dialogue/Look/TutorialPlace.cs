using System.Numerics;

namespace Parlour.Game.Dialogue;

/// <summary>
/// Where a tutorial's speaker stands: at the lower edge of the screen, with the words beside the head, or above it where space is narrow.
/// Rectangles are canvas units around the middle of the screen.
/// </summary>
readonly record struct TutorialPlace(float X, float Rises, bool IsRight, bool IsNarrow)
{
    // The lowest still shows a whole face, also below a hat.
    const float Tall = 486, Lowest = 350, Step = 40, Gap = 30, Border = 16;

    /// <summary>Share of its own size at which the portrait shows.</summary>
    public float PortraitScale => IsNarrow ? .62f : .8f;
    public float WordsWidth => IsNarrow ? 440 : 700;

    /// <summary>The figure's upper left corner, or the upper right one of a speaker at the right.</summary>
    public Vector2 Corner(Vector2 screen) => new(X, Rises - screen.Y / 2);

    public (Vector2 Min, Vector2 Max) Portrait(Vector2 screen)
    {
        var size = new Vector2(600, 620) * PortraitScale;
        var corner = Corner(screen);
        return (new(IsRight ? corner.X - size.X : corner.X, corner.Y - size.Y), new(IsRight ? corner.X : corner.X + size.X, corner.Y));
    }

    public (Vector2 Min, Vector2 Max) Words(Vector2 screen, float height)
    {
        var (min, max) = Portrait(screen);
        if (IsNarrow) return (new((min.X + max.X - WordsWidth) / 2, max.Y + 14), new((min.X + max.X + WordsWidth) / 2, max.Y + 14 + height));
        var left = IsRight ? min.X - 4 - WordsWidth : max.X + 4;
        return (new(left, max.Y - 26 - height), new(left + WordsWidth, max.Y - 26));
    }

    /// <summary>How much speaker and words cover of what the player has to see, and how far they leave the screen.</summary>
    public float Covers(Vector2 screen, IReadOnlyList<(Vector2 Min, Vector2 Max)> wanted, float height)
    {
        var (portrait, words) = (Portrait(screen), Words(screen, height));
        var outside = MathF.Max(0, -screen.Y / 2 - words.Min.Y) + MathF.Max(0, words.Max.Y - screen.Y / 2);
        return outside * WordsWidth + wanted.Sum(w => Overlap(w, portrait) + Overlap(w, words));
    }

    /// <summary>The row's own place first, then those near it, and the narrow ones last.</summary>
    public static IEnumerable<TutorialPlace> For(DialogueDataRow row, Vector2 screen)
    {
        var own = Utilities.ToVector2(row.Position);
        // From the speaker's edge to the end of the words.
        var length = new TutorialPlace().Words(default, 0).Max.X + Border;
        var x = Math.Clamp(row.FlipDisplay ? -own.X : own.X, -screen.X / 2, MathF.Min(0, screen.X / 2 - length));
        var rises = Math.Clamp(ScreenSpace.BaseHeight / 2 + own.Y, Lowest, Tall);
        foreach (var right in new[] { row.FlipDisplay, !row.FlipDisplay })
            for (var up = rises; up >= Lowest; up -= Step) yield return new(right ? -x : x, up, right, false);
        foreach (var right in new[] { row.FlipDisplay, !row.FlipDisplay }) yield return new((screen.X / 2 - 50) * (right ? 1 : -1), 380, right, true);
    }

    static float Overlap((Vector2 Min, Vector2 Max) a, (Vector2 Min, Vector2 Max) b)
    {
        var size = Vector2.Min(a.Max, b.Max) - Vector2.Max(a.Min, b.Min) + new Vector2(Gap);
        return size.X > 0 && size.Y > 0 ? size.X * size.Y : 0;
    }
}
