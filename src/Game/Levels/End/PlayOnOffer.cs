using System.Collections.Immutable;
using Parlour.Game.Boosters;
using Parlour.Game.Player;

namespace Parlour.Game.Levels;

/// <summary>What it costs to go on with a lost level, and the boosters that come with the moves. Both grow with each time.</summary>
public sealed record PlayOnOffer(int Price, ImmutableArray<BoosterDataRow> Boosters)
{
    public const int Moves = 5;

    static readonly int[] Prices = [5, 10, 12, 15];

    /// <summary>The offer to a player who has gone on so many times in this level.</summary>
    public static PlayOnOffer After(int playOns)
    {
        var tier = Math.Clamp(playOns, 0, Prices.Length - 1);
        return new(Prices[tier], HeadStarts.Rows[..tier]);
    }
}
