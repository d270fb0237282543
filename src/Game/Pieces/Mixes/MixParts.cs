/*
 * Lists the group recipes and the pairs of bombs, and registers the mixes with their effects and
 * sounds. AddTemplates works in a fixed order: effects first, because the mixes take their
 * templates, then the mixes, then a check of each pair, and at last the rule that carries both
 * lists.
 */
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>Which groups leave which bomb, and what two bombs do together.</summary>
static class MixParts
{
    /// <summary>Groups, the largest first.</summary>
    static readonly Combination[] Recipes =
    [
        new("BatteryBomb", 9) { helper = "battery" },
        new("Bomb", 7) { helper = "bomb" },
        new("VerticalRocket", 5) { vert = true, helper = "rocket" },
        new("HorizontalRocket", 5) { vert = false, helper = "rocket" },
    ];

    /// <summary>All pairs, the greatest first.</summary>
    static readonly BombMix[] Mixes =
    [
        new("BatteryBomb", "BatteryBomb", "BatteriesMix"), new("BatteryBomb", "ColoredNodeBomb", "BatteriesMix"), new("ColoredNodeBomb", "ColoredNodeBomb", "BatteriesMix"),
        .. OfBattery("BatteryBomb"), .. OfBattery("ColoredNodeBomb"),
        new("Bomb", "Bomb", "BombsMix"),
        new("Bomb", "VerticalRocket", "RocketBombMix") { chainMix = "CrossBigExplosionMix" },
        new("Bomb", "HorizontalRocket", "RocketBombMix") { chainMix = "CrossBigExplosionMix" },
        new("VerticalRocket", "HorizontalRocket", "RocketsMix"),
        new("VerticalRocket", "VerticalRocket", "RocketsMix"),
        new("HorizontalRocket", "HorizontalRocket", "RocketsMix"),
    ];

    /// <summary>
    /// Called for both battery names, so a new partner added here counts for both.
    /// </summary>
    static BombMix[] OfBattery(string name) => [new(name, "Bomb", "BatteryBombMix"), new(name, "VerticalRocket", "BatteryRocketMix"), new(name, "HorizontalRocket", "BatteryRocketMix")];

    public static void AddTemplates(Content content)
    {
        var wave = AddEffect("BatteriesWave", () => new BurstEffect(PowerBursts.Batteries, order: 20));
        var bang = AddEffect("BombsBang", () => new BurstEffect(PowerBursts.Bombs, order: 20));
        // Shared by three mixes; each tells its effect the directions and width itself, in
        // OnCreateDestroyingEffect.
        var cross = AddEffect("RocketsCross", () => new LineExplosionEffect(delay: 0));
        content.Add("BatteriesMix", () => new NodeExplosionMix { mixEffect = wave }).WithSounds(("OnAwake", "mix_batteries"));
        content.Add("BatteryBombMix", () => new IMixableChipMix()).WithSounds(("OnAwake", "mix_battery_bomb"));
        content.Add("BatteryRocketMix", () => new IMixableChipMix()).WithSounds(("OnAwake", "mix_battery_rocket"));
        content.Add("BombsMix", () => new BigExplosionMix { mixEffect = bang }).WithSounds(("OnAwake", "mix_bombs"), ("Destroying", "BombDestroying02"));
        content.Add("RocketBombMix", () => new CrossExplosionMix { offset = 1, mixEffect = cross }).WithSounds(("OnAwake", "mix_rocket_bomb"));
        content.Add("RocketsMix", () => new CrossExplosionMix { mixEffect = cross }).WithSounds(("OnAwake", "mix_rockets"));
        // The offset counts lanes on each side of the middle: 2 makes lines five cells broad, 1 in
        // RocketBombMix three, and none in RocketsMix one.
        content.Add("CrossBigExplosionMix", () => new CrossExplosionMix { offset = 2, mixEffect = cross }).WithSounds(("OnAwake", "mix_chain"));

        // Only after the mixes are added, as Check looks them up by name.
        foreach (var mix in Mixes) Check(content, mix);
        content.Add("MatchClickRule", () => new MatchClickRule { combinations = Recipes, bombMixes = Mixes });

        ContentTemplate AddEffect(string name, Func<ILiveContent> make) => content.Add(name, make).WithLook(Art.ForEffects);
    }

    /// <summary>A mix that can't work would only be found out when a player makes it.</summary>
    public static void Check(Content content, BombMix mix)
    {
        if (!content.Need(mix.firstBomb).Is<IBomb>() || !content.Need(mix.secondBomb).Is<IBomb>()) throw new ArgumentException($"{mix.pair} aren't both bombs");
        // One IMixable is enough, since IMixableChipMix lets either chip lead. With none it would
        // only log a warning and set both off one after the other, so such a pair stops the setup
        // here.
        if (content.Need(mix.mix).Is<IMixableChipMix>() && !content.Need(mix.firstBomb).Is<IMixable>() && !content.Need(mix.secondBomb).Is<IMixable>())
            throw new ArgumentException($"{mix.pair} can't make a {mix.mix}: one of them must be a battery");
    }
}
