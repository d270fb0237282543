/*
 * Keeps count of what a normal level earns for the tournament and shows it in a tag at the goals.
 * Begin needs the running session: it puts the first points and moves into the level's tally, then
 * builds the tag for the first counting tournament. From then on Update copies the tally of that
 * tournament's status into the label. Color and StakeOf read the same kind of condition, the first
 * of the first target, for the level's colour and for the price of giving up.
 */
using System.Globalization;
using Parlour.Game.Board;
using Parlour.Game.Levels;
using Parlour.Game.Shell;

namespace Parlour.Game.Tournaments;

/// <summary>What the running level has brought for the tournament so far, beside the goals.</summary>
public sealed class TournamentCounter : Component
{
    Level level = null!;
    Label count = null!;
    Status status;
    bool isForNewPlayers;

    /// <summary>Before the board is there; only normal levels count.</summary>
    public static void Begin(Level level)
    {
        if (SessionController.main is not { Kind: { IsNormal: true } kind }) return;
        level.Tally[Status.earn_points] = TournamentManager.PointsAfter(kind.Losses());
        // Set once by hand, since the handler below reports only changes.
        level.Tally[Status.earn_moves] = level.Session.GetMovesCount();
        level.Project.onMovesChanged.Add(moves =>
        {
            // The celebration spends what was left.
            if (SessionController.main?.Result == null) level.Tally[Status.earn_moves] = moves;
        });
        // The tallies above stay in place even if no tag follows, be it for another host, no
        // counting tournament or a condition that can't be read.
        if (level.Host is not LevelInterface view || TournamentManager.Instance.Counting is not [var tournament, ..] || TournamentTarget.FirstOf(tournament.CountingTargets) is not { Status: { } status } condition) return;
        var ui = new Ui(view.screen.goals.Object, new(61, 416), new(350, 340));
        var bonus = tournament.HasEntered ? TournamentManager.GetCurrentBonusPointPercentage() : 0;
        var width = bonus > 0 ? 252 : 200;
        // Keeps the tag centred on 236: a width of 200 starts at 136, and 252 with the bonus
        // starts at 110.
        var left = 236 - width / 2;
        var tag = ui.Backed("Tournament", "tag", left, 726, width, 62);
        tag.Picture(condition.Sign, left + 36, 756, 50, 50).KeepAspect = true;
        var count = tag.Text("", left + 110, 754, new(30, Theme.Cocoa), width: 92);
        if (bonus > 0) tag.Text($"+{Phrases.Percent(bonus)}", left + 194, 754, new(22, "#2E9A2A"), width: 66).MinSize = 12;
        tag.Object.Get<Image>()!.CatchesPointer = true;
        tag.Object.Add<TournamentCounter>(c => (c.level, c.count, c.status, c.isForNewPlayers) = (level, count, status, tournament.IsMini));
        // Must follow the line that adds the counter, because it looks the counter up on the tag.
        tag.Object.Add<Button>(b => b.Clicked.Add(tag.Object.Get<TournamentCounter>()!.Explain));
    }

    void Explain() => TooltipManager.Instance.ShowTooltip(Object, "", Phrases.Of("tournament_progress_help", "This is your score so far. It will be added to your tournament score."), width: 500);

    /// <summary>The colour that the level should have, since it counts.</summary>
    public static ItemColor? Color => TournamentManager.Instance.Counting.Select(ColorOf).FirstOrDefault(c => c != null);

    /// <summary>
    /// Null for a status without a colour, such as earn_points; Color then tries the next counting
    /// tournament, while the tag keeps to the first.
    /// </summary>
    static ItemColor? ColorOf(TournamentData tournament) => TournamentTarget.FirstOf(tournament.CountingTargets)?.Status switch
    {
        Status.destroy_tile_red => ItemColor.Red,
        Status.destroy_tile_green => ItemColor.Green,
        Status.destroy_tile_blue => ItemColor.Blue,
        Status.destroy_tile_yellow => ItemColor.Yellow,
        Status.destroy_tile_purple => ItemColor.Purple,
        Status.destroy_tile_cyan => ItemColor.Cyan,
        _ => null,
    };

    /// <summary>
    /// No count starts at -1, so the first Update writes the label even for 0.
    /// </summary>
    int shown = -1;

    protected override void Update()
    {
        // Once in a run it explains itself, as soon as there is something to count.
        if (isForNewPlayers && !TournamentManager.Instance.HasExplainedCounter && level.Rule.GetMode() == PlayingMode.Wait)
        {
            // Kept in the manager and not here, so the counters of later levels stay quiet too.
            TournamentManager.Instance.HasExplainedCounter = true;
            Explain();
        }
        if (level.Tally[status] == shown) return;
        shown = level.Tally[status];
        count.Text = shown.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>What giving up costs in the tournament.</summary>
    public static Stake? StakeOf(Level level)
    {
        if (SessionController.main is not { Kind: { IsNormal: true } kind } session || TournamentManager.Instance.Counting is not [var tournament, ..] || TournamentTarget.FirstOf(tournament.CountingTargets) is not { Status: { } status } condition) return null;
        // Who leaves from the pause has not lost, so the next attempt brings as much.
        var (losses, more) = (kind.Losses(), session.paused ? 0 : 1);
        // Points depend on the number of losses, so one more loss is compared with the present
        // number. Anything else gathered is lost whole: 12 red tiles go from 12 to 0.
        var (now, next) = status == Status.earn_points ? (TournamentManager.PointsAfter(losses), TournamentManager.PointsAfter(losses + more)) : (level.Tally[status], 0);
        // No stake if nothing would change, as with points when leaving from the pause or with a
        // tally still at 0. Moves left never count as one.
        return status == Status.earn_moves || now == next ? null : new(condition.Sign, now.ToString(CultureInfo.InvariantCulture), next.ToString(CultureInfo.InvariantCulture));
    }
}
