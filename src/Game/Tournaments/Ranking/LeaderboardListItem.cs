/*
 * Adds an arrow and a number of places to the common row, worked out from the player's rank now
 * and the one before.
 */
using System.Globalization;
using Parlour.Game.Shell;

namespace Parlour.Game.Tournaments;

/// <summary>A player in the month's ranking, who has climbed or fallen since it was made the last time.</summary>
sealed class LeaderboardListItem : RankRow<RankedPlayer>
{
    const int MostShown = 99;

    static readonly Color Up = "#2E9A2A", Down = Theme.Warning;

    Image arrow = null!;
    Label steps = null!;

    protected override void BuildMiddle(Ui row, float x, float y)
    {
        arrow = row.Picture("arrow_up_green", x - 10, y, 40);
        steps = row.Text("", x + 16, y, new(26, Up), Align.Start, 70);
        steps.MinSize = 14;
    }

    protected override void Show(RankedPlayer player)
    {
        var data = player.Data;
        Show(data._id, data.name, data.progress, player.Rank, player.Medal, player.IsOwn, player.Prizes);
        // Without an earlier rank the climb counts as endless, which gives the green arrow and
        // "99+".
        var isNew = data.prevRank <= 0;
        arrow.Object.Active = player.Rank > 0;
        // A smaller rank is better, so 12 before and 5 now is a climb of 7, and 5 before and 12
        // now is -7.
        int climbed = isNew ? int.MaxValue : data.prevRank - player.Rank, by = Math.Abs(climbed);
        arrow.SpriteName = climbed == 0 ? "rank_same" : climbed > 0 ? "arrow_up_green" : "arrow_down_red";
        // 99 is still written out; 100 becomes "99+". Without a rank, or without a change, there
        // is no number.
        steps.Text = player.Rank <= 0 || climbed == 0 ? "" : by > MostShown ? $"{MostShown}+" : by.ToString(CultureInfo.InvariantCulture);
        steps.Color = climbed > 0 ? Up : Down;
    }
}
