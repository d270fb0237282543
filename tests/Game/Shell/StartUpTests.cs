/*
 * Follows the game from its first frame to the room, with the things that can go wrong there: a
 * full disk, damaged saves, managers that don't answer, a server that is away and faulty data
 * bundles. Most tests start a TestGame, replace one thing it relies on, such as the disk, the save
 * files or the cloud, and let frames or seconds pass. What matters at start-up itself is put in
 * the save beforehand or checked after Restart. Errors thrown on purpose are caught by
 * ExpectError, which has to enclose the frames in which they surface.
 */
using System.IO.Compression;
using Parlour.Engine;
using Parlour.Game;
using Parlour.Game.Foundation;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Game.Social;
using Parlour.Game.Tournaments;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Shell;

public class StartUpTests
{
    [Fact]
    public void A_full_disk_is_told_once_and_all_is_saved_when_it_has_room()
    {
        using var game = TestGame.Start();
        game.Disk.IsFull = true;
        SaveManager.playerData.privateData.totalGems = 41;
        SaveManager.SaveGame();
        game.Until(() => Core.windowManager.IsWindowCurrentlyActive("WInfo"));
        game.Seconds(.5);
        game.Press(Key.Escape);
        // The disk stays full for these 25 seconds, yet no second message may come.
        game.Seconds(25);
        Assert.Null(Core.windowManager.currentActiveWindow);

        game.Disk.IsFull = false;
        // Nobody calls SaveGame again, so the game has to repeat the refused save by itself within
        // 11 seconds.
        game.Seconds(11);
        // LoadGame is asked here because the live data held 41 all along and would prove nothing.
        Assert.Equal(41, SaveManager.LoadGame()!.privateData.totalGems);
    }

    [Fact]
    public void Nobody_hears_of_a_save_that_was_refused_for_a_while()
    {
        using var game = TestGame.Start();
        game.Disk.IsFull = true;
        SaveManager.SaveGame();
        // Four seconds of refusal are still too short for a message.
        game.Seconds(4);
        game.Disk.IsFull = false;
        game.Seconds(2);
        Assert.Null(Core.windowManager.currentActiveWindow);

        // With a window open, a message could be waiting behind it. The save succeeds before the
        // settings close, so nothing may appear after Escape.
        game.Click("settings");
        game.Disk.IsFull = true;
        SaveManager.SaveGame();
        game.Seconds(6);
        game.Disk.IsFull = false;
        game.Seconds(10);
        game.Press(Key.Escape);
        game.Seconds(2);
        Assert.Null(Core.windowManager.currentActiveWindow);
    }

    [Fact]
    public void The_first_screen_says_what_is_being_done_while_its_bar_fills()
    {
        // Built without TestGame, since the frames before the title are what is looked at here.
        using var app = ParlourGame.Create(new GameOptions());
        var said = new List<string>();
        var fill = new List<float>();
        // At most 300 frames of 1/60 second, so a start that hangs fails after five seconds of
        // game time instead of running on.
        for (var i = 0; i < 300 && app.Scenes.Current?.Name != "title"; i++)
        {
            app.Step(1 / 60f, () =>
            {
                // Label and bar are looked up in each frame, as they need not exist yet. A text is
                // noted when it first appears, so the list keeps the order in which they came.
                if (app.Root.FindDeep("loading text")?.Get<Label>()?.Text is { Length: > 0 } text && !said.Contains(text)) said.Add(text);
                if (app.Root.FindDeep("bar_load_fill")?.Get<Image>() is { } bar) fill.Add(bar.FillAmount);
            });
        }
        Assert.Equal(["LOADING SAVE DATA...", "CHECKING RESOURCE DATA...", "SETTING UP RESOURCES...", "LOADING..."], said.Select(t => t.ToUpperInvariant()));
        // A bar that went back even once would differ from its sorted values.
        Assert.Equal(fill.Order(), fill);
        Assert.Equal(1, fill[^1], .01f);
        Assert.Equal("title", app.Scenes.Current?.Name);
    }

    [Fact]
    public void Each_start_counts_and_a_second_start_up_changes_nothing()
    {
        using var game = TestGame.Start();
        Assert.Equal(("title", "Ada"), (game.Scene, SaveManager.playerData.publicData.playerName));
        // Read after the first start has been counted, so the restart must add exactly one.
        var sessions = SaveManager.playerData.todayTotalSession;
        game.Frames(2);
        game.Restart();
        Assert.Equal(sessions + 1, SaveManager.playerData.todayTotalSession);
        // If this second call began anew, the null handed in would take the place of the loaded
        // player and the name would be lost.
        Core.Init(null);
        game.Frames(5);
        Assert.Equal("Ada", SaveManager.playerData.publicData.playerName);
    }

