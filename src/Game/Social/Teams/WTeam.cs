/*
 * Runs the window for teams and friends: tabs at the side and one visible page. Load asks
 * TeamManager for the player's state, and UpdateView turns that state, the chosen tab and any
 * failure into tab signs and a page name. ShowContainer makes the page on first use, keeps it in
 * panels and switches the others off. Button presses, status changes and replies all end in
 * UpdateView, so a new condition belongs there.
 */
using System.Globalization;
using Parlour.Game.Online;
using Parlour.Game.Shell;

namespace Parlour.Game.Social;

/// <summary>Teams and friends. Friends are always there; teams need a server, and a player who has come far enough.</summary>
public sealed class WTeam : WindowBase
{
    /// <summary>Opens it on the friends.</summary>
    public const string Friends = "friend";

    const float RetriesAfter = 5;

    /// <summary>
    /// These names serve as button names, as keys of tabs and as values of selected. The first is
    /// the one fallen back on.
    /// </summary>
    static readonly string[] TabNames = ["create_chat", "team", "search", Friends];

    readonly Dictionary<string, TeamTab> tabs = [];
    readonly Dictionary<string, TeamPanel> panels = [];
    Ui panel;
    string selected = TabNames[0];
    /// <summary>
    /// Retries left for this window. A first failed load and five more make six attempts, with 5
    /// seconds before each retry; success doesn't fill it up again.
    /// </summary>
    int retryCount = 5;
    bool failed, isLoading, hasSlid;

    static TeamManager Teams => TeamManager.Instance;

    static bool HasServer => Addresses.Current.Functions.Length > 0;

    public static void Register(GameApp app) => Register<WTeam>(app, "Decor/WTeam", (w, ui) =>
    {
        // Order matters for drawing: unchosen tabs are made before the panel and lie behind it,
        // the chosen one's box comes after and lies in front.
        var behind = ui.Box("Tabs", 278, 220, 240, 680);
        w.panel = ui.Panel("Panel", 400, 70, 1240, 996, "window_large");
        var front = ui.Box("Chosen tab", 278, 220, 240, 680);
        foreach (var name in TabNames) w.tabs[name] = new(behind, front, name);
        w.panel.Ribbon(Phrases.Of("ui_teams", "Teams"), Theme.Coral, 460, 50);
        w.panel.CloseButton(90);
    }, "notices", "social");

    public override void InitWithData(object data) => selected = (string)data;

    protected override void Enabled()
    {
        Teams.PlayerStatusChanged.Add(UpdateView);
        ConnectionManager.Instance.FirebaseConnectionChanged.Add(Connected);
    }

    protected override void Disabled()
    {
        Teams.PlayerStatusChanged.Remove(UpdateView);
        ConnectionManager.Instance.FirebaseConnectionChanged.Remove(Connected);
    }

    public override void OnWindowActivated()
    {
        // The window can be activated more than once, but loads and slides in on the first time
        // alone.
        if (hasSlid) return;
        hasSlid = true;
        // Either way UpdateView runs before the slide, so signs and heights are set when the tabs
        // come out.
        if (Teams.IsReady) UpdateView();
        else Load();
        // The tabs start one after another, at .2, .24, .28 and .32 seconds.
        for (var i = 0; i < TabNames.Length; i++) tabs[TabNames[i]].SlideIn(.2f + i * .04f);
    }

    // A new team's price isn't asked about, and lies behind the badges.
    public override void OnWindowReactivated() => StartTask(Calm.GuardDecision());

    void Connected(bool isThere)
    {
        // A connection that returns starts a load at once, without waiting for the next retry.
        if (isThere && !Teams.IsReady) Load();
    }

    void Load()
    {
        // The retry timer and a returning connection can both call this; one request at a time is
        // enough.
        if (isLoading) return;
        isLoading = true;
        // failed keeps its last value until the reply, so a retry leaves the offline notice up
        // instead of switching to the spinner.
        UpdateView();
        Teams.Init().Then(reply =>
        {
            // Cleared before the early return, so that no exit leaves loading blocked.
            isLoading = false;
            if (!IsAlive || WindowController.isClosing) return;
            failed = reply.Error != null;
            // Without a server there is nothing to wait for.
            if (failed && HasServer && retryCount-- > 0) App.Delays.After(this, RetriesAfter, Load, realTime: true);
            UpdateView();
        });
    }

