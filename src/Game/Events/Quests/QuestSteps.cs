using Parlour.Game.Economy;

namespace Parlour.Game.Events;

/// <summary>What the quests of the week bring into a level, by the step that the player has reached.</summary>
public sealed class QuestSteps
{
    public const string File = "events/quests.tsv";

    readonly ILookup<string, IReadOnlyList<string>> steps = Read(System.IO.File.ReadAllText(Path.Combine(GameApp.Current.Options.ContentFolder, File)));

    /// <summary>The steps of a quest, the first one first; each with helpers such as "bomb:2".</summary>
    public static IReadOnlyList<IReadOnlyList<string>> Of(string quest) => [.. GameApp.Current.Single<QuestSteps>().steps[quest]];

    public static ILookup<string, IReadOnlyList<string>> Read(string text)
        => new DataTable<(string Quest, IReadOnlyList<string> Helpers)>(text, r => (r["quest"], r.Texts("helpers"))).Rows.ToLookup(r => r.Quest, r => r.Helpers);
}
