using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>The games in which chips change places or are joined by a thread.</summary>
static class RuleParts
{
    /// <summary>The sprites that only they show.</summary>
    const string Sprites = "rules";

    const string Upright = "VerticalCrossBomb", Lying = "HorizontalCrossBomb", FourWay = "FourWayCrossBomb", Battery = "BatteryBomb";

    static readonly Dictionary<string, string> Forms = new() { ["VerticalRocket"] = Upright, ["HorizontalRocket"] = Lying, ["Bomb"] = FourWay };

    /// <summary>Corners and squares come first: their chips count, too, and would pass for long lines.</summary>
    static readonly ShapeCombination[] Recipes =
    [
        new(FourWay, MatchShape.Cross), new(Upright, MatchShape.Square), new(Battery, MatchShape.Any, 5), new(Upright, MatchShape.Horizontal), new(Lying, MatchShape.Vertical),
    ];

    /// <summary>All pairs, the greatest first.</summary>
    static readonly BombMix[] Mixes =
    [
        new(Battery, Battery, "BatteriesMix"), new(Battery, FourWay, "BatteryBombMix"), new(Battery, Upright, "BatteryRocketMix"), new(Battery, Lying, "BatteryRocketMix"),
        new(FourWay, FourWay, "CrossBigExplosionMix"), new(FourWay, Upright, "RocketBombMix"), new(FourWay, Lying, "RocketBombMix"),
        new(Upright, Lying, "RocketsMix"), new(Upright, Upright, "RocketsMix"), new(Lying, Lying, "RocketsMix"),
    ];

    public static void AddTemplates(Content content)
    {
        foreach (var mix in Mixes) MixParts.Check(content, mix);
        content.Add("MatchThreeSwapRule", () => new MatchThreeSwapRule { combinations = Recipes, bombMixes = Mixes, bombForms = Forms, spriteGroup = Sprites }).WithIcon("rule_swap")
            .WithSounds(("SwapBegin", "chip_swap"), ("SwapFailed", "chip_refuse"));
        content.Add("ChainPicture", () => new ChainPicture()).WithLook(_ => { });
        content.Add("MatchChainRule", () => new MatchChainRule { bombForms = Forms, spriteGroup = Sprites }).WithIcon("rule_chain");
    }
}
