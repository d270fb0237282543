/*
 * Takes a picture of the player's room and uploads it, started from a button that the hub shows.
 * The button's delegates read the remaining pause and the server time afresh whenever they are
 * asked. A press checks the pause and the number of placed pieces, then a coroutine hides the
 * interface, captures the screen, encodes and sends. The pause starts only when the server has
 * confirmed the upload.
 */
using System.Collections;
using System.Globalization;
using Parlour.Game.Decor;
using Parlour.Game.Online;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Game.Social;

namespace Parlour.Game.FreeDecor;

/// <summary>Shows the player's free room to others: a picture of it goes to the content server, at most once in a quarter of an hour.</summary>
static class SubmitDecor
{
    const int ENCODE_JPG_QUALITY = 50, Width = 1280;
    const float Leaves = .7f;

    static readonly TimeSpan Pause = TimeSpan.FromMinutes(15);

    static PlayerData Record => SaveManager.playerData;
    /// <summary>
    /// What remains of the pause: ten minutes after an upload it is five. Zero or less means that
    /// the next may go out.
    /// </summary>
    static TimeSpan Left => Record.freeDecorVisitUploadTime + Pause - TimeManager.Now;

    // Visitors ask for a room by the id that the server has for its player.
    static string? PlayerId => TeamManager.Instance.PlayerId;

    // It could do nothing without a server, or for somebody whom nobody can find.
    static bool IsPossible => GameApp.Current.Single<GameOptions>().Addresses.Content.Length > 0 && !string.IsNullOrEmpty(PlayerId);

    /// <summary>
    /// Without the server's time the remaining pause can't be told, so the button shows dashes and
    /// rests. It rests during the pause, too, with the time left as its caption.
    /// </summary>
    public static HubButton Button => new("submit_decor", HubSide.Bottom, 3, "purple", "icon_upload")
    {
        Caption = () => !TimeManager.Instance.isServerTimeAvailable ? "--:--:--"
            : Left > TimeSpan.Zero ? CooldownManager.GetCooldownTextFromTimeLeft(Left, shortened: true) : Phrases.Of("ui_submit", "Submit"),
        IsShown = () => FreeDecorSceneController.IsHere && IsPossible,
        Rests = () => !TimeManager.Instance.isServerTimeAvailable || Left > TimeSpan.Zero,
        Pressed = SubmitVisitFreeDecor,
    };

    static void SubmitVisitFreeDecor(DecorSceneController hub)
    {
        var least = Core.gameConfig!.GetSessionConfig().minDecorToSubmit;
        // Checked once more at the press, apart from the button's own resting state. Only pieces
        // that stand in the room count towards the minimum, not stored ones.
        if (Left > TimeSpan.Zero) return;
        if (FreeDecorInventory.Items.Count(i => i.hasPlaced) >= least) hub.StartTask(UploadVisitFreeDecor(hub));
        else Core.windowManager.ShowInfo(new("", string.Format(CultureInfo.InvariantCulture, Phrases.Of("min_decor_submit", "Place at least {0} items to submit your free decor design!"), least), Plate.Full));
    }

    static IEnumerator UploadVisitFreeDecor(DecorSceneController hub)
    {
        using var block = Core.BlockInput(hub);
        var app = hub.App;
        hub.TweenOutAllUI();
        // The interface needs this time to move out, and the capture waits for the end of a frame
        // so that the picture holds a finished one. Taken earlier, it would have the buttons in
        // it.
        yield return Wait.RealSeconds(Leaves);
        yield return Wait.EndOfFrame;
        var picture = app.Platform.Capture(Width);
        // Comes before the check for null, so that the interface returns even when nothing could
        // be captured.
        hub.TweenInAllUI();
        if (picture == null) yield break;
        var encoding = app.Work(() => app.Platform.WriteJpeg(picture, ENCODE_JPG_QUALITY));
        yield return encoding;
        // The id is read only now, after the waits, and may be missing. This and a failed encoding
        // end the attempt quietly, and the pause doesn't start.
        if (encoding is not { IsCompletedSuccessfully: true, Result: { } file } || PlayerId is not { } id) yield break;
        WebRequestManager.Instance.UploadVisitFreeDecorImage(Convert.ToBase64String(file), id).Then(answer =>
        {
            // Both an error and an answer without success count as failure. The upload time stays
            // as it was, so the player can try again at once.
            if (answer is not { Error: null, Value.success: true })
            {
                FreeDecorVisit.TellFailure();
                return;
            }
            (Record.freeDecorVisitUploadTime, Record.publicData.hasUploadedFreeDecor) = (TimeManager.Now, true);
            SaveManager.SaveGame();
        });
    }
}
