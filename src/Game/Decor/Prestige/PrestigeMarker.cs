/*
 * Draws one reward of the prestige bar as a pressable card with an arrow to the bar and a dot that
 * carries the points needed. Create builds the pieces and fills the fields before UpdateView first
 * reads them. UpdateView then derives the whole look from PrestigeManager, which holds the state,
 * and runs again after a successful claim. The marker itself keeps only its row, its controls and
 * the running beat.
 */
using System.Globalization;
using System.Numerics;
using Parlour.Game.Economy;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>A reward over the bar of prestige: still to come, waiting to be taken, or taken.</summary>
sealed class PrestigeMarker : Component
{
    const float Height = 132, Each = 96, Beat = 1.06f;

    PrestigeRewardDataRow reward = null!;
    SceneObject content = null!, notice = null!;
    Image card = null!, arrow = null!, taken = null!;
    Tween? beat;

    public static PrestigeMarker Create(Ui panel, PrestigeRewardDataRow reward, float x, float barTop)
    {
        var items = Utilities.ParseRegular(reward.Reward);
        // The card widens with its contents: two items give 34 + 2 * 96 = 226. Its middle lies 90
        // above the bar, which leaves 24 between its lower edge and the bar.
        float width = 34 + Each * items.Count, y = barTop - 24 - Height / 2;
        var name = string.Create(CultureInfo.InvariantCulture, $"Reward {reward.No}");
        var button = panel.FaceButton(name, "prize_marker", x, y, width, Height);
        var arrow = panel.Picture("tooltip_arrow_white", x, barTop - 14, 44);
        var inside = panel.Inside(button);
        var content = inside.Box("Rewards", x - width / 2, y - Height / 2, width, Height);
        for (var i = 0; i < items.Count; i++) content.Reward(items[i], x + (i - (items.Count - 1) / 2f) * Each, y - 4, 128, card: "", light: false);
        var taken = inside.Picture("clear_icon", x, y, 84);
        var notice = panel.Badge(Theme.Alert, "", x + width / 2 - 12, y - Height / 2 + 10, 48).Object.Parent!;
        // The colour of the dot goes by points alone, claimed or not, and is chosen once here;
        // UpdateView leaves it as it is.
        var dot = panel.Badge(PrestigeManager.Instance.GetValue(reward.Room) >= reward.Prestige ? Theme.LevelWon : Theme.Level, reward.Prestige.ToString(CultureInfo.InvariantCulture), x, barTop + 30, 62);
        dot.Object.Parent!.Name = "Prestige Target";
        return button.Object.Add<PrestigeMarker>(m =>
        {
            (m.reward, m.card, m.arrow, m.content, m.taken, m.notice) = (reward, button.Face!, arrow, content.Object, taken, notice);
            button.Argument = null;
            button.SetHandler(m.OnRewardClick);
        });
    }

    protected override void Created() => UpdateView();

    void UpdateView()
    {
        var manager = PrestigeManager.Instance;
        bool isClaimed = manager.IsClaimed(reward), isDue = manager.CanClaim(reward);
        content.Active = !isClaimed;
        taken.Object.Active = isClaimed;
        notice.Active = isDue;
        // The beat loops without end, so the old one must stop before the scale is reset;
        // otherwise it would go on changing the scale of a reward already taken.
        beat?.Stop();
        content.LocalScale = Vector2.One;
        beat = isDue ? content.ScaleTo(Beat, .55f).WithEase(Ease.InOutSine).Loop(-1, backAndForth: true).InRealTime() : null;
        // White means due, green taken and brown still to come. A claimed reward is no longer due,
        // so the order of the tests can't hide it.
        card.Color = arrow.Color = isDue ? Color.White : isClaimed ? "#CBE8B8" : "#D8C7B2";
    }

    void OnRewardClick()
    {
        // Claim refuses what isn't due or was taken already, so a press on such a card does
        // nothing.
        if (!PrestigeManager.Instance.Claim(reward, content.Children)) return;
        UpdateView();
        App.Audio.Play("win_prize");
        taken.Object.LocalScale = new(1.6f);
        taken.Object.ScaleTo(1, .35f).WithEase(Ease.OutBack).InRealTime();
    }
}
