using System.Collections;
using Parlour.Game.Player;

namespace Parlour.Game.Shell;

/// <summary>A manager that asks the network when the player leaves the title.</summary>
/// <param name="Status">What is announced as it begins.</param>
/// <param name="FromLevel">The player's level from which it is needed.</param>
/// <param name="Init">Starts it; the callback tells whether that worked.</param>
public sealed record NetworkManager(string Status, int FromLevel, Action<Action<bool>> Init)
{
    /// <summary>Puts a fresh one in its place when the player begins anew.</summary>
    public Action? Renew { get; init; }
}

public sealed partial class Core
{
    // Long enough for a slow line; nobody waits for it, but the ones behind it do.
    const float LongestStart = 10, StartsAgainAfter = 30;

    FrameTask? networkStart, missingStart, eventsLoading;

    /// <summary>In the order in which they start.</summary>
    public List<NetworkManager> NetworkManagers { get; } = [];

    /// <summary>The status of each as it begins.</summary>
    public static Signal<string> OnInternetReqManagerInitEvent => Instance.networkAnnounced;
    readonly Signal<string> networkAnnounced = new();

    /// <summary>Starts the managers that need the network, once a run, and answers when all had their time. Those that failed start again later.</summary>
    public static void InitInternetRequiredManagers(Action? onComplete = null, bool forceInit = false)
    {
        var core = Instance;
        if (forceInit) core.ForgetNetworkStart();
        core.RunOnce(ref core.networkStart, core.StartNetworkManagers, onComplete);
    }

    void ForgetNetworkStart()
    {
        networkStart?.Stop();
        missingStart?.Stop();
        networkStart = null;
    }

    void RunOnce(ref FrameTask? run, Func<IEnumerator> steps, Action? onComplete)
    {
        var task = run ??= StartTask(steps());
        if (onComplete != null) StartTask(Answer());

        IEnumerator Answer()
        {
            yield return task;
            yield return null;
            onComplete();
        }
    }

    IEnumerator StartNetworkManagers()
    {
        var missing = NetworkManagers.Where(m => SaveManager.playerData.publicData.currentLevelPlayed >= m.FromLevel).ToList();
        yield return StartEach(missing);
        missingStart = StartTask(StartAgain(missing));
    }

    IEnumerator StartAgain(List<NetworkManager> missing)
    {
        while (missing.Count > 0)
        {
            yield return Wait.RealSeconds(StartsAgainAfter);
            yield return Wait.Until(() => FirebaseManager.IsOnline);
            yield return StartEach(missing);
        }
    }

    // Those that work leave the list, also when they answer late.
    IEnumerator StartEach(List<NetworkManager> missing)
    {
        foreach (var manager in missing.ToArray())
        {
            networkAnnounced.Raise(manager.Status);
            var answered = false;
            Try(manager.Status, () => manager.Init(works =>
            {
                answered = true;
                if (works) missing.Remove(manager);
            }));
            var end = App.Time.RealNow + LongestStart;
            yield return Wait.Until(() => answered || App.Time.RealNow >= end);
            if (!answered) App.Log.Warn($"{manager.Status}: no answer");
        }
    }

    /// <summary>Begins anew with fresh managers, for a player who was reset. They start at the next <see cref="InitInternetRequiredManagers"/>.</summary>
    public static void ReAddAllInternetRequiredManagers(Action? onComplete = null)
    {
        var core = Instance;
        core.ForgetNetworkStart();
        foreach (var manager in core.NetworkManagers) manager.Renew?.Invoke();
        onComplete?.Invoke();
    }

    /// <summary>Reads which live events run. Its owner answers; without one there are none.</summary>
    public Func<IEnumerator> LoadEvents { get; set; } = () => Enumerable.Empty<object>().GetEnumerator();

    /// <summary>Learns which live events run, once a run, and answers then.</summary>
    public static void InitAmazonRequiredManagers(Action? onComplete = null)
    {
        var core = Instance;
        core.RunOnce(ref core.eventsLoading, core.LoadEvents, onComplete);
    }
}
