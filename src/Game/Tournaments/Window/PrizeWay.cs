/*
 * Shows the progress in a points cup and hands out the prizes that are reached. Create makes the
 * component, and Build lays out the bar, a marker for each prize and the sign with the next
 * target. Start then fills the bar and runs HandOut, which takes one prize at a time, lets its
 * marker fade and has MoveGoal send the sign on. Positions along the bar are points divided by the
 * last target.
 */
using System.Collections;
using Parlour.Game.Shell;

namespace Parlour.Game.Tournaments;

/// <summary>
/// The way through a points cup: a bar with the prizes along it, and a sign below the next one. Those that are reached are handed out one
/// after the other.
/// </summary>
sealed class PrizeWay : Component
{
    const float Left = 620, Length = 880, Line = 940, Between = .9f, Fills = 1, Counts = .5f;

    static readonly Particles
        Glow = new("fx_flash_yellow") { Life = 1600, Size = [(0, .3f), (350, .8f), (1600, .9f)], Opacity = [(0, 0), (350, .9f), (1600, 0)] },
        Ring = new("fx_ring") { At = 350, Life = 1250, Size = [(0, .3f), (1250, 2.6f, Ease.OutCubic)], Opacity = [(0, 1), (1250, 0)], Tint = [(0, "#FFC22E")] },
        Sparks = new("fx_spark", "fx_spark_yellow") { At = 450, Count = 26, Every = 25, Life = (500, 900), From = (20, 60), Out = (60, 170), Scale = (.6f, 1.3f), Size = [(0, 0), (140, 1), (900, 0)] };

    /// <summary>
    /// In the order of PrizesOnTheWay. HandOut finds a marker here by the prize's Number, so hidden
    /// ones must be in it too.
    /// </summary>
    readonly List<SceneObject> markers = [];
    TournamentData tournament = null!;
    ProgressBar bar = null!;
    Label goal = null!;
    /// <summary>
    /// Where the sign stands for zero points, read before ShowGoal first moves it.
    /// </summary>
    float goalStart;
    int last;

    public static void Create(Ui panel, TournamentData tournament)
    {
        var ui = panel.Box("Way", 500, 830, 1080, 200);
        ui.Object.Add<PrizeWay>(w =>
        {
            w.tournament = tournament;
            w.Build(ui);
        });
    }

    void Build(Ui ui)
    {
        bar = ui.Bar(Left, Line, Length, "gold", height: 52);
        bar.Words!.Text = Utilities.AddCommas(tournament.Progress);
        bar.Value = 0;
        ui.Picture("gold_trophy", Left - 40, Line + 24, 76);
        // With no prize left, this is larger than any index, and the markers all end up hidden.
        var first = TournamentManager.NextPrize(tournament)?.Number ?? int.MaxValue;
        var all = tournament.PrizesOnTheWay;
        // Needs at least one prize, which ShowList in WTournament checks before it calls Create.
        // This target stands for the full length, so it has to be the highest.
        last = all[^1].Target;
        for (var i = 0; i < all.Count; i++)
        {
            var (target, prizes) = all[i];
            // A target of 250 out of 1000 lands at 620 + 220 = 840.
            var x = Left + Length * target / last;
            ui.Text(Utilities.AddCommas(target), x, Line + 66, Theme.Small, width: 110);
            var marker = ui.Card("Prize " + target, x - 44 * prizes.Count, Line - 112, 88 * prizes.Count, 106, "gold");
            for (var p = 0; p < prizes.Count; p++)
            {
                // Centres the prizes on x: two of them stand at x - 44 and x + 44.
                var middle = x + 88 * (p - (prizes.Count - 1) / 2f);
                marker.Picture(prizes[p].texture, middle, Line - 77, 50, 50).KeepAspect = true;
                marker.Text(prizes[p].HowMuch, middle, Line - 36, new(24, Theme.Cocoa), width: 80).MinSize = 11;
            }
            // Prizes that are reached but not handed out yet stay visible, since HandOut needs
            // their markers.
            marker.Object.Active = i >= first;
            markers.Add(marker.Object);
        }
        goal = ui.Pill(Theme.GoldPill, "", Left - 62, Line + 41, 124);
        (GoalSign.Name, GoalSign.LocalScale) = ("Goal", new(.88f));
        goalStart = GoalSign.Rect!.AnchoredPosition.X;
        if (TournamentManager.NextPrize(tournament) is { } next) ShowGoal(next.Target);
        else GoalSign.Active = false;
    }

    SceneObject GoalSign => goal.Object.Parent!;

    // It stands where its number belongs, also while that grows.
    void ShowGoal(float points)
    {
        goal.Text = Utilities.AddCommas((int)points);
        GoalSign.Rect!.AnchoredPosition = new(goalStart + Length * points / last, GoalSign.Rect.AnchoredPosition.Y);
    }

    /// <summary>
    /// Called after the prize is taken, so NextPrize already gives the one to move to. If there is
    /// none, the sign shrinks away.
    /// </summary>
    void MoveGoal(int from)
    {
        if (TournamentManager.NextPrize(tournament) is { } next) GoalSign.Change(from, next.Target, Counts, ShowGoal).WithEase(Ease.OutSine).InRealTime();
        else GoalSign.ScaleTo(0, .2f).InRealTime().OnDone(() => GoalSign.Active = false);
    }

    protected override void Start()
    {
        // The cast avoids a division in whole numbers, and the clamp keeps points beyond the last
        // target from overfilling the bar.
        var filled = bar.MoveTo(Math.Clamp(tournament.Progress / (float)last, 0, 1), Fills).InRealTime();
        if (tournament.Progress >= last) filled.OnDone(Celebrate);
        StartTask(HandOut());
    }

    void Celebrate() => bar.Object.AddChild(new SceneObject("Full") { Rect = new UiRect(1, 1) { AnchoredPosition = new(Length / 2, 0) } })
        .Add(new ParticleEffect(Glow, Ring, Sparks) { RealTime = true, RemoveWhenOver = true });

    IEnumerator HandOut()
    {
        // A little longer than Fills, so that the bar has filled up first.
        yield return Wait.RealSeconds(1.1f);
        while (TournamentManager.NextPrize(tournament) is { } next && tournament.Progress >= next.Target)
        {
            var fly = FlyTo.Later(next.Prizes);
            var isPaid = TournamentManager.Instance.TakeNextPrize(tournament).Count > 0;
            var marker = markers[next.Number];
            // Called in both cases, with an empty list if nothing was paid.
            fly(isPaid ? [.. next.Prizes.Select(_ => marker)] : []);
            if (!isPaid) yield break;
            App.Audio.Play("win_prize");
            marker.MoveBy(new(0, 45), .6f).InRealTime();
            marker.FadeTo(0, .6f).InRealTime();
            MoveGoal(next.Target);
            // Longer than the marker's .6 and the sign's .5 seconds, so one prize is done before
            // the next begins.
            yield return Wait.RealSeconds(Between);
        }
    }
}
