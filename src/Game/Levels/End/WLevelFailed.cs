/*
 * Offers more moves at a price that grows with each time the player goes on. Register builds the
 * frame, then InitWithData fills it from the level and fixes the offer. LevelLost opens the
 * window, waits until it is gone and reads isPlayingOn: the gems are taken here, but the moves and
 * boosters are added there. While the window is open, each change of the gems decides anew whether
 * the play button can be used.
 */
using System.Globalization;
using Parlour.Game.Board;
using Parlour.Game.Economy;
using Parlour.Game.Shell;
using Parlour.Game.Shop;

namespace Parlour.Game.Levels;

/// <summary>No moves are left: what is still missing, and more moves for gems. Closed in any other way, the level is given up.</summary>
public sealed class WLevelFailed : WindowBase
{
    // So near to the goal that it is worth saying.
    const int SoClose = 9;

    static readonly ButtonKind Large = Theme.Green with { Sprite = "btn_play" };

    PlayOnOffer offer = null!;
    /// <summary>
    /// Set by the builder in Register, which has to run before InitWithData draws on it.
    /// </summary>
    Ui panel;
    Button play = null!;

    /// <summary>The player has paid and goes on.</summary>
    public bool isPlayingOn { get; private set; }

    public static void Register(GameApp app) => Register<WLevelFailed>(app, "Game/WLevelFailed", (w, ui) =>
    {
        ui.Picture("cat_hope", 960, 170, 340);
        w.panel = ui.Panel("Panel", 520, 282, 880, 672, "window_large");
        ui.Counter(GlobalPanelType.Gem, 1448, y: 64);
    });

    public override void InitWithData(object data)
    {
        var session = ((Level)data).Session;
        // LevelLost works out the same offer again from playOnCount after the window closes, so
        // the count must not change in between. Counts 0, 1, 2 and from 3 on cost 5, 10, 12 and 15
        // gems, with 0 to 3 boosters.
        offer = PlayOnOffer.After(session.playOnCount);
        var goals = session.goals.SelectMany(g => g.GetItems()).ToList();
        // A goal that is more than met counts as 0, so it can't hide what others lack: 4 and -2
        // left make 4 missing, not 2.
        var missing = goals.Sum(g => Math.Max(0, g.Left));
        // A goal that may still grow would make "Only 3 to go" a false promise, so it rules that
        // out however little is missing.
        var isClose = missing <= SoClose && !session.goals.Exists(g => g.MayGrow);
        var title = panel.Ribbon(isClose ? Phrases.Of("ui_so_close", "So close!") : Phrases.Of("ui_out_of_moves", "Out of moves!"), Theme.Coral, 700, 62);
        panel.Picture("cat_paw", 770, 254, 82);
        panel.Picture("cat_paw", 1150, 254, 82);
        // Long words reach over the paws.
        title.Object.SiblingIndex = -1;
        ShowGoals(goals, isClose ? string.Format(CultureInfo.InvariantCulture, Phrases.Of("ui_to_go", "Only {0} to go"), missing) : Phrases.Of("ui_goals", "Goals"));
        ShowOffer();
        panel.Button("giveup", Phrases.Of("ui_give_up", "Give up"), 702, 822, 240, Theme.Coral);
        play = panel.Button("play", $"{Phrases.Of("play_on", "Play on")}  {Utilities.WithIcon("gem", offer.Price)}", 1092, 820, 492, Large, 56, 150);
        // The handler for gems runs only on a change, so the button needs its first state here,
        // after play is set.
        ShowPrice();
        if (LevelData.Instance.Kind is { } kind && kind.IsLastTry()) ShowStake(kind);
    }

    // Hangs below the window, where nobody who gives up can miss it.
    void ShowStake(LevelKind kind)
    {
        var (icon, words) = kind.Loses();
        var note = panel.Card("Last try", 680, 964, 560, 96);
        note.Picture(icon, 742, 1008, 76, 76).KeepAspect = true;
        note.Text(words, 790, 1008, Theme.Strong with { Size = 32 }, Align.Start, 426).MinSize = 20;
    }

