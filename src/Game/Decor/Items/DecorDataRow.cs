using System.Numerics;
using System.Text.Json.Serialization;

namespace Parlour.Game.Decor;

/// <summary>The side of a bubble at which its tip stands.</summary>
public enum ArrowDirection { Up, Down, Left, Right }

/// <summary>A variant of a kind of furniture: its price and where it stands. All places are world units around the room's middle.</summary>
public sealed class DecorDataRow
{
    [JsonPropertyName("_RoomIdx")] public int RoomIdx { get; set; }
    [JsonPropertyName("_CategoryIdx")] public int CategoryIdx { get; set; }

    /// <summary>0 is what stands there from the start, if anything does.</summary>
    [JsonPropertyName("_VariantIdx")] public int VariantIdx { get; set; }
    [JsonPropertyName("_Category")] public string Category { get; set; } = "";
    [JsonPropertyName("_UnlockStar")] public int UnlockStar { get; set; }
    [JsonPropertyName("_Price")] public double Price { get; set; }
    [JsonPropertyName("_Requirements")] public IReadOnlyList<string> Requirements { get; set; } = [];

    /// <summary>One for each sprite of the variant.</summary>
    [JsonPropertyName("_Position")] public IReadOnlyList<Vector2> Position { get; set; } = [];
    [JsonPropertyName("_ShadowPosition")] public IReadOnlyList<Vector2> ShadowPosition { get; set; } = [];

    /// <summary>Outlines that show where something can be put.</summary>
    [JsonPropertyName("_LinePosition")] public IReadOnlyList<Vector2> LinePosition { get; set; } = [];

    /// <summary>Each place has a sprite of its own.</summary>
    [JsonPropertyName("_DifferentSprite")] public bool DifferentSprite { get; set; }
    [JsonPropertyName("_SortingOrder")] public IReadOnlyList<int> SortingOrder { get; set; } = [];

    /// <summary>Place of the kind's bubble, and the side of its tip.</summary>
    [JsonPropertyName("_IconPosition")] public Vector2 IconPosition { get; set; }
    [JsonPropertyName("_IconDirection")] public ArrowDirection IconDirection { get; set; } = ArrowDirection.Down;

    /// <summary>Place of the bar with the variants.</summary>
    [JsonPropertyName("_ShopPanelPosition")] public Vector2 ShopPanelPosition { get; set; }

    /// <summary>It bounces when it is tried out.</summary>
    [JsonPropertyName("_ScaleAnimation")] public bool ScaleAnimation { get; set; }

    /// <summary>The kind as sprites and objects are named after it.</summary>
    [JsonIgnore] public string BaseName => Category.ToLowerInvariant().Replace(' ', '_');

    /// <summary>The sprite of each place.</summary>
    public string SpriteName(int place) => $"decor_{RoomIdx}-{BaseName}_{VariantIdx}{(DifferentSprite ? $"_{place}" : "")}";

    public string ShadowName(int place) => SpriteName(place) + "_shadow";

    public string LineName(int place) => $"decor_{RoomIdx}-{BaseName}{(DifferentSprite && LinePosition.Count > 1 ? $"_{place}" : "")}_line";

    /// <summary>All that shows the variant.</summary>
    [JsonIgnore] public IEnumerable<string> Sprites => Enumerable.Range(0, Position.Count).Select(SpriteName).Concat(Enumerable.Range(0, ShadowPosition.Count).Select(ShadowName));
}
