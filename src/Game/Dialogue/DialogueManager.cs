using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Dialogue;

/// <summary>
/// Tells the story: conversations and tutorials, one at a time. Its files: when one starts, how it goes from row to row, and its end. While
/// one runs, the player can press only what it shows, and saves wait for its end.
/// </summary>
public sealed partial class DialogueManager : Singleton<DialogueManager>
{
    DialogueSequence? sequence;
    DialogueLayer? shown;

    /// <summary>What the story wants to happen, such as "show_transformation". Listeners pick out their own.</summary>
    public Signal<string> DialogueActionEvent { get; } = new();

    /// <summary>A row is about to show.</summary>
    public Signal<DialogueDataRow> DialogueShow { get; } = new();

    /// <summary>A conversation or tutorial is over; its number.</summary>
    public Signal<int> DialogueEnded { get; } = new();

    /// <summary>The one that runs; -1 for none.</summary>
    public int currentDialogueId { get; private set; } = -1;

    /// <summary>The place of its row, counted from 0; -1 for none.</summary>
    public int currentDialogueCounter { get; private set; } = -1;

    /// <summary>The row that shows, or the last one that did while the next is awaited; null for none.</summary>
    public DialogueDataRow? CurrentRow => sequence?.Rows[currentDialogueCounter];

    /// <summary>The rows have gone, and the closing movement runs.</summary>
    public bool endInProgress { get; private set; }

    public bool IsShowing => currentDialogueId >= 0;
    public bool IsAnyDialogueShowing => IsShowing;
    public bool IsDialogueShowing(DialogueID id) => currentDialogueId == (int)id;

    /// <summary>The player has seen it to its end.</summary>
    public bool IsDialogueShown(int id) => SaveManager.playerData.privateData.dialogueShowed.ElementAtOrDefault(id);

    /// <summary>The same; without tutorials everything counts as seen.</summary>
    public bool IsDialogueShown(DialogueID id) => !Settings.showTutorials || IsDialogueShown((int)id);

    /// <summary>An arrow points at something.</summary>
    public bool IsArrowShowing => shown is { Pointers.HasArrow: true };

    public void HideArrow() => shown?.Pointers.HideArrows();

    /// <summary>Shows or hides the light around what a row points at.</summary>
    public void HideHighlight(bool visible) => shown?.Pointers.ShowLight(visible);

    /// <summary>Whether a tap anywhere goes on.</summary>
    public void SetDialogueTapToNext(bool on) => Layer.HasTap = on;

    // Each conversation has a new one, so nothing of the last is left in it.
    DialogueLayer Layer => shown ??= DialogueLayer.Create(this);

    protected override void Created()
    {
        DialogueEvent.Heard.Add(OnDialogueEventTriggered);
        App.Scenes.Leaving.Add(LeaveScene);
    }

    protected override void Destroyed()
    {
        DialogueEvent.Heard.Remove(OnDialogueEventTriggered);
        App.Scenes.Leaving.Remove(LeaveScene);
    }
}
