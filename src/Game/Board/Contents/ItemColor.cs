using System.Collections.Immutable;

namespace Parlour.Game.Board;

public enum ItemColor
{
    Red, Green, Blue, Yellow, Purple, Cyan,

    /// <summary>Still to be decided when the level is built.</summary>
    Unknown = 100,

    /// <summary>None; a plain chip in a design takes a random one.</summary>
    Uncolored = 101,

    /// <summary>Goes with every colour.</summary>
    Universal = 102,
}

public static class ItemColorUtils
{
    /// <summary>The colours that chips have, in their fixed order.</summary>
    public static readonly ImmutableArray<ItemColor> physicalColors =
        [ItemColor.Red, ItemColor.Green, ItemColor.Blue, ItemColor.Yellow, ItemColor.Purple, ItemColor.Cyan];

    public static bool IsPhysicalColor(this ItemColor c) => (uint)c < (uint)ItemColor.Unknown;
    public static bool IsColored(this ItemColor c) => c.IsPhysicalColor() || c == ItemColor.Unknown;
    public static bool IsMatchableColor(this ItemColor c) => c.IsPhysicalColor() || c == ItemColor.Universal;

    public static bool IsMatchWith(this ItemColor a, ItemColor b)
        => a.IsMatchableColor() && b.IsMatchableColor() && (a == b || a == ItemColor.Universal || b == ItemColor.Universal);

    /// <summary>"red", as in the names of sprites and sounds.</summary>
    public static string SpriteName(this ItemColor c) => c.IsPhysicalColor() ? Names[(int)c] : "";

    static readonly string[] Names = ["red", "green", "blue", "yellow", "purple", "cyan"];
}

/// <summary>How the colours of chips show in texts and effects.</summary>
public static class RealColors
{
    static readonly Color[] Colors =
        [new(.85f, .11f, 0), new(0, .8f, 0), new(.04f, .41f, .99f), new(1, 1, 0), new(.95f, .09f, .98f), new(.27f, .87f, .93f)];

    public static Color Get(ItemColor color) => (uint)color < (uint)Colors.Length ? Colors[(int)color] : Color.White;
}
