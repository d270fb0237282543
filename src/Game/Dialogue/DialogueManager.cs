using Parlour.Engine;
using Parlour.Game.Foundation;

namespace Parlour.Game.Dialogue;

/// <summary>The story's conversations. Nobody talks yet; whatever they will wait for is announced already.</summary>
public sealed class DialogueManager : Singleton<DialogueManager>
{
    /// <summary>Things that conversations wait for, such as "window_opened".</summary>
    public Signal<string> DialogueEvent { get; } = new();

    /// <summary>The conversation that runs; -1 for none.</summary>
    public int currentDialogueId => -1;
}
