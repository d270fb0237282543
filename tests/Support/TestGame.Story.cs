using System.Numerics;
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Dialogue;

namespace Parlour.Tests.Support;

// What a player does when somebody talks.
public sealed partial class TestGame
{
    const string Board = "SceneFolder";

    /// <summary>Listens to all that is said now, and does what tutorials ask for, until nobody talks any more.</summary>
    public void HearOut()
    {
        var story = DialogueManager.Instance;
        // The next one may begin as soon as the last has ended.
        for (var steps = 0; story.IsShowing; steps++)
        {
            if (steps > 200) throw Failure($"Dialogue {story.currentDialogueId} doesn't end");
            if (!story.endInProgress) PressWanted();
            Seconds(.3);
        }
    }

    /// <summary>Presses what a tutorial wants, or anywhere if it only talks.</summary>
    public void PressWanted()
    {
        if (Target(DialogueManager.Instance.CurrentRow) is { } at) Tap(at);
        else ClickAt(ScreenSpace.BaseWidth / 2, ScreenSpace.BaseHeight / 2);
    }

    /// <summary>Where a tutorial wants the player to press: what is lit, if that can be pressed, or else a good move.</summary>
    Vector2? Target(DialogueDataRow? row)
    {
        if (row is not { ForceClickObject.Count: > 0 }) return null;
        foreach (var o in row.Highlight.Concat(row.ForceClickObject).Where(name => name != Board).SelectMany(name => Targets.Find(App.Root, name)))
            if (Sight.PointOf(o) is { } at) return at;
        return row.ForceClickObject.Contains(Board) && LevelPlayers.Greedy(Level.Current!) is { } move ? Sight.PointOf(App, move.Way[0].View!.Name) : null;
    }
}
