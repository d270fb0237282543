using System.Globalization;
using Parlour.Game.Schedule;

namespace Parlour.Game.Decor;

/// <summary>A side of the screen with a row of buttons; they close up where some don't show.</summary>
public enum HubSide { Left, Right, Bottom }

/// <summary>A round button. Its place counts among the others of its side; icons and colours are those of the interface kit.</summary>
public sealed record HubButton(string Name, HubSide Side, int Place, string Color, string Icon)
{
    /// <summary>A word, a time or a count below it, asked for each second.</summary>
    public Func<string> Caption { get; init; } = () => "";

    /// <summary>A number or "!" on a red badge; none if it is empty.</summary>
    public Func<string> Notice { get; init; } = () => "";
    public Func<bool> IsShown { get; init; } = () => true;

    /// <summary>Why it is locked, which a press tells; empty if it isn't. The icon of a button that may be locked needs a line in grey.tsv, or it stays coloured.</summary>
    public Func<string> Locked { get; init; } = () => "";

    /// <summary>Grey for a while, though it isn't locked; its caption says until when.</summary>
    public Func<bool> Rests { get; init; } = () => false;

    /// <summary>It beats, as long as it is there.</summary>
    public bool Beats { get; init; }

    /// <summary>The window that it opens; without it <see cref="Pressed"/> counts.</summary>
    public string Window { get; init; } = "";
    public Action<DecorSceneController> Pressed { get; init; } = _ => { };

    /// <summary>All around the room makes way for what it opens.</summary>
    public bool ClearsScreen { get; init; }

    /// <summary>The way to an event: there while it runs, with the time that is left, and locked for whoever hasn't come far enough.</summary>
    public static HubButton For(TimedEvent timed, HubSide side, int place, string color, string icon, string window) => new(timed.Name, side, place, color, icon)
    {
        Caption = () => timed.TimeLeftText,
        IsShown = () => timed.Current != null,
        Locked = () => timed.IsLocked ? UnlockAt(timed.FromLevel) : "",
        Window = window,
        ClearsScreen = true,
    };

    /// <summary>"Unlocks at level 30", for a level counted from 0.</summary>
    public static string UnlockAt(int level) => string.Format(CultureInfo.InvariantCulture, Phrases.Of("unlock_at_level", "Unlocks at level {0}"), level + 1);
}
