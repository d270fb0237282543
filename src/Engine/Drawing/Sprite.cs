using System.Numerics;

namespace Parlour.Engine;

/// <summary>A texture, known by name here and filled by the host when it is first needed.</summary>
public sealed class TexturePage(string name, int width, int height)
{
    public string Name => name;
    public int Width => width;
    public int Height => height;

    /// <summary>Pixels of a page made at run time; null for pages that ship with the program.</summary>
    public Picture? Pixels { get; init; }

    /// <summary>The file of a page that came in a bundle.</summary>
    public byte[]? Packed { get; init; }

    /// <summary>The host's texture.</summary>
    public object? Handle { get; set; }

    /// <summary>Number of the frame that last drew it, so that the host can let go of what nobody uses.</summary>
    public long LastUsed { get; set; }

    /// <summary>Pixels for an interface unit, of the sprite here that has fewest; 0 if that isn't known.</summary>
    public float Detail { get; set; }

    /// <summary>A white spot, for solid shapes that are drawn together with this page's sprites.</summary>
    public Vector2 White { get; set; }
}

/// <summary>Borders that keep their size when a sprite is stretched, in units.</summary>
public readonly record struct Borders(float Left, float Top, float Right, float Bottom)
{
    public bool IsNone => this == default;
}

/// <summary>A coarse grid of where a drawing is meant by a press, so many cells across, from its upper left.</summary>
public sealed class TouchShape(int across, byte[] bits)
{
    /// <summary>Units of a cell.</summary>
    const int Cell = 8;

    public bool Covers(float fromLeft, float fromTop)
    {
        int x = (int)MathF.Floor(fromLeft / Cell), i = (int)MathF.Floor(fromTop / Cell) * across + x;
        return x >= 0 && x < across && i >= 0 && i < bits.Length * 8 && (bits[i / 8] >> i % 8 & 1) != 0;
    }
}

/// <summary>A picture on a texture page. Sizes are interface units; 96 of them make one world unit.</summary>
public sealed class Sprite
{
    public required string Name { get; init; }
    public required TexturePage Page { get; init; }

    /// <summary>Size of the whole drawing.</summary>
    public required Vector2 Size { get; init; }

    /// <summary>The part of the drawing that has pixels: lower left and upper right corner, from the drawing's lower left.</summary>
    public Vector2 Min { get; init; }
    public Vector2 Max { get; init; }

    /// <summary>Where that part lies on the page, upper left and lower right, 0 to 1.</summary>
    public Vector2 UvMin { get; init; }
    public Vector2 UvMax { get; init; }

    /// <summary>The drawing's own anchor, 0 to 1 from the lower left.</summary>
    public Vector2 Pivot { get; init; } = new(.5f);

    public Borders Borders { get; init; }

    /// <summary>Where it answers to presses; anywhere without one.</summary>
    public TouchShape? Touch { get; internal set; }

    /// <summary>A point of the drawing, in units from its lower left, on the page.</summary>
    public Vector2 Uv(Vector2 units)
    {
        var t = (units - Min) / Vector2.Max(Max - Min, new(.001f));
        return new(UvMin.X + (UvMax.X - UvMin.X) * t.X, UvMax.Y + (UvMin.Y - UvMax.Y) * t.Y);
    }

    /// <summary>The middle of a picture that fills its page, as wide for its height as is wanted.</summary>
    public Sprite Middle(float aspect)
    {
        var size = Vector2.Min(Size, new(Size.Y * aspect, Size.X / aspect));
        var margin = (Vector2.One - size / Size) / 2;
        return new() { Name = Name, Page = Page, Size = size, Max = size, UvMin = margin, UvMax = Vector2.One - margin };
    }

    public override string ToString() => Name;
}
