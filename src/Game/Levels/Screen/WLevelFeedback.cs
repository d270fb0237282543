using System.Collections;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>A thumb for the level that is being played, up or down.</summary>
public sealed class WLevelFeedback : WindowBase
{
    const float Left = 650, Top = 330, Width = 620, Height = 380;

    public static void Register(GameApp app) => Register<WLevelFeedback>(app, "Game/WLevelFeedback", (_, ui) =>
    {
        var panel = ui.Panel("Panel", Left, Top, Width, Height, "window_small");
        panel.Text(Phrases.Of("ui_level_feedback", "How do you like this level?"), 960, Top + 80, Theme.Heading, width: Width - 110).MinSize = 20;
        panel.CloseButton(68);
        panel.RoundButton("up", "green", "icon_like", 960 - 110, Top + 220, 160);
        panel.RoundButton("down", "coral", "icon_dislike", 960 + 110, Top + 220, 160);
    });

    /// <summary>Asks as soon as the board is back from under the page that lies over it.</summary>
    public static IEnumerator Ask(SessionController session)
    {
        yield return session.ContinueWhole();
        if (session.paused || Core.windowManager.currentActiveWindow != null) yield break;
        Core.windowManager.ShowWindow("Game/WLevelFeedback");
        WrapperClass.LogEvent("Click Game Feedback");
    }

    protected override void OnButton(string name)
    {
        var (isUp, kind) = (name == "up", LevelData.Instance.Kind);
        WrapperClass.LogEvent($"Thumbs {(isUp ? "Up" : "Down")} {kind.Report}", ("level", kind.Number()));
        Close(isUp ? PromptParts.Thank : null);
    }
}
