using Parlour.Game.Schedule;

namespace Parlour.Game.Events;

/// <summary>
/// The quests of the week, each on days of its own. Another one is a class and a name in this list, its steps in events/quests.tsv, its switch
/// in events/switchboard.json and its words among the texts.
/// </summary>
public sealed class DayQuests
{
    readonly List<DayQuest> all = [];

    public static DayQuests Instance => GameApp.Current.Single<DayQuests>();

    public static IReadOnlyList<DayQuest> Make() => [new MondayQuest(), new WednesdayQuest()];

    public IReadOnlyList<DayQuest> All => all;

    /// <summary>The one that runs, also for who can't take part yet.</summary>
    public DayQuest? Today => all.Find(quest => quest.Current != null);

    /// <summary>A quest joins the game, with all that belongs to it.</summary>
    public void Add(DayQuest quest)
    {
        all.Add(Calendar.Instance.Add(quest));
        quest.Join(GameApp.Current);
    }
}
