/*
 * Shows the players of a tournament: Create numbers them, and Build puts the first in a fixed row
 * and the others in a scrolling list. Start then asks for the last medals and fills the rows
 * again.
 */
using Parlour.Game.Shell;

namespace Parlour.Game.Tournaments;

/// <summary>All players of a tournament. The first one stays in view, and the others scroll below.</summary>
sealed class PlayerList : Component
{
    const float Left = 532, Top = 238, Below = 16;

    CellList<TournamentListItem, Rival> others = null!;
    TournamentListItem first = null!;

    /// <param name="bottom">Where the list ends.</param>
    public static void Create(Ui body, TournamentData tournament, float bottom)
    {
        var ui = body.Box("Players", Left, Top, RankRow<Rival>.Width, bottom - Top);
        // A player without a rank yet gets the place in the list, counted from 1.
        ui.Object.Add<PlayerList>(l => l.Build(ui, [.. tournament.participantRank.Select((p, i) => new Rival(p, p.rank > 0 ? p.rank : i + 1, tournament))]));
    }

    void Build(Ui ui, IReadOnlyList<Rival> players)
    {
        first = ui.Box("First", Left, Top, RankRow<Rival>.Width, RankRow<Rival>.Height).Object.Add<TournamentListItem>();
        first.Fill(players[0]);
        var top = Top + RankRow<Rival>.Height + Below;
        ui.Stretched("white", Left + 28, top - Below / 2 - 1, RankRow<Rival>.Width - 56, 3).Color = Theme.Hint;
        others = ui.Cells<TournamentListItem, Rival>("Others", Left, top, RankRow<Rival>.Width, ui.Corner.Y + ui.Size.Y - top, RankRow<Rival>.Step, bar: false);
        others.Show([.. players.Skip(1)]);
        // Counted without the first player, so -1 also stands for an own first place, which needs
        // no jump. The fifth player has index 3, and the list jumps to 2, with one rival in view
        // above.
        var own = others.Items.ToList().FindIndex(r => r.IsOwn);
        if (own > 2) others.List.JumpTo(own - 1, Align.Start);
    }

    // Last month's medals are welcome, but nothing waits for them.
    protected override void Start() => TournamentManager.Instance.FetchLastBest().Then(reply =>
    {
        // The window may be gone by the time the reply comes.
        if (!IsAlive || reply.Error != null) return;
        first.Fill(first.Item);
        others.Update();
    });
}
