/*
 * Lists pictures of what follows a won or lost level on given days of the week, with two pieces of
 * interface drawn alone. On fixes the clock and the saved player, and Begin goes from the home
 * screen into a level of the wanted kind. Won then completes the level and waits for a named node,
 * while Retry fails it and clicks through the offers up to the retry window. Both take a change to
 * the private save, which Begin makes before the level is started.
 */
using Parlour.Game.Board;
using Parlour.Game.Decor;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Gallery.Boosters;

/// <summary>What the end of a level shows of the week's quests, the treasure chest and the prize of the day.</summary>
static class LevelWonExhibits
{
    /// <summary>
    /// Days are counted from this Monday, so On(2) is a Wednesday and On(5) a Saturday, at the same
    /// time of day.
    /// </summary>
    static readonly DateTimeOffset Monday = new(2026, 3, 9, 14, 40, 0, TimeSpan.Zero);

    public static readonly IReadOnlyList<Exhibit> All =
    [
        Won("won-monday", 0, "Won Quest", r => r.mondayQuestStep = 3) with { Times = Exhibit.Every(10, 12) },
        Won("won-monday-top", 0, "Won Quest", r => r.mondayQuestStep = 10) with { Times = [.5] },
        Won("won-monday-high", 0, "Won Quest", r => r.mondayQuestStep = 3) with { Times = [1], Aspect = .64f },
        Won("won-chest-high", 4, "Won Chest", r => Fill(r, 20)) with { Times = [1.5], Aspect = .64f },
        Won("won-wednesday", 2, "Won Quest", r => r.wednesdayQuestStep = 2) with { Times = Exhibit.Every(12, 16) },
        Won("won-chest", 4, "Won Chest", r => Fill(r, 20)) with { Times = Exhibit.Every(12, 16) },
        Won("won-chest-full", 4, "Won Chest", r => Fill(r, 150)) with { Times = Exhibit.Every(12, 12) },
        Won("won-day", 1, "Level won", r => r.levelofthedayTierRewards = 1, "day") with { Times = [.5, .7, 1, 3] },
        Won("won-day-many", 1, "Level won", r => r.levelofthedayTierRewards = 6, "day") with { Times = [3] },
        Won("won-weekend", 5, "Level won", _ => { }, "weekend") with { Times = [3] },
        new("lost-last-token", game =>
        {
            // The change runs once the home screen is ready, and needs weeklyEventProgress to
            // exist by then.
            Begin(game, "weekend", r => r.weeklyEventProgress!.currentBypass = 1);
            Level.Current!.Rule.Fail();
            // Waits for the button to be clickable, and not just for a window, because other steps
            // may come before it.
            game.Until(() => game.CanClick("giveup"));
            game.Seconds(.6);
        }) { Start = On(5) },
        new("at-stake-monday", game =>
        {
            Begin(game, "normal", r => r.mondayQuestStep = 8);
            Level.Current!.Rule.Fail();
            game.Until(() => game.CanClick("continue"));
        }) { Start = On(0) },
        Retry("retry-monday", 0, r => r.mondayQuestStep = 3),
        Retry("retry-day", 1, r => r.levelofthedayLoseCounter = 1, "day"),
        Exhibit.OfUi("timer-bar", ui =>
        {
            float[] left = [1, .5f, .2f, .03f];
            for (var i = 0; i < left.Length; i++)
            {
                // The bars stand 110 apart, at 340, 450, 560 and 670, one for each value in left.
                var bar = TimerBar.Create(ui, 660, 340 + 110 * i, 600);
                bar.Init(100, () => { }, timeScale: 0);
                bar.ResetTimer(left[i]);
            }
        }, 800, 600),
        Exhibit.OfUi("bonus-points", ui => BonusPoints.Create(ui, "gold_trophy", 100, "+50%", 960, 540).PlayAddBonusPointAnimation(150), 600, 500) with { Play = _ => { }, Times = Exhibit.Every(6, 12) },
    ];

    /// <summary>
    /// Replaces the whole list, so this chest is the only offer, with the given number of gems
    /// collected.
    /// </summary>
    static void Fill(PrivateData record, int gems) => record.treasureChestOffer = [new() { offerID = "treasure_chest_1", itemCollected = gems }];

    /// <summary>
    /// The text in shows is the name of a node searched for in the whole tree; if the game renames
    /// it, the wait can't succeed.
    /// </summary>
    static Exhibit Won(string name, int day, string shows, Action<PrivateData> change, string kind = "normal") => new(name, game =>
    {
        Begin(game, kind, change);
        Level.Current!.Rule.Complete();
        game.Until(() => game.App.Root.FindDeep(shows) != null, 60);
    }) { Start = On(day) };

    static Exhibit Retry(string name, int day, Action<PrivateData> change, string kind = "normal") => new(name, game =>
    {
        Begin(game, kind, change);
        Level.Current!.Rule.Fail();
        // Whatever is offered before is declined.
        game.Until(() =>
        {
            // Runs at each check of the wait, so several windows can be declined one after
            // another. The first clickable name in the list wins. Nothing is clicked once the
            // booster button is there, as the retry window must stay open.
            if (new[] { "continue", "giveup", "quit" }.FirstOrDefault(game.CanClick) is { } button && !game.CanClick("Booster Double Drill")) game.Click(button);
            return game.CanClick("Booster Double Drill");
        });
    }) { Start = On(day), Times = Exhibit.Every(8, 12) };

    static void Begin(TestGame game, string kind, Action<PrivateData> change)
    {
        // Waiting pop-ups are cleared before play is clicked, so that they don't come up in front
        // of the home screen.
        Hub.Instance.PopUps.Clear();
        game.Click("play");
        game.Until(() => DecorSceneController.Current is { HasCompleteCheckPopup: true });
        // Made on the running save after the home screen's own checks are complete, and before
        // PlayM3, so that the level starts with the changed record.
        change(SaveManager.playerData.privateData);
        DecorSceneController.Current!.PlayM3(game.App.Single<LevelKinds>().Find(kind));
        // Both parts are needed: the loading must be over, and the rule must be waiting for a move
        // before Complete or Fail is called.
        game.Until(() => !Core.isLoadingScene && Level.Current?.Rule.GetMode() == PlayingMode.Wait, 60);
        game.Seconds(2);
    }

    static TestOptions On(int day) => new()
    {
        Now = Monday.AddDays(day),
        Save = Players.Ada(a => (a.publicData.currentLevelPlayed, a.publicData.roomUnlocked) = (60, [true, true])),
    };
}
