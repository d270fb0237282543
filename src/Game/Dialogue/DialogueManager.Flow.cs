using System.Globalization;
using Parlour.Game.Shell;

namespace Parlour.Game.Dialogue;

// From row to row.
public sealed partial class DialogueManager
{
    bool isHidden;

    void Show(int row)
    {
        (currentDialogueCounter, isHidden) = (row, false);
        var now = sequence!.Rows[row];
        DialogueShow.Raise(now);
        Core.BlockInput(this, true);
        Layer.Show(now);
        Layer.HasTap = sequence.HasTap(row);
        Act(now.ShowAction);
    }

    /// <summary>Leaves the row, as a tap does.</summary>
    public void NextDialogue()
    {
        if (sequence != null && !endInProgress && !isHidden) Go(sequence.OnTap(currentDialogueCounter));
    }

    /// <summary>Something happened that the story may wait for.</summary>
    public void OnDialogueEventTriggered(string what)
    {
        if (sequence == null || endInProgress) return;
        Go(sequence.OnTrigger(currentDialogueCounter, isHidden, what));
        // What was awaited unseen belonged to the scene before, so it can't come any more.
        if (what == "scene_loaded" && isHidden) GoOn();
    }

    /// <summary>Goes on without what the row waits for, since that can't happen.</summary>
    internal void GoOn()
    {
        if (sequence != null && !endInProgress) Go(currentDialogueCounter + 1 < sequence.Rows.Count ? DialogueStep.Next : DialogueStep.End);
    }

    /// <summary>Leaves out what else is said, up to the next row at which the player sees or does something.</summary>
    public void Skip()
    {
        if (sequence == null || endInProgress || isHidden) return;
        while (sequence.OnTap(currentDialogueCounter) == DialogueStep.Next && sequence.Rows[currentDialogueCounter + 1].IsConversation)
        {
            Act(sequence.Rows[currentDialogueCounter].HideAction);
            Act(sequence.Rows[++currentDialogueCounter].ShowAction);
        }
        NextDialogue();
    }

    void Go(DialogueStep step)
    {
        var left = sequence!.Rows[currentDialogueCounter];
        switch (step)
        {
            case DialogueStep.Next:
                if (!isHidden) Act(left.HideAction);
                Show(currentDialogueCounter + 1);
                break;
            case DialogueStep.Hide: HideDialogue(); break;
            case DialogueStep.End: EndDialogue(); break;
        }
    }

    /// <summary>Goes to another row: to its place in what runs, counted from 0, or to its number in the whole table.</summary>
    public void GoToDialogue(int row, bool relative)
    {
        if (sequence == null || endInProgress) return;
        if (!relative) row -= sequence.Info.DialogueStart;
        if (row >= 0 && row < sequence.Rows.Count) Show(row);
        else App.Log.Warn($"Dialogue {currentDialogueId} has no row {row}");
    }

    /// <summary>Does what a list says: "goto:12" leads to a row of the table, anything else is an action for others. Without a row it goes on.</summary>
    public void ExecuteAction(IReadOnlyList<string> actions)
    {
        const string jump = "goto:";
        int? row = null;
        foreach (var action in actions)
        {
            if (!action.StartsWith(jump, StringComparison.Ordinal)) Act(action);
            else if (int.TryParse(action.AsSpan(jump.Length), NumberStyles.None, CultureInfo.InvariantCulture, out var number)) row = number;
        }
        if (row is { } to) GoToDialogue(to, relative: false);
        else NextDialogue();
    }

    /// <summary>Takes the row away. The next one waits for its trigger.</summary>
    public void HideDialogue()
    {
        if (sequence == null || isHidden) return;
        isHidden = true;
        Layer.HasTap = false;
        Layer.Hide();
        // Last, since it may bring the next row at once.
        Act(sequence.Rows[currentDialogueCounter].HideAction);
    }

    void Act(string action)
    {
        if (action.Length > 0) DialogueActionEvent.Raise(action);
    }
}
