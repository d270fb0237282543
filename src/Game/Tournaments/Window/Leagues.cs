using System.Numerics;
using Parlour.Engine;
using Parlour.Game.Foundation;
using Parlour.Game.Shell;

namespace Parlour.Game.Tournaments;

/// <summary>The board with all leagues, the highest at the top; the player's own shines.</summary>
static class Leagues
{
    const float Left = 66, Top = 34, Step = 168, Seconds = .35f, Swings = .9f;

    static readonly (float At, float Degrees)[] Swing = [(0, 12), (.3f, -8), (.6f, 5), (1, 0)];

    public static string Sprite(TournamentLeague league) => "league_" + league.ToString().ToLowerInvariant();

    public static string Name(TournamentLeague league) => Phrases.Of(league.ToString(), league.ToString());

    public static void Build(Ui ui)
    {
        var own = TournamentManager.League;
        var all = Enum.GetValues<TournamentLeague>().Reverse().ToList();
        for (var i = 0; i < all.Count; i++)
        {
            var board = ui.Backed("League " + all[i], "wood_board", Left, Top + Step * i, 308, 180);
            Hang(board, all[i], own, Top + Step * i);
            var place = board.Object.Rect!.AnchoredPosition;
            board.Object.Rect.AnchoredPosition = place - new Vector2(440, 0);
            board.Object.MoveAnchoredTo(place, Seconds).After(.04f * i).WithEase(Ease.OutBack).InRealTime();
        }
    }

    static void Hang(Ui board, TournamentLeague league, TournamentLeague own, float top)
    {
        float x = Left + 154, y = top + 70;
        if (league == own)
        {
            var glow = board.Picture("league_glow", x, y, 290);
            glow.Color = "#FFF3B8";
            glow.Object.Opacity = .8f;
            glow.Object.FadeTo(1, .7f).Loop(-1, backAndForth: true).InRealTime();
        }
        var emblem = board.Picture(Sprite(league), x, y, league == own ? 146 : 124);
        var rect = emblem.Object.Rect!;
        rect.AnchoredPosition += new Vector2(0, rect.Size.Y / 2);
        rect.Pivot = new(.5f, 1);
        emblem.App.Tweens.Run(emblem.Object, Swings, t => emblem.Object.LocalRotation = Angle(t)).After(Seconds).InRealTime();
        var sign = board.Pill(league == own ? Theme.GoldPill : Theme.DarkPill, Name(league), x - 90, top + 112, 180);
        if (league <= own) return;
        emblem.Color = "#A08878";
        sign.Object.Parent!.Get<Image>()!.Color = "#B09890";
        sign.Color = "#C9B2B4";
    }

    static float Angle(float t)
    {
        var next = Math.Max(1, Array.FindIndex(Swing, s => s.At >= t));
        var ((from, a), (to, b)) = (Swing[next - 1], Swing[next]);
        return a + (b - a) * Ease.InOutSine.At(Math.Clamp((t - from) / (to - from), 0, 1));
    }
}
