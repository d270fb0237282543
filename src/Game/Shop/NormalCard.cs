/*
 * Lays out a shop card from its row, and below the picture chooses one of three forms: a
 * description, a single row of cells, or several rows when there are too many rewards for one.
 * Build decides this once and passes it on as isFull, which also shifts the picture, the headline
 * and the tags. PassCard overrides only the title, headline and description that Build reads, and
 * so gets the description form.
 */
using Parlour.Game.Shell;

namespace Parlour.Game.Shop;

/// <summary>A high card: the picture, gems or coupons in large, and everything else that is in it.</summary>
public class NormalCard : ShopCard
{
    /// <summary>
    /// Five cells of 58 take 290 of the card's 330; a sixth would need 348.
    /// </summary>
    const int MostInRow = 5;

    protected virtual string Title => Row._Category == ShopCategories.Seasonal ? Phrases.Of("season_only", "For this season only") : Row.Name;

    /// <summary>What is written in place of what is in it; usually nothing.</summary>
    protected virtual string Description => Row._DescriptionText.Length > 0 ? Phrases.Of(Row._DescriptionText, Row._DescriptionText) : "";

    /// <summary>What is written in large, or null.</summary>
    protected virtual RegularData? Headline => Row.Rewards[0] is { type: RegularType.Gem or RegularType.SeasonalCurrency } first ? first : null;

    protected override void Build(Ui ui)
    {
        // A headline stands for the first reward, so that one isn't listed again.
        var others = Row.Rewards.Skip(Headline == null ? 0 : 1).ToList();
        var isFull = Description.Length == 0 && others.Count > MostInRow;
        ui.Picture("sparkling_bg_" + Look.Background, Width / 2, Height / 2, Width);
        ui.Text(Title, Width / 2, 42, Theme.OnColor(29, Look.Lip), width: Width - 50).MinSize = 16;
        ShowPicture(ui, isFull);
        if (Headline is { } headline) ui.Text(headline.Words, Width / 2, isFull ? 254 : 276, Theme.OnColor(44, Look.Lip), width: 280);
        if (Description.Length > 0) ui.TextBox(Description, 26, 300, Width - 52, 70, Theme.OnColor(23, Look.Lip) with { OutlineWidth = 2.5f });
        else if (isFull) Rows(ui, others);
        else Cells(ui, others);
        // UpdateView runs right after Build and dresses this button on a card not sold for money,
        // so it must exist by then.
        Price(ui, Width / 2, 433, 236, 38, 92);
        Points(ui, 288, 98, 74);
        Cashback(ui, 44, 98, 74);
        if (Row._NoAds) ui.Picture("no_ads", 288, isFull ? 196 : 232, 56);
        OldPrice(ui, 268, 394);
        Tags(ui, isFull ? 186 : 196, 190, 54);
        TimeLeft(ui);
    }

    // It takes the room that nothing else needs.
    void ShowPicture(Ui ui, bool isFull)
    {
        float top = Title.Length > 0 ? 64 : 24, bottom = isFull ? 228 : 250;
        // Without a headline the picture takes its room too: with a title and few rewards, 64 to
        // 296 instead of 64 to 250, still above the cells at 304.
        if (Headline == null) bottom += isFull ? 40 : 46;
        Picture(ui, Width / 2, (top + bottom) / 2, 290, bottom - top);
    }

    static void Cells(Ui ui, List<RegularData> rewards)
    {
        const float step = 58;
        for (var i = 0; i < rewards.Count; i++)
        {
            // Centres the row on the card: three rewards stand at 107, 165 and 223.
            var x = Width / 2 + (i - (rewards.Count - 1) / 2f) * step;
            var cell = ui.Card("Reward", x - step / 2, 304, step, 71);
            cell.Object.Get<Image>()!.BorderScale = .5f;
            cell.Picture(rewards[i].texture, x, 329, 42, 42).KeepAspect = true;
            cell.Text(rewards[i].HowMuch, x, 357, new(20, Theme.Cocoa), width: step - 4).MinSize = 9;
        }
    }

    // So many that each has only a line.
    static void Rows(Ui ui, List<RegularData> rewards)
    {
        const int inRow = 4;
        const float step = 73, height = 48, readable = 16;
        for (var i = 0; i < rewards.Count; i++)
        {
            // The last row may be shorter and is centred by its own count: of six rewards the last
            // two stand at 128.5 and 201.5, one row lower at 352.
            var count = Math.Min(inRow, rewards.Count - i / inRow * inRow);
            float x = Width / 2 + (i % inRow - (count - 1) / 2f) * step, y = 304 + i / inRow * height;
            var cell = ui.Card("Reward", x - step / 2 + 1, y - height / 2, step - 2, height);
            cell.Object.Get<Image>()!.BorderScale = .45f;
            // Tried beside the picture first, as the size that fits there decides whether the text
            // must move.
            var amount = cell.Text(rewards[i].HowMuch, x + 16, y - 2, new(18, Theme.Cocoa), width: 36);
            amount.MinSize = 9;
            // Hours in Japanese have room only below the picture.
            var isBelow = amount.FittedSize < readable;
            if (isBelow) (amount.Object.Rect!.Size, amount.Object.Rect.AnchoredPosition) = (new(step - 8, 20), new(0, -10));
            (isBelow ? cell.Picture(rewards[i].texture, x, y - 10, 28, 28) : cell.Picture(rewards[i].texture, x - 18, y - 2, 32, 32)).KeepAspect = true;
        }
    }
}

/// <summary>The monthly pass: what it pays each day, and in all.</summary>
public sealed class PassCard : NormalCard
{
    protected override string Title => Phrases.Of("monthly_pass", "Monthly Pass");
    /// <summary>
    /// The amount of the row's first reward counts days, so the total is written instead: 20 gems
    /// for 30 days make 600.
    /// </summary>
    protected override RegularData? Headline => MonthlyPassOffer.Total;
    protected override string Description => MonthlyPassOffer.DailyText;
}
