/*
 * Lists pictures of the boosters: in their row, waiting for a target, at work, on sale and given
 * in the tutorial. Each helper returns an exhibit whose Start holds the saved player and whose
 * action brings the game to the wanted moment. Waits and Works share Choose, which opens the
 * sample board and picks the booster; Buys and Gift don't use that board.
 */
using Parlour.Game.Boosters;
using Parlour.Game.Dialogue;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Gallery.Boosters;

/// <summary>The boosters beside the board and at their work.</summary>
static class BoosterExhibits
{
    static readonly SampleLevel Sample = new(SampleLevel.Busy);

    /// <summary>
    /// The exhibits of the row differ only in the level passed here, 22 or 14; the gems and owned
    /// boosters stay the same.
    /// </summary>
    static TestOptions Player(int level) => new()
    {
        Save = Players.Ada(a => (a.publicData.currentLevelPlayed, a.privateData.totalGems, a.privateData.ownedBoosters) = (level, 85, [3, 2, 1, 0, 0, 0, 0])),
    };

    public static readonly IReadOnlyList<Exhibit> All =
    [
        new("boosters", Sample.Play) { Start = Player(22) },
        new("boosters-locked", Sample.Play) { Start = Player(14) },
        Waits("hammer"), Waits("saw"), Waits("scraper"), Waits("shuffle"),
        Works("hammer", 4, 4, Exhibit.Every(4, 20), 480), Works("saw", 4, 4, Exhibit.Every(6, 18)),
        Works("scraper", 3, 4, Exhibit.Every(7, 18)), Works("shuffle", 4, 4, Exhibit.Every(6, 18)),
        Gift("booster-talk", 0, [.2, 1.5]), Gift("booster-gift", 2, Exhibit.Every(12, 10)), Gift("booster-taken", 3, Exhibit.Every(6, 18)),
        Buys("booster-buy", "Saw", false, 85), Buys("booster-buy-poor", "Double_Bomb", false, 3), Buys("booster-ad", "Hammer", true, 3),
    ];

    /// <summary>
    /// Adds one shuffle whichever booster is asked for, before the board opens, so that the shuffle
    /// exhibits have one to pick.
    /// </summary>
    static void Choose(TestGame game, string booster)
    {
        game.App.Single<BoosterInventory>().IncreaseCurrentBoosterOwned(BoosterID.Shuffle, 1);
        Sample.Play(game);
        // The buttons start with a capital, so "hammer" clicks "Hammer".
        game.Click(char.ToUpperInvariant(booster[0]) + booster[1..]);
    }

    static Exhibit Waits(string booster) => new("booster-" + booster, game =>
    {
        Choose(game, booster);
        // Only moves the pointer over the slot without pressing, so the booster is still waiting
        // in the picture.
        game.App.Input.PointerMoved(game.App.Root.FindDeep("Slot_3x4")!.ScreenPoint);
        game.Seconds(.5);
    }) { Start = Player(22) };

    /// <summary>
    /// The action ends with the click on the target, leaving the booster's work to the frames in
    /// times. A smaller view, such as 480 for the hammer, frames a smaller square.
    /// </summary>
    static Exhibit Works(string booster, int x, int y, IReadOnlyList<double> times, float view = 1000) => new($"booster-{booster}-works", game =>
    {
        Choose(game, booster);
        game.Seconds(.3);
        game.Click($"Slot_{x}x{y}");
    }) { Start = Player(22), Times = times, View = new(view) };

    /// <summary>
    /// The booster must be the name of a row in BoosterData, since the result of GetRow is taken as
    /// not null.
    /// </summary>
    static Exhibit Buys(string name, string booster, bool showAds, int gems) => new(name, game =>
    {
        Core.windowManager.ShowWindow("Decor/WBuyBoosters", new BuyBoosterData(BoosterData.Instance.GetRow(booster)!, showAds));
        game.Seconds(.6);
    }) { Start = new() { Save = Players.Ada(a => a.privateData.totalGems = gems) } };

    /// <summary>The tutorial that brings the first hammers, after so many taps.</summary>
    static Exhibit Gift(string name, int taps, IReadOnlyList<double> times) => new(name, game =>
    {
        // The save below marks only the hammer tutorial as not yet shown, at level 7, and the wait
        // ends when a dialogue is up.
        Core.LoadScene(SceneID.Match3Scene);
        game.Until(() => DialogueManager.Instance.IsShowing);
        for (var i = 0; i < taps; i++)
        {
            // Two seconds pass before each tap, so "booster-gift" with two taps gets its second
            // one after about four seconds.
            game.Seconds(2);
            game.ClickAt(960, 540);
        }
    }) { Start = new() { Save = Players.Ada(a => (a.publicData.currentLevelPlayed, a.privateData.dialogueShowed[(int)DialogueID.Game_Hammer_Tutorial]) = (7, false)) }, Times = times };
}
