/*
 * Plays the chest's part of the show after a won level, and is offered only while there is a
 * current chest. Play compares what the player last saw with what is in the chest now, and picks
 * one of two endings: the lid opens and gems drop in, or they bounce off the closed chest. Fly
 * builds both flights as one sequence that Play waits for.
 */
using System.Collections;
using System.Numerics;
using Parlour.Game.Levels;
using Parlour.Game.Shell;

namespace Parlour.Game.Shop;

/// <summary>
/// After a won level: gems fly into the treasure chest, or bounce off when it is full. They are in it already. A banner praises the offer only
/// when there is something new to say.
/// </summary>
static class ChestShow
{
    const int Gems = 5;
    const float X = 960, Y = 640, Size = 460, Grows = .35f, Flies = .55f, Apart = .12f, StaysInSight = .7f;

    static IAPChest Chest => IAPChest.Instance;

    public static WonShow Won { get; } = new(WonMoment.Chest, () => Chest.Current != null, Play);

    static IEnumerator Play(Ui ui)
    {
        // With 40 gems of which 10 are unseen, it counts from 30 to 40. A full chest takes nothing
        // more, so once all was seen both are equal and the gems bounce.
        int from = Chest.Progress - Chest.Unseen, to = Chest.Progress;
        ui.Rays(X, Y - 40, 900, 40);
        if (Chest.IsNews(from)) DropBanner(ui);
        var chest = new OpenedChest(ui, "chest_icon", X, Y, Size);
        var amount = AddAmount(ui, from);
        chest.Object.LocalScale = default;
        yield return chest.Object.ScaleTo(1, Grows).WithEase(Ease.OutBack);
        if (from == to)
        {
            yield return Fly(chest.Object, isFull: true);
        }
        else
        {
            yield return chest.Open();
            // Runs beside the flight, not before it: .55 + 5 * .12 = 1.15 s, just after the last
            // gem lands at 1.03 s.
            amount.Object.Count(from, to, Flies + Gems * Apart, gems => amount.Text = Text(gems)).WithEase(Ease.OutSine);
            yield return Fly(chest.Inside, isFull: false);
            // Cleared only after the flight, so a show that is cut short before this leaves the
            // gems to be counted next time.
            Chest.Unseen = 0;
            yield return chest.Close();
        }
        if (Chest.IsFull) amount.Text = Phrases.Of("lives_full", "Full");
        amount.Object.PunchScale(.15f, .3f);
        yield return Wait.Seconds(StaysInSight);
    }

    static void DropBanner(Ui ui)
    {
        var extra = Phrases.Of("percent_extra_2", "{0}% extra").Replace("{0}", "100");
        var banner = ui.Box("Banner", 660, 120, 600, 150);
        banner.Ribbon(Phrases.Pair(Phrases.Of("hot_deals", "Hot deals"), extra), Theme.Coral, 600, 44);
        var rest = banner.Object.Rect!.AnchoredPosition;
        banner.Object.Rect.AnchoredPosition += new Vector2(0, 300);
        banner.Object.MoveAnchoredTo(rest, .7f).WithEase(Ease.OutBounce);
    }

    static Label AddAmount(Ui ui, int gems)
    {
        var amount = ui.Pill(Theme.GoldPill, Text(gems), X - 130, 900, 260);
        amount.Style = amount.Style with { Size = 34 };
        amount.Object.Name = "chest amount";
        return amount;
    }

    static string Text(int gems) => Utilities.WithIcon("gem", gems);

    static Sequence Fly(SceneObject chest, bool isFull)
    {
        var all = new Sequence();
        for (var i = 0; i < Gems; i++)
        {
            var gem = new Ui(chest, default, new(2)).Picture("gem", 1, 1, 92).Object;
            var side = i % 2 == 0 ? -1 : 1;
            // Even gems come from the left, odd ones from the right; the five land 34 apart, from
            // -68 to 68, higher up when they must hit a closed lid.
            Vector2 start = new(side * 900, 120), corner = new(side * 260, 620), lid = new((i - 2) * 34, isFull ? 130 : 0);
            (gem.LocalPosition, gem.Opacity) = (start, 0);
            var flight = GameApp.Current.Tweens.Run(gem, Flies, t => (gem.LocalPosition, gem.LocalRotation, gem.Opacity) = (Bow.At(start, corner, lid, t), 200 * side * t, 1));
            all.At(i * Apart, flight.OnDone(() =>
            {
                GameApp.Current.Audio.Play(isFull ? "gem_land" : "prize_tween");
                chest.Parent?.PunchScale(.02f, .2f);
                if (!isFull) gem.Destroy();
            }));
            if (!isFull) continue;
            Vector2 up = new(side * 300, 420), away = new(side * 520, -760);
            // The second leg starts as the first ends: gem 0 lands at .55 s and is gone at 1.1 s.
            // Here the gem must outlive its landing, so it is destroyed only now.
            all.At(i * Apart + Flies, GameApp.Current.Tweens.Run(gem, Flies, t => gem.LocalPosition = Bow.At(lid, up, away, t)).OnDone(gem.Destroy));
        }
        return all;
    }
}
