/*
 * Checks who is paid for an advertisement, how often in a day, and what those who are spared
 * advertisements get instead. Show asks for one and writes down which of its two actions ran, so
 * the tests can compare both the answers and their order. Each test has a game of its own, made in
 * the constructor and closed by Dispose.
 */
using Parlour.Engine;
using Parlour.Game.Economy;
using Parlour.Game.Foundation;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Economy;

public sealed class AdvertisementTests : IDisposable
{
    /// <summary>
    /// Stands in for the platform and keeps the names of the sounds that were played.
    /// </summary>
    readonly Ears ears = new();
    readonly TestGame game;
    readonly List<string> heard = [];

    public AdvertisementTests() => game = TestGame.Start(new TestOptions { Platform = () => ears, Scene = _ => { }, Save = Players.Ada(a => a.publicData.roomUnlocked = [true, true]) });

    public void Dispose() => game.Dispose();

    static Advertisements Ads => Advertisements.Instance;

    void Show(string who) => Ads.ShowAd(AdsTarget.LevelOfTheDay, () => heard.Add(who + " paid"), () => heard.Add(who + " not"));

    [Fact]
    public void Only_an_ad_that_is_watched_to_its_end_pays_and_only_once()
    {
        Show("first");
        game.Seconds(1);
        game.Click("close");
        game.Seconds(.5);
        game.Click("pos");
        game.Seconds(.5);
        // Closed after one second and confirmed, the advertisement pays nothing and doesn't count:
        // all 5 are still there.
        Assert.Equal((5, "first not"), (Ads.AdsAvailableCount(AdsTarget.LevelOfTheDay), string.Join(", ", heard)));
        Assert.Single(ears.Names, "cat");
        Show("second");
        // Just over five seconds are enough for the reward to be collected.
        game.Seconds(5.1);
        game.Click("collect");
        game.Seconds(1);
        // The question runs nobody's actions.
        Assert.True(Ads.IsAdReady(AdsTarget.LevelOfTheDay));
        // One watched to the end takes the number from 5 to 4. The first answer must not come a
        // second time.
        Assert.Equal((4, "first not, second paid"), (Ads.AdsAvailableCount(AdsTarget.LevelOfTheDay), string.Join(", ", heard)));
    }

    [Fact]
    public void Whoever_leaves_in_the_middle_of_an_ad_gets_an_answer_too()
    {
        Show("first");
        Core.windowManager.CloseAllWindow();
        // No frame passes in between, so the answer has to come while the windows close.
        Assert.Equal(["first not"], heard);
    }

    [Fact]
    public void There_is_a_limit_for_each_day_and_a_lower_one_for_those_who_pay()
    {
        Assert.Equal(30, Ads.AdsAvailableCount(AdsTarget.SpinWheel));
        // Five is the whole day's number for this target, so the next request is turned down at
        // once, without a window.
        SaveManager.playerData.privateData.limitAdsBonusCounter[(int)AdsTarget.LevelOfTheDay] = 5;
        Show("late");
        Assert.Equal(["late not"], heard);
        SaveManager.playerData.privateData.moneySpent = 1;
        // Any money spent brings the limit down, here from 30 to 8.
        Assert.Equal(8, Ads.AdsAvailableCount(AdsTarget.SpinWheel));
        Ads.disableAllAds = true;
        Assert.False(Utilities.CheckRequirements(0, "ads_available:Helper"));
    }

    [Fact]
    public void Who_is_spared_ads_is_paid_at_once_as_often_as_everybody()
    {
        Assert.True(Utilities.CheckRequirements(0, "noads_status:== FALSE"));
        // Also if they have paid for it, as most have.
        SaveManager.playerData.privateData.moneySpent = 7;
        // For somebody who has paid, this target has no advertisements at all. Being spared them
        // has to lift that, or the loop below would pay nothing.
        Assert.Equal(0, Ads.AdsAvailableCount(AdsTarget.LevelOfTheDay));
        Utilities.AddRegular(Utilities.ParseRegular("1 no_ads"));
        Assert.True(Advertisements.NoAdsStatus);
        // Five are paid without a window, as many as others may watch in a day. The request at the
        // end is the sixth and gets nothing.
        for (var i = 0; i < 5; i++) Show("ad");
        // Nor is anything asked before.
        Ads.OfferAd(AdsTarget.LevelOfTheDay, "Level of the Day", "Watch a short ad?", () => heard.Add("ad paid"));
        Assert.Null(Core.windowManager.topWindow);
        Show("ad");
        // The count of viewed advertisements stays at 0, since none was shown.
        Assert.Equal((5, "ad not", 0), (heard.Count(h => h == "ad paid"), heard[^1], SaveManager.playerData.privateData.adsViewed));
    }

    [Theory]
    [InlineData(false, "Watch")]
    [InlineData(true, "Free")]
    public void Only_who_watches_ads_sees_their_sign_on_a_button(bool isSpared, string words)
    {
        SaveManager.playerData.privateData.noAdsStatus = isSpared;
        var watch = Core.windowManager.ShowWindow("Game/WFreeMoves").FindDeep("watch")!;
        // The words and the picture have to change together.
        Assert.Equal((words, !isSpared), (watch.Get<Button>()!.Caption!.Text, watch.GetAllBelow<Image>().Any(i => i.SpriteName == "icon_ads")));
    }
}
