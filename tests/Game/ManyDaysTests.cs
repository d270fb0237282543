using Parlour.Game.Decor;
using Parlour.Game.Player;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game;

public class ManyDaysTests
{
    static PrivateData Record => SaveManager.playerData.privateData;

    /// <summary>Coins, and the price of all that was bought for them.</summary>
    static double Wealth => Record.totalCoins + Enumerable.Range(0, DecorData.DEFAULT_DECOR_ROOM_COUNT).Sum(room
        => DecorData.Instance[room].Where(r => DecorManager.Instance.IsOwned(room, r.CategoryIdx, r.VariantIdx)).Sum(r => r.Price));

    static bool HasBought => DecorManager.Instance.CountVariants(0).Bought > 0;

    /// <summary>Somebody who presses whatever there is comes back day after day: always welcome, and never poorer.</summary>
    [Theory]
    [InlineData(12)]
    [InlineData(60)]
    public void No_coin_is_lost_from_one_day_to_the_next(int level)
    {
        var days = Environment.GetEnvironmentVariable("PARLOUR_LONG") == "1" ? 100 : 4;
        using var game = TestGame.Start(new() { Save = Players.Ada(ada => (ada.privateData.totalCoins, ada.publicData.currentLevelPlayed) = (900, level)) });
        var wealth = Wealth;
        // In a busy room it can take a while until a random press buys something.
        for (var day = 0; day < days || !HasBought && day < 40; day++)
        {
            game.Until(() => game.CanClick("play"));
            game.Click("play");
            var monkey = new Monkey(game, day);
            for (var chunk = 0; chunk < 6; chunk++)
            {
                var wasFree = Record.isFreeDecorRoom;
                monkey.Play(20);
                // What is bought in the free room is sold for less.
                Assert.True(Wealth >= wealth || wasFree || Record.isFreeDecorRoom, $"Day {day}: {wealth} became {Wealth}\n{game.LastLogged()}");
                wealth = Wealth;
            }
            game.Clock.Advance(TimeSpan.FromDays(1));
            game.Restart();
            Assert.Equal(wealth, Wealth);
        }
        Assert.True(HasBought, "Nothing was ever bought");
    }
}
