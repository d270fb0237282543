using System.Numerics;
using Parlour.Engine;
using Parlour.Game.Board;

namespace Parlour.Tests.Support;

// What a player does with pointer and keys.
public sealed partial class TestGame
{
    // A player, too, waits for a window that is still sliding in.
    const float Patience = 3;

    /// <summary>Presses the named object where it shows, as soon as it can be hit; or fails saying what covers it.</summary>
    public void Click(string name)
    {
        Vector2? at = null;
        for (var left = Patience / Frame; (at = Sight.PointOf(App, name)) == null && left > 0; left--) Frames(1);
        Tap(at ?? throw Failure(Sight.WhyNot(App, name)));
    }

    /// <summary>True if the named object shows and the pointer could press it now.</summary>
    public bool CanClick(string name) => Sight.PointOf(App, name) != null;

    /// <summary>Presses a place of the 1920 x 1080 canvas, counted from its upper left.</summary>
    public void ClickAt(float x, float y) => Tap(Pixels(x, y));

    /// <summary>Goes on pressing a place of the canvas, four times a second, whatever has come there.</summary>
    public void TapOn(float x, float y, double seconds = 2)
    {
        for (var end = App.Time.RealNow + seconds; App.Time.RealNow < end; Seconds(.25)) ClickAt(x, y);
    }

    /// <summary>Presses the named object twice, as some do with everything.</summary>
    public void DoubleClick(string name)
    {
        Click(name);
        Seconds(.25);
        TapAgain();
    }

    /// <summary>Presses where the pointer is, or some pixels beside it, whatever has come there.</summary>
    public void TapAgain(float aside = 0) => Tap(App.Input.Pointer + new Vector2(aside, 0));

    /// <summary>Drags from one place of the canvas to another, counted as in <see cref="ClickAt"/>.</summary>
    public void Drag(float fromX, float fromY, float toX, float toY, double seconds = .3)
    {
        Vector2 from = Pixels(fromX, fromY), to = Pixels(toX, toY);
        App.Input.PointerMoved(from);
        App.Input.PointerDown(from);
        Frames(1);
        var steps = Math.Max(2, (int)(seconds / Frame));
        for (var i = 1; i <= steps; i++)
        {
            App.Input.PointerMoved(Vector2.Lerp(from, to, i / (float)steps));
            Frames(1);
        }
        App.Input.PointerUp(to);
        Frames(1);
    }

    /// <summary>Minimises the window for so long and comes back. Gives the titles of the reminders that rang meanwhile.</summary>
    public IReadOnlyList<string> PutAside(TimeSpan time)
    {
        var rung = new List<string>();
        var rest = TimeSpan.FromSeconds(1);
        App.SetPaused(true);
        for (var passed = TimeSpan.Zero; passed < time; passed += rest)
        {
            Clock.Advance(rest);
            using var entered = App.Enter();
            if (App.Platform.Reminders.Take() is { } due) rung.Add(due.Title);
        }
        App.SetPaused(false);
        Frames(1);
        return rung;
    }

    /// <summary>Makes a move on the board: presses its first slot and drags the pointer over the others.</summary>
    public void Make(Move move, double secondsBetween = .05)
    {
        Hold(move, secondsBetween);
        App.Input.PointerUp(App.Input.Pointer);
        Frames(1);
    }

    /// <summary>Makes moves until the level is won or lost, each of which must do something.</summary>
    public void PlayToEnd()
    {
        var level = Level.Current!;
        while (level.Outcome == LevelOutcome.Open)
        {
            Until(() => level.Rule.GetMode() == PlayingMode.Wait || level.Outcome != LevelOutcome.Open, limit: 60);
            if (level.Outcome != LevelOutcome.Open || LevelPlayers.Greedy(level) is not { } move) continue;
            var moves = level.Session.GetMovesCount();
            Make(move);
            if (level.Session.GetMovesCount() >= moves && level.Rule.GetMode() == PlayingMode.Wait) throw Failure($"The move {move} does nothing");
        }
    }

    /// <summary>Drags through places of the canvas, two numbers for each.</summary>
    internal void Draw(IReadOnlyList<float> places, double secondsBetween = .05)
    {
        Hold([.. places.Chunk(2).Select(p => Pixels(p[0], p[1]))], secondsBetween);
        App.Input.PointerUp(App.Input.Pointer);
        Frames(1);
    }

    /// <summary>The same without letting go.</summary>
    public void Hold(Move move, double secondsBetween = .05)
        => Hold([.. move.Way.Select(s => Sight.PointOf(App, s.View!.Name) ?? throw Failure(Sight.WhyNot(App, s.View!.Name)))], secondsBetween);

    void Hold(IReadOnlyList<Vector2> way, double secondsBetween)
    {
        App.Input.PointerMoved(way[0]);
        App.Input.PointerDown(way[0]);
        Frames(1);
        foreach (var point in way.Skip(1))
        {
            App.Input.PointerMoved(point);
            Seconds(secondsBetween);
        }
    }

    public void Press(Key key)
    {
        App.Input.KeyDown(key);
        Frames(1);
        App.Input.KeyUp(key);
        Frames(1);
    }

    /// <summary>Types into the text field that was clicked.</summary>
    public void Type(string text)
    {
        if (App.Input.Focus == null) throw Failure($"Nothing takes the text '{text}': click a text field first");
        foreach (var rune in text.EnumerateRunes())
        {
            App.Input.TextTyped(rune.ToString());
            Frames(1);
        }
    }

    /// <summary>The text that the player sees on the named object.</summary>
    public string Text(string name)
    {
        var found = App.Root.FindDeep(name) ?? throw Failure(Sight.WhyNot(App, name));
        var texts = found.GetAllBelow<Label>(inactive: false).Select(t => t.PlainText).Where(t => t.Length > 0).ToList();
        return string.Join(' ', texts);
    }

    void Tap(Vector2 pixels)
    {
        App.Input.PointerMoved(pixels);
        App.Input.PointerDown(pixels);
        Frames(1);
        App.Input.PointerUp(pixels);
        Frames(1);
    }

    Vector2 Pixels(float x, float y)
        => Vector2.Transform(new(x - ScreenSpace.BaseWidth / 2, ScreenSpace.BaseHeight / 2 - y), App.Screen.CanvasToScreen);

    /// <summary>The place of the canvas at some pixels, counted as in <see cref="ClickAt"/>.</summary>
    internal Vector2 Units(Vector2 pixels)
    {
        Matrix3x2.Invert(App.Screen.CanvasToScreen, out var back);
        var at = Vector2.Transform(pixels, back);
        return new(at.X + ScreenSpace.BaseWidth / 2, ScreenSpace.BaseHeight / 2 - at.Y);
    }
}