    void ShowGoals(List<GoalItem> goals, string hope)
    {
        // Many of them move together, or there would be no room for the words.
        var apart = goals.Count < 6 ? 121 : 104;
        // The cards end near the right edge, and the words get what is left, less a gap of 20.
        // Three goals give 1351 - 363 = 988, so the words are 370 wide; six goals at 104 leave
        // them only 109.
        var left = 1351 - apart * goals.Count;
        var words = panel.Text(hope, 598, 440, Theme.Strong with { Size = 36 }, Align.Start, left - 618);
        words.MinSize = 20;
        for (var i = 0; i < goals.Count; i++)
        {
            float x = left + 60 + apart * i;
            var card = panel.Card("Goal", x - apart / 2 + 2, 382, apart - 5, 120);
            var icon = card.Picture(GoalIcons.Of(goals[i].Piece, goals[i].Color), x, 434, 78, 78);
            icon.KeepAspect = true;
            if (goals[i].IsComplete)
            {
                icon.Color = Color.White.WithAlpha(.55f);
                card.Picture("check", x + 30, 472, 52);
            }
            else if (goals[i].Number is { Length: > 0 } number) card.Pill(Theme.RedPill, number, x + 6, 452, 60);
        }
    }

    void ShowOffer()
    {
        var card = panel.Card("Offer", 574, 520, 772, 200, "gold");
        var light = card.Box("Light", 592, 534, 736, 162);
        light.Object.Add<ClipArea>();
        light.Rays(724, 612, 420, 40);
        card.Picture("badge_moves", 724, 614, 178);
        card.Text($"+{PlayOnOffer.Moves}", 724, 610, Theme.OnButton(84, Theme.Teal), width: 150);
        var count = offer.Boosters.Length;
        // Boosters take room from the words: with one, they end at 860 + 310 = 1170, just before
        // its picture begins at 1185. With none, the line sits lower, level with the badge.
        var more = card.Text(Phrases.Of("ui_five_moves", "5 more moves"), 860, count > 0 ? 586 : 612, Theme.Strong with { Size = 44 }, Align.Start, count switch { 0 => 460, 1 => 310, _ => 270 });
        more.MinSize = 22;
        if (count == 0) return;
        var with = card.Text(Phrases.Of("ui_extra_boosters", "With these on top"), 860, 642, Theme.Body with { Size = 29, Color = "#9A5A34" }, Align.Start, count == 1 ? 310 : 270);
        with.MinSize = 16;
        // One stands alone, two beside each other, and the third one on top.
        (float X, float Y, float Size)[] places = count switch
        {
            1 => [(1250, 614, 130)],
            2 => [(1190, 614, 100), (1284, 614, 100)],
            _ => [(1190, 656, 92), (1284, 656, 92), (1237, 574, 92)],
        };
        // There are three places at most, which is enough because the last price tier brings three
        // boosters. A further tier in PlayOnOffer needs a further place here.
        for (var i = 0; i < count; i++) card.Picture(offer.Boosters[i]._Sprite, places[i].X, places[i].Y, places[i].Size, places[i].Size).KeepAspect = true;
    }

    /// <summary>
    /// Also runs when gems arrive from the shop, so the button wakes up without the window being
    /// opened again.
    /// </summary>
    void ShowPrice() => play.Usable = GemsManager.Instance.HasAmount(offer.Price);

    public override void OnWindowActivated() => StartTask(Calm.GuardDecision());

    protected override void Enabled() => GemsManager.Instance.OnValueUpdated.Add(ShowPrice);
    protected override void Disabled() => GemsManager.Instance.OnValueUpdated.Remove(ShowPrice);

    protected override void OnButton(string name)
    {
        if (name == "gem")
        {
            // The window stays open under the shop, so the offer is still there afterwards.
            WShop.Open(ShopCategories.GemsPack);
            return;
        }
        if (name == "play")
        {
            // If the gems can't be taken, the window stays open and nothing is granted.
            if (!GemsManager.Instance.TrySubtract(offer.Price, GemSpending.AddMove, useAnimation: true, "trade_moves")) return;
            isPlayingOn = true;
        }
        // Reached by "giveup" as well, with isPlayingOn still false, which LevelLost takes as a
        // refusal.
        Close();
    }
}
