/*
 * Runs the saving and loading of the player's record through SaveManager and SavedGame on files
 * kept in the test. A restart is played by starting another app on the same files, so what the
 * next app sees is what reached the files. SaveGame and SaveGameLater only ask for a save, which
 * is written as frames go by, while WriteSaveGameToDisk writes at once. The tests cover timing,
 * dialogues, damaged, held or refused files, and passwords.
 */
using System.Text;
using Parlour.Engine;
using Parlour.Game;
using Parlour.Game.Player;
using Parlour.Tests.Engine.Storage;

namespace Parlour.Tests.Game.Player;

public sealed class SavedGameTests
{
    const string File = "playerData.sav";

    /// <summary>
    /// Shared by all apps of one test and handed over in Start, so a test that wants other files
    /// must replace them before calling it.
    /// </summary>
    FailingFiles files = new();

    [Fact]
    public void A_first_start_has_its_first_values()
    {
        using var app = Start();
        var data = SaveManager.playerData.privateData;
        Assert.Equal((55, 0, 5, 40, 4), (data.totalCoins, data.totalGems, data.lives, data.totalPoints, data.ownedBoosters[0]));
        Assert.Equal(LoadOutcome.None, Saved(app).LoadOutcome);
    }

    [Fact]
    public void All_changes_of_an_action_are_saved_at_once()
    {
        using var app = Start();
        SaveManager.playerData.privateData.totalCoins -= 10;
        SaveManager.SaveGame();
        // The request alone writes nothing. Both changes wait for the next frames and go out in
        // one save: 55 - 10 = 45 coins and 1 gem.
        Assert.False(SaveManager.DoesSaveGameExist());
        SaveManager.playerData.privateData.totalGems += 1;
        SaveManager.SaveGame();

        var saves = 0;
        SaveManager.SavePerformed += _ => saves++;
        Frames(app, 5);
        Assert.Equal(1, saves);
        var data = SaveManager.LoadGame()!.privateData;
        Assert.Equal((45, 1), (data.totalCoins, data.totalGems));
    }

