/*
 * Keeps the number of moves left in step with the board: Follow shows the first count, and each
 * onMovesChanged after that brings a new one with a small punch.
 */
using System.Globalization;
using Parlour.Game.Board;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>The level's name and the moves left.</summary>
public sealed class MovesPanel : Component
{
    /// <summary>
    /// The highest count in the warning colour: 6 is still cocoa, 5 is not.
    /// </summary>
    const int Few = 5;

    Label title = null!, moves = null!;

    /// <summary>The number, from which the bombs of a won level fly off.</summary>
    public SceneObject counter => moves.Object;

    public static MovesPanel Create(Ui ui)
    {
        var panel = ui.Panel("MovesCounter", 61, 104, 350, 250, "window_small");
        var made = panel.Object.Add<MovesPanel>();
        made.title = panel.SmallRibbon("red", 236, 126, 36, Theme.Coral);
        panel.Text(Phrases.Of("ui_moves", "Moves"), 236, 192, Theme.Note with { Size = 27 }, width: 290).MinSize = 16;
        made.moves = panel.Text("", 236, 266, new(104, Theme.Cocoa), width: 290);
        return made;
    }

    /// <summary>
    /// The first count is read directly, since the signal tells only of changes. Each call adds
    /// another listener, so call it once per level.
    /// </summary>
    public void Follow(Level level, string name)
    {
        title.Text = name;
        Show(level.Session.GetMovesCount());
        level.Project.onMovesChanged.Add(count =>
        {
            Show(count);
            moves.Object.PunchScale(.14f, .19f);
        });
    }

    void Show(int count)
    {
        moves.Text = count.ToString(CultureInfo.InvariantCulture);
        // Chosen anew for each count, so added moves bring the usual colour back.
        moves.Color = count <= Few ? Theme.Warning : Theme.Cocoa;
    }
}
