/*
 * Listens to the music and sounds of a level through Ears, which the game gets as its platform.
 * Ears keeps the tracks in Music with their loudness at the same index in Levels, and the files
 * played in Heard. The tests bring a level to its end, or set off a chain of bombs, and compare
 * what was heard with what should be.
 */
using Parlour.Game.Board;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Levels;

public sealed class LevelSoundTests : IDisposable
{
    readonly Ears ears = new();
    readonly TestGame game;

    /// <summary>
    /// Ears is made by its field initializer before this body runs, so the game can be given it.
    /// The three in the first place are hammers, which the last test needs to pick one.
    /// </summary>
    public LevelSoundTests() => game = TestGame.Start(new TestOptions { Platform = () => ears, Save = Players.Ada(a => (a.publicData.currentLevelPlayed, a.privateData.ownedBoosters) = (30, [3, 0, 0, 0, 0, 0, 0])) });

    public void Dispose() => game.Dispose();

    /// <summary>How loud the level's music is.</summary>
    float Track => ears.Levels[Array.IndexOf(ears.Music, "level")];

    [Theory, InlineData(true), InlineData(false)]
    public void The_tune_at_the_end_of_a_level_is_heard_whole_and_the_track_stays_soft_until_the_next_one(bool isWon)
    {
        new SampleLevel("ggbypc\nbypcgy\nrryppg\ncbgycb") { Moves = 1, Goals = [isWon ? "ColorGoal count=1 count_0=2" : "ColorGoal count=1 count_0=40"] }.Play(game);
        game.Until(() => Track == 1);
        game.Click("Slot_0x1");
        game.Until(() => ears.Music[2] == (isWon ? "level_won" : "level_lost"));
        game.Seconds(.6);
        Assert.Equal((1, .25f), (ears.Levels[2], Track));
        // Takes the tune away as if it had ended. The track must not become loud again for that on
        // the way home.
        ears.Music[2] = null;
        foreach (var way in isWon ? new[] { "continue" } : ["quit", "giveup", "quit"])
        {
            game.Until(() => game.CanClick(way), limit: 60);
            game.Click(way);
        }
        var loudest = 0f;
        game.Until(() =>
        {
            // Track looks up "level" by its index, which is -1 when that music is gone, so it is
            // read only while the name is there.
            if (ears.Music.Contains("level")) loudest = Math.Max(loudest, Track);
            return game.Scene == "decor";
        });
        Assert.Equal(.25f, loudest);
    }

    [Fact]
    public void A_level_on_which_nothing_matches_any_more_ends_with_its_tune_and_a_word()
    {
        // Once the two r are tapped only crates are left, and the level is lost although moves may
        // remain.
        new SampleLevel("333\nrr.") { Goals = ["CrateGoal"] }.Play(game);
        game.Click("Slot_0x0");
        game.Until(() => ears.Music[2] == "level_lost");
        game.Seconds(.6);
        Assert.Equal((1, .25f), (ears.Levels[2], Track));
        Assert.Contains("Nothing matches!", game.Text("WInfo"));
        game.Click("pos");
        game.Click("quit");
        game.Until(() => game.Scene == "decor");
    }

    [Fact]
    public void Each_bomb_of_a_chain_sounds_higher_and_softer_and_a_tool_is_heard_as_it_is_picked()
    {
        new SampleLevel("Bgbypc\nbBpcgy\nryBppg\ncbgBcb").Play(game);
        ears.Heard.Clear();
        game.Click("Slot_0x3");
        game.Until(() => Level.Current!.Rule is { moveDate: 1 } rule && rule.GetMode() == PlayingMode.Wait);
        var tones = ears.Heard.Where(h => h.File.StartsWith("match", StringComparison.Ordinal)).ToList();
        Assert.Equal(["match_1", "match_2", "match_3"], tones.Take(3).Select(t => t.File));
        // With i counted from 0, the second bomb has 1/√2, about .71, of the first one's volume
        // and the third about .58.
        Assert.All(tones, (t, i) => Assert.Equal(tones[0].Volume / MathF.Sqrt(i + 1), t.Volume, .001f));
        game.Click("Hammer");
        Assert.Contains("tool_pick", ears.Names);
    }
}
