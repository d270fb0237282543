/*
 * Tests that progress survives a killed process and damaged files. The first test lets a process
 * save constantly, kills it, opens the same folder again and compares the record with the number
 * of saves reported. The second damages the newest save at random and checks that loading either
 * notices and takes the previous one or, without a password, may accept the change. Fixed seeds
 * make the random choices repeatable.
 */
using Parlour.Engine;
using Parlour.Game;
using Parlour.Game.Player;

namespace Parlour.Tests.Game.Player;

/// <summary>What happens to saved games in the wild. The long run kills and damages until nothing is left to chance.</summary>
public sealed class SurvivalTests
{
    /// <summary>
    /// Any value of the variable counts. It raises the kills per seed from 1 to 250 and the damaged
    /// loads from 500 to 50,000.
    /// </summary>
    static readonly bool IsLong = Environment.GetEnvironmentVariable("PARLOUR_LONG") != null;

    [Fact]
    public async Task A_killed_game_keeps_all_but_its_last_action()
    {
        var kills = IsLong ? 250 : 1;
        await Task.WhenAll(Enumerable.Range(0, 4).Select(seed => Task.Run(() => KillAgainAndAgain(seed, kills))));
    }

    static void KillAgainAndAgain(int seed, int kills)
    {
        var random = new Random(seed);
        var folder = Directory.CreateTempSubdirectory("parlour-").FullName;
        for (var kill = 0; kill < kills; kill++)
        {
            var saved = ConstantSaving.RunAndKill(folder, random.Next(40));
            using var app = ConstantSaving.Open(folder);
            var data = SaveManager.LoadGame()?.privateData;
            Assert.Equal(LoadOutcome.Loaded, app.Single<SavedGame>().LoadOutcome);
            // The process may have finished one more save than it could report before it died, but
            // none that it reported may be missing.
            Assert.InRange(data!.totalGems, saved, saved + 1);
            // Equal gems and coins show that the record comes from one save and is not a mix of
            // two.
            Assert.Equal(data.totalGems, data.totalCoins);
        }

        Directory.Delete(folder, recursive: true);
    }

    [Theory]
    [InlineData("a password")]
    [InlineData("")]
    public void A_damaged_save_gives_way_to_the_previous_one_and_is_kept(string password)
    {
        var files = new MemoryFiles();
        using var app = new GameApp(new AppOptions { Files = files });
        app.SetSingle(new GameOptions { ContentFolder = "", SavePassword = password });
        // Writes 1 gem and then 2, so the previous file holds 1 and the newest 2. The loop ends
        // with 3 in memory, which is not saved.
        for (SaveManager.playerData.privateData.totalGems = 1; SaveManager.playerData.privateData.totalGems < 3; SaveManager.playerData.privateData.totalGems++)
            SaveManager.WriteSaveGameToDisk();
        var (newest, previous) = (files.Read("playerData.sav"), files.Read("playerData.sav.previous"));

        var random = new Random(1);
        for (var time = 0; time < (IsLong ? 50_000 : 500); time++)
        {
            var damaged = Damage(newest, random);
            // Both files are put back each time, because a load that restores may change them.
            files.Write("playerData.sav", damaged);
            files.Write("playerData.sav.previous", previous);
            var record = SaveManager.LoadGame();
            Assert.NotNull(record);
            // The set-aside copy tells that the damage was noticed. It is deleted below so that
            // the next one gets number 1 again.
            if (files.Exists("playerData.sav.damaged-1"))
            {
                Assert.Equal(1, record.privateData.totalGems);
                Assert.Equal(LoadOutcome.Restored, app.Single<SavedGame>().LoadOutcome);
                Assert.Equal(damaged, files.Read("playerData.sav.damaged-1"));
                files.Delete("playerData.sav.damaged-1");
            }
            else
            {
                // Without a password nothing tells a changed digit from a real one.
                Assert.True(password == "" || damaged.AsSpan().SequenceEqual(newest), $"change {time} went unnoticed");
            }
        }
    }

    /// <summary>
    /// Makes one to three changes: cutting off the end, removing, inserting or zeroing a byte, or,
    /// in half of the draws, flipping one bit. Changes can cancel each other out, which is why the
    /// caller also accepts a result equal to the newest file.
    /// </summary>
    static byte[] Damage(byte[] file, Random random)
    {
        var bytes = file.ToList();
        for (var changes = random.Next(1, 4); changes > 0; changes--)
        {
            var at = random.Next(bytes.Count);
            switch (random.Next(8))
            {
                case 0: bytes.RemoveRange(at, bytes.Count - at); break;
                case 1: bytes.RemoveAt(at); break;
                case 2: bytes.Insert(at, (byte)random.Next(256)); break;
                case 3: bytes[at] = 0; break;
                default: bytes[at] ^= (byte)(1 << random.Next(8)); break;
            }

            // A cut at position 0 leaves nothing, and another change would then index into an
            // empty list.
            if (bytes.Count == 0) break;
        }

        return [.. bytes];
    }
}
