/*
 * Follows the starter pack, the monthly pass and the cashback bags over hours and days. The tests
 * set the clock and enter the room again through EnterAt, then read Shown for the running offers
 * and TopWindow for what greets the player. CloseAll comes before the next visit or press, because
 * a greeting would otherwise stay on top. Offers keep their state in the save and in the managers,
 * so the order of the visits matters.
 */
using Parlour.Engine;
using Parlour.Game.Decor;
using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Game.Shop;
using Parlour.Tests.Support;
using static Parlour.Tests.Game.Shop.ShopRoom;

namespace Parlour.Tests.Game.Shop.Offers;

/// <summary>Offers that come, go and come back, and what they do when the player buys them or turns the clock.</summary>
public class OfferTests
{
    static readonly DateTimeOffset Noon = new(2027, 3, 25, 12, 0, 0, TimeSpan.Zero);

    /// <summary>
    /// Gives 40 points and marks the default ones as received, so later sums start from a known
    /// number. change runs last and can overrule all of this.
    /// </summary>
    static TestGame AtLevel(int level, Action<PrivateData>? change = null) => Start(a =>
    {
        a.publicData.currentLevelPlayed = level;
        (a.privateData.totalPoints, a.privateData.hasReceivedDefaultValuePoints) = (40, true);
        change?.Invoke(a.privateData);
    }, Noon);

    /// <summary>
    /// Names of the offers that run now, the special one first. A missing or finished offer drops
    /// out, so "" means that nothing runs.
    /// </summary>
    static string Shown => string.Join(", ", new[] { SpecialOfferManager.Instance.currentActiveOffer, MonthlyPassOffer.Instance.Offer }.Where(o => o is { IsRunning: true }).Select(o => o!.Name));

    [Fact]
    public void The_starter_pack_shows_for_a_day_rests_for_a_day_and_never_returns_once_bought()
    {
        // Level 19 is the last one without the pack; level 20 brings it.
        using (var early = AtLevel(19)) Assert.Equal("", Shown);
        using var game = AtLevel(20);
        // It comes before any offer, and must be taken.
        Hub.Instance.PopUps.RemoveAll(p => p.Moment == HubMoment.LoginBonus);
        Assert.Equal(("starter_pack", "WOfferIAP"), (Shown, TopWindow));
        CloseAll(game);
        Enter(game);
        // It has said so.
        Assert.NotEqual("WOfferIAP", TopWindow);
        CloseAll(game);
        Assert.True(game.CanClick("special_offer"));
        // It beats, so that it is seen.
        game.Until(() => game.App.Root.FindDeep("special_offer")!.LocalScale.X > 1.03f, limit: 2);
        // An hour past the 24 of its day. At 49 hours its day of rest is over as well, and it
        // greets again.
        EnterAt(game, Noon.AddHours(25));
        Assert.Equal("", Shown);
        Assert.False(game.CanClick("special_offer"));
        CloseAll(game);
        EnterAt(game, Noon.AddHours(49));
        game.Until(() => TopWindow == "WOfferIAP");
        Pay(game, "pay");
        game.Click("claim");
        game.Seconds(1);
        // 3 gems from before and 60 from the pack make 63.
        Assert.Equal((63, "", 1), (Owned.totalGems, Shown, Owned.specialOffers[0].boughtCount));
        EnterAt(game, Noon.AddDays(10));
        Assert.Equal("", Shown);
    }

    [Fact]
    public void An_offer_that_could_not_greet_the_player_does_so_after_the_next_start_and_only_once()
    {
        // Doesn't use ShopRoom.Start, which waits for the greeting; this test has to leave before
        // it.
        using var game = TestGame.Start(new() { Now = Noon, Save = Players.Ada(a => a.publicData.currentLevelPlayed = 20) });
        Core.LoadScene(SceneID.DecorScene);
        game.Until(() => SpecialOfferManager.Instance.currentActiveOffer != null);
        game.Seconds(.2);
        // The offer runs, but its window hasn't come yet. The restart must not count it as shown,
        // while the next restart, after the greeting, must.
        game.Restart();
        Enter(game);
        Assert.Equal("WOfferIAP", TopWindow);
        game.Restart();
        Enter(game);
        Assert.Null(TopWindow);
    }

    [Fact]
    public void An_offer_that_ends_before_the_players_eyes_says_so()
    {
        using var game = AtLevel(20);
        CloseAll(game);
        Core.windowManager.ShowWindow("Decor/WOfferIAP", SpecialOfferManager.Instance.currentActiveOffer!.Row);
        game.Seconds(1);
        game.Clock.Advance(TimeSpan.FromDays(1));
        // The open window gets time to notice that its offer ran out; it stays and changes its
        // words.
        game.Seconds(1.5);
        Assert.Contains("Over, until next time", game.Text("WOfferIAP"));
    }

    [Theory]
    [InlineData(true, "WAdsRemoveOffer"), InlineData(false, null)]
    public void Who_has_watched_many_advertisements_hears_how_to_be_spared_them_while_there_are_any(bool hasAds, string? greets)
    {
        using var game = TestGame.Start(new() { Save = Players.Ada(a => a.privateData.adsViewed = 10) });
        // Has to be set before the player enters, because the greeting is chosen on entering.
        Advertisements.Instance.disableAllAds = !hasAds;
        Enter(game);
        Assert.Equal(greets, TopWindow);
    }

