using Parlour.Game.Shell;

namespace Parlour.Game.Social;

/// <summary>When the team was last asked for lives, which it can be twice a day.</summary>
static class LifeRequest
{
    const string Key = "lal";

    static TimeSpan Wait => Settings.cheatActivate ? TimeSpan.FromMinutes(1) : TimeSpan.FromHours(12);

    /// <summary>Null if it never was, or nobody can tell.</summary>
    public static DateTime? Last => GameApp.Current.Preferences.GetDate(Key);

    /// <summary>It was asked just now.</summary>
    public static void Note()
    {
        GameApp.Current.Preferences.SetDate(Key, TimeManager.Now);
        GameApp.Current.Preferences.Flush();
    }

    /// <summary>Until the team can be asked again; null if it can now.</summary>
    public static TimeSpan? Left
    {
        get
        {
            if (Last is not { } last) return null;
            var since = TimeManager.Now - last;
            // One that lies ahead is a clock that was wrong.
            return since < TimeSpan.Zero || since >= Wait ? null : Wait - since;
        }
    }
}
