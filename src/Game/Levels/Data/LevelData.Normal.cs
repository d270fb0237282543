/*
 * Builds the two kinds of level on the long way as sets of functions, which read the player's
 * record when they are called. The harder kind is a copy of the normal one with some parts
 * replaced, so both share the lives and the loss count. A loss raises two counters, one in this
 * object and one in the record, and a win clears both.
 */
using Parlour.Game.Board;
using Parlour.Game.Economy;
using Parlour.Game.Player;

namespace Parlour.Game.Levels;

// The levels that everybody plays one after the other, and the harder ones that follow the last.
public sealed partial class LevelData
{
    static PlayerData Record => SaveManager.playerData;

    LevelKind MakeNormal() => new("normal", () => LoadLevel(Record.publicData.currentLevelPlayed, challengingMode: false))
    {
        TitleOf = number => Numbered("level", "Level", number),
        Number = () => Record.publicData.currentLevelPlayed,
        Losses = () => Record.consecutiveFailCount,
        Help = NormalHelp,
        CanEnter = () => LifeManager.Instance.CanPlay,
        Enter = () => LifeManager.Instance.ReducesLives(1),
        GiveBack = () => LifeManager.Instance.ForceChangeLife(1),
        Loses = () => LifeManager.Instance.IsInfiniteLife ? ("infinite_life", Phrases.Of("give_up_free", "This won’t cost a life")) : ("broken_heart", Phrases.Of("give_up_desc", "You will lose one life")),
        Pays = rule => new(rule.bonusCoins, 0, 1),
        Won = result => CountWin(result, () => Record.publicData.currentLevelPlayed++),
        Lost = CountLoss,
        HasBonus = true,
        Sides = (window, _) => WindowSides.Create(window, app.Single<HeadStartSides>().Left, app.Single<HeadStartSides>().Right),
    };

    /// <summary>
    /// Copies normal, so the constructor has to set that first. What isn't named here, such as
    /// Enter and Loses, stays the same.
    /// </summary>
    LevelKind MakeHarder() => normal with
    {
        Name = "harder",
        Load = () => LoadLevel(Record.privateData.currentChallengingLevel, challengingMode: true),
        TitleOf = number => Numbered("challenge", "Challenge", number),
        Report = "Challenging",
        IsHard = true,
        Music = "level_hard",
        Number = () => Record.privateData.currentChallengingLevel,
        Help = () => Record.consecutiveFailCount / FailuresForHelp,
        Pays = _ => new(0, LevelRule.defaultBonusGem, 1),
        Won = result => CountWin(result, () => Record.privateData.currentChallengingLevel++),
        HasBonus = false,
    };

    /// <summary>"Level 12": records count from 0, players from 1.</summary>
    public static string Numbered(string key, string fallback, int level) => FormattableString.Invariant($"{Phrases.Of(key, fallback)} {level + 1}");

    void CountWin(LevelResult result, Action goOn)
    {
        // The report reads the spending counters, so it has to come before their reset.
        LevelReports.Won(result);
        goOn();
        Record.consecutiveFailCount = currentLevelFailCount = 0;
        ResetLevelSpendingData();
        // Matches the one life that Enter takes.
        LifeManager.Instance.ForceChangeLife(1);
    }

    void CountLoss(LevelResult result)
    {
        currentLevelFailCount++;
        Record.consecutiveFailCount++;
    }

    static int NormalHelp()
    {
        var help = Record.consecutiveFailCount / FailuresForHelp;
        if (help == 0) return 0;
        // The first hundred levels help most.
        var far = Math.Min(2, Record.publicData.currentLevelPlayed / 100);
        // Each third failure adds a step: 5, 8, 11 in the first hundred levels, 3, 5, 7 in the
        // next hundred, then 1, 2, 3. Six failures at level index 150 give help 2 and far 1, so 2
        // * 1 + 3 = 5.
        return (3 - far) * (help - 1) + 5 - 2 * far;
    }
}
