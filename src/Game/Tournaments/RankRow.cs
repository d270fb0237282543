/*
 * Draws one line of a ranking and leaves it to derived rows to say what stands between name and
 * prizes. Build makes the widgets and calls BuildMiddle for the derived part. A derived row then
 * passes the player's values to the protected Show, which sets texts, sprites and visibility and
 * ends with ShowPrizes. A row may be filled again for another player, so whatever Show touches has
 * to be set for both outcomes, shown and hidden.
 */
using System.Globalization;
using Parlour.Game.Shell;
using Parlour.Game.Social;

namespace Parlour.Game.Tournaments;

/// <summary>A player in a ranking: place, face, name and score, last month's medal, and what the place receives.</summary>
abstract class RankRow<T> : Cell<T>
{
    /// <summary>
    /// Step is the distance from one row's top to the next: 134 leaves 8 between rows of 126.
    /// </summary>
    public const float Width = 1016, Height = 126, Step = 134;
    const float Middle = 58, PrizesEnd = 1000, Gap = 8;

    /// <summary>
    /// Indexed by rank or medal minus one; the words are also parts of sprite names.
    /// </summary>
    static readonly string[] Metals = ["gold", "silver", "bronze"];

    /// <summary>
    /// Grows to the largest number of prizes this row has shown; spare ones are hidden and used
    /// again.
    /// </summary>
    readonly List<(SceneObject Well, Image Picture, Label Amount)> prizes = [];
    Ui row;
    Image back = null!, medal = null!, plate = null!, face = null!, wreath = null!;
    Label place = null!, name = null!, score = null!;
    SceneObject crown = null!;
    /// <summary>
    /// Kept from the last Show for TellMedal, which runs later, at a press.
    /// </summary>
    int lastMedal;

    /// <summary>The sign before the score.</summary>
    protected Image Sign { get; private set; } = null!;

    protected override void Build(Ui ui)
    {
        row = ui.ListRow("Row", 0, 0, Width, Height);
        back = row.Object.Get<Image>()!;
        medal = row.Picture("gold_medal", 58, Middle, 88);
        place = row.Badge(Theme.Rank, "", 58, Middle, 78);
        plate = place.Object.Parent!.Get<Image>()!;
        face = row.Portrait(160, Middle, 100);
        crown = row.Picture("crown", 160, 6, 50).Object;
        name = row.Text("", 230, 40, new(31, Theme.Cocoa), Align.Start, 230);
        (name.Literal, name.MinSize) = (true, 15);
        Sign = row.Picture("gold_trophy", 246, 82, 40, 40);
        Sign.KeepAspect = true;
        score = row.Text("", 272, 82, new(26, Theme.Sand), Align.Start, 180);
        wreath = row.Picture("top_player_title_gold", 430, Middle, 74);
        wreath.CatchesPointer = true;
        wreath.Object.Add<Button>(b => b.Clicked.Add(TellMedal));
        BuildMiddle(row, 538, Middle);
    }

    /// <summary>What stands between name and prizes.</summary>
    protected abstract void BuildMiddle(Ui row, float x, float y);

    /// <param name="medalBefore">1 to 3 for the best of last month.</param>
    protected void Show(string? id, string? who, int points, int rank, int medalBefore, bool isOwn, IReadOnlyList<RegularData> receives)
    {
        lastMedal = medalBefore;
        var isBest = rank is > 0 and <= 3;
        // The first match wins: the player's own row is blue even in first place, then come this
        // month's best, then last month's. Rank 2 gives "list_row_silver"; rank 7 with medalBefore
        // 1 gives "top_player_bg_gold".
        back.SpriteName = isOwn ? "list_row_blue" : isBest ? "list_row_" + Metals[rank - 1] : medalBefore > 0 ? "top_player_bg_" + Metals[medalBefore - 1] : "list_row";
        (medal.Object.Active, plate.Object.Active, crown.Active) = (isBest, !isBest, rank == 1);
        if (isBest) medal.SpriteName = Metals[rank - 1] + "_medal";
        var sign = isOwn ? Theme.OwnRank : Theme.Rank;
        (plate.SpriteName, place.Color) = (sign.Sprite, sign.Text);
        place.Text = rank > 0 ? rank.ToString(CultureInfo.InvariantCulture) : "-";
        face.SpriteName = Portraits.Of(id);
        name.Text = Names.Of(who);
        score.Text = Utilities.AddCommas(Math.Max(0, points));
        wreath.Object.Active = medalBefore > 0;
        if (medalBefore > 0) wreath.SpriteName = "top_player_title_" + Metals[medalBefore - 1];
        ShowPrizes(receives);
    }

    void ShowPrizes(IReadOnlyList<RegularData> receives)
    {
        // Three or more prizes get narrower wells, so that they take less from the middle of the
        // row.
        var width = receives.Count > 2 ? 120 : 154;
        while (prizes.Count < receives.Count) prizes.Add(AddPrize());
        for (var i = 0; i < prizes.Count; i++)
        {
            var (well, picture, amount) = prizes[i];
            well.Active = i < receives.Count;
            if (!well.Active) continue;
            well.Rect!.Size = new(width, well.Rect.Size.Y);
            // Counts back from PrizesEnd, so the last well ends at 1000 however many there are.
            // Two prizes of 154 begin at 1000 - 2 * 162 + 8 = 684 and at 846.
            var left = PrizesEnd - (receives.Count - i) * (width + Gap) + Gap;
            // The position is that of the well's middle, measured from the middle of the row: a
            // left of 846 becomes 846 + 77 - 508 = 415.
            well.Rect.AnchoredPosition = new(left + width / 2f - Width / 2, well.Rect.AnchoredPosition.Y);
            picture.SpriteName = receives[i].texture;
            amount.Text = receives[i].HowMuch;
            (amount.Object.Rect!.Size, amount.Object.Rect.AnchoredPosition) = (new(width - 62, amount.Object.Rect.Size.Y), new(24 - width / 2f, amount.Object.Rect.AnchoredPosition.Y));
        }
    }

    (SceneObject, Image, Label) AddPrize()
    {
        var well = row.Well("Prize", 0, Middle - 32, 154, 66, "light");
        well.Object.Get<Image>()!.CatchesPointer = false;
        // The picture hangs on the well's left edge and the amount on its right, so ShowPrizes can
        // change the width and needs to adjust just the amount.
        var picture = well.At(0, .5f).Picture("gem", 29, Middle, 46, 46);
        picture.KeepAspect = true;
        var amount = well.At(1, .5f).Text("", 146, Middle, new(25, Theme.Cocoa), Align.End, 88);
        (amount.Horizontal, amount.MinSize) = (Align.Middle, 12);
        return (well.Object, picture, amount);
    }

    /// <summary>
    /// Needs lastMedal from 1 to 3. Show hides the wreath at 0, so there is nothing to press then.
    /// </summary>
    void TellMedal()
    {
        var metal = Utilities.ToSentenceCase(Metals[lastMedal - 1]);
        TooltipManager.Instance.ShowTooltip(wreath.Object, "", Phrases.Of($"leaderboard_prev_rank_{lastMedal}", $"{metal} medal for ranking #{lastMedal} last month"), 6);
    }
}
