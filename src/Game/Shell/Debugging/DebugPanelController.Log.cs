using Parlour.Game.Player;

namespace Parlour.Game.Shell;

// The log over the screen.
public sealed partial class DebugPanelController
{
    const int MostCharacters = 20000;

    readonly Queue<string> debugText = [];
    GlobalLogHandler? overlay;
    int characters;
    bool hasNews;

    /// <summary>Adds a message; an error shows the log by itself.</summary>
    public void AppendOverlayDebugText(string text, bool isError)
    {
        debugText.Enqueue(text);
        characters += text.Length + 1;
        // Whole messages go, so that no colour is left without its end.
        while (characters > MostCharacters && debugText.Count > 1) characters -= debugText.Dequeue().Length + 1;
        hasNews = true;
        if (isError && Object.ActiveInTree && !overlayDebugTextPC.Object.Active) overlayDebugTextPC.TweenIn();
    }

    public void SetOverlayDebugText()
    {
        hasNews = false;
        logText.Text = string.Join('\n', debugText);
    }

    // Many messages may come in a frame.
    protected override void Update()
    {
        if (hasNews && overlayDebugTextPC.Object.Active) SetOverlayDebugText();
    }
}
