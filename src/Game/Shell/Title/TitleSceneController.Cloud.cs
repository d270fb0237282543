using System.Collections;
using Parlour.Game.Player;

namespace Parlour.Game.Shell;

// The online copy of the player's record, on the way into the room. Without one, nobody waits.
public sealed partial class TitleSceneController
{
    const float TIMEOUT_TIME = 30, DependencyTime = 5;

    /// <summary>What the managers that need the network announce, and what the player reads meanwhile.</summary>
    static readonly Dictionary<string, (string Key, string Text)> Steps = new()
    {
        ["init_friend_manager"] = ("fetch_friend_manager", "Fetching Friends..."),
        ["init_mail_manager"] = ("init_mail_manager", "Fetching Mails..."),
        ["init_team_manager"] = ("init_team_manager", "Fetching Teams..."),
        ["init_tournament_manager"] = ("init_tournament_manager", "Checking Tournament..."),
        ["init_seasonal_manager"] = ("init_event", "Checking Event..."),
        ["init_remote_event_manager"] = ("init_event", "Checking Event..."),
    };

    /// <summary>
    /// Agrees with the server on which record counts, the one here or the online copy, and starts the managers that need the network. However
    /// slow or broken the server is, it ends, and the player goes on with the record that is here.
    /// </summary>
    IEnumerator LoadData()
    {
        WLoading? window = null;
        try
        {
            if (FirebaseManager.IsCheckingDependency)
            {
                window = Show(Phrases.Of("wait_dependency", "Waiting Dependencies"));
                yield return Within(DependencyTime, () => !FirebaseManager.IsCheckingDependency);
            }
            if (FirebaseManager.IsOnline)
            {
                window ??= Show("");
                window.ChangeText(Phrases.Of("retrieving_your_data", "Retrieving your data"));
                Core.OnInternetReqManagerInitEvent.Add(Tell);
                var load = StartTask(Agree());
                yield return Within(TIMEOUT_TIME, () => load.IsDone);
                load.Stop();
            }
        }
        finally
        {
            Core.OnInternetReqManagerInitEvent.Remove(Tell);
            if (window is { IsAlive: true }) window.WindowController.CloseWindow();
        }
        Core.InitInternetRequiredManagers();

        void Tell(string status)
        {
            if (window is { IsAlive: true } && Steps.TryGetValue(status, out var step)) window.ChangeText(Phrases.Of(step.Key, step.Text));
        }
    }

    static WLoading Show(string text)
    {
        var window = Core.windowManager.ShowLoading(text);
        window.WindowController.closableByPressingBack = false;
        return window;
    }

    Wait Within(float seconds, Func<bool> condition)
    {
        var end = App.Time.RealNow + seconds;
        return Wait.Until(() => condition() || App.Time.RealNow >= end);
    }

    IEnumerator Agree()
    {
        var force = FirebaseManager.FetchForceLoadFromFirebase();
        yield return force;
        if (HasFailed(force)) yield break;
        if (force.Value || SaveManager.playerData.privateData.forceLoadFromFirebase)
        {
            var copy = FirebaseManager.FetchPlayerDataFromServer();
            yield return copy;
            if (HasFailed(copy)) yield break;
            if (CloudCopy.Counts(copy.Value, force.Value))
            {
                if (!CloudCopy.TakeIn(copy.Value)) yield break;
                FirebaseManager.ClearPendingData();
            }
            SaveManager.playerData.privateData.forceLoadFromFirebase = false;
        }
        // From here on the server hears of every change.
        FirebaseManager.IsRecordAgreed = true;
        SaveManager.SaveGame();
        var haveStarted = false;
        Core.InitInternetRequiredManagers(() => haveStarted = true);
        yield return Wait.Until(() => haveStarted);
    }

    bool HasFailed<T>(Reply<T> reply)
    {
        if (reply.Error != null) App.Log.Warn($"The online record: {reply.Error.message}");
        return reply.Error != null;
    }
}
