namespace Parlour.Game.Dialogue;

/// <summary>What follows from a tap or from something that happened.</summary>
public enum DialogueStep
{
    Stay,

    /// <summary>The next row shows.</summary>
    Next,

    /// <summary>The row goes, and the next one waits unseen for its trigger.</summary>
    Hide,
    End,
}

/// <summary>
/// The rows of a conversation or tutorial, and how the player gets from one to the next. It changes nothing; the game asks it, and so does
/// the check that nobody gets stuck.
/// </summary>
public sealed class DialogueSequence(DialogueEventDataRow info, IReadOnlyList<DialogueDataRow> rows)
{
    public DialogueEventDataRow Info => info;
    public IReadOnlyList<DialogueDataRow> Rows => rows;

    /// <summary>The sequence with its rows out of the whole table; null if some of them don't exist.</summary>
    public static DialogueSequence? Of(DialogueEventDataRow info, IReadOnlyList<DialogueDataRow> all)
        => info.DialogueStart >= 1 && info.DialogueEnd >= info.DialogueStart && info.DialogueEnd <= all.Count
            ? new(info, [.. all.Skip(info.DialogueStart - 1).Take(info.DialogueEnd - info.DialogueStart + 1)]) : null;

    DialogueDataRow? After(int row) => row + 1 < rows.Count ? rows[row + 1] : null;

    /// <summary>
    /// Whether a tap anywhere leads on from a row. Otherwise the player has to do what it shows, or what the next one waits for, unless the row
    /// itself sets that off when it goes.
    /// </summary>
    public bool HasTap(int row)
        => rows[row].IsConversation || rows[row].ForceClickObject.Count == 0 && rows[row].HideTrigger.Length == 0
            && (rows[row].HideAction.Length > 0 || After(row) is not { AppearTrigger.Length: > 0 });

    public DialogueStep OnTap(int row) => After(row) switch
    {
        null => DialogueStep.End,
        { AppearTrigger.Length: > 0 } => DialogueStep.Hide,
        _ => DialogueStep.Next,
    };

    /// <param name="isHidden">The row has gone already, and the next one is awaited.</param>
    public DialogueStep OnTrigger(int row, bool isHidden, string trigger)
    {
        if (After(row) is { AppearTrigger.Length: > 0 } next && next.AppearTrigger == trigger) return DialogueStep.Next;
        if (isHidden || rows[row].HideTrigger.Length == 0 || rows[row].HideTrigger != trigger) return DialogueStep.Stay;
        return After(row) == null ? DialogueStep.End : DialogueStep.Hide;
    }
}
