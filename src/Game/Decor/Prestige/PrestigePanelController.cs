using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>
/// The counter of the current room's prestige, against the next reward. Once a variant of every kind was bought it counts variants instead.
/// </summary>
public sealed class PrestigePanelController : GlobalPanelController
{
    SceneObject notice = null!;

    static int Room => DecorManager.CurrentRoom;

    /// <summary>A capsule named "prestige", which is the button to the window with the rewards.</summary>
    public static PrestigePanelController Create(Ui ui, float x, float y = 36)
    {
        var amount = ui.Capsule("prestige", "", x, plus: false, y);
        var capsule = amount.Object.Parent!;
        capsule.Name = "prestige";
        var badge = ui.On(capsule).Badge(Theme.Alert, "", x + 106, y - 10, 44).Object.Parent!;
        capsule.Add<Button>(b => b.Argument = "prestige");
        return capsule.Add<PrestigePanelController>(c => (c.type, c.text, c.icon, c.notice) = (GlobalPanelType.Prestige, amount, capsule.Children[0], badge));
    }

    protected override void Show(double value)
    {
        base.Show(value);
        var (points, target) = ((int)value, NextReward());
        if (DecorManager.Instance.IsAllDecorCategoryBought(Room)) (points, target) = DecorManager.Instance.CountVariants(Room);
        text.Text = $"{Utilities.AddCommas(points)} / {target}";
        notice.Active = PrestigeManager.Instance.CanClaimReward;
    }

    static int NextReward()
    {
        var rewards = PrestigeRewardData.Instance[Room];
        var points = PrestigeManager.Instance.GetValue(Room);
        return (rewards.FirstOrDefault(r => r.Prestige > points) ?? rewards.LastOrDefault())?.Prestige ?? DecorManager.Instance.GetTotalCategoryInRoom(Room);
    }

    /// <summary>Rewards are claimed and further variants bought without a new point.</summary>
    public void UpdateView() => Show(valueDisplayed);
}