    /// <summary>
    /// With only the newest file damaged, the 777 coins come back from another copy. With all of
    /// them damaged, the game starts at 55.
    /// </summary>
    [Theory]
    [InlineData(false, "Only your last steps may be missing", 777)]
    [InlineData(true, "The damaged file is kept", 55)]
    public void A_damaged_save_is_set_aside_and_the_player_hears_of_it(bool all, string message, double coins)
    {
        using var game = TestGame.Start();
        // Saved twice, so that the older copy holds 777 coins too and not the amount from before.
        for (var i = 0; i < 2; i++)
        {
            SaveManager.playerData.privateData.totalCoins = 777;
            SaveManager.SaveGame();
            game.Frames(2);
        }
        var files = game.App.Options.Files;
        // The game is closed first, so that nothing it still writes can replace the damaged bytes.
        game.Dispose();
        // The && binds more tightly than the ||: playerData.sav is hit in both cases, the files
        // whose names merely begin like it only when "all" is set.
        foreach (var name in files.List().Where(f => f == "playerData.sav" || all && f.StartsWith("playerData.sav", StringComparison.Ordinal))) files.Write(name, [1, 2, 3]);
        game.Restart();
        game.Seconds(.5);
        Assert.Contains(message, game.Text("Message"));
        Assert.Equal(coins, SaveManager.playerData.privateData.totalCoins);
        Assert.Contains(files.List(), f => f.Contains("damaged"));
        game.Click("pos");
        game.Until(() => Core.windowManager.currentActiveWindow == null);
    }

    [Fact]
    public void What_the_player_muted_stays_silent_from_the_start()
    {
        // Muting is set in the save before the start. The two values differ, so a mix-up of music
        // and effects would show.
        var ada = Players.Ada();
        (ada.muteMusic, ada.muteSound) = (true, false);
        using var game = TestGame.Start(new TestOptions { Save = ada });
        Assert.Equal((true, false), (game.App.Audio.Music.Muted, game.App.Audio.EffectsMuted));
    }

    /// <summary>
    /// Somebody counts as a spender after paying anything, or as long as the second room is locked.
    /// The pass makes premium at 30 days but no longer at 31, and the fresh purchase of coins
    /// doesn't.
    /// </summary>
    [Theory]
    [InlineData(0, false, 31, true, false)]
    [InlineData(0, true, 31, false, false)]
    [InlineData(1, true, 30, true, true)]
    public void The_players_purchases_are_known(float spent, bool secondRoom, int passAge, bool spender, bool premium)
    {
        using var game = TestGame.Start();
        var data = SaveManager.playerData;
        data.privateData.moneySpent = spent;
        data.publicData.roomUnlocked = [true, secondRoom];
        data.privateData.purchasedIAPs = [new() { id = "monthly_pass", purchaseDate = TimeManager.Now.AddDays(-passAge) }, new() { id = "coins", purchaseDate = TimeManager.Now }];
        Assert.Equal((spender, premium), (Core.IsSpenderBaseOnStatus, Core.IsPremiumUser));
    }

    [Fact]
    public void A_manager_that_never_answers_holds_up_neither_the_others_nor_the_player()
    {
        using var game = TestGame.Start();
        var started = new List<string>();
        Core.OnInternetReqManagerInitEvent.Add(started.Add);
        // At level 5 the manager that asks for 5 is started and the one that asks for 30 is left
        // out.
        SaveManager.playerData.publicData.currentLevelPlayed = 5;
        Core.Instance.NetworkManagers.Clear();
        Core.Instance.NetworkManagers.AddRange([
            new("silent", 0, _ => { }), new("refusing", 0, done => done(false)), new("faulty", 5, _ => throw new InvalidOperationException("on purpose")), new("later", 30, done => done(true))]);
        var answers = 0;
        game.ExpectError("on purpose", () =>
        {
            // The second call comes while the first is still waiting. Both callers get their
            // answer, but each manager is started once, and the silent one must not hold them up
            // for good.
            for (var i = 0; i < 2; i++) Core.InitInternetRequiredManagers(() => answers++);
            game.Until(() => answers == 2);
        });
        Assert.Equal(["silent", "refusing", "faulty"], started);
        // A later call is answered too, without starting the three managers again.
        Core.InitInternetRequiredManagers(() => answers++);
        Core.LoadScene(SceneID.DecorScene);
        game.Seconds(.6);
        Assert.Equal((3, 3), (answers, started.Count));
    }

