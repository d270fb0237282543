/*
 * Shows the fortune wheel and the daily cards over a picture of a room, at rest and in motion.
 * Wheel changes only the wheel's part of the save, while Cards leaves the save alone and reaches
 * its states by clicks.
 */
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Gallery.Events;

/// <summary>The fortune wheel, and the card of the day.</summary>
static class DailyGameExhibits
{
    static readonly DateTime Now = new(2026, 3, 14, 10, 0, 0, DateTimeKind.Utc);

    public static readonly IReadOnlyList<Exhibit> All =
    [
        Wheel("wheel", r => (r.hasWatchedAds, r.claimCount) = (true, 3)),
        Wheel("wheel-ad", r => r.claimCount = 5),
        Wheel("wheel-waits", r => (r.LastSpin, r.claimCount) = (Now.AddMinutes(-3), 1)),
        Wheel("wheel-turns", r => r.hasWatchedAds = true, "spin") with { Times = Exhibit.Every(50, 12) },
        Wheel("wheel-box", r => r.claimCount = 5, "box") with { Times = Exhibit.Every(8, 12) },
        Cards("cards-dealt", 0, 0) with { Times = Exhibit.Every(6, 12) },
        Cards("cards", 1, 1.2),
        Cards("cards-claim", 1, 1.2, "claim") with { Times = Exhibit.Every(15, 12) },
    ];

    static Exhibit Wheel(string name, Action<FortuneWheelData> change, string press = "") => Exhibit.OverRoom(name, game =>
    {
        Core.windowManager.ShowWindow("Decor/WFortuneWheel");
        game.Seconds(1);
        // No pause follows, so Times count from the click: wheel-turns has about 0.83 s between
        // pictures and ends near 9.2 s.
        if (press.Length > 0) game.Click(press);
    }, a => change(a.privateData.fortuneWheelData));

    static Exhibit Cards(string name, int turned, double after, string press = "") => Exhibit.OverRoom(name, game =>
    {
        Core.windowManager.ShowWindow("Decor/WDailyBonus");
        // Any number above 0 turns the same single card, once the deal has had 1.2 s. With 0 for
        // both numbers, cards-dealt is filmed from the opening.
        if (turned > 0)
        {
            game.Seconds(1.2);
            game.Click("card 3");
        }
        game.Seconds(after);
        if (press.Length > 0) game.Click(press);
    });
}
