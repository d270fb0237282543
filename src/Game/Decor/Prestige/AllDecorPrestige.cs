/*
 * Builds the card that pays out once every variant in the current room is bought, and keeps it in
 * step with the claim state. Create lays out the controls and hands them to the component, whose
 * Created needs them for its first drawing. PrestigeManager decides what is due and does the
 * paying; the card only asks it and redraws. The room is read anew at each use, so nothing here
 * remembers which room the card was built for.
 */
using Parlour.Game.Economy;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>The reward for every variant of the room that can be bought; absent where a room has none.</summary>
sealed class AllDecorPrestige : Component
{
    Button claim = null!;
    ProgressBar bar = null!;
    SceneObject rewards = null!;
    Image taken = null!;

    static int Room => DecorManager.CurrentRoom;

    public static void Create(Ui panel, float left, float top)
    {
        var items = Utilities.ParseRegular(PrestigeManager.Instance.AllDecorReward(Room));
        // Without a reward for this room no card is drawn and no component is added, so the rest
        // can count on at least one item.
        if (items.Count == 0) return;
        var card = panel.Card("All furniture", left, top, 1000, 206);
        var isSeason = ClientRoomData.Instance.Find(Room) is { Type: RoomType.SEASONAL, MeetsRequirements: true };
        card.TextBox(isSeason ? Phrases.Of("prestige_all_decor_event", "Buy all Furniture before event ends to claim a special prize!")
            : Phrases.Of("prestige_all_decor_regular", "Buy all Furniture to claim a special prize!"), left + 30, top + 16, 420, 84, Theme.Body);
        var (bought, all) = DecorManager.Instance.CountVariants(Room);
        var bar = card.Bar(left + 34, top + 116, 412, "green", $"{bought}/{all}", 54);
        var rewards = card.Box("Rewards", left + 470, top, 330, 190);
        // Spreads the pictures evenly around the middle of the box, 108 apart: three items stand
        // at -108, 0 and 108, two at -54 and 54.
        for (var i = 0; i < items.Count; i++) rewards.Reward(items[i], left + 635 + (i - (items.Count - 1) / 2f) * 108, top + 96, 142, card: "", light: false);
        var taken = card.Picture("clear_icon", left + 635, top + 96, 110);
        var claim = card.Button("claim", Phrases.Of("claim", "Claim"), left + 895, top + 98, 180, size: 32);
        card.Object.Add<AllDecorPrestige>(p =>
        {
            (p.claim, p.bar, p.rewards, p.taken) = (claim, bar, rewards.Object, taken);
            claim.Argument = null;
            claim.SetHandler(p.OnClaimButtonClick);
        });
    }

    protected override void Created()
    {
        UpdateView();
        var (bought, all) = DecorManager.Instance.CountVariants(Room);
        // The cast keeps the fraction, so 3 of 12 gives .25, and Max avoids a division by zero in
        // a room without variants.
        bar.MoveTo(bought / (float)Math.Max(1, all), 1);
    }

    void UpdateView()
    {
        var isClaimed = PrestigeManager.Instance.IsAllDecorClaimed(Room);
        rewards.Active = !isClaimed;
        taken.Object.Active = isClaimed;
        // CanClaimAllDecor is false both before the last variant is bought and after the claim, so
        // the button is grey in both cases.
        claim.Usable = PrestigeManager.Instance.CanClaimAllDecor(Room);
        claim.Grey = !claim.Usable;
    }

    void OnClaimButtonClick()
    {
        // The manager checks again, records the claim and saves; on false nothing here changes.
        // The pictures are passed as the places from which the rewards fly.
        if (!PrestigeManager.Instance.ClaimAllDecor(Room, rewards.Children)) return;
        App.Audio.Play("win_prize");
        UpdateView();
        taken.Object.LocalScale = new(1.6f);
        taken.Object.ScaleTo(1, .35f).WithEase(Ease.OutBack).InRealTime();
    }
}
