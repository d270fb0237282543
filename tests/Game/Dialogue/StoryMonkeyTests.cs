/*
 * Plays the whole story with random input, one game for each seed and several seeds at once. Play
 * goes through the sequences in order: Begin brings the save and the scene to where one is due,
 * Act does random things until it is over, and the saved game is then checked. If Act restarts the
 * program, Begin sets up the same sequence again. The seed feeds both the game and the random
 * input, so a failure can be played again by its number.
 */
using System.Collections.Concurrent;
using System.Globalization;
using Parlour.Engine;
using Parlour.Game.Decor;
using Parlour.Game.Dialogue;
using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Dialogue;

/// <summary>
/// Somebody who taps anywhere at any time, changes the window and leaves the program in the middle of a sentence hears the whole story all the
/// same, and loses nothing.
/// </summary>
public class StoryMonkeyTests
{
    /// <summary>
    /// Seconds on the game's own real-time clock that one sequence may take before it counts as
    /// stuck. A restart begins the count anew.
    /// </summary>
    const double Patience = 240;

    static readonly (int, int)[] Windows = [(1920, 1080), (1024, 600), (2560, 1080), (1200, 1600), (640, 480)];

    [Fact]
    public void Every_conversation_ends_however_it_is_heard()
    {
        // Seeds 1 and 2 by default, 100 seeds for a long run. A given seed wins over both: 37
        // leads to (37, 1), so 37 alone is played.
        var (first, count) = (1, 2);
        if (Environment.GetEnvironmentVariable("PARLOUR_LONG") == "1") count = 100;
        if (int.TryParse(Environment.GetEnvironmentVariable("PARLOUR_SEED"), out var only)) (first, count) = (only, 1);
        // Seeds fail on different threads, so the list has to bear being filled from several at
        // once.
        var failures = new ConcurrentQueue<Exception>();
        Parallel.For(first, first + count, (seed, loop) =>
        {
            try { Play(seed); }
            catch (Exception e)
            {
                failures.Enqueue(new GameFailure($"Seed {seed} (PARLOUR_SEED={seed} plays it again): {e}"));
                // Keeps further seeds from starting. Those under way play on and may add failures,
                // of which the first in the queue is thrown.
                loop.Stop();
            }
        });
        if (failures.TryDequeue(out var found)) throw found;
    }

    static void Play(int seed)
    {
        using var game = TestGame.Start(new TestOptions { Seed = seed, Save = Players.Ada(ada => ada.privateData.dialogueShowed = []) });
        var random = new Random(seed);
        // Goes up by one with each sequence, so an older save that came back would show a wrong
        // number.
        var gems = 0;
        for (var id = 0; id < DialogueEventData.Instance.AllRows.Count; id++)
        {
            Begin(game, id);
            // What is earned while somebody talks is there when they have finished.
            SaveManager.playerData.privateData.totalGems = ++gems;
            SaveManager.SaveGame();
            // Ends as soon as another sequence, or none, is current.
            for (var end = game.App.Time.RealNow + Patience; DialogueManager.Instance.currentDialogueId == id;)
            {
                if (game.App.Time.RealNow > end) throw new GameFailure($"{(DialogueID)id} doesn't end");
                // False means that the program still runs. After a restart the code below has to
                // set up the sequence again.
                if (!Act(game, random)) continue;
                Begin(game, id);
                end = game.App.Time.RealNow + Patience;
            }
            // Read back from storage, since the record in memory wouldn't show what a player finds
            // after leaving.
            var saved = SaveManager.LoadGame()!.privateData;
            Assert.Equal((id, gems, true), (id, saved.totalGems, saved.dialogueShowed[id]));
            // Clicks through what a sequence may set off in the room, for 30 seconds at most (60
            // times half a second).
            for (var i = 0; i < 60 && (RoomShow.IsRunning || SpecialEnding.IsRunning); i++)
            {
                game.ClickAt(960, 540);
                game.Seconds(.5);
            }
            // After the last press, nothing answers for a moment.
            game.Seconds(.6);
            // Blocked input is fine while a dialogue shows, as the next one may have begun by
            // itself.
            Assert.True(!game.App.Input.IsBlocked || DialogueManager.Instance.IsShowing, $"Input stays blocked after {(DialogueID)id}");
        }
    }