    [Fact]
    public void Who_starts_while_the_server_is_away_has_friends_post_and_the_rest_once_it_is_back()
    {
        using var game = TestGame.Start(new() { Save = Players.Ada(a => a.publicData.currentLevelPlayed = 40) });
        var cloud = new MemoryCloud { IsOnline = false };
        var asked = 0;
        // The count goes up before the cloud is looked at, so questions asked in vain are counted
        // as well. The comparison with 0 is always true and just makes room for the counting.
        void Serve<T>(string question, string id, T item) => cloud.Answers[question] = _ => ++asked > 0 && cloud.IsOnline ? new Dictionary<string, T> { [id] = item } : new WebRequestError("away");
        Serve<Friend>(nameof(FirebaseManager.FetchFriends), "ben", new() { name = "Ben" });
        Serve<Mail>(nameof(FirebaseManager.FetchUserMailData), "letter", new() { sender = "Ben", type = MailType.ASK_LIVES });
        Serve<Mail>(nameof(FirebaseManager.FetchAdminMailData), "news", new() { sender = "Us", type = MailType.MESSAGE });
        // Cloud, teams and tournaments are replaced before "play" is pressed, because entering the
        // room sets off the questions.
        FirebaseManager.Cloud = cloud;
        TeamManager.Instance.Service = new MemoryTeams { Fails = () => !cloud.IsOnline };
        TournamentManager.Instance.Service = new MemoryTournaments(TimeManager.Now, "armchairs") { Fails = () => !cloud.IsOnline };
        game.Click("play");
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        game.Seconds(70);
        // Each of the three questions was put once. More than a minute without a server brings no
        // repeated asking.
        Assert.Equal((3, 0, false, false), (asked, FriendsManager.Instance.Count, TeamManager.Instance.IsReady, TournamentManager.Instance.IsInitialized));

        cloud.IsOnline = true;
        game.Seconds(1);
        // Once the cloud is back, each question is put a second time, which makes six, and teams
        // and tournaments are ready too.
        Assert.Equal((6, 1, true, true), (asked, FriendsManager.Instance.Count, TeamManager.Instance.IsReady, TournamentManager.Instance.IsInitialized));
        Assert.Contains(MailManager.Instance.Mails, row => row[0].id == "letter");
        game.Seconds(70);
        Assert.Equal(6, asked);
    }

    [Fact]
    public void Texts_of_data_bundles_reach_their_tables_and_a_faulty_one_stops_nothing()
    {
        using var game = TestGame.Start();
        var data = DataResources.Instance;
        var read = new List<string>();
        // The reader is registered without the number, but gets the full name "decor_data_5" along
        // with the text.
        data.Readers["decor_data"] = (name, text) => read.Add($"{name} {text}");
        data.Readers["dialogue_data"] = (_, _) => throw new FormatException("on purpose");
        var archive = new MemoryStream();
        // The zip has to be closed before its bytes are taken, since closing writes its directory;
        // "true" leaves the stream open. The faulty table comes first, so the one after it shows
        // that reading goes on, and the last has no reader at all.
        using (var zip = new ZipArchive(archive, ZipArchiveMode.Create, true))
            foreach (var name in new[] { "dialogue_data.json", "decor_data_5.json", "unknown.json" })
                using (var file = new StreamWriter(zip.CreateEntry(name).Open())) file.Write("[1]");
        var path = Path.GetTempFileName();
        File.WriteAllBytes(path, archive.ToArray());
        Bundle? bundle = null;
        game.App.Bundles.Load(path, "", (_, b) => bundle = b);
        File.Delete(path);
        game.ExpectError("on purpose", () => { data.LoadBundleData("here", "v1", bundle!); game.Frames(1); });
        Assert.Equal(["decor_data_5 [1]"], read);
        // Place and version are noted per table, with the number moved to the end of the key. The
        // table whose reader threw doesn't get the new place.
        Assert.Equal(("here", "v1"), (game.App.Preferences.GetText("decor_data_5"), game.App.Preferences.GetText("decor_data_hash_5")));
        Assert.NotEqual("here", game.App.Preferences.GetText("dialogue"));
    }
}
