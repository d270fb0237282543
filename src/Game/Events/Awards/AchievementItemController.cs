/*
 * Shows one award as a card in a list and lets the player claim its next star. Build creates the
 * parts once, Show fills them for a row, and UpdateView reads counts and claims from Achievements
 * each time. While the cell is enabled it listens to Achievements.Changed, so a claim or a new
 * count anywhere comes back through Follow, which also slides the bar.
 */
using System.Globalization;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>An award in the list: its task, the way to the next star, and the prize for it.</summary>
sealed class AchievementItemController : Cell<AchievementsRow>
{
    const float Runs = .4f;

    readonly List<Image> starList = [];
    Ui card;
    Image image = null!, lockImage = null!, prizeImage = null!;
    Label title = null!, desc = null!, progressText = null!, prizeAmount = null!;
    ProgressBar progressSlider = null!;
    Button claimButton = null!;

    static Achievements Awards => Achievements.Instance;

    protected override void Build(Ui ui)
    {
        card = ui.Card("Card", 0, 0, 1288, 156);
        image = card.Picture("level_champion", 88, 72, 128, 128);
        lockImage = card.Picture("lock", 138, 112, 46);
        title = card.Text("", 176, 38, new(34, Theme.Cocoa), Align.Start, 460);
        desc = card.Text("", 176, 78, new(26, Theme.Cocoa) { Font = "Roboto-Medium" }, Align.Start, 480);
        progressSlider = card.Bar(172, 98, 440, "gold", height: 44);
        progressText = progressSlider.Words!;
        // There are five stars whatever the row holds: with fewer targets the rest stay inactive,
        // and a sixth target would have no star.
        for (var i = 0; i < 5; i++) starList.Add(card.Picture("star_inactive", 672 + 58 * i, 72, 58));
        claimButton = card.Button("claim", Phrases.Of("claim", "Claim"), 1050, 72, 180, size: 34, height: 79);
        claimButton.SetHandler(Claim);
        prizeImage = card.Picture("money", 1202, 58, 80, 80);
        prizeImage.KeepAspect = true;
        prizeAmount = card.Text("", 1202, 117, new(28, Theme.Cocoa), width: 130);
        foreach (var label in (ReadOnlySpan<Label>)[title, desc, prizeAmount]) label.MinSize = 14;
    }

    protected override void Enabled() => Awards.Changed.Add(Follow);
    protected override void Disabled() => Awards.Changed.Remove(Follow);

    protected override void Show(AchievementsRow row)
    {
        Object.Name = row.Name;
        title.Text = Phrases.Of(row.Name, row.Name);
        UpdateView();
        // A cell that gets a row sets its bar at once; only Follow lets it slide.
        progressSlider.Value = Share;
    }

    /// <summary>
    /// Index of the star to claim next, held at the last one when all are claimed: with 5 targets
    /// and 5 claims it is 4, so Target and Reward can still be read.
    /// </summary>
    int Next => Math.Min(Awards.ClaimedOf(Item), Item.Target.Count - 1);
    bool IsDone => Awards.ClaimedOf(Item) == Item.Target.Count;
    /// <summary>
    /// The cast keeps this from being a whole-number division: 30 of 40 gives .75, and 55 of 40 is
    /// cut to 1.
    /// </summary>
    float Share => Math.Min(1, Awards.CountOf(Item) / (float)Item.Target[Next]);

    void UpdateView()
    {
        int stars = Awards.StarsOf(Item), target = Item.Target[Next];
        var canClaim = Awards.CanClaim(Item);
        card.Object.Get<Image>()!.SpriteName = canClaim ? "card_gold" : "card";
        (image.SpriteName, image.Grey, lockImage.Object.Active) = (Item.Name, stars == 0, stars == 0);
        desc.Text = string.Format(CultureInfo.InvariantCulture, Phrases.Of(Item.Name + "_desc", "{0}"), Utilities.AddCommas(target));
        for (var i = 0; i < starList.Count; i++) starList[i].SpriteName = i < stars ? "star_active" : "star_inactive";
        progressSlider.Object.Active = !IsDone;
        progressSlider.Filling!.SpriteName = canClaim ? "fill_green" : "fill_gold";
        progressText.Text = $"{Utilities.AddCommas(Math.Min(Awards.CountOf(Item), target))} / {Utilities.AddCommas(target)}";
        progressText.OutlineColor = (canClaim ? Theme.Green : Theme.Yellow).Lip;
        claimButton.Object.Active = canClaim;
        var prize = Item.Reward[Next];
        prizeImage.SpriteName = IsDone ? "clear_icon" : prize.texture;
        prizeAmount.Text = IsDone ? "" : prize.HowMuch;
    }

    void Claim()
    {
        // A successful claim raises Changed, and Follow redraws the card, so nothing is refreshed
        // here.
        if (Awards.Claim(Item, prizeImage.Object)) App.Audio.Play("win_prize");
    }

    // The coins of one award count for another.
    void Follow()
    {
        UpdateView();
        // After a claim the bar may run backwards, as it now measures the next target: with
        // targets 10 and 50 and a count of 20 it goes from 1 to .4.
        progressSlider.MoveTo(Share, Runs);
    }
}
