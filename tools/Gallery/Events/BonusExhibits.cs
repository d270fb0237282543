/*
 * Shows the bonus window at several points of the login count, with and without bought daily
 * rewards. Each exhibit puts its counters into the save, and Bonus then opens the window over a
 * room and presses a button if one is named.
 */
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Gallery.Events;

/// <summary>Presents that come day by day.</summary>
static class BonusExhibits
{
    /// <summary>
    /// Stands above All because static fields are set in textual order and the saves for the list
    /// depend on it.
    /// </summary>
    static readonly DateTime Now = new(2026, 3, 14, 10, 0, 0, DateTimeKind.Utc);

    public static readonly IReadOnlyList<Exhibit> All =
    [
        Bonus("bonus", r => { (r.totalLoginDays, r.lastDayLoginBonusClaimed, r.lastIndexLoginBonusClaimed) = (4, 3, 2); Buy(r, 1); }, "loginTab"),
        Bonus("bonus-alone", r => (r.totalLoginDays, r.lastDayLoginBonusClaimed, r.lastIndexLoginBonusClaimed) = (75, 70, 19)),
        Bonus("bonus-bought", r => { r.totalLoginDays = 1; Buy(r, 1); }),
        Bonus("bonus-claim", r => r.totalLoginDays = 1, "claim") with { Times = Exhibit.Every(6, 12) },
        Bonus("bonus-claimed", r => (r.totalLoginDays, r.lastDayLoginBonusClaimed) = (1, 1)),
        Bonus("bonus-claim-bought", r => Buy(r, 5), "claim all") with { Times = Exhibit.Every(6, 12) },
    ];

    /// <summary>
    /// The days move back only the first and third last claim: 1 gives 13 March and 5 gives 9
    /// March. The claim of daily_life stays at Now.
    /// </summary>
    static void Buy(PrivateData r, int days)
    {
        r.dailyRewards["monthly_pass"] = new() { id = "monthly_pass", count = 25, max = 30, reward = ["20 gem"], lastClaim = Now.AddDays(-days) };
        r.dailyRewards["daily_life"] = new() { id = "daily_life", count = 6, max = 7, reward = ["15 infinite_life"], lastClaim = Now };
        r.dailyRewards["daily_life_and_gem_1"] = new() { id = "daily_life_and_gem_1", count = 30, max = 30, reward = ["60 gem", "60 infinite_life"], lastClaim = Now.AddDays(-days) };
    }

    static Exhibit Bonus(string name, Action<PrivateData> change, string press = "") => Exhibit.OverRoom(name, game =>
    {
        Core.windowManager.ShowWindow("Decor/WBonus");
        game.Seconds(.6);
        if (press.Length > 0) game.Click(press);
        // Only the tab gets time to settle. After a claim the pictures start at the click.
        if (press == "loginTab") game.Seconds(.5);
    }, a => change(a.privateData));
}
