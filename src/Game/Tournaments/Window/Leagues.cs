/*
 * Builds the boards that show the leagues in one of two shapes: a column left of the window, or on
 * a high screen a smaller row above it. Build picks the shape and places the boards, Hang lets one
 * slide in, and Fill puts the emblem and the name on it. Nothing is kept here, so the caller holds
 * the object that Build returns and removes it before building again.
 */
using System.Numerics;
using Parlour.Game.Shell;

namespace Parlour.Game.Tournaments;

/// <summary>All leagues, the highest at the top; the player's own shines. On a high screen they hang over the window, which then grows.</summary>
static class Leagues
{
    const float Left = 66, Top = 34, Width = 308, Height = 180, Step = 168, Seconds = .35f, Swings = .9f;
    const float Middle = 960, Above = -48, BesideStep = 312, Smaller = .66f, High = 1.5f;

    /// <summary>
    /// Angle searches these from the front, so they must be sorted by At and run from 0 to 1.
    /// </summary>
    static readonly (float At, float Degrees)[] Swing = [(0, 12), (.3f, -8), (.6f, 5), (1, 0)];

    public static string Sprite(TournamentLeague league) => "league_" + league.ToString().ToLowerInvariant();

    public static string Name(TournamentLeague league) => Phrases.Of(league.ToString(), league.ToString());

    /// <summary>They hang over the window, not beside it.</summary>
    public static bool AreAbove => GameApp.Current.Screen.CanvasSize.Y > High * ScreenSpace.BaseHeight;

    public static SceneObject Build(Ui ui)
    {
        var own = TournamentManager.League;
        var all = Enum.GetValues<TournamentLeague>().Reverse().ToList();
        if (AreAbove)
        {
            var row = BesideStep * all.Count;
            // The outer box has the size that is seen. The inner one is laid out in full size and
            // then shrunk.
            var box = ui.BoxAround("Leagues", Middle, Above, row * Smaller, Height * Smaller).BoxAround("Row", Middle, Above, row, Height);
            box.Object.LocalScale = new(Smaller);
            // The index counts from the right, so the highest league ends up there. With six
            // leagues the row is 1872 wide, and the boards begin at 1584 for the first and 24 for
            // the last.
            for (var i = 0; i < all.Count; i++) Hang(box, all[i], own, Middle + row / 2 - BesideStep * (i + 1), Above - Height / 2, new(0, 440), i);
            return box.Object.Parent!;
        }
        var column = ui.Box("Leagues", Left, Top, Width, Step * all.Count);
        for (var i = 0; i < all.Count; i++) Hang(column, all[i], own, Left, Top + Step * i, new(-440, 0), i);
        return column.Object;
    }

    static void Hang(Ui ui, TournamentLeague league, TournamentLeague own, float left, float top, Vector2 from, int number)
    {
        var board = ui.Backed("League " + league, "wood_board", left, top, Width, Height);
        Fill(board, league, own, left + Width / 2, top);
        var place = board.Object.Rect!.AnchoredPosition;
        board.Object.Rect.AnchoredPosition = place + from;
        board.Object.MoveAnchoredTo(place, Seconds).After(.04f * number).WithEase(Ease.OutBack).InRealTime();
    }

    static void Fill(Ui board, TournamentLeague league, TournamentLeague own, float x, float top)
    {
        var y = top + 70;
        if (league == own)
        {
            var glow = board.Picture("league_glow", x, y, 290);
            glow.Color = "#FFF3B8";
            glow.Object.Opacity = .8f;
            glow.Object.FadeTo(1, .7f).Loop(-1, backAndForth: true).InRealTime();
        }
        var emblem = board.Picture(Sprite(league), x, y, league == own ? 146 : 124);
        var rect = emblem.Object.Rect!;
        // Makes up for the pivot, which goes to the top edge so that the emblem swings from there.
        rect.AnchoredPosition += new Vector2(0, rect.Size.Y / 2);
        rect.Pivot = new(.5f, 1);
        emblem.App.Tweens.Run(emblem.Object, Swings, t => emblem.Object.LocalRotation = Angle(t)).After(Seconds).InRealTime();
        var sign = board.Pill(league == own ? Theme.GoldPill : Theme.DarkPill, Name(league), x - 90, top + 112, 180);
        if (league <= own) return;
        emblem.Color = "#A08878";
        sign.Object.Parent!.Get<Image>()!.Color = "#B09890";
        sign.Color = "#C9B2B4";
    }

    /// <summary>
    /// For .45 the keys are .3 and .6: halfway from -8 to 5, which gives -1.5 degrees. At 0 the
    /// search finds the first key, and Max moves on to the second, so that there is one before it.
    /// </summary>
    static float Angle(float t)
    {
        var next = Math.Max(1, Array.FindIndex(Swing, s => s.At >= t));
        var ((from, a), (to, b)) = (Swing[next - 1], Swing[next]);
        return a + (b - a) * Ease.InOutSine.At(Math.Clamp((t - from) / (to - from), 0, 1));
    }
}
