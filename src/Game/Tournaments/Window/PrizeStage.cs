/*
 * Draws the stage of a tournament with up to three presents and a card of rewards for each. Build
 * draws the background, lets Drop animate the presents inside a clipped box, and then has Card
 * list the rewards outside of it. Places holds the layout in full size, and Scaled shrinks it
 * towards the stage's upper middle when more room is needed below. Kind picks the background from
 * the prizes.
 */
using System.Numerics;
using Parlour.Game.Shell;

namespace Parlour.Game.Tournaments;

/// <summary>The stage with the presents for the first three, and what is in them.</summary>
static class PrizeStage
{
    sealed record Place(string Metal, float X, float Y, float Size, string Ribbon, ButtonKind Kind, float RibbonY, float RibbonWidth, float Words, string Key, string Title, float Card)
    {
        /// <summary>The ribbon loses less, so that its words stay large.</summary>
        public Place Scaled(float by) => this with { X = Middle + (X - Middle) * by, Y = Top + (Y - Top) * by, Size = Size * by, RibbonY = Top + (RibbonY - Top) * by, RibbonWidth = RibbonWidth * (1 + by) / 2 };
    }

    const float Middle = 1040, Top = 224, Width = 1118, Height = 468, Rim = 12, Smaller = 1.16f / 1.3f;

    /// <summary>
    /// Index 0 is the first prize, as in tournamentPrizes and Order, so the three must stay in
    /// step.
    /// </summary>
    static readonly Place[] Places =
    [
        new("gold", Middle, 432, 350, "red", Theme.Coral, 610, 272, 28, "first_prize", "1st prize", 861),
        new("silver", 782, 468, 262, "blue", Theme.Blue, 604, 236, 25, "second_prize", "2nd prize", 487),
        new("bronze", 1298, 468, 262, "green", Theme.Green, 604, 236, 25, "third_prize", "3rd prize", 1235),
    ];

    // The highest comes last.
    static readonly int[] Order = [2, 0, 1];

    /// <param name="isSmall">Leaves more room below.</param>
    public static void Build(Ui ui, TournamentData tournament, bool isSmall)
    {
        var scale = isSmall ? Smaller : 1;
        ui.Stretched("tournament_bg_" + Kind(tournament), Middle - Width / 2 * scale, Top, Width * scale, Height * scale);
        // A tournament without prizes gives 0, and the stage then stays empty.
        var shown = Math.Min(tournament.settings.tournamentPrizes?.Count ?? 0, Places.Length);
        // They come from behind the stage's upper edge.
        var stage = ui.Box("Stage", Middle - (Width / 2 - Rim) * scale, Top + Rim * scale, (Width - 2 * Rim) * scale, (Height - 2 * Rim) * scale);
        stage.Object.Add<ClipArea>();
        // The big middle present is added last and so lies over its neighbours: it reaches from
        // 865 to 1215, while silver ends at 913 and bronze begins at 1167.
        foreach (var i in (int[])[1, 2, 0])
            if (i < shown) Drop(stage, Places[i].Scaled(scale), Order[i]);
        // The cards keep their size and just move up, because the small stage ends near 642
        // instead of 692.
        for (var i = 0; i < shown; i++) Card(ui, Places[i], isSmall ? 646 : 690, i == 0 ? "gold" : "", tournament.ForLeague(tournament.settings.tournamentPrizes![i].Rewards));
    }

    /// <summary>"coupon", "gem" or "money", after the first prize.</summary>
    public static string Kind(TournamentData tournament)
    {
        if (tournament.IsSeasonal) return "coupon";
        var first = tournament.settings.tournamentPrizes?.FirstOrDefault()?.prizes?.FirstOrDefault(p => p != null && (p.Contains("gem", StringComparison.Ordinal) || p.Contains("money", StringComparison.Ordinal)));
        // Also "gem" when no text of the first prize names either, or when there is no prize.
        return first == null || first.Contains("gem", StringComparison.Ordinal) ? "gem" : "money";
    }

    static void Drop(Ui ui, Place place, int order)
    {
        var box = ui.BoxAround("Present " + place.Metal, place.X, place.Y, place.Size, place.Size);
        foreach (var part in (string[])["bottom_back", "bottom_front", "top"]) box.Picture($"{place.Metal}_gift_{part}", place.X, place.Y, place.Size);
        var (present, rests) = (box.Object, box.Object.Rect!.AnchoredPosition);
        present.Opacity = 0;
        // Starts unseen and 260 higher, and the move below brings it back to where it rests.
        present.Rect!.AnchoredPosition += new Vector2(0, 260);
        // Silver falls after .3 seconds, bronze after .44 and gold after .58.
        var delay = .3f + .14f * order;
        present.FadeTo(1, .12f).After(delay).InRealTime();
        present.MoveAnchoredTo(rests, .3f).After(delay).WithEase(Ease.InQuad).InRealTime().OnDone(() => present.PunchScale(new Vector2(.04f, -.06f), .35f, 4).InRealTime());
        var ribbon = ui.BoxAround("Ribbon", place.X, place.RibbonY, place.RibbonWidth, 94);
        ribbon.Picture("reward_ribbon_" + place.Ribbon, place.X, place.RibbonY, place.RibbonWidth);
        ribbon.Text(Phrases.Of(place.Key, place.Title), place.X, place.RibbonY - 8, Theme.OnColor(place.Words, place.Kind.Lip), width: 152).MinSize = 13;
        ribbon.Object.LocalScale = new(0, 1);
        // The .3 is the time of the fall above, so the ribbon unfolds on landing. Change both
        // together.
        ribbon.Object.ScaleXTo(1, .25f).After(delay + .3f).WithEase(Ease.OutBack).InRealTime();
    }

    static void Card(Ui ui, Place place, float top, string kind, IReadOnlyList<RegularData> rewards)
    {
        var card = ui.Card("Prizes", place.Card, top, 358, 104, kind);
        var room = 338f / Math.Max(1, rewards.Count);
        // Three rewards get about 113 units each, pictures of 47 and the smaller type. With one or
        // two, the pictures stay at 66 and the type is large.
        var size = Math.Min(66, room * .42f);
        for (var i = 0; i < rewards.Count; i++)
        {
            var left = place.Card + 10 + room * i;
            var picture = card.Picture(rewards[i].texture, left + room * .25f, top + 48, size, size);
            (picture.KeepAspect, picture.CatchesPointer) = (true, true);
            // A click comes when the loop is over and i has run past the end, so the handler needs
            // a variable of its own.
            var reward = rewards[i];
            picture.Object.Add<Button>(b => b.Clicked.Add(() => TooltipManager.Instance.ShowTooltip(picture.Object, "", reward.Words)));
            card.Text(rewards[i].HowMuch, left + room * .73f, top + 50, new(room > 130 ? 32 : 25, Theme.Cocoa), width: room * .54f).MinSize = 12;
        }
    }
}
