using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using Parlour.Engine;
using Parlour.Game.Board;

namespace Parlour.Tests.Support;

/// <summary>
/// Plays at random and fails when the game fails, or leaves the player with nothing to do. Each step is a line of text, so that what it did
/// can be read, and done again with <see cref="Replay"/>.
/// </summary>
public sealed class Monkey(TestGame game, int seed)
{
    const double LongestBlock = 30;
    static readonly (int Width, int Height)[] Windows = [(1920, 1080), (1024, 600), (2560, 1080), (1200, 1600), (320, 240), (3840, 2160)];
    static readonly Key[] Keys = [Key.Enter, Key.Tab, Key.Backspace, Key.Left, Key.Right, Key.Space, Key.F1, Key.F11];
    static readonly string[] Words = ["Ada", "   ", "<b>x</sprite>", "{0}", "日本語🐈", "9999999999"];

    readonly Random random = new(seed);
    readonly List<string> steps = [];

    /// <summary>
    /// Lets it loose on new games: a few seeds, many more and for longer in a long test. PARLOUR_SEED runs a single one again.
    /// </summary>
    public static void Play(Func<TestGame> start, double seconds = 120, int seeds = 4)
    {
        var (first, count) = (1, seeds);
        if (Environment.GetEnvironmentVariable("PARLOUR_LONG") == "1") (count, seconds) = (seeds * 10, seconds * 5);
        if (int.TryParse(Environment.GetEnvironmentVariable("PARLOUR_SEED"), out var only)) (first, count) = (only, 1);
        var failures = new ConcurrentQueue<GameFailure>();
        Parallel.For(first, first + count, (seed, loop) =>
        {
            try
            {
                using var game = start();
                new Monkey(game, seed).Play(seconds);
            }
            catch (GameFailure failure)
            {
                failures.Enqueue(failure);
                loop.Stop();
            }
        });
        if (failures.TryDequeue(out var found)) throw found;
    }

    /// <summary>Does again what a failure printed.</summary>
    public static void Replay(TestGame game, string steps)
    {
        var monkey = new Monkey(game, 0);
        foreach (var step in steps.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)) monkey.Do(step);
    }

    /// <summary>Plays for a while of game time.</summary>
    public void Play(double seconds)
    {
        for (var played = 0.0; played < seconds;)
        {
            var before = game.App.Time.RealNow;
            Do(Choose());
            played += Math.Max(TestGame.Frame, game.App.Time.RealNow - before);
        }
    }

    bool IsStuck => game.BlockedFor > LongestBlock && !Sight.ToPress(game.App).Any(o => Sight.PointOf(o) != null);

    void Do(string step)
    {
        steps.Add(step);
        try
        {
            var words = step.Split(" #")[0].Split(' ', 2);
            var n = words[0] is "press" or "type" ? [] : words.Skip(1).SelectMany(w => w.Split(' ')).Select(w => float.Parse(w, CultureInfo.InvariantCulture)).ToArray();
            switch (words[0])
            {
                case "click": game.ClickAt(n[0], n[1]); break;
                case "drag": game.Drag(n[0], n[1], n[2], n[3], n[4]); break;
                case "draw": game.Draw(n); break;
                case "press": game.Press(Enum.Parse<Key>(words[1])); break;
                case "type": if (game.App.Input.Focus != null) game.Type(words[1]); break;
                case "resize": game.App.Screen.Resize((int)n[0], (int)n[1]); game.Frames(1); break;
                case "wait": game.Seconds(n[0]); break;
                case "restart": game.Restart(); break;
                default: throw new FormatException($"The monkey knows no '{step}'");
            }
            // What a long tutorial has waited for goes with it, for a moment.
            if (IsStuck) game.Seconds(2);
            if (IsStuck) throw new GameFailure($"Input has been blocked for {game.BlockedFor:0} s\n\n{Sight.Describe(game.App)}");
        }
        catch (Exception e)
        {
            var last = string.Join('\n', steps.TakeLast(25).Select(s => "  " + s));
            throw new GameFailure($"{(e is GameFailure ? e.Message : e)}\n\nSeed {seed} (PARLOUR_SEED={seed} plays it again), step {steps.Count}. The last steps:\n{last}");
        }
    }

    string Choose()
    {
        if (game.App.QuitWanted) return "restart";
        var dice = random.Next(100);
        if (dice < 30 && MoveOnBoard() is { } move) return move;
        if (dice < 45 && Button() is { } button) return button;
        return dice switch
        {
            < 60 => $"click {Place()}",
            < 70 => FormattableString.Invariant($"drag {Place()} {Place()} {random.Next(1, 8) / 10.0}"),
            < 78 => "press Escape",
            < 81 => $"press {Pick(Keys)}",
            < 85 => $"type {Pick(Words)}",
            < 88 => Pick(Windows) is var (width, height) ? $"resize {width} {height}" : "",
            < 97 => FormattableString.Invariant($"wait {random.Next(1, 10) / 10.0}"),
            _ => $"wait {random.Next(2, 5)}",
        };
    }

    string? Button()
    {
        var all = Sight.ToPress(game.App);
        // What lies below a window isn't hit, so a few tries may be needed.
        for (var tries = 5; tries > 0 && all.Count > 0; tries--)
            if (Pick(all) is var o && Sight.PointOf(o) is { } at) return $"click {Units(at)} # {o}";
        return null;
    }

    // A tap, a swap or a chain that does something, sometimes broken off by what comes next.
    string? MoveOnBoard()
    {
        if (game.App.SingleOrNone<Level>() is not { } level || level.Rule.GetMode() != PlayingMode.Wait) return null;
        using var entered = game.App.Enter();
        return level.Rule.FindMoves().ToList() is { Count: > 0 } moves ? $"draw {string.Join(' ', Pick(moves).Way.Select(s => Units(s.View!.ScreenPoint)))}" : null;
    }

    string Place() => Units(new(random.Next(game.App.Screen.Width), random.Next(game.App.Screen.Height)));

    string Units(Vector2 pixels)
    {
        var at = game.Units(pixels);
        return FormattableString.Invariant($"{at.X:0.#} {at.Y:0.#}");
    }

    T Pick<T>(IReadOnlyList<T> from) => from[random.Next(from.Count)];
}
