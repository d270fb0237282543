/*
 * Gives the player a booster's first pieces during the dialogue that teaches it. While enabled it
 * listens to the dialogue manager: Show presents the gift and hides the button's number, Act
 * starts Give on the matching action, and End brings the number back. Give flies the gift to its
 * button in the panel, which must be set before such a dialogue starts.
 */
using System.Collections;
using Parlour.Game.Dialogue;
using Parlour.Game.Player;

namespace Parlour.Game.Boosters;

/// <summary>Brings the boosters that their tutorials introduce: they show while somebody talks about them, until the player takes them.</summary>
public sealed class BoosterGifts : Component
{
    sealed record Gift(BoosterID Booster, int Amount)
    {
        /// <summary>
        /// Part of the action and event names: Hammer is given on "tween_hammer" and ends with
        /// "hammer_tweened". Renaming the enum member would break that match.
        /// </summary>
        public string Name => Booster.ToString().ToLowerInvariant();
    }

    static readonly Dictionary<DialogueID, Gift> Gifts = new()
    {
        [DialogueID.Game_Hammer_Tutorial] = new(BoosterID.Hammer, 3),
        [DialogueID.Game_Saw_Tutorial] = new(BoosterID.Saw, 1),
        [DialogueID.Game_Scraper_Tutorial] = new(BoosterID.Scraper, 1),
        [DialogueID.Game_Shuffle_Tutorial] = new(BoosterID.Shuffle, 1),
    };

    GiftView? view;

    public BoosterPanel panel { get; set; } = null!;

    static DialogueManager Story => DialogueManager.Instance;

    /// <summary>Somebody teaches the player to use a booster.</summary>
    public static bool IsTeaching => Due != null;
    static Gift? Due => Gifts.GetValueOrDefault((DialogueID)Story.currentDialogueId);

    protected override void Enabled()
    {
        Story.DialogueShow.Add(Show);
        Story.DialogueActionEvent.Add(Act);
        Story.DialogueEnded.Add(End);
    }

    protected override void Disabled()
    {
        view?.Object.Destroy();
        if (!Story.IsAlive) return;
        Story.DialogueShow.Remove(Show);
        Story.DialogueActionEvent.Remove(Act);
        Story.DialogueEnded.Remove(End);
    }

    // However it went.
    void End(int dialogue)
    {
        // Goes by the dialogue that ended, not by Due. If Give never reached CountIn, this alone
        // brings the number back.
        if (Gifts.TryGetValue((DialogueID)dialogue, out var gift)) panel.Find(gift.Booster).Introduce(true);
    }

    void Show(DialogueDataRow row)
    {
        // Only the first line of a dialogue makes the view; later lines would make another.
        if (Due is not { } gift || Story.currentDialogueCounter != 0) return;
        view = GiftView.Create(gift.Name, gift.Amount);
        panel.Find(gift.Booster).Introduce(false);
    }

    void Act(string action)
    {
        if (Due is { } gift && action == "tween_" + gift.Name) StartTask(Give(gift));
    }

    IEnumerator Give(Gift gift)
    {
        view ??= GiftView.Create(gift.Name, gift.Amount);
        yield return view.Offer();
        // The order matters: with no hammer owned, the button reckons 3 owned less 3 awaited, so
        // 0, until CountIn lowers the awaited ones and the number climbs to 3.
        var button = panel.Find(gift.Booster);
        // The button counts them when they arrive.
        button.Awaits(gift.Amount);
        // Seen from here on, so that nobody gets them twice who leaves now.
        App.Single<BoosterInventory>().IncreaseCurrentBoosterOwned(gift.Booster, gift.Amount);
        Story.SetDialogShowed(Story.currentDialogueId);
        yield return view.Fly(() => button.Icon.ScreenPoint);
        // Disabled destroys a view that is still held, and a later Give would reuse it.
        view = null;
        yield return button.CountIn();
        yield return Wait.Seconds(.25f);
        WrapperClass.LogEvent(gift.Name + "_highlighted");
        DialogueEvent.Raise(gift.Name + "_tweened");
    }
}
