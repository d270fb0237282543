using System.Collections;
using Parlour.Game.Shell;

namespace Parlour.Game.Tournaments;

/// <summary>The way through a points cup: a bar with the prizes along it. Those that are reached are handed out one after the other.</summary>
sealed class PrizeWay : Component
{
    const float Left = 620, Length = 880, Line = 940, Between = .9f;

    readonly List<SceneObject> markers = [];
    TournamentData tournament = null!;
    ProgressBar bar = null!;

    public static void Create(Ui panel, TournamentData tournament)
    {
        var ui = panel.Box("Way", 500, 830, 1080, 200);
        ui.Object.Add<PrizeWay>(w =>
        {
            w.tournament = tournament;
            w.Build(ui);
        });
    }

    int Last => tournament.PrizesOnTheWay[^1].Target;

    void Build(Ui ui)
    {
        bar = ui.Bar(Left, Line, Length, "gold", height: 52);
        bar.Words!.Text = Utilities.AddCommas(tournament.Progress);
        bar.Value = 0;
        ui.Picture("gold_trophy", Left - 40, Line + 24, 76);
        var first = TournamentManager.NextPrize(tournament)?.Number ?? int.MaxValue;
        var all = tournament.PrizesOnTheWay;
        for (var i = 0; i < all.Count; i++)
        {
            var (target, prizes) = all[i];
            var x = Left + Length * target / Last;
            ui.Text(Utilities.AddCommas(target), x, Line + 66, Theme.Small, width: 110);
            var marker = ui.Card("Prize " + target, x - 44 * prizes.Count, Line - 112, 88 * prizes.Count, 106, "gold");
            for (var p = 0; p < prizes.Count; p++)
            {
                var middle = x + 88 * (p - (prizes.Count - 1) / 2f);
                marker.Picture(prizes[p].texture, middle, Line - 77, 50, 50).KeepAspect = true;
                marker.Text(prizes[p].amountString, middle, Line - 36, new(21, Theme.Cocoa), width: 80).MinSize = 11;
            }
            marker.Object.Active = i >= first;
            markers.Add(marker.Object);
        }
    }

    protected override void Start()
    {
        bar.MoveTo(Math.Clamp(tournament.Progress / (float)Last, 0, 1), 1);
        StartTask(HandOut());
    }

    IEnumerator HandOut()
    {
        yield return Wait.RealSeconds(1.1f);
        while (TournamentManager.NextPrize(tournament) is { } next && tournament.Progress >= next.Target)
        {
            var fly = FlyTo.Later(next.Prizes);
            var isPaid = TournamentManager.Instance.TakeNextPrize(tournament).Count > 0;
            var marker = markers[next.Number];
            fly(isPaid ? [.. next.Prizes.Select(_ => marker)] : []);
            if (!isPaid) yield break;
            App.Audio.Play("win_prize");
            marker.MoveBy(new(0, 45), .6f).InRealTime();
            marker.FadeTo(0, .6f).InRealTime();
            yield return Wait.RealSeconds(Between);
        }
    }
}
