/*
 * Checks what the game takes over from servers about other players, remote settings and the
 * connection. The first two tests let a local TestServer answer and run a few frames, since an
 * answer arrives between frames and not within the call. The last one swaps in a MemoryCloud and
 * records what listeners are told.
 */
using Parlour.Game.Foundation;
using Parlour.Game.Online;
using Parlour.Game.Player;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Online;

public class OtherPlayersTests
{
    [Fact]
    public void Another_player_is_an_empty_record_until_a_server_answers()
    {
        using var server = new TestServer { Answer = _ => new("""{"a": "Ida", "b": 40}""") };
        using var game = TestGame.Start(new TestOptions { Platform = () => new LoopbackPlatform(), Addresses = new() { Database = server.Address } });
        // The id holds a slash and dots on purpose; the expected path at the end shows what
        // becomes of them.
        var ida = new UserData("../x");
        var changes = 0;
        ida.DataChanged.Add(_ => changes++);
        // Without a token the error is there within the call: nothing is sent, the level stays at
        // its default of -1 and no change is announced.
        Assert.Equal("not initialized", ida.FetchData().Error?.message);
        Assert.Equal((false, -1, 0), (ida.AlreadyFetchedData, ida.PlayerPublicData.currentLevelPlayed, changes));

        WebRequestManager.Instance.GetToken = () => Reply<string>.Of("t");
        ida.FetchData();
        game.Frames(2);
        Assert.Equal((true, "Ida", 1), (ida.AlreadyFetchedData, ida.PlayerPublicData.playerName, changes));
        new UserData("Ä b").FetchData();
        game.Frames(2);
        // The slash of "../x" ends up as %252F, so the id stays one segment of the path; the
        // umlaut and the blank are escaped once.
        Assert.Equal(["/users/..%252Fx/public.json?auth=t", "/users/%C3%84%20b/public.json?auth=t"], server.Requests.Select(r => r.Path));
    }

    [Theory]
    [InlineData("""{"min_version": "9.1"}""", 200, "9.1", "")]
    [InlineData("\uFEFF{\"min_version\": \"9.1\"}", 200, "9.1", "")]
    [InlineData("""{"min_version": 9}""", 200, "mine", "$.min_version")]
    [InlineData("""{"min_version": "9.1"}""", 500, "mine", "status 500")]
    [InlineData("<!DOCTYPE html><p>Please log in", 200, "mine", "'<' is an invalid start")]
    [InlineData("", 200, "mine", "any JSON")]
    public void Remote_settings_are_texts_and_else_the_defaults_hold_and_the_log_says_why(string answer, int status, string seen, string why)
    {
        using var server = new TestServer { Answer = _ => new(answer, status) };
        using var game = TestGame.Start(new TestOptions { Platform = () => new LoopbackPlatform(), Addresses = new() { RemoteSettings = server.Address + "settings" } });
        game.Frames(2);
        Assert.Equal("/settings", Assert.Single(server.Requests).Path);
        // "mine" is the fallback given by the caller. It must hold for a name that the answer
        // lacks even when the other settings count.
        Assert.Equal((seen, "mine"), (RemoteSettingsController.GetStringValue("min_version", "mine"), RemoteSettingsController.GetStringValue("other", "mine")));
        // A refused answer leaves exactly one warning with the reason, an accepted one leaves
        // none. Valid JSON with status 500 is refused as well.
        var said = game.LastLogged(99).Split('\n').Where(l => l.StartsWith("Warning: The remote settings don't count: ", StringComparison.Ordinal));
        if (why == "") Assert.Empty(said);
        else Assert.Contains(why, Assert.Single(said));
    }

    [Fact]
    public void The_connection_is_announced_when_it_comes_and_goes()
    {
        using var game = TestGame.Start();
        var heard = new List<bool>();
        ConnectionManager.Instance.FirebaseConnectionChanged.Add(heard.Add);
        game.Seconds(1);
        Assert.False(ConnectionManager.IsConnected);
        // Nothing was announced in the second without a cloud; the first message comes when this
        // one is set, the second when it goes offline.
        var cloud = new MemoryCloud();
        FirebaseManager.Cloud = cloud;
        game.Frames(2);
        cloud.IsOnline = false;
        game.Frames(2);
        Assert.Equal([true, false], heard);
    }
}
