using System.Globalization;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>Beside the window before a level, for those who test levels: which one is played, and the table of all attempts.</summary>
public sealed class TestingController : Component, IButtonListener
{
    const float Left = 1350, Top = 250, Width = 420, Height = 420;

    const string Window = "Decor/WHeadStartBooster";

    Label explanationText = null!;
    TextField inputLevelText = null!;
    Button exportButton = null!;
    Action changed = () => { };
    bool exported;

    /// <param name="changed">Another level was chosen.</param>
    static void Create(Ui ui, Action changed)
    {
        var panel = ui.Panel("TestingController", Left, Top, Width, Height, "window_small");
        var made = panel.Object.Add<TestingController>(t => t.changed = changed);
        made.explanationText = panel.Text(FormattableString.Invariant($"Input Level (1 - {LevelData.Instance.CurrentLevelCount}) : "), Left + Width / 2, Top + 64, Theme.Strong, width: Width - 70);
        made.inputLevelText = panel.Field("level", "", Left + 50, Top + 106, Width - 100, 6);
        panel.Button("change_level", "Choose", Left + Width / 2, Top + 240, 280);
        made.exportButton = panel.Button("export", "Export", Left + Width / 2, Top + 340, 280, Theme.Teal);
        made.UpdateValue(SaveManager.playerData.publicData.currentLevelPlayed + 1);
    }

    /// <summary>The same levels in the hands of a tester.</summary>
    public static LevelKind Test(LevelKind kind) => kind with
    {
        IsTested = true,
        CanEnter = () => true,
        Pays = _ => default,
        Sides = (window, changed) =>
        {
            Create(window, changed);
            return null;
        },
        Start = PlayM3,
        Decline = Return,
        Pause = Pause,
        TryAgain = () => SessionController.main?.Quit(),
        Leave = (_, _) => Open(),
    };

    /// <summary>Opens the window before a level, which every way out of one leads to here.</summary>
    public static void Open()
    {
        // Behind the last level come the harder ones, which aren't tested.
        SetLevel(Math.Min(SaveManager.playerData.publicData.currentLevelPlayed, LevelData.Instance.CurrentLevelCount - 1));
        Core.windowManager.ShowWindow(Window);
    }

    /// <summary>Opens it over a level that waits.</summary>
    static void Pause(SessionController session)
    {
        if (!session.WaitsForMove || session.paused || Core.windowManager.currentActiveWindow != null) return;
        TestingManager.Instance.pausedLevel = SaveManager.playerData.publicData.currentLevelPlayed;
        Open();
    }

    /// <summary>The window has closed without a new start: back to the level below, or to the title where there is none.</summary>
    static void Return()
    {
        // Another one may have been chosen, but this is the one that goes on and is counted.
        if (TestingManager.Instance.pausedLevel is { } paused) SetLevel(paused);
        else if (SessionController.main != null) Core.LoadScene(SceneID.TitleScene, withLoadingScreen: true);
        TestingManager.Instance.pausedLevel = null;
    }

    public void UpdateValue(int number)
    {
        inputLevelText.Text = number.ToString(CultureInfo.InvariantCulture);
        SetLevel(number - 1);
    }

    static void SetLevel(int level)
    {
        if (SaveManager.playerData.publicData.currentLevelPlayed == level) return;
        SaveManager.playerData.publicData.currentLevelPlayed = level;
        SaveManager.SaveGame();
    }

    void IButtonListener.ButtonPressed(string name)
    {
        if (name == "change_level") ChangeLevel();
        else if (name == "export" && !exported && TestingManager.Instance.Export())
        {
            exported = true;
            exportButton.Look = Theme.Coral.Sprite;
        }
    }

    void ChangeLevel()
    {
        _ = int.TryParse(inputLevelText.Text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number);
        SaveManager.playerData.consecutiveFailCount = 0;
        UpdateValue(Math.Clamp(number, 1, LevelData.Instance.CurrentLevelCount));
        SaveManager.SaveGame();
        changed();
    }

    /// <summary>Starts the chosen level, at its usual price.</summary>
    static void PlayM3()
    {
        TestingManager.Instance.pausedLevel = null;
        LevelData.Instance.Kind = null;
        TooltipManager.Instance.KillAllTweenAndDeactivate();
        LevelData.Instance.Kind.Enter();
        Core.LoadScene(SceneID.TestingScene, withLoadingScreen: true);
    }
}
