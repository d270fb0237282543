namespace Parlour.Game.Shell;

/// <summary>The stores that the game can be built for, and the desktop.</summary>
public static class TargetPlatform
{
    public const string GooglePlay = "GooglePlay", Amazon = "Amazon", Desktop = "Desktop";
}

/// <summary>Switches of the running game. Testers change some of them while it runs.</summary>
public static class Settings
{
    sealed class Values
    {
        public bool Debug, TestIapAndAds;
        public bool DebugPanel = true, Tutorials = true, FreeDecor = true;
        public bool AllFeatures, Cheat, Analytics, Spender, VisitDecor;
        public string Platform = TargetPlatform.Desktop;

        public Values() => Debug = TestIapAndAds = GameApp.Current.SingleOrNone<GameOptions>()?.IsDebugBuild ?? false;
    }

    static Values Now => GameApp.Current.Single<Values>();

    public static bool isDebugBuild => Now.Debug;

    /// <summary>The debug panel may be shown in debug builds.</summary>
    public static bool showDebugPanel { get => Now.DebugPanel; set => Now.DebugPanel = value; }

    /// <summary>The story's tutorials run.</summary>
    public static bool showTutorials { get => Now.Tutorials; set => Now.Tutorials = value; }

    /// <summary>Every feature and decor category counts as unlocked.</summary>
    public static bool unlockAllFeatures { get => Now.AllFeatures; set => Now.AllFeatures = value; }

    /// <summary>The testers' mode that the credits hide.</summary>
    public static bool cheatActivate { get => Now.Cheat; set => Now.Cheat = value; }

    public static bool testIapAndAds { get => Now.TestIapAndAds; set => Now.TestIapAndAds = value; }
    public static bool enableAnalytics { get => Now.Analytics; set => Now.Analytics = value; }

    /// <summary>What the player counts as in debug builds and for testers; see <see cref="Core.IsSpenderBaseOnStatus"/>.</summary>
    public static bool forceSpender { get => Now.Spender; set => Now.Spender = value; }

    public static string targetPlatform { get => Now.Platform; set => Now.Platform = value; }

    /// <summary>Other players' rooms can be visited.</summary>
    public static bool enableVisitDecor { get => Now.VisitDecor; set => Now.VisitDecor = value; }

    public static bool enableFreeDecor { get => Now.FreeDecor; set => Now.FreeDecor = value; }
}
