using System.Numerics;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>
/// The calendar of the login bonus and, on a second tab while there is any, what was bought to be paid day by day. That tab comes first if
/// something waits there, and for whoever has just bought it, whose name the opener passes.
/// </summary>
public sealed class WBonus : WindowBase
{
    const string LoginTab = "loginTab", DailyTab = "dailyTab";
    const float Aside = 45, Changes = .15f, Rises = 20, ForButton = 64;

    /// <summary>The last day on which the window greeted the player.</summary>
    sealed class Greeted { public DateTime Day; }

    Ui panel;
    TabBar tabs = null!;
    SceneObject[] tabObjects = [];
    SceneObject closeButton = null!, loginNotice = null!, dailyNotice = null!;
    Label title = null!;
    LoginCalendar calendar = null!;
    DailyRewardList rewards = null!;
    string bought = "";

    bool IsOnCalendar => tabs.Selected == LoginTab;

    SceneObject Page => IsOnCalendar ? calendar.Object : rewards.Object;

    internal static void Register(GameApp app, string path) => Register<WBonus>(app, path, (w, ui) => w.Build(ui), "shop");

    void Build(Ui ui)
    {
        (panel, tabs, tabObjects) = ui.SideTabbedPanel("All", 330, 92, 1350, 880, (LoginTab, "icon_calendar"), (DailyTab, "icon_pass"));
        title = panel.Ribbon("", Theme.Teal, 680, 52);
        calendar = LoginCalendar.Create(panel);
        rewards = DailyRewardList.Create(panel);
        closeButton = panel.CloseButton(88).Object;
        loginNotice = Notice(LoginTab);
        dailyNotice = Notice(DailyTab);
        tabs.Changed.Add(_ => ChangeTab());
    }

    SceneObject Notice(string tab)
    {
        var place = panel.On(tabObjects[1]) is var over ? over.On(tabs[tab].Object) : default;
        var notice = place.Picture("notif_exclaim", place.Corner.X + 94, place.Corner.Y + 16, 46).Object;
        notice.PunchRotation(10, .8f).Loop(backAndForth: true);
        return notice;
    }

    public override void InitWithData(object data) => bought = (string)data;

    public override void OnWindowActivated()
    {
        Greet();
        tabs.Selected = bought.Length > 0 || DailyReward.AnyRewardToClaim ? DailyTab : LoginTab;
        Show();
        rewards.JumpTo(bought);
    }

    void Greet()
    {
        var today = TimeManager.Now.Date;
        var greeted = App.Single<Greeted>();
        if (greeted.Day != today) App.Audio.Play("new_day");
        greeted.Day = today;
    }

    protected override void Enabled() => TimeManager.Instance.OnDayChanged.Add(Show);
    protected override void Disabled() => TimeManager.Instance.OnDayChanged.Remove(Show);

    // All anew: as it opens, and when a day begins meanwhile.
    void Show()
    {
        var hasRewards = DailyReward.Active.Count > 0;
        if (!hasRewards) tabs.Selected = LoginTab;
        foreach (var part in tabObjects) part.Active = hasRewards;
        tabObjects[0].Parent!.Rect!.AnchoredPosition = new(hasRewards ? Aside : 0, tabObjects[0].Parent!.Rect!.AnchoredPosition.Y);
        calendar.Show();
        rewards.Show();
        UpdateView();
    }

    internal void UpdateView()
    {
        var isWaiting = LoginBonus.Instance.IsDue;
        title.Text = IsOnCalendar ? Phrases.Of("login_bonus", "Login Bonus") : Phrases.Of("daily_reward", "Daily Reward");
        calendar.Object.Active = IsOnCalendar;
        rewards.Object.Active = !IsOnCalendar;
        calendar.UpdateView();
        rewards.UpdateView();
        loginNotice.Active = isWaiting;
        dailyNotice.Active = DailyReward.AnyRewardToClaim;
        closeButton.Active = !(IsOnCalendar && isWaiting);
        MovePage();
    }

    // Without a button below, it stands in the middle.
    void MovePage()
    {
        var hasButton = IsOnCalendar ? LoginBonus.Instance.IsDue : DailyReward.AnyRewardToClaim;
        Page.MoveAnchoredYTo(hasButton ? 0 : -ForButton, Changes).WithEase(Ease.OutQuad);
    }

    void ChangeTab()
    {
        Page.Opacity = 0;
        Page.FadeTo(1, Changes);
        Page.Rect!.AnchoredPosition -= new Vector2(0, Rises);
        UpdateView();
    }

    /// <summary>A present that waits is taken before the window closes.</summary>
    public override bool OnBackPressed() => !closeButton.Active;

    protected override void OnButton(string name)
    {
        if (name == "claim") calendar.Claim();
        else if (name == "claim all") rewards.ClaimAll();
        UpdateView();
    }
}
