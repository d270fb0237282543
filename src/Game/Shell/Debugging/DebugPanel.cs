/*
 * Collects named messages and commands from anywhere in the game through static methods, which do
 * nothing while no panel is registered. Put stores a message and raises hasChanged; Update then
 * joins the messages of the shown categories into one text, at most once a frame. Engine messages
 * take the same path through OnLog. Commands become buttons, which ShowCommands reveals only while
 * the panel is unlocked and their category is shown.
 */
using Parlour.Game.Player;

namespace Parlour.Game.Shell;

/// <summary>
/// The console of a scene in debug builds: what was logged, by category, and commands that the parts of the game name with
/// <see cref="AddDelegate"/>. Locked, which it is at first, it leaves the scene alone. A category shows once it is pressed.
/// </summary>
public sealed partial class DebugPanel : Component, IButtonListener
{
    const string delegatesCategory = "Delegates", NoCategory = "N/A";

    /// <summary>
    /// A category without an entry here is written in white.
    /// </summary>
    static readonly Dictionary<string, string> Colors = new() { ["System"] = "#66FF99", ["Warning"] = "#E6E666", ["Error"] = "#FF6666" };

    sealed class Category
    {
        public bool IsShown;
        public Button Button = null!;
    }

    readonly Dictionary<string, Category> categories = [];
    /// <summary>
    /// Update looks up the category of each key directly, so a message may only be stored once its
    /// category exists; Put sees to that.
    /// </summary>
    readonly Dictionary<(string Name, string Category), string> messages = [];
    readonly Dictionary<string, Button> buttons = [];
    GlobalLogHandler? log;
    bool hasChanged;

    /// <summary>The scene's, or null.</summary>
    public static DebugPanel? main => GameApp.Current.SingleOrNone<DebugPanel>();

    public static bool isActive => main is { IsOn: true };

    /// <summary>What the engine logs isn't shown.</summary>
    public bool ignoreDefLog { get; private set; }

    public bool locked { get; private set; }

    /// <summary>Adds a command. One of the same name does both.</summary>
    public static void AddDelegate(string name, Action action) => main?.AddCommand(name, action);

    public static void Log(string name, string text) => Log(name, NoCategory, text);

    /// <summary>Shows a text under its name; a later one of that name and category takes its place.</summary>
    public static void Log(string name, string category, string text) => main?.Put(name, category, text);

    public static void Log(string name, string category, string text, string extra) => Log(name, category, $"{text}\n{extra}");

    /// <summary>
    /// Outside debug builds no panel is made, main stays null, and the static calls fall through.
    /// </summary>
    public static void Create(SceneObject scene)
    {
        if (!Settings.isDebugBuild) return;
        var canvas = scene.AddChild("Console");
        canvas.Add<Canvas>(c => c.SortingLayer = "Topmost");
        canvas.Add<DebugPanel>();
    }

    protected override void Created()
    {
        App.SetSingle(this);
        // Build must precede Lock, which uses the objects made there. The log handler may be
        // missing; the panel then shows only what is put into it directly.
        Build(new Ui(Object));
        Lock(true);
        log = App.Root.GetBelow<GlobalLogHandler>();
        log?.Heard.Add(OnLog);
    }

    protected override void Destroyed()
    {
        log?.Heard.Remove(OnLog);
        // Another panel may have registered itself since, and its registration must stay.
        if (main == this) App.SetSingle<DebugPanel>(null);
    }

    void OnLog(LogEntry entry)
    {
        if (ignoreDefLog) return;
        var category = entry.Level switch { LogLevel.Error => "Error", LogLevel.Warning => "Warning", _ => "Log" };
        // The same words again are the same line.
        Put("", category, entry.Exception == null ? entry.Text : $"{entry.Text}: {entry.Exception}");
    }

    void Put(string name, string category, string text)
    {
        GetOrAdd(category);
        // A message without a name is its own key, so repeating it adds nothing. With the name
        // "fps", "60" followed by "58" leaves one entry, "fps: 58".
        messages[(name.Length > 0 ? name : text, category)] = name.Length > 0 ? $"{name}: {text}" : text;
        hasChanged = true;
    }

    void AddCommand(string name, Action action)
    {
        GetOrAdd(delegatesCategory);
        // The count is taken before the new button is stored, so the first command gets place 0. A
        // known name keeps its button, and the new action joins those it already has.
        if (!buttons.TryGetValue(name, out var button)) buttons[name] = button = MakeCommand(name, buttons.Count);
        button.Clicked.Add(action);
        ShowCommands();
    }

    Category GetOrAdd(string name)
    {
        if (categories.TryGetValue(name, out var known)) return known;
        var made = categories[name] = new() { Button = MakeCategory(name, categories.Count) };
        // Needs the button set above, since Show dims it.
        Show(made, false);
        return made;
    }

    void Show(Category category, bool shown)
    {
        category.IsShown = shown;
        category.Button.Object.Opacity = shown ? 1 : .5f;
        hasChanged = true;
        ShowCommands();
    }

    void ShowCommands()
    {
        // Before the first command the category doesn't exist; the lookup gives null and the
        // pattern fails.
        var shown = !locked && categories.GetValueOrDefault(delegatesCategory) is { IsShown: true };
        foreach (var button in buttons.Values) button.Object.Active = shown;
    }

    void IButtonListener.ButtonPressed(string name)
    {
        switch (name)
        {
            case "unlock": Lock(false); break;
            case "lock": Lock(true); break;
            // Only the messages go; categories keep their buttons and whether they are shown.
            case "clear": messages.Clear(); break;
            case "deflog": ignoreDefLog = !ignoreDefLog; break;
            case "show_all": foreach (var c in categories.Values) Show(c, true); break;
            case "hide_all": foreach (var c in categories.Values) Show(c, false); break;
            case "close_console": Object.Active = false; break;
            // Category buttons are named after their category, so any name not handled above is
            // looked up there, and an unknown one changes no category.
            default: if (categories.TryGetValue(name, out var pressed)) Show(pressed, !pressed.IsShown); break;
        }
        hasChanged = true;
    }

    protected override void Update()
    {
        if (!hasChanged) return;
        hasChanged = false;
        // The "<" of a message is swapped for a lookalike so that it can't open a tag: "a<b" under
        // Error becomes "<color=#FF6666>a‹b</color>".
        ShowText(string.Join('\n', messages.Where(m => categories[m.Key.Category].IsShown)
            .Select(m => $"<color={Colors.GetValueOrDefault(m.Key.Category, "#FFFFFF")}>{m.Value.Replace('<', '‹')}</color>")));
    }
}
