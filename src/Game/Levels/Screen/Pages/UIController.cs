using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>The level's interface by pages: showing one brings its panels and sends all others away.</summary>
public sealed class UIController : Component
{
    const int LongestHistory = 100;

    /// <summary>A named set of panels.</summary>
    public sealed record Page(string name)
    {
        public IReadOnlyList<CPanel> panels { get; init; } = [];

        /// <summary>Panels that it leaves as they are.</summary>
        public IReadOnlyList<CPanel> ignoring_panels { get; init; } = [];

        /// <summary>The music that begins with it; "-" leaves the present one.</summary>
        public string soundtrack { get; init; } = "-";

        /// <summary>Speed of game time while it shows.</summary>
        public float timeScale { get; init; } = 1;

        public bool default_page { get; init; }
    }

    readonly List<Page> history = [];

    public List<CPanel> panels { get; } = [];
    public List<Page> pages { get; } = [];

    /// <summary>A panel moves in or out. No other page can be shown until it has arrived.</summary>
    public bool isAnimating => panels.Exists(p => p.isPlaying);

    public Page? GetDefaultPage() => pages.Find(p => p.default_page);
    public Page? GetCurrentPage() => history.Count > 0 ? history[^1] : GetDefaultPage();

    /// <summary>Shows a page by its name; an unknown name does nothing.</summary>
    public void ShowPage(string page, bool immediate = false)
    {
        if (pages.Find(p => p.name == page) is { } found) ShowPage(found, immediate);
    }

    public void ShowPage(Page page, bool immediate = false)
    {
        if (isAnimating || history.Count > 0 && history[^1] == page) return;
        history.Add(page);
        if (history.Count > LongestHistory) history.RemoveAt(0);
        foreach (var panel in panels)
        {
            if (page.panels.Contains(panel)) panel.SetVisible(true, immediate);
            else if (!page.ignoring_panels.Contains(panel) && !panel.frozen) panel.SetVisible(false, immediate);
        }
        if (page.soundtrack != "-") AudioController.Instance.PlayMusic(page.soundtrack);
        App.Time.Scale = page.timeScale;
    }

    /// <summary>Back to the page before this one.</summary>
    public void ShowPreviousPage()
    {
        if (isAnimating || history.Count < 2) return;
        ShowPage(history[^2]);
        history.RemoveRange(history.Count - 2, 2);
    }

    public void HideAll(bool immediate = false)
    {
        foreach (var p in panels) p.SetVisible(false, immediate);
    }

    public void SetPanelVisible(string panel, bool visible, bool immediate = false) => Find(panel)?.SetVisible(visible, immediate);

    public void FreezePanel(string panel, bool frozen)
    {
        if (Find(panel) is { } found) found.frozen = frozen;
    }

    CPanel? Find(string panel) => panels.Find(p => p.Name == panel);

    // Whatever page was open, the next scene runs at its own pace.
    protected override void Destroyed() => App.Time.Scale = 1;
}
