/*
 * Lists the bought daily rewards that still pay, with one button to claim them all. Show fills the
 * list from DailyReward.Active, while UpdateView only decides whether the button is there.
 */
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>What was bought to be paid day by day, one row each.</summary>
sealed class DailyRewardList : Component
{
    CellList<DailyRewardRow, DailyRewardItem> list = null!;
    SceneObject claimAll = null!;

    public static DailyRewardList Create(Ui panel)
    {
        var box = panel.Box("Daily rewards", panel.Corner.X, panel.Corner.Y, panel.Size.X, panel.Size.Y);
        var well = box.Well("Well", 382, 200, 1246, 586);
        return box.Object.Add<DailyRewardList>(l =>
        {
            l.list = well.Cells<DailyRewardRow, DailyRewardItem>("Rewards", 406, 214, 1198, 552, 276, bar: false);
            l.claimAll = box.BigButton("claim all", Phrases.Of("ui_claim_all", "Claim all"), 1005, 864, width: 390, height: 106).Object;
        });
    }

    public void Show() => list.Show(DailyReward.Active);

    /// <summary>Brings one of them into view; nothing happens if it isn't there.</summary>
    public void JumpTo(string id)
    {
        // FindIndex answers -1 for an unknown id, which the pattern rejects.
        if (list.Items.ToList().FindIndex(item => item.id == id) is >= 0 and var index) list.List.JumpTo(index);
    }

    public void UpdateView() => claimAll.Active = DailyReward.AnyRewardToClaim;

    public void ClaimAll()
    {
        foreach (var item in list.Items)
        {
            // An item whose row is active is claimed through it, so that the row animates and
            // updates. Any other is taken directly, and its prize starts from the button. Take may
            // remove a used-up item from the record, but Active had made a list of its own.
            if (Object.GetAllBelow<DailyRewardRow>(inactive: false).Find(r => r.Item == item) is { } row) row.Claim();
            else Utilities.AddRegular(DailyReward.Take(item), [claimAll]);
        }
    }
}
