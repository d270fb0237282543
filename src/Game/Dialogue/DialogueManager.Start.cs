using Parlour.Game.Decor;
using Parlour.Game.Levels;
using Parlour.Game.Shell;

namespace Parlour.Game.Dialogue;

// When a conversation or tutorial starts.
public sealed partial class DialogueManager
{
    const string FromCode = "CHECK_FROM_CODE", Transformation = "show_transformation", Purchase = "decor_bought:", Kinds = "total_category_bought:", Visit = Kinds + ">";

    bool CanStart => Settings.showTutorials && !IsShowing && !Core.isLoadingScene;

    // Its pieces are those of another level than the one that the player has reached.
    static bool IsInEventLevel => SessionController.main is { Kind.Type: not BuildConfig.LevelType.Normal };

    /// <summary>Starts the first one that is due and that the player hasn't seen; with <paramref name="force"/> also one that they have. True if there was one.</summary>
    public bool CheckForAvailableTutorial(bool force = false)
        => CanStart && !IsInEventLevel && DialogueEventData.Instance.AllRows.Exists(e => (force || !IsDialogueShown(e.Id)) && Utilities.CheckRequirements(DecorManager.CurrentRoom, e.Requirement) && Begin(e));

    // The end of a room brings its show, for which nobody wants to leave and come back. So do visits that were due before the last purchase:
    // whoever furnishes a room in one go would miss them. They follow only what was said about a purchase, never each other.
    void CheckForEndOfRoom(DialogueEventDataRow ended)
    {
        var mayVisit = Asks(ended, Purchase) && !Asks(ended, Visit);
        if (CanStart) DialogueEventData.Instance.AllRows.Exists(e => !IsDialogueShown(e.Id) && Utilities.CheckRequirements(DecorManager.CurrentRoom, e.Requirement)
            && (EndsRoom(e) || mayVisit && Asks(e, Visit) && WasDueBefore(e)) && Begin(e));
    }

    /// <summary>A visit that is due now was so with one kind of furniture less, too.</summary>
    static bool WasDueBefore(DialogueEventDataRow visit)
    {
        var (room, before) = (DecorManager.CurrentRoom, DecorManager.Instance.GetCategoryDecorBoughtCount(DecorManager.CurrentRoom) - 1);
        return visit.Requirement.Where(r => r.StartsWith(Kinds, StringComparison.Ordinal)).All(r => new Requirement(r[Kinds.Length..], room).Holds(before));
    }

    static bool Asks(DialogueEventDataRow info, string keyword) => info.Requirement.Any(r => r.StartsWith(keyword, StringComparison.Ordinal));

    static bool EndsRoom(DialogueEventDataRow info)
        => DialogueSequence.Of(info, DialogueData.Instance.AllRows)?.Rows.Any(r => r.ShowAction == Transformation || r.HideAction == Transformation) == true;

    /// <summary>Starts one, unless the player has seen it or something that it asks for is missing.</summary>
    public void ShowDialogueIfMetRequirement(DialogueID id) => ShowDialogueIfMetRequirement((int)id);

    /// <inheritdoc cref="ShowDialogueIfMetRequirement(DialogueID)"/>
    public void ShowDialogueIfMetRequirement(int id)
    {
        if (!CanStart) return;
        if (DialogueEventData.Instance.AllRows.Find(e => e.Id == id) is not { } found) App.Log.Warn($"No DialogueEvent found with id : {id}");
        else if (!IsDialogueShown(id) && Utilities.CheckRequirements(DecorManager.CurrentRoom, Others(found))) Begin(found);
    }

    /// <summary>The room that one has to be in for it; -1 if it can be here, or asks for something else.</summary>
    public int CheckForForceDecorRoom(int id)
    {
        const string keyword = "force_decor:";
        if (!CanStart || IsDialogueShown(id) || DialogueEventData.Instance.AllRows.Find(e => e.Id == id) is not { } found) return -1;
        var missing = Utilities.GetNotPassedRequirement(Others(found), DecorManager.CurrentRoom);
        return missing?.StartsWith(keyword, StringComparison.Ordinal) == true ? ClientRoomData.Instance.Find(missing[keyword.Length..])?.RoomIdx ?? -1 : -1;
    }

    static IEnumerable<string> Others(DialogueEventDataRow row) => row.Requirement.Where(r => r != FromCode);

    // A damaged extension must not stop the rest of the story.
    bool Begin(DialogueEventDataRow info)
    {
        if (DialogueSequence.Of(info, DialogueData.Instance.AllRows) is not { } found)
        {
            App.Log.Once($"Dialogue {info.Id} has rows that don't exist: {info.DialogueStart} to {info.DialogueEnd}", Engine.LogLevel.Error);
            return false;
        }
        (sequence, currentDialogueId) = (found, info.Id);
        App.Audio.Play("window_appears");
        App.Input.BackHandlers.Add(Engine.BackFloor.Story, KeepBackKey);
        Show(0);
        return true;
    }

    // Whoever talks stands before everything that Escape could close.
    static bool KeepBackKey() => true;
}
