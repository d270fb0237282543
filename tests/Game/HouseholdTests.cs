using Parlour.Game.Board;
using Parlour.Game.Decor;
using Parlour.Game.Player;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game;

/// <summary>Somebody who presses everything lives in the house for a season, and keeps accounts.</summary>
public class HouseholdTests
{
    static readonly int Days = Environment.GetEnvironmentVariable("PARLOUR_LONG") == "1" ? 300 : 30;

    static PrivateData Record => SaveManager.playerData.privateData;

    static double Furniture => Enumerable.Range(0, 3).Sum(room => DecorData.Instance[room]
        .Where(row => row.VariantIdx > 0 && DecorManager.Instance.IsOwned(room, row.CategoryIdx, row.VariantIdx)).Sum(row => row.Price));

    /// <summary>Coins, and what they were spent on.</summary>
    static double Worth => Record.totalCoins + Furniture;

    /// <summary>All that brings coins: won levels, opened boxes, presents out of the post and the calendar, spins and cards.</summary>
    static (int Levels, int Box, int Stars, int Post, int Day, DateTime Spin, DateTime Card) Deeds
        => (SaveManager.playerData.publicData.currentLevelPlayed, Record.boxTargetLevel, Record.starBoxProgress, SaveManager.playerData.socialData.adminMails.Count,
            Record.lastDayLoginBonusClaimed, Record.fortuneWheelData.LastSpin, Record.lastDailyBonusShowed);

    [Fact]
    public void No_coin_is_lost_or_found()
    {
        using var game = TestGame.Start(new TestOptions { Save = Players.Ada(a => (a.privateData.totalCoins, a.publicData.currentLevelPlayed) = (3000, 0)) });
        var clock = game.Clock;
        var (first, won) = (Worth, 0);
        for (var day = 0; day < Days; day++)
        {
            var (worth, deeds, levels, wasFree) = (Worth, Deeds, SaveManager.playerData.publicData.currentLevelPlayed, Record.isFreeDecorRoom);
            new Monkey(game, day).Play(20);
            // Levels are played elsewhere; here they end quickly, one way or the other.
            if (Level.Current is { Rule: var rule })
            {
                if (day % 3 == 0) rule.Fail();
                else rule.Complete();
                new Monkey(game, day + Days).Play(15);
            }
            won += SaveManager.playerData.publicData.currentLevelPlayed - levels;
            // What is bought in the free room is no furniture of the house.
            if (wasFree || Record.isFreeDecorRoom) first += Math.Min(0, Worth - worth);
            else if (Deeds == deeds) Assert.Equal((day, worth), (day, Worth));
            // A box may hold only gems.
            else Assert.True(Worth >= worth, $"Day {day}: {worth} became {Worth}");
            worth = Worth;
            clock.Advance(TimeSpan.FromDays(1));
            game.Restart();
            Assert.Equal((day, worth), (day, Worth));
        }
        Assert.True(won > 0 && Furniture > 0 && Worth >= first + 50 * won, $"{won} levels won, {Furniture} spent, {Worth} owned");
    }
}