    /// <summary>Does something at random. True if the program was started anew, in which case the sequence begins again.</summary>
    static bool Act(TestGame game, Random random)
    {
        // Out of 100: 40 clicks anywhere, 20 presses on what is wanted, 4 Escapes, 6 new window
        // sizes, 1 restart and 29 waits of up to a second. The cases are tried from the top, so
        // their limits must go up.
        switch (random.Next(100))
        {
            case < 40: game.ClickAt(random.Next(1920), random.Next(1080)); break;
            case < 60: game.PressWanted(); break;
            case < 64: game.Press(Key.Escape); break;
            case < 70:
                var (width, height) = Windows[random.Next(Windows.Length)];
                game.App.Screen.Resize(width, height);
                break;
            case < 71: game.Restart(); return true;
            default: game.Seconds(random.NextDouble()); break;
        }
        return false;
    }

    /// <summary>Brings the player to where a sequence is due, with all others heard.</summary>
    static void Begin(TestGame game, int id)
    {
        var record = SaveManager.playerData;
        var info = DialogueEventData.Instance.AllRows[id];
        record.privateData.dialogueShowed = [.. Enumerable.Range(0, DialogueEventData.Instance.AllRows.Count).Select(other => other != id)];
        // Set before the requirements are met, because one of them may ask for another number of
        // lives.
        record.privateData.lives = LifeManager.MaxLives;
        foreach (var requirement in info.Requirement) Meet(record, requirement);
        // A load that is still going on has to end before the next one is asked for.
        game.Until(() => !Core.isLoadingScene);
        Core.LoadScene(info.Requirement.Contains("currentscene:Match3Scene") ? SceneID.Match3Scene : SceneID.DecorScene);
        // Such a sequence is asked for by hand, once the scene has loaded and had a second to
        // settle.
        if (info.Requirement.Contains("CHECK_FROM_CODE"))
        {
            game.Until(() => !Core.isLoadingScene);
            game.Seconds(1);
            DialogueManager.Instance.ShowDialogueIfMetRequirement(id);
        }
        game.Until(() => DialogueManager.Instance.currentDialogueId == id, what: $"{(DialogueID)id} begins");
    }

    /// <summary>
    /// Changes the record so that one requirement holds. They are met in the order of the list, so
    /// a room has to come before the furniture that is looked up in it.
    /// </summary>
    static void Meet(PlayerData record, string requirement)
    {
        // Anything that isn't one key and one value, such as CHECK_FROM_CODE, needs nothing in the
        // save.
        if (requirement.Split(':') is not [var key, var value]) return;
        // The number is the last word of the value: "== 12" gives 12, and a value that ends in no
        // number gives 0.
        var number = int.TryParse(value.Split(' ')[^1], CultureInfo.InvariantCulture, out var n) ? n : 0;
        switch (key)
        {
            case "game_level": record.publicData.currentLevelPlayed = number; break;
            case "energy_count": record.privateData.lives = number; break;
            case "currentroom": record.publicData.currentRoom = ClientRoomData.Instance.Find(value)!.RoomIdx; break;
            // The first kinds are taken: 3 furnishes kinds 0, 1 and 2.
            case "total_category_bought" when value.StartsWith('>'): Own(record, Enumerable.Range(0, number)); break;
            case "all_decor_category_bought": Own(record, Enumerable.Range(0, DecorManager.Instance.GetTotalCategoryInRoom(record.publicData.currentRoom))); break;
            case "decor_bought":
                // The kind stands between the first hyphen and the first space: "a-sofa b" gives
                // "sofa".
                var kind = value[(value.IndexOf('-') + 1)..value.IndexOf(' ')];
                Own(record, [DecorData.Instance[record.publicData.currentRoom].First(r => r.Category.Equals(kind, StringComparison.OrdinalIgnoreCase)).CategoryIdx]);
                break;
        }
    }

    /// <summary>Furnishes the current room with the first variant of some kinds, and nothing else.</summary>
    static void Own(PlayerData record, IEnumerable<int> categories)
    {
        var bought = record.privateData.decorItemBought[record.publicData.currentRoom];
        // Keeps the lowest bit and clears those of the variants. Bit 1 then stands for the first
        // variant, so 5 becomes 1, and 3 if the kind is wanted.
        for (var i = 0; i < bought.Count; i++) bought[i] &= 1;
        foreach (var category in categories) bought[category] |= 2;
    }
}
