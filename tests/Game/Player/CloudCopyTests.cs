/*
 * Checks what becomes of the player's record when the server holds a copy of it. MemoryCloud plays
 * the server: Answers holds the replies by request name, and Record keeps what the game sent. It
 * is assigned to FirebaseManager.Cloud before play is clicked, because the copy is fetched on the
 * way into the room. A restart then loads the saved record and shows whether the outcome was kept.
 * Other tests hand texts straight to CloudCopy.TakeIn.
 */
using System.Text.Json;
using Parlour.Game.Events;
using Parlour.Game.Foundation;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Player;

public class CloudCopyTests
{
    /// <summary>
    /// Rich stands for 900 coins and 40 gems, Far for level 14. The game itself starts with 55
    /// coins, 3 gems and level 12.
    /// </summary>
    const string Rich = """{"e": 900, "f": 40, "zz": "from a later version"}""", Far = """{"a": "Ida", "b": 14}""";
    /// <summary>
    /// Cut breaks off in the middle, and Wrong has text where a number belongs, after coins that
    /// can be read. Neither is taken in by half: the 55 coins stay.
    /// </summary>
    const string Cut = """{"e": 900, "f": 4""", Wrong = """{"e": 900, "f": "many"}""";

    /// <param name="ask">What the server says about replacing the record.</param>
    /// <param name="seen">Coins and level afterwards, here.</param>
    /// <param name="sent">The same on the server; "-" for what it never heard.</param>
    [Theory]
    [InlineData("no", Rich, Far, "55 12", "55 12")]
    [InlineData("yes", Rich, Far, "900 14", "900 14")]
    [InlineData("yes", Rich, "", "900 12", "900 12")]
    [InlineData("yes", Cut, Far, "55 14", "55 14")]
    [InlineData("yes", Wrong, "<html>", "55 12", "55 12")]
    [InlineData("yes", "", "", "55 12", "55 12")]
    [InlineData("yes", null, null, "55 12", "- -")]
    [InlineData("error", Rich, Far, "55 12", "- -")]
    [InlineData("silence", Rich, Far, "55 12", "- -")]
    [InlineData("checking", Rich, Far, "55 12", "- -")]
    public void Whatever_the_server_holds_the_way_leads_into_the_room(string ask, string? @private, string? @public, string seen, string sent)
    {
        using var game = TestGame.Start();
        var cloud = new MemoryCloud { IsChecking = ask == "checking", IsOnline = ask != "checking" };
        // For silence no reply is prepared at all, which differs from a reply that is an error.
        if (ask != "silence") cloud.Answers["FetchForceLoadFromFirebase"] = _ => ask == "error" ? new WebRequestError("No") : ask == "yes";
        if (@private != null) cloud.Answers["FetchPlayerDataFromServer"] = _ => (@private, @public!, "");
        FirebaseManager.Cloud = cloud;
        game.Click("play");
        game.Press(Parlour.Engine.Key.Escape);
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene, limit: 40);
        game.Until(() => game.CanClick("play"));
        game.Seconds(1);
        Assert.Equal(seen.Split(' ')[0], game.Text("coins"));
        Assert.Equal(sent, $"{cloud.Record.GetValueOrDefault("private/e", "-")} {cloud.Record.GetValueOrDefault("public/b", "-")}");
        game.Restart();
        Assert.Equal(seen, $"{SaveManager.playerData.privateData.totalCoins} {SaveManager.playerData.publicData.currentLevelPlayed}");
        // The rich copy brings 40 gems, so 37 are taken off to compare with the 3 of the old
        // record.
        Assert.Equal(3, SaveManager.playerData.privateData.totalGems - (seen.StartsWith("900") ? 37 : 0));
    }

    /// <summary>Goes into the room with a server that holds a copy, and says how far the player has come there.</summary>
    static int LevelWith(TestGame game, MemoryCloud cloud, bool asks, string copy = Far)
    {
        // The game has to stand where play can be clicked, just started or restarted, and the
        // replies must be in place before that click.
        cloud.Answers["FetchForceLoadFromFirebase"] = _ => asks;
        cloud.Answers["FetchPlayerDataFromServer"] = _ => (Rich, copy, "");
        FirebaseManager.Cloud = cloud;
        game.Click("play");
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene, limit: 40);
        return SaveManager.playerData.publicData.currentLevelPlayed;
    }

    [Fact]
    public void What_was_earned_since_a_copy_was_taken_in_stays_though_the_server_asks_again()
    {
        using var game = TestGame.Start();
        // This server refuses every update, so it does not hear that its copy was taken in and
        // goes on asking. The record reaches level 20 meanwhile, and the repeated request must not
        // put it back to 14.
        var deaf = new MemoryCloud { Answers = { ["UpdatePlayerData"] = _ => new WebRequestError("No line") } };
        Assert.Equal(14, LevelWith(game, deaf, asks: true));
        SaveManager.playerData.publicData.currentLevelPlayed = 20;
        SaveManager.SaveGame();
        game.Restart();
        Assert.Equal(20, LevelWith(game, new MemoryCloud(), asks: true));
        // The update needs this time to reach the new server; before that, the same request would
        // still count as the old one.
        game.Seconds(1);
        // By now the server has heard of it, so the same copy is a new wish.
        game.Restart();
        Assert.Equal(14, LevelWith(game, new MemoryCloud(), asks: true));
    }

    [Theory]
    [InlineData(3, 14)]
    [InlineData(20, 20)]
    public void A_record_begun_anew_takes_in_the_copy_unless_it_has_come_further(int offline, int seen)
    {
        using var game = TestGame.Start(new() { FirstStart = true });
        SaveManager.playerData.publicData.playerName = "Ada";
        SaveManager.playerData.publicData.currentLevelPlayed = offline;
        SaveManager.SaveGame();
        game.Restart();
        var cloud = new MemoryCloud();
        // The server does not ask for the replacement here. The new record takes level 14 over its
        // own 3, but keeps 20.
        Assert.Equal(seen, LevelWith(game, cloud, asks: false));
        Assert.Equal($"{seen} false", $"{cloud.Record["public/b"]} {cloud.Record["private/cc"]}");
        game.Restart();
        // From now on this is the record that counts.
        Assert.Equal(seen, LevelWith(game, cloud, asks: false, """{"b": 90}"""));
    }

    [Fact]
    public void What_was_had_today_on_another_machine_is_had()
    {
        using var game = TestGame.Start(new() { Save = Players.Ada(a => a.publicData.currentLevelPlayed = 60) });
        Assert.True(DailyBonus.IsDue);
        // With $$ only doubled braces are filled in, so the single ones stay part of the JSON.
        Assert.True(CloudCopy.TakeIn(($$"""{"al": {{Utilities.ToUnixTimeStamp(TimeManager.Now)}}}""", "", "")));
        Assert.False(DailyBonus.IsDue);
    }

    [Fact]
    public void Gaps_that_a_database_leaves_in_lists_are_closed()
    {
        using var game = TestGame.Start();
        Assert.True(CloudCopy.TakeIn(("""{"aq": [null], "bb": [null], "bn": [null], "o": [null], "zc": [null], "mc": {"x": null}}""", "", """{"c": {"x": null}, "e": {"x": null}, "g": {"x": null}}""")));
        // That the copy was taken in is not enough: a null left in a list could still stop the way
        // into the room, so the game walks it.
        game.Click("play");
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        game.Until(() => game.CanClick("play"));
    }

    [Fact]
    public void A_copy_that_is_damaged_anywhere_leaves_a_record_to_play_with()
    {
        using var ada = TestGame.Start();
        var copy = JsonSerializer.Serialize(SaveManager.playerData.privateData, RecordJson.Default.PrivateData);
        // Each seed has its own game and random numbers and only reads copy, so the seeds can run
        // side by side.
        Parallel.For(0, 40, seed =>
        {
            var random = new Random(seed);
            var damaged = copy.ToCharArray();
            // The 15 characters are digits and signs that JSON uses, so the damage can change a
            // value as well as break the structure.
            damaged[random.Next(copy.Length)] = "0123456789-\",]}"[random.Next(15)];
            using var game = TestGame.Start();
            // Every fourth seed also cuts the text at a random length, which may be 0. The answer
            // of TakeIn is not checked, since a changed digit can leave a readable copy.
            CloudCopy.TakeIn((new(damaged, 0, seed % 4 == 0 ? random.Next(copy.Length) : copy.Length), "", ""));
            SaveManager.SaveGame();
            game.Restart();
            game.Click("play");
            game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
            game.Until(() => game.CanClick("play"));
        });
    }
}
