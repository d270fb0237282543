/*
 * Sends pictures of rewards flying from one point of the screen and books the rewards in the same
 * call. Money, gems and seasonal currency fly to their counters at the top. The booking doesn't
 * wait for a flight to land.
 */
using System.Numerics;
using Parlour.Engine;
using Parlour.Game.Foundation;
using Parlour.Game.Shell;

namespace Parlour.Game.Economy;

/// <summary>Pays rewards in sight: what has a counter flies there from where it lay.</summary>
public static class RewardFlight
{
    const int MostIcons = 3;
    const float CounterStays = 3;

    /// <summary>The rewards are the player's at once; what is seen comes after that.</summary>
    public static void Pay(IReadOnlyList<RegularData> rewards, Vector2 from)
    {
        // Runs on across all rewards: 100 money and 2 gems get 0 to 2 and 3 to 4.
        var number = 0;
        foreach (var reward in rewards)
        {
            // For endless lives the amount is minutes, so it says nothing about pictures.
            var icons = reward.type is RegularType.Lives or RegularType.InfiniteLife ? 1 : Math.Min(MostIcons, reward.amount);
            if (CounterOf(reward.type) is { } type)
                for (var i = 0; i < icons; i++) FlyTo.Counter(reward.texture, from, GlobalPanelController.Top(type), number++);
            else if (icons == 1)
            {
                var lives = LivesCounter.ComeIn(CounterStays);
                FlyTo.Place(reward.texture, from, () => lives.icon.Object.ScreenPoint, number++, () => { });
            }
        }
        // Takes the whole list, including rewards for which nothing flew.
        Utilities.AddRegular(rewards, useAnim: true, GameApp.Current.Camera.ScreenToWorld(from));
    }

    static GlobalPanelType? CounterOf(RegularType type) => type switch
    {
        RegularType.Money => GlobalPanelType.Money,
        RegularType.Gem => GlobalPanelType.Gem,
        RegularType.SeasonalCurrency => GlobalPanelType.SeasonalCurrency,
        _ => null,
    };
}
