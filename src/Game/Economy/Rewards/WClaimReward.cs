using Parlour.Game.Shell;

namespace Parlour.Game.Economy;

/// <summary>Rewards to hand over, and what follows: after "claim" was pressed, and after the window has closed in any way.</summary>
public sealed record WClaimRewardData(string title, IReadOnlyList<RegularData> rewardList)
{
    public Action? claimAction { get; init; }
    public Action? closedAction { get; init; }
    public bool hasCloseButton { get; init; }

    /// <summary>They are the player's already.</summary>
    public bool isPaid { get; init; }
}

/// <summary>Shows rewards. They are the player's from the moment it opens, so that nothing is lost however it closes.</summary>
public sealed class WClaimReward : WindowBase
{
    const float Space = 210;

    Ui ui;
    readonly List<SceneObject> pictures = [];
    WClaimRewardData data = new("", []);
    Action<IReadOnlyList<SceneObject>> fly = _ => { };

    public static void Register(GameApp app) => Register<WClaimReward>(app, "AllScene/WClaimReward", (w, ui) => w.ui = ui);

    public override void InitWithData(object data)
    {
        this.data = (WClaimRewardData)data;
        var rewards = this.data.rewardList;
        var width = Math.Max(640, rewards.Count * Space + 140);
        var panel = ui.Panel("Panel", 960 - width / 2, 290, width, 500, "window_gold");
        panel.Ribbon(this.data.title.Length > 0 ? this.data.title : Phrases.Of("congratulations", "Congratulations"), Theme.Yellow, Math.Min(width - 40, 560));
        if (this.data.hasCloseButton) panel.CloseButton();
        for (var i = 0; i < rewards.Count; i++) pictures.Add(panel.Reward(rewards[i], 960 + (i - (rewards.Count - 1) / 2f) * Space, 500, card: "").Object);
        panel.Button("claim", Phrases.Of("claim", "Claim"), 960, 700, 300, size: 40, height: 104);
        fly = FlyTo.Later(rewards);
        if (!this.data.isPaid) Utilities.AddRegular(rewards);
    }

    protected override void OnButton(string name)
    {
        data.claimAction?.Invoke();
        Close();
        fly(pictures);
    }

    public override void OnWindowClosed()
    {
        fly([]);
        data.closedAction?.Invoke();
    }
}