    /// <summary>
    /// Gives pages and rows the window's own Ask for their requests.
    /// </summary>
    internal void Wait<T>(Func<Reply<T>> question, Action<Reply<T>> then) => Ask(question, then);

    /// <summary>Shows the page that the chosen tab stands for now.</summary>
    internal void UpdateView()
    {
        var canUse = Teams.IsReady && TeamManager.MeetsRequirement;
        // The tabs for team and search are hidden in this case, so the choice must not stay on
        // them.
        if (!canUse && selected != Friends) selected = TabNames[0];
        var inTeam = Teams.IsInTeam;
        // The first tab has three faces: Teams while teams can't be used, Chat for a member,
        // Create for a player without a team.
        var (first, word) = !canUse ? ("icon_team", Phrases.Of("ui_teams", "Teams")) : inTeam ? ("chat_icon", Phrases.Of("team_chat", "Chat")) : ("create_team_icon", Phrases.Of("create", "Create"));
        Show(TabNames[0], first, word, 0);
        Show(TabNames[1], "icon_team", inTeam ? Phrases.Of("my_team", "My team") : Phrases.Of("team_open_list", "Open teams"), canUse ? 1 : -1);
        Show(TabNames[2], "icon_search", Phrases.Of("team_search", "Search"), canUse ? 2 : -1);
        // Moves up to place 1 when the two tabs between are hidden, so no gap is left.
        Show(Friends, "icon_friends", Phrases.Of("friend", "Friends"), canUse ? 3 : 1);
        // The first match counts. Friends comes before all tests of the server, and readiness
        // before the level, so a player below the level sees the requirement only once the state
        // is known.
        ShowContainer(selected == Friends ? "friends"
            : !Teams.IsReady ? failed ? HasServer ? "no internet" : "no server" : "waiting"
            : !canUse ? "requirement"
            : selected == "search" ? "search"
            : selected == "team" ? inTeam ? "my team" : "open teams"
            : inTeam ? "chat" : "create");
    }

    void Show(string tab, string sign, string word, int place) => tabs[tab].Show(sign, word, place, selected == tab);

    void ShowContainer(string name)
    {
        foreach (var (other, page) in panels) if (other != name) page.Object.Active = false;
        if (!panels.TryGetValue(name, out var shown))
        {
            var box = panel.Box(name, panel.Corner.X, panel.Corner.Y, panel.Size.X, panel.Size.Y);
            // Added to its box before Build, since a page finds this window by looking upwards
            // from its object.
            panels[name] = shown = box.Object.Add(Make(name));
            // Below the ribbon and the close button.
            box.Object.SiblingIndex = 0;
            shown.Build(box);
        }
        // Switched on before UpdateView, so that what a page notes in Enabled, such as a new visit
        // to the search, is there when it updates.
        shown.Object.Active = true;
        shown.UpdateView();
    }

    /// <summary>
    /// The names must match those chosen in UpdateView. One without a case, as "no internet" is,
    /// gets the offline notice.
    /// </summary>
    static TeamPanel Make(string name) => name switch
    {
        "friends" => new FriendsController(),
        "chat" => new TeamChatController(),
        "my team" => new MyTeamController(),
        "open teams" => new OpenTeamController(),
        "search" => new SearchTeamController(),
        "create" => new CreateTeamController(),
        "waiting" => new WaitingPanel(),
        "requirement" => new NoticePanel { Picture = "notice_teams", Words = () => string.Format(CultureInfo.InvariantCulture, Phrases.Of("team_requirement", "Pass Level {0} to unlock Teams"), TeamManager.REQ_LEVEL) },
        "no server" => new NoticePanel { Picture = "notice_phone", Words = () => Phrases.Of("ui_no_server", "The teams live online, and no road leads there yet.") },
        _ => new NoticePanel(),
    };

    protected override void OnButton(string name)
    {
        // Buttons inside the pages have names too; those that aren't tabs are ignored here.
        if (!tabs.ContainsKey(name)) return;
        TooltipManager.Instance.HideTooltipImmediately();
        selected = name;
        UpdateView();
    }

    /// <summary>
    /// A tooltip opened by a team's row would otherwise be left behind.
    /// </summary>
    public override void OnWindowClosed() => TooltipManager.Instance.HideTooltipImmediately();
}
