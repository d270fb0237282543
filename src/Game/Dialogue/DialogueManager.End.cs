using Parlour.Game.Decor;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Dialogue;

// The end: the closing movement, the record, and what comes next.
public sealed partial class DialogueManager
{
    double closesAt;

    /// <summary>Ends what runs. It counts as seen when the closing movement is over.</summary>
    public void EndDialogue()
    {
        if (sequence == null || endInProgress) return;
        endInProgress = true;
        // A tap too many on a hint would make a move.
        if (Layer.HasTap && SessionController.main != null) StartTask(Calm.DropStrayTaps());
        Layer.HasTap = false;
        // By the clock: a movement can be stopped, and then nobody would ever give the input back.
        closesAt = App.Time.RealNow + Layer.Close();
        if (!isHidden) Act(sequence.Rows[currentDialogueCounter].HideAction);
    }

    protected override void Update()
    {
        if (endInProgress && App.Time.RealNow >= closesAt) Complete();
    }

    void LeaveScene()
    {
        if (endInProgress) Complete();
        else shown?.Pointers.HideArrows();
    }

    void Complete()
    {
        var (id, ended) = (currentDialogueId, sequence!.Info);
        WrapperClass.LogEvent(ended.Events);
        shown?.Object.Destroy();
        shown = null;
        DialogueEnded.Raise(id);
        endInProgress = isHidden = false;
        (sequence, currentDialogueId, currentDialogueCounter) = (null, -1, -1);
        App.Input.BackHandlers.Remove(KeepBackKey);
        SetDialogShowed(id);
        Core.BlockInput(this, false);
        // In the room one is enough; the next comes when the player is back. So it does for whoever has just been shown a window or the variants of a thing.
        if (Core.windowManager.currentActiveWindow != null || DecorSceneController.Current is { WantsOnlyRoom: true }) return;
        if (DecorSceneController.Current == null) CheckForAvailableTutorial();
        else CheckForEndOfRoom(ended);
    }

    /// <summary>Notes that the player has seen one, and saves at once, with all that changed while it ran.</summary>
    public void SetDialogShowed(int id)
    {
        var seen = SaveManager.playerData.privateData.dialogueShowed;
        while (seen.Count <= id) seen.Add(false);
        seen[id] = true;
        SaveManager.SaveGame();
        SaveManager.WriteSaveGameToDisk();
    }
}