    [Fact]
    public void The_pass_and_the_starter_pack_take_turns()
    {
        using var game = AtLevel(30);
        var seen = new List<string>();
        for (var day = 0; day < 5; day++)
        {
            seen.Add(Shown);
            CloseAll(game);
            // Visits at 0, 25, 50, 75 and 100 hours: at each the offer seen last has ended and the
            // other one takes its turn.
            EnterAt(game, Noon.AddHours(25 * (day + 1)));
        }
        Assert.Equal(["starter_pack", "monthly_pass", "starter_pack", "monthly_pass", "starter_pack"], seen);
    }

    [Fact]
    public void The_pass_gives_a_hundred_points_and_its_first_day_and_rests_for_a_month()
    {
        // A starter pack that is already bought doesn't return, so the pass has no rival.
        using var game = AtLevel(30, r => r.purchasedIAPs.Add(new() { id = "starter_pack", purchaseDate = Noon.UtcDateTime.AddDays(-50) }));
        CloseAll(game);
        game.Click("monthly_pass");
        game.Until(() => TopWindow == "WMonthlyPassOffer");
        Pay(game, "pay");
        game.Until(() => TopWindow == "WBonus");
        // 40 points and the pass's 100 make 140. The offer stops at once, and the advertisements
        // with it.
        Assert.Equal((140, "", true), (Owned.totalPoints, Shown, Advertisements.NoAdsStatus));
        Assert.Contains("1 / 30", game.Text("WBonus"));
        Assert.Empty(Owned.unconsumedIAP);
        CloseAll(game);
        // Day 29 still lies within the month. On day 31 the pass is offered again and no longer
        // keeps advertisements away.
        EnterAt(game, Noon.AddDays(29));
        Assert.Equal("", Shown);
        CloseAll(game);
        EnterAt(game, Noon.AddDays(31));
        Assert.Equal(("monthly_pass", false), (Shown, Advertisements.NoAdsStatus));
    }

    [Fact]
    public void A_pass_bought_before_the_clock_was_put_right_lasts_a_month_too()
    {
        using var game = AtLevel(30, r =>
        {
            r.purchasedIAPs.Add(new() { id = "starter_pack" });
            // The purchase lies a year ahead of the game's clock, and the last save five minutes
            // after it, as if the clock had been fast. Taken literally, that date would hold the
            // offer back for more than a year.
            r.purchasedIAPs.Add(new() { id = "monthly_pass", purchaseDate = Noon.UtcDateTime.AddYears(1) });
            r.lastSavedDate = Noon.UtcDateTime.AddYears(1).AddMinutes(5);
        });
        Assert.Equal("", Shown);
        CloseAll(game);
        EnterAt(game, Noon.AddDays(31));
        Assert.Equal("monthly_pass", Shown);
    }

    [Fact]
    public void A_pinch_of_gems_makes_a_bag_cheaper_for_a_day_and_another_pinch_doesnt_make_that_longer()
    {
        using var game = Start(now: Noon);
        game.Click("shop");
        game.Click("GemsPack");
        game.Seconds(1);
        Pay(game, "xs_gems_2");
        game.Click("claim");
        game.Until(() => TopWindow == "WCashbackOffer");
        Assert.Contains("a pinch of gems. For one day, that takes a little off a bag of gems", game.Text("WCashbackOffer"));
        game.Click("ok");
        game.Until(() => TopWindow == "WShop" && game.CanClick("m_gems_off1_2"));
        Assert.Contains(game.App.Root.FindDeep("m_gems_off1_2 card")!.GetAllBelow<Image>(inactive: false), i => i.SpriteName == "icon_cashback");
        var promo = CashbackOffer.Instance.Next!;
        // Not exactly 24, since some seconds of play go by between the start of the offer and this
        // reading.
        Assert.InRange(promo.Left.TotalHours, 23.9, 24);
        EnterAt(game, Noon.AddHours(10));
        CloseAll(game);
        Assert.True(game.CanClick("cashback"));
        CashbackOffer.Instance.CheckToActivateOffer("xs_gems_2");
        // 24 less the 10 hours gone. Had the second purchase started the day anew, it would be
        // near 24.
        Assert.InRange(promo.Left.TotalHours, 13.9, 14.1);
        EnterAt(game, Noon.AddHours(25));
        CloseAll(game);
        Assert.False(game.CanClick("cashback"));
        // After its end a purchase starts it anew; bought, it is over.
        CashbackOffer.Instance.CheckToActivateOffer("xs_gems_2");
        IAPManager.Instance.BuyIAP("m_gems_off1_2");
        game.Click("pay");
        game.Click("claim");
        game.Seconds(1);
        // Buying the bag ends the offer, and no further window follows the thanks.
        Assert.Equal((null, null), (TopWindow, CashbackOffer.Instance.Next));
    }

    [Theory]
    [InlineData(-365)]
    [InlineData(365)]
    public void No_offer_lasts_longer_when_the_clock_is_turned_by_a_year(int days)
    {
        using var game = AtLevel(20);
        CloseAll(game);
        // Starts a cashback offer beside the starter pack, so both kinds are running when the
        // clock jumps.
        CashbackOffer.Instance.CheckToActivateOffer("s_gems");
        EnterAt(game, Noon.AddDays(days));
        ShopOffer[] offers = [.. SpecialOfferManager.Instance.allOffers, .. CashbackOffer.Instance.All];
        // Turned back, an offer must not gain the year; turned forward, what is left must not fall
        // below zero.
        Assert.All(offers, o => Assert.InRange(o.Left.TotalHours, 0, 24));
        CloseAll(game);
        EnterAt(game, Noon.AddDays(days).AddHours(25));
        // 25 hours later nothing is left of any of them, whichever way the clock was turned.
        Assert.All(offers, o => Assert.Equal(TimeSpan.Zero, o.Left));
    }
}