    [Fact]
    public void Later_saves_wait_for_the_last_request_even_when_the_game_is_paused()
    {
        using var app = Start();
        // With game time standing still, the delay has to count real frame time.
        app.Time.Scale = 0;
        SaveManager.SaveGameLater();
        Frames(app, 18);
        SaveManager.SaveGameLater();
        // By now 46 frames have passed since the first request but only 28 since the second, so
        // the second has restarted the wait. The save comes between frame 28 and 32 after it, at
        // about half a second.
        Frames(app, 28);
        Assert.False(SaveManager.DoesSaveGameExist());
        Frames(app, 4);
        Assert.True(SaveManager.DoesSaveGameExist());

        SaveManager.playerData.privateData.totalGems = 8;
        SaveManager.SaveGame();
        // A later request must not put off the save already asked for, which is still written in
        // the next frame.
        SaveManager.SaveGameLater();
        Frames(app, 1);
        Assert.Equal(8, SaveManager.LoadGame()!.privateData.totalGems);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_is_earned_in_a_dialogue_is_saved_at_its_end_or_when_the_program_ends(bool quits)
    {
        var app = Start();
        var talking = true;
        Saved(app).IsDialogueRunning = () => talking;
        SaveManager.playerData.privateData.totalGems = 7;
        SaveManager.SaveGame();
        Frames(app, 10);
        Assert.False(SaveManager.DoesSaveGameExist());

        // Either the conversation ends and one frame writes the save, or it is still going on and
        // disposing the app writes it.
        talking = quits;
        if (!quits) Frames(app, 1);
        else app.Dispose();
        using var next = Start();
        Assert.Equal(7, SaveManager.playerData.privateData.totalGems);
    }

    [Fact]
    public void Only_an_absent_save_means_a_new_player()
    {
        using (var app = Start())
        {
            app.Preferences.SetText("of an earlier player", "x");
            // LoadGame gives null as there is no save, and Init takes that as a new player and
            // clears the preferences left behind.
            SaveManager.Init(SaveManager.LoadGame());
            Assert.False(app.Preferences.Has("of an earlier player"));
            app.Preferences.SetText("language", "de");
            // Two saves, so that the file holds 2 gems and the previous one holds 1.
            Save(1);
            Save(2);
        }

        // This unpacks to the text "abc", which is no record. Loading falls back to the previous
        // save with its 1 gem.
        files.Write(File, "AwAAAAMAAABhYmM="u8);
        using (var app = Start())
        {
            Assert.Equal(1, SaveManager.playerData.privateData.totalGems);
            Assert.Equal(LoadOutcome.Restored, Saved(app).LoadOutcome);
        }

        files.Write(File, "nonsense"u8);
        // With both files unreadable the game starts from its first values, but the outcome is
        // Lost, not None, so the player's preferences stay.
        files.Write(File + ".previous", []);
        using (var app = Start())
        {
            Assert.Equal(55, SaveManager.playerData.privateData.totalCoins);
            Assert.Equal(LoadOutcome.Lost, Saved(app).LoadOutcome);
            Assert.Equal("de", app.Preferences.GetText("language"));
            Assert.Equal(3, files.List().Count(name => name.Contains("damaged")));
        }
    }

    [Theory]
    [InlineData(File)]
    [InlineData("preferences.json")]
    public void A_game_that_others_hold_does_not_begin_anew(string held)
    {
        using (var app = Start())
        {
            Save(4);
            app.Preferences.SetText("language", "de");
        }

        files.Held.Add(held);
        // A file that cannot be opened is neither absent nor damaged. Starting fails with the
        // exception, because going on would replace the player's progress with a new game.
        Assert.Throws<IOException>(() => ParlourGame.Create(new GameOptions { Files = files }));
        files.Held.Clear();
        using (var app = Start()) Assert.Equal((4, "de"), (SaveManager.playerData.privateData.totalGems, app.Preferences.GetText("language")));
    }

    [Fact]
    public void A_refusing_disk_is_no_reason_to_stop()
    {
        using var app = Start();
        files.Refuses = true;
        SaveManager.playerData.privateData.totalGems = 3;
        SaveManager.SaveGame();
        Frames(app, 3);
        // When the file cannot be deleted, the record in memory is left as it is too.
        Assert.False(SaveManager.DeleteSaveGame());
        Assert.Equal(3, SaveManager.playerData.privateData.totalGems);
        Assert.Equal(DateTime.UnixEpoch, SaveManager.GetLocalSaveTime());

        files.Refuses = false;
        // Disposing tries the refused save once more, and this time it gets through.
        app.Dispose();
        using var next = Start();
        Assert.Equal(3, SaveManager.playerData.privateData.totalGems);
    }

    [Fact]
    public void Two_refusals_of_a_moment_make_no_full_disk_however_long_the_conversation_between_them()
    {
        files = new() { IsDisk = true };
        using var app = Start();
        var talking = false;
        Saved(app).IsDialogueRunning = () => talking;
        // Saves are written to a ".new" file first, so holding that one makes a single write fail.
        // WriteSaveGameToDisk returns false, but IsRefused must not be set after one such failure.
        void RefuseOnce()
        {
            files.Held.Add(File + ".new");
            Assert.False(SaveManager.WriteSaveGameToDisk());
            Assert.False(Saved(app).IsRefused);
            files.Held.Clear();
        }

        RefuseOnce();
        talking = true;
        // No frames run while this waits, so the refused save has to arrive without them, and
        // although a dialogue is running.
        Assert.True(SpinWait.SpinUntil(SaveManager.DoesSaveGameExist, 10_000));
        // Ten seconds of frames in a dialogue lie between the two failures, and they must not be
        // added up into a lasting refusal.
        Frames(app, 600);
        RefuseOnce();
    }

    [Fact]
    public void Reverting_goes_back_to_the_start_and_deleting_begins_anew()
    {
        using var app = Start();
        Save(5);
        SaveManager.Init(SaveManager.LoadGame());
        SaveManager.playerData.privateData.ownedBoosters[0] = 99;
        SaveManager.RevertSaveGame();
        // The booster count is back at 4 as well, so the state kept for reverting does not share
        // its lists with the live record.
        Assert.Equal((5, 4), (SaveManager.playerData.privateData.totalGems, SaveManager.playerData.privateData.ownedBoosters[0]));

        Assert.True(SaveManager.DeleteSaveGame());
        Assert.Equal(0, SaveManager.playerData.privateData.totalGems);
        Assert.Null(SaveManager.LoadGame());
    }

    [Fact]
    public void A_locked_save_opens_with_its_password_only_and_plain_ones_still_load()
    {
        using (Start()) Save(6);
        Assert.StartsWith("{\"muteSound\"", Encoding.UTF8.GetString(SavedText.DecodeAndUncompress(files.Read(File))));

        using (Start("one"))
        {
            Assert.Equal(6, SaveManager.playerData.privateData.totalGems);
            // Saved twice so that the previous file is locked with "one" as well. Otherwise it
            // would still be the plain save with 6 gems, which opens under any password.
            Save(7);
            Save(7);
        }

        using (Start("one")) Assert.Equal(7, SaveManager.playerData.privateData.totalGems);
        // Neither file opens with this password, so another game begins and its two saves take
        // both places.
        using (Start("other"))
        {
            Assert.NotEqual(7, SaveManager.playerData.privateData.totalGems);
            Save(8);
            Save(8);
        }

        // The game locked with "one" was not lost: it is found again although the usual files
        // belong to "other". The next start loads it the normal way.
        using (var app = Start("one")) Assert.Equal((7, LoadOutcome.Found), (SaveManager.playerData.privateData.totalGems, Saved(app).LoadOutcome));
        using (var app = Start("one")) Assert.Equal((7, LoadOutcome.Loaded), (SaveManager.playerData.privateData.totalGems, Saved(app).LoadOutcome));
    }

    /// <summary>
    /// The options are set before the app is returned, so the password is in place when a test
    /// first uses SaveManager. An empty password means the save is not locked.
    /// </summary>
    GameApp Start(string password = "")
    {
        var app = new GameApp(new AppOptions { Files = files });
        app.SetSingle(new GameOptions { ContentFolder = "", SavePassword = password });
        return app;
    }

    static void Save(int gems)
    {
        SaveManager.playerData.privateData.totalGems = gems;
        Assert.True(SaveManager.WriteSaveGameToDisk());
    }

    static void Frames(GameApp app, int count)
    {
        for (var frame = 0; frame < count; frame++) app.Step(1 / 60f);
    }

    static SavedGame Saved(GameApp app) => app.Single<SavedGame>();
}
