using Parlour.Game.Board;
using Parlour.Game.Levels;
using Parlour.Game.Player;

namespace Parlour.Game.Events;

/// <summary>Moves the quests with the levels that are won and lost. One that was begun counts as lost until it has an end.</summary>
sealed class QuestResults(DayQuests quests)
{
    const int None = 0, Begun = 2;

    static PrivateData Record => SaveManager.playerData.privateData;

    public void Join(LevelNews news)
    {
        news.Begun.Add(Begin);
        news.Won.Add(result => End(result.Kind, won: true));
        news.Lost.Add(result => End(result.Kind, won: false));
    }

    /// <summary>The player came home: a level without an end was left.</summary>
    public void CountAbandoned()
    {
        if (Record.questStatus != Begun) return;
        End(LevelData.Instance.Normal, won: false);
        SaveManager.SaveGame();
    }

    void Begin(Level level)
    {
        CountAbandoned();
        if (!LevelData.Instance.Kind.IsNormal || !quests.All.Any(q => q.IsOpen)) return;
        Record.questStatus = Begun;
        SaveManager.SaveGame();
        foreach (var quest in quests.All.Where(q => q.Helpers.Count > 0)) WrapperClass.LogEvent($"Activate {Utilities.ToTitleCaseWithSpaces(quest.Name)}", ("step", quest.Step));
    }

    void End(LevelKind kind, bool won)
    {
        // One that a quest was not open for when it began doesn't count, even if its win has opened it.
        if (!kind.IsNormal || Record.questStatus != Begun) return;
        Record.questStatus = None;
        foreach (var quest in quests.All) quest.Move(won);
    }
}
