/*
 * Holds the player at the terms until they are accepted, and remembers that in the preferences.
 * Ask is the gate: it opens the window if needed, and its callers stop while it returns true. The
 * window halts game time from Start on; Accept stores the answer, tells the listeners of
 * GDPRAccept and closes.
 */
namespace Parlour.Game.Shell;

/// <summary>Where the publisher has terms, the game waits until the player has accepted them, once.</summary>
public sealed class GDPRUIController : WindowBase
{
    const string Answer = "data_consent", Path = "Title/GDPR";
    const float Left = 570, Top = 230, Width = 780, Height = 640;

    /// <summary>The player has accepted.</summary>
    public static Signal GDPRAccept => GameApp.Current.Single<Listeners>().All;

    /// <summary>
    /// Fetched through the current GameApp instead of a static field, so the listeners belong to
    /// that app.
    /// </summary>
    sealed class Listeners
    {
        public readonly Signal All = new();
    }

    public static void Register(GameApp app) => Register<GDPRUIController>(app, Path, (_, ui) =>
    {
        var panel = ui.Panel("Panel", Left, Top, Width, Height);
        panel.Ribbon(Phrases.Of("ui_terms_title", "Before we begin"), width: 560);
        panel.TextBox(Phrases.Of("ui_terms", "Two papers first: our terms, and what we do with your data."), Left + 70, Top + 90, Width - 140, 90, Theme.Strong);
        panel.Picture("terms_papers", 960, Top + 276, 240);
        panel.Button("terms", Phrases.Of("ui_terms_of_service", "Terms of service"), 960 - 173, Top + 428, 330, Theme.Teal, 27, 84);
        panel.Button("privacy", Phrases.Of("ui_privacy_policy", "Privacy policy"), 960 + 173, Top + 428, 330, Theme.Teal, 27, 84);
        panel.Button("accept", Phrases.Of("ui_accept", "Accept"), 960, Top + Height - 90, 330, size: 42, height: 108);
    });

    /// <summary>Shows the terms if the player still has to accept them; true while that is so.</summary>
    public static bool Ask()
    {
        var app = GameApp.Current;
        // Both addresses must be filled: with terms but an empty privacy address, nothing is asked
        // and the game goes on.
        if (app.Preferences.GetBool(Answer) || Addresses.Current is not { Terms.Length: > 0, Privacy.Length: > 0 }) return false;
        // Ask runs again with each title button, so a window that is already there must not be
        // opened twice.
        if (Core.windowManager.GetWindowController<GDPRUIController>() == null) Core.windowManager.ShowWindow(Path);
        return true;
    }

    /// <summary>
    /// The panel has no close button either, which leaves "accept" as the player's way out.
    /// </summary>
    protected override void Created() => WindowController.closableByPressingBack = false;

    protected override void Start() => App.Time.Scale = 0;

    // Whatever closes it, time goes on.
    public override void OnWindowClosed() => App.Time.Scale = 1;

    protected override void OnButton(string name)
    {
        if (name == "terms") ShowTOS();
        else if (name == "privacy") ShowPrivacyPolicy();
        else if (name == "accept") Accept();
    }

    public void ShowTOS() => Addresses.Open(Addresses.Current.Terms);

    public void ShowPrivacyPolicy() => Addresses.Open(Addresses.Current.Privacy);

    public void Accept()
    {
        // Stored before the signal is raised, so a listener that calls Ask already gets false.
        App.Preferences.SetBool(Answer, true);
        App.Preferences.Flush();
        GDPRAccept.Raise();
        // Time runs again from here, not only once OnWindowClosed is called.
        App.Time.Scale = 1;
        Close();
    }
}
