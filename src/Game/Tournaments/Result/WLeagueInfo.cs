/*
 * Shows after a tournament whether the player's league rose, fell or stayed. InitWithData compares
 * the leagues before and after, picks title, words and ribbon colour from that, and fills the
 * panel that Register has set; Move then animates the emblems. Leagues are compared as enum
 * values, so all of this relies on TournamentLeague running from the lowest to the highest.
 */
using Parlour.Game.Shell;

namespace Parlour.Game.Tournaments;

/// <summary>Tells whether the player moved to another league after a tournament.</summary>
public sealed class WLeagueInfo : WindowBase
{
    const float Middle = 960, High = 450;

    /// <summary>
    /// Indexed by the value of TournamentLeague, from Wooden at 0 to Sapphire at 5, so a new league
    /// needs its colour at the same place.
    /// </summary>
    static readonly Color[] Colors = ["#DFA56D", "#D77E59", "#DFE5EB", "#FAC53C", "#89DB34", "#00C8FF"];

    Ui panel;

    public static void Register(GameApp app) => Register<WLeagueInfo>(app, "Decor/WLeagueInfo", (w, ui) => w.panel = ui.Panel("Panel", 560, 160, 800, 780, "window_medium"), "tournament");

    public override void InitWithData(object data)
    {
        var end = (TournamentEnd)data;
        var (before, after) = (end.Before, end.After);
        var (title, words) = after > before ? (Phrases.Of("awesome", "Awesome"), Phrases.Of("league_promote", "You’ve been promoted to a higher league."))
            : after < before ? (Phrases.Of("oh_no", "Oh no"), Phrases.Of("league_demote", "You’ve been demoted to a lower league."))
            : (Phrases.Of("well_done", "Well done"), after == TournamentLeague.Sapphire ? Phrases.Of("league_stay_highest", "You’re staying in the same league.") : Phrases.Of("league_stay", "You’re staying in the same league."));
        panel.Ribbon(title, after > before ? Theme.Yellow : after < before ? Theme.Coral : Theme.Teal, 560, 52);
        panel.Rays(Middle, High - 40, 520, 40);
        Move(before, after);
        // Gold gives the key "gold_league" and the fallback "Gold League".
        var key = after.ToString().ToLowerInvariant() + "_league";
        panel.Text(Phrases.Of(key, after + " League"), Middle, 622, Theme.OnColor(52, Theme.Cocoa) with { Color = Colors[(int)after], OutlineWidth = 5 }, width: 640).MinSize = 24;
        panel.TextBox(words, 630, 670, 660, 130, Theme.Body with { Size = 29 });
        panel.Button("close", Phrases.Of("ok", "OK"), Middle, 862, 280, size: 40, height: 100);
    }

    // The old emblem makes way downwards if the new one is higher.
    void Move(TournamentLeague before, TournamentLeague after)
    {
        var emblem = panel.Picture(Leagues.Sprite(after), Middle, High - 40, 270).Object;
        if (before == after)
        {
            // An unchanged league needs no second emblem and plays no sound.
            emblem.PunchScale(.08f, .6f).After(.3f).InRealTime();
            return;
        }
        var way = after > before ? -1 : 1;
        var old = panel.Picture(Leagues.Sprite(before), Middle, High - 40, 270).Object;
        // The old emblem moves from 0.5 to 1 second and fades from 0.7 to 1, so it is all but gone
        // when the new one starts to grow at 0.95.
        old.MoveAnchoredYTo(old.Rect!.AnchoredPosition.Y + 150 * way, .5f).After(.5f).WithEase(Ease.InBack).InRealTime();
        old.FadeTo(0, .3f).After(.7f).InRealTime();
        emblem.LocalScale = default;
        // The sound hangs on the start of the tween, so it waits for the delay as well.
        emblem.ScaleTo(1, .5f).After(.95f).WithEase(Ease.OutBack).InRealTime().OnStart(() => App.Audio.Play(after > before ? "league_up" : "league_down"));
    }
}
