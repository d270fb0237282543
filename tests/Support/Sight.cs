using System.Numerics;
using Parlour.Engine;

namespace Parlour.Tests.Support;

/// <summary>Looks at the running game the way a player does: what shows, and where a thing can be pressed.</summary>
static class Sight
{
    // The middle first; a player who finds it covered presses any part that shows.
    static readonly Vector2[] Parts =
        [new(.5f), .. from y in new[] { .5f, .15f, .85f, .3f, .7f } from x in new[] { .5f, .15f, .85f, .3f, .7f } select new Vector2(x, y)];

    /// <summary>Pixels at which the pointer hits the named object, or null.</summary>
    public static Vector2? PointOf(GameApp app, string name)
    {
        foreach (var o in Named(app.Root, name))
            if (PointOf(o) is { } at) return at;
        return null;
    }

    /// <summary>Pixels at which the pointer hits an object, or null.</summary>
    public static Vector2? PointOf(SceneObject o)
    {
        if (IsDisabled(o)) return null;
        var (min, max) = Box(o);
        foreach (var part in Parts)
        {
            var at = o.OnScreen(min + (max - min) * part);
            if (IsOnScreen(o.App!, at) && o.App!.Input.Hit(at) is { } hit && IsPartOf(hit, o) && !o.App.Input.IsMeantForAnother(hit, at)) return at;
        }
        return null;
    }

    /// <summary>Everything that shows and answers to a press, covered or not.</summary>
    public static List<SceneObject> ToPress(GameApp app)
        => [.. app.DrawOrder.Collect().Where(i => i.Drawable.CatchesPointer).Select(i => i.Drawable.Object.GetAbove<IPressable>()).OfType<Component>().Select(c => c.Object).Distinct()];

    /// <summary>Why the named object can't be pressed.</summary>
    public static string WhyNot(GameApp app, string name)
    {
        if (app.Root.FindDeep(name) is not { } o)
        {
            if (app.Root.FindDeep(name, inactive: true) is not { } hidden) return $"There is no '{name}'";
            var by = hidden;
            while (by.Active) by = by.Parent!;
            return by == hidden ? $"'{hidden}' is hidden" : $"'{hidden}' is hidden with '{by}'";
        }
        var (min, max) = Box(o);
        var at = o.OnScreen((min + max) / 2);
        if (!IsOnScreen(app, at)) return $"'{o}' lies outside the window, at {at.X:0}, {at.Y:0} of {app.Screen.Width} x {app.Screen.Height}";
        if (app.Input.Hit(at) is { } cover && !IsPartOf(cover, o)) return $"'{o}' is covered by '{cover}'";
        if (IsDisabled(o)) return $"'{o}' is disabled";
        return app.Input.IsBlocked ? $"'{o}' can't be pressed while input is blocked" : $"'{o}' doesn't catch the pointer";
    }

    /// <summary>What shows, topmost first: all texts and all that the pointer can hit.</summary>
    public static string Describe(GameApp app)
    {
        var lines = new List<string>();
        foreach (var item in app.DrawOrder.Collect().Reverse())
        {
            var o = item.Drawable.Object;
            var text = (item.Drawable as Label)?.PlainText ?? "";
            if (text.Length == 0 && !item.Drawable.CatchesPointer || item.Opacity <= 0) continue;
            var line = $"  {o}{(text.Length > 0 ? $" \"{text}\"" : "")}{(o.Get<IPressable>() != null ? " (to press)" : "")}";
            if (lines.Count == 0 || lines[^1] != line) lines.Add(line);
        }
        if (lines.Count > 40) lines = [.. lines.Take(40), $"  and {lines.Count - 40} more"];
        var state = $"{(app.Input.IsBlocked ? ", input blocked" : "")}{(app.Time.Scale == 0 ? ", time stopped" : "")}";
        return $"On the screen (scene '{app.Scenes.Current?.Name}', {app.Time.RealNow:0.0} s after the start{state}):\n{(lines.Count == 0 ? "  nothing" : string.Join('\n', lines))}";
    }

    static IEnumerable<SceneObject> Named(SceneObject under, string name)
    {
        foreach (var c in under.Children)
        {
            if (!c.Active) continue;
            if (c.Name == name) yield return c;
            foreach (var below in Named(c, name)) yield return below;
        }
    }

    // The label of a button presses the button.
    static bool IsPartOf(SceneObject hit, SceneObject wanted)
        => hit.IsUnder(wanted) || hit.GetAbove<IPressable>() is { } p && ReferenceEquals(p, wanted.GetAbove<IPressable>());

    // What still slides in answers to nobody yet.
    static bool IsDisabled(SceneObject o)
    {
        if (o.GetAbove<Button>() is { Usable: false }) return true;
        for (var at = o; at != null; at = at.Parent) if (at.Get<InputGroup>() is { IsOn: true, Usable: false }) return true;
        return false;
    }

    static bool IsOnScreen(GameApp app, Vector2 at) => at.X >= 0 && at.Y >= 0 && at.X < app.Screen.Width && at.Y < app.Screen.Height;

    static (Vector2 Min, Vector2 Max) Box(SceneObject o)
    {
        if (o.Rect is { } rect) return (rect.Min, rect.Max);
        if (o.Get<HitArea>() is { } area) return (-area.Size / 2, area.Size / 2);
        return o.Get<SpriteRenderer>()?.LocalBounds ?? default;
    }
}
