/*
 * Checks FirebaseManager while no server is connected: its requests, its timers and the pending
 * values it keeps in the player's record. Each test has its own GameApp, and time passes only when
 * Frames steps it, which makes the moment of each callback exact.
 */
using Parlour.Engine;
using Parlour.Game.Foundation;
using Parlour.Game.Player;

namespace Parlour.Tests.Game.Player;

public sealed class FirebaseManagerTests : IDisposable
{
    readonly GameApp app = new();

    [Fact]
    public void Every_request_is_answered_once_before_it_returns()
    {
        var errors = new List<WebRequestError?>();
        FirebaseManager.UpdatePlayerData(new Dictionary<string, string> { ["private/e"] = "1" }).Then(r => errors.Add(r.Error));
        FirebaseManager.FetchPlayerDataFromServer().Then(r => errors.Add(r.Error));
        // A value of true would add null here and fail the comparison below.
        FirebaseManager.FetchForceLoadFromFirebase().Then(r => errors.Add(r.Value ? null : r.Error));
        FirebaseManager.GetCountry().Then(r => errors.Add(r.Error));
        Assert.Equal(Enumerable.Repeat("Firebase not initialized", 4), errors.Select(error => error?.message));

        DateTime[] dates = [];
        // Both dates are 1970 without a server. The array starts empty, so a callback that did not
        // run would be noticed.
        FirebaseManager.FetchLastUpdateMails().Then(r => dates = [r.Value.User, r.Value.Admin]);
        Assert.Equal([new(1970, 1, 1), new(1970, 1, 1)], dates);
    }

    [Fact]
    public void Time_outs_run_in_real_time_unless_they_are_removed()
    {
        // Game time stands still, so a timer that went by it would not fire.
        app.Time.Scale = 0;
        var fired = "";
        var first = FirebaseManager.SetTimeout(.5f, () => fired += "a");
        var second = FirebaseManager.SetTimeout(.5f, () => fired += "b");
        FirebaseManager.SetTimeout(1, () => fired += "c");
        FirebaseManager.RemoveTimeout(first);
        FirebaseManager.RemoveTimeout(null);
        Assert.NotEqual(first, second);

        // 28 frames are about 0.47 seconds and 32 about 0.53, two frames on either side of the
        // half second.
        Frames(28);
        Assert.Equal("", fired);
        Frames(4);
        Assert.Equal("b", fired);
        // Removing a timer that has already fired is allowed. ClearTimeout drops the third one,
        // which would fall due within the next 60 frames.
        FirebaseManager.RemoveTimeout(second);
        FirebaseManager.ClearTimeout();
        Frames(60);
        Assert.Equal("b", fired);
    }

    [Fact]
    public void Pending_values_are_kept_with_the_record()
    {
        FirebaseManager.AddToPendingMap(new Dictionary<string, System.Text.Json.Nodes.JsonNode?> { ["private/e"] = 1, ["public/b"] = 2 });
        // For the same key the later value replaces the earlier one. Removing passes over keys
        // that are not there.
        FirebaseManager.AddToPendingMap(new Dictionary<string, System.Text.Json.Nodes.JsonNode?> { ["private/e"] = 5.5 });
        FirebaseManager.AddToPendingRawMap(new Dictionary<string, string> { ["private/y"] = "[4]" });
        FirebaseManager.RemoveFromPendingMap(["public/b", "none"]);
        Frames(1);

        var saved = SaveManager.LoadGame()!;
        Assert.Equal(5.5, (double)Assert.Single(saved.pendingDataToSave).Value!);
        Assert.Equal("[4]", saved.pendingRawDataToSave["private/y"]);
        FirebaseManager.ClearPendingData();
        Assert.Empty(SaveManager.playerData.pendingRawDataToSave);
    }

    public void Dispose() => app.Dispose();

    void Frames(int count)
    {
        for (var frame = 0; frame < count; frame++) app.Step(1 / 60f);
    }
}
