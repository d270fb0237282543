/*
 * Exercises CurrentUser: refilling and burning lives, comparing item counts, and writing the
 * profile to XML and JSON and back. Each test gets its own app and a clock set to a fixed moment.
 * The life system and the comparer are tried with CurrentUser.main set to the test's user.
 */
using Parlour.Engine;
using Parlour.Game.Foundation;
using Parlour.Game.Player;

namespace Parlour.Tests.Game.Player;

public sealed class CurrentUserTests : IDisposable
{
    readonly GameApp app = new(new AppOptions { Seed = 1 });
    readonly CurrentUser user = new();

    /// <summary>
    /// Field initialisers run before this body, so the app already exists when the clock is set.
    /// </summary>
    public CurrentUserTests() => TrueTime.Instance.SetTime(new(2026, 3, 14, 10, 0, 0, DateTimeKind.Utc));

    public void Dispose() => app.Dispose();

    [Fact]
    public void Lives_come_back_up_to_the_slots()
    {
        user[ItemID.life] = 3;
        // Lives return every 30 minutes. With the next one due 70 minutes ago, three have come due
        // (at -70, -40 and -10), but 3 + 3 stops at the 5 slots.
        user.lifeSystem.nextLifeTime = TrueTime.Now.AddMinutes(-70);
        CurrentUser.main = user;
        user.lifeSystem.Update();
        Assert.Equal((5, true), (user[ItemID.life], user.lifeSystem.IsFull()));

        user[ItemID.life] = 1;
        // Due at -40 and -10 minutes, so 1 + 2 = 3 lives, and the next is 20 minutes away.
        user.lifeSystem.nextLifeTime = TrueTime.Now.AddMinutes(-40);
        user.lifeSystem.Update();
        Assert.Equal(3, user[ItemID.life]);
        // The clock has moved on a little since the due time was set, so the last digit is left
        // out.
        Assert.Equal("00:19:5", user.lifeSystem.GetTimer()[..7]);
    }

    [Fact]
    public void Endless_lives_show_their_time_and_burn_none()
    {
        CurrentUser.main = user;
        // 3909.9 seconds are 1 hour, 5 minutes and 9.9 seconds. The fraction is cut off, which
        // also leaves the clock room to move before the text is made.
        user.lifeSystem.unlimitedLivesEnd = TrueTime.Now.AddSeconds(3909.9);
        Assert.Equal("01:05:09", user.lifeSystem.GetTimer());
        user.lifeSystem.BurnLife();
        Assert.Equal((5, 2, 0), (user[ItemID.life], Reference.Get("UnlimitedLivesSpan"), Reference.Get("Moon")));
        user.lifeSystem.unlimitedLivesEnd = null;
        user.lifeSystem.BurnLife();
        Assert.Equal(4, user[ItemID.life]);
    }

    [Theory]
    [InlineData(ComparisonOperator.Less, false), InlineData(ComparisonOperator.Greater, false), InlineData(ComparisonOperator.Equal, true)]
    [InlineData(ComparisonOperator.EqualLess, true), InlineData(ComparisonOperator.EqualGreater, true)]
    public void Values_compare_with_numbers_and_items(ComparisonOperator how, bool result)
    {
        CurrentUser.main = user;
        user[ItemID.saw] = 3;
        // Both sides are 3, so only the operators that include equality hold.
        Assert.Equal(result, new Comparer(new(ComparisonSource.Item, compareItemID: ItemID.saw), how, new(value: 3)).GetResult());
    }

    [Fact]
    public void Both_texts_bring_the_profile_back()
    {
        // Level 4 played makes the profile's level 5, and its totalCount of 3 becomes the
        // sessionCount. The "<" in the name checks that XML escapes it.
        user.UpdateLevelStatistic(4, s => (s.bestScore, s.totalCount, s.escapedCount) = (120, 3, 1));
        (user.name, user.userID, user[ItemID.paint], user.lifeSystem.nextLifeTime) = ("Ada <3", "7", 2, TrueTime.Now);
        CurrentUser fromXml = new(), fromJson = new();
        fromXml.Deserialize(user.Serialize());
        fromJson.DeserializeJSON(user.SerializeJSON());
        Assert.True(fromXml.CompareTo(user));
        Assert.Equal((5, 3, 1), (fromXml.level, fromXml.sessionCount, fromXml.sessions[4].escapedCount));
        foreach (var read in new[] { fromXml, fromJson })
            Assert.Equal(("Ada <3", 2, 120, user.lifeSystem.nextLifeTime), (read.name, read[ItemID.paint], read.GetScore(4), read.lifeSystem.nextLifeTime));
        Assert.False(fromXml.IsEmpty());
        Assert.True(new CurrentUser().IsEmpty());
    }
}
