/*
 * Pictures the booster packs offered beside the head start window, over the room. Packs writes the
 * gems and the three offered packs into the save, and its action then opens the window and lets it
 * run for the given seconds.
 */
using Parlour.Game.Shell;

namespace Parlour.Gallery.Boosters;

/// <summary>The packs beside the window before a level.</summary>
static class PackExhibits
{
    public static readonly IReadOnlyList<Exhibit> All =
    [
        Packs("packs", 200, 1, "headstarts_pack_3", "hammer_3", "mega_pack_9"),
        Packs("packs-poor", 30, 1, "hammer_3", "scraper_3", "saw_9"),
        Packs("packs-many", 2000, 1, "mega_pack_9", "saw_9", "infinite_lives_2"),
        Packs("packs-lives", 2000, 1, "boosters_lives_2", "saw_9", "infinite_lives_2"),
        Packs("packs-turn", 200, 0, "headstarts_pack_3", "hammer_3", "shuffle_saw_3") with { Times = [.. Exhibit.Every(5, 6), .. Exhibit.Every(5, 6).Select(t => t + 3.15)] },
    ];

    /// <summary>
    /// With after = 0 the pictures begin as the window opens; "packs-turn" uses this and adds a
    /// second run of times 3.15 seconds later.
    /// </summary>
    static Exhibit Packs(string name, int gems, double after, params string[] packs) => Exhibit.OverRoom(name, game =>
    {
        Core.windowManager.ShowWindow("Decor/WHeadStartBooster");
        game.Seconds(after);
    }, a =>
    {
        (a.publicData.currentLevelPlayed, a.privateData.totalGems) = (60, gems);
        // There are three canBuy flags, so pass three packs; the second flag is false.
        a.privateData.boosterShopProgress = new() { IdList = [.. packs], canBuy = [true, false, true], resetDate = new(2026, 3, 14, 15, 12, 0) };
    });
}
