using Parlour.Game.Board;
using Parlour.Game.Economy;
using Parlour.Game.Player;

namespace Parlour.Game.Levels;

// The levels that everybody plays one after the other, and the harder ones that follow the last.
public sealed partial class LevelData
{
    static PlayerData Record => SaveManager.playerData;

    LevelKind MakeNormal() => new("normal", () => LoadLevel(NormalNumber, challengingMode: HasPassedNormalLeveling()))
    {
        TitleOf = number => HasPassedNormalLeveling() ? Numbered("challenge", "Challenge", number) : Numbered("level", "Level", number),
        Music = () => HasPassedNormalLeveling() ? "level_hard" : "level",
        Number = () => NormalNumber,
        Losses = () => Record.consecutiveFailCount,
        Help = NormalHelp,
        CanEnter = () => LifeManager.Instance.CanPlay,
        Enter = () => LifeManager.Instance.ReducesLives(1),
        GiveBack = () => LifeManager.Instance.ForceChangeLife(1),
        Loses = () => ("broken_heart", Phrases.Of("give_up_desc", "You will lose one life")),
        Pays = rule => HasPassedNormalLeveling() ? new(0, LevelRule.defaultBonusGem, 1) : new(rule.bonusCoins, 0, 1),
        Won = CountWin,
        Lost = CountLoss,
        GivenUp = _ => Record.privateData.oneShotFailed = true,
        HasBonus = () => !HasPassedNormalLeveling(),
    };

    /// <summary>"Level 12": records count from 0, players from 1.</summary>
    public static string Numbered(string key, string fallback, int level) => FormattableString.Invariant($"{Phrases.Of(key, fallback)} {level + 1}");

    int NormalNumber => HasPassedNormalLeveling() ? Record.privateData.currentChallengingLevel : Record.publicData.currentLevelPlayed;

    void CountWin(LevelResult result)
    {
        ReportWin(result);
        if (HasPassedNormalLeveling()) Record.privateData.currentChallengingLevel++;
        else Record.publicData.currentLevelPlayed++;
        Record.consecutiveFailCount = currentLevelFailCount = 0;
        ResetLevelSpendingData();
        LifeManager.Instance.ForceChangeLife(1);
    }

    void CountLoss(LevelResult result)
    {
        currentLevelFailCount++;
        Record.consecutiveFailCount++;
        Record.privateData.oneShotFailed = true;
    }

    int NormalHelp()
    {
        var help = Record.consecutiveFailCount / FailuresForHelp;
        if (help == 0 || HasPassedNormalLeveling()) return help;
        // The first hundred levels help most.
        var far = Math.Min(2, Record.publicData.currentLevelPlayed / 100);
        return (3 - far) * (help - 1) + 5 - 2 * far;
    }
}
