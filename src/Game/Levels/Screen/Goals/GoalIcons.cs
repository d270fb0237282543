using Parlour.Game.Board;

namespace Parlour.Game.Levels;

/// <summary>The small pictures of pieces, for goals and help. Most are named like the piece.</summary>
public static class GoalIcons
{
    static readonly Dictionary<string, string> Special = new()
    {
        ["SimpleChip"] = "*_tile",
        ["ColorCrate"] = "*_crate",
        ["ColorGiftBox"] = "*_gift_box",
        ["Crate"] = "crate_1",
        ["LightBulb"] = "light_bulb_icon",
        ["Pineapple"] = "pineapple_3",
        ["SpikyFruit"] = "spiky_fruit_full",
        ["GoldbarCement"] = "goldbar_cement_0",
        ["Vase"] = "white_vase",
        ["BoltNut"] = "bolt_nut_preview",
        ["BoosterChest"] = "treasure_chest_3",
        ["Foam"] = "foam_tile",
        ["Sand"] = "sand_target_counter",
        ["CoinSafe"] = "coin_safe_icon",
        ["BubbleShooter"] = "bubble_shooter_icon",
        ["JewelleryBox"] = "jewelry_box_1",
        ["Cactus"] = "small_cactus",
        ["GiantPiggyBank"] = "giant_piggy_bank_3",
        ["LavaLamp"] = "lava_lamp_icon",
        ["VacuumCleaner"] = "vacuum_cleaner_*",
        ["Wallpaper"] = "wallpaper_tile",
        ["Ingredient"] = "ingredients_icon",
        ["Bubble"] = "bubble_icon",
        ["TeaCup"] = "tea_cup_icon",
        ["BatteryBomb"] = "battery",
        ["VerticalRocket"] = "rocket_v",
        ["HorizontalRocket"] = "rocket_h",
        ["MatchThreeSwapRule"] = "rule_swap",
        ["MatchChainRule"] = "rule_chain",
    };

    // Where the goal's picture shows several, only one flies.
    static readonly Dictionary<string, string> Single = new() { ["LightBulb"] = "light_bulb_on", ["Bubble"] = "bubble", ["TeaCup"] = "tea_cup" };

    /// <summary>Name of the picture of one that was collected.</summary>
    public static string OfOne(string piece, ItemColor color) => Single.TryGetValue(piece, out var icon) ? icon : Of(piece, color);

    /// <summary>Name of the picture; a piece that may have any colour shows as a red one.</summary>
    public static string Of(string piece, ItemColor color = ItemColor.Unknown)
        => Special.TryGetValue(piece, out var icon) ? icon.Replace("*", color.IsPhysicalColor() ? color.SpriteName() : "red") : Utilities.PascalCaseToSnakeCase(piece);
}
