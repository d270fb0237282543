/*
 * Shows one bought reward with two bars on the same track: green reaches to what a claim now would
 * bring, gold to what was collected. Show sets everything at once for a new item. Claim takes what
 * is due through DailyReward, then updates the texts and lets the gold bar catch up with the green
 * one. It is called by the row's own button and by DailyRewardList.ClaimAll.
 */
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>A bought reward: what it pays each day, what is still to come, and how much of it can be claimed now.</summary>
sealed class DailyRewardRow : Cell<DailyRewardItem>
{
    const float Turns = .4f;

    Image icon = null!;
    Label title = null!, day = null!, perDay = null!, left = null!;
    ProgressBar collected = null!, waiting = null!;
    Button claim = null!;
    SceneObject done = null!;

    protected override void Build(Ui ui)
    {
        var card = ui.Card("Card", 0, 4, ui.Size.X, 268);
        card.Rays(146, 132, 290, 40).SpriteName = "light-star";
        icon = card.Picture("monthly_pass", 146, 128, 212, 212);
        icon.KeepAspect = true;
        title = card.Text("", 292, 52, Theme.Heading with { Size = 38 }, Align.Start, 350);
        title.MinSize = 20;
        day = card.Text("", 840, 52, Theme.Note with { Size = 30 }, Align.End, 250);
        perDay = Line(card, Phrases.Of("reward_per_day", "Reward / day"), 104);
        left = Line(card, Phrases.Of("reward_left", "Reward(s) left"), 150);
        waiting = card.Bar(284, 186, 566, "green", height: 58);
        collected = Gold(card.On(waiting.Object));
        claim = card.Button("claim", Phrases.Of("claim", "Claim"), 1012, 130, 280, size: 42, height: 88);
        claim.SetHandler(() =>
        {
            Claim();
            // Claim updates only this row; what the window shows beyond it is refreshed here, if
            // the row hangs in one.
            Object.GetAbove<WBonus>()?.UpdateView();
        });
        done = card.Picture("clear_icon", 1012, 130, 92).Object;
    }

    /// <summary>
    /// The caption is fixed and the empty label beside it is returned for the value. Both hang in
    /// one box, so hiding the label's parent hides the whole line.
    /// </summary>
    static Label Line(Ui card, string words, float y)
    {
        var line = card.Box("Line", 292, y - 23, 550, 46);
        line.Text(Phrases.Pair(words, "").TrimEnd(), 292, y, Theme.Body with { Size = 28 }, Align.Start, 208).MinSize = 14;
        return line.Text("", 512, y, Theme.Strong with { Size = 30 }, Align.Start, 330);
    }

    // The part that was collected lies over what waits.
    static ProgressBar Gold(Ui track)
    {
        var below = track.Object.Get<ProgressBar>()!.Filling!.Object.Rect!;
        // The gold filling is inset by 9.6 on each side, hence 19.2 off the width, and takes its
        // height from the green one.
        var filling = track.Stretched("fill_gold", track.Corner.X + 9.6f, track.Corner.Y + 9, track.Size.X - 19.2f, below.Height);
        return track.Box("Collected", track.Corner.X, track.Corner.Y, track.Size.X, track.Size.Y).Object.Add<ProgressBar>(b => b.Filling = filling);
    }

    protected override void Show(DailyRewardItem item)
    {
        icon.SpriteName = App.Sprites.Has(item.id!) ? item.id! : "monthly_pass";
        title.Text = Phrases.Of(item.id!, Utilities.AddSpacesToSentence(Utilities.SnakeCaseToPascalCase(item.id!)));
        perDay.Text = Text(DailyReward.RewardOf(item));
        claim.Argument = null;
        claim.Object.Name = "claim " + item.id;
        UpdateView(item);
        collected.Value = Share(item.max - item.count);
        // With max 30, count 25 and 2 days due, gold stands at 5/30 and green at 7/30. A claim
        // lowers count to 23 and the days due to 0, so green is still right and only gold has to
        // move.
        waiting.Value = Share(item.max - item.count + DailyReward.DaysDue(item));
    }

    void UpdateView(DailyRewardItem item)
    {
        day.Text = Phrases.Of("day_txt", "Day {0}").Replace("{0}", DailyReward.GetDayString(item));
        // The days that can be claimed now are still part of count, so they are included here
        // until they are taken.
        left.Text = Text(DailyReward.RewardOf(item, item.count));
        left.Object.Parent!.Active = item.count > 0;
        claim.Object.Active = DailyReward.RewardCanClaim(item);
        done.Active = !claim.Object.Active;
    }

    /// <summary>
    /// At least 1 as divisor, so a max of 0 doesn't divide by zero.
    /// </summary>
    float Share(int days) => days / (float)Math.Max(1, Item.max);

    static string Text(IEnumerable<RegularData> rewards) => string.Join("   ", rewards.Select(r => r.Words));

    public void Claim()
    {
        // ClaimAll calls this for rows with nothing due as well; they must not play the sound or
        // log a claim.
        if (!DailyReward.RewardCanClaim(Item)) return;
        Utilities.AddRegular(DailyReward.Take(Item), [icon.Object]);
        App.Audio.Play("win_prize");
        WrapperClass.LogEvent("Claim DailyReward");
        // After the last day the item is gone from the record, but the row still holds it, with
        // count 0: the line of what is left disappears and the done mark shows.
        UpdateView(Item);
        collected.MoveTo(Share(Item.max - Item.count), Turns);
        done.LocalScale = default;
        done.ScaleTo(1, Turns).WithEase(Ease.OutBack);
    }
}
