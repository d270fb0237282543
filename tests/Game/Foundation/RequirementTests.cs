/*
 * Checks requirement texts such as "game_level:>= 7", a key and mostly a condition after the
 * colon. The constructor fills a new player's record with known numbers and registers three keys
 * of its own; the tests then ask Utilities with room 4 and look at the result and at the game's
 * log.
 */
using Parlour.Game.Foundation;
using Parlour.Game.Player;

namespace Parlour.Tests.Game.Foundation;

public sealed class RequirementTests : IDisposable
{
    readonly PlainGame game = new("2026-03-10");

    public RequirementTests()
    {
        // The cases are built around this 7: ">= 7" passes and "> 7" does not.
        SaveManager.playerData.publicData.currentLevelPlayed = 7;
        SaveManager.playerData.privateData.energyDepletedCount = 3;
        var requirements = game.App.Single<Requirements>();
        // Beyond the range of int, as is the 2147483648 it is compared with, so the comparison has
        // to be wider.
        requirements.Register("big", r => r.Holds(5_000_000_000));
        // The condition starts after the first word, here ">= 1". Words keep their case, while Is
        // in the next key takes "ROOM_4" for "room_4".
        requirements.Register("decor_bought", r => r.Words[0] == "ROOM_10-Fireplace" && r.Holds(1, after: 1));
        requirements.Register("force_decor", r => r.Room == 4 && r.Is("room_4"));
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("", true)]
    [InlineData("ALWAYS_UNLOCKED", true)]
    [InlineData("ALWAYS_LOCKED", false)]
    [InlineData("CHECK_FROM_CODE", false)]
    [InlineData("GAME_LEVEL:>= 7", true)]
    [InlineData("game_level:> 7", false)]
    [InlineData("game_level:< 8", true)]
    [InlineData("game_level:<= 6", false)]
    [InlineData("game_level:= 7", true)]
    [InlineData("game_level:!= 7", false)]
    [InlineData("big:>= 2147483648", true)]
    [InlineData("energy_depleted:odd", true)]
    [InlineData("energy_depleted:EVEN", false)]
    [InlineData("energy_depleted:>= 4", false)]
    [InlineData("one_of_hint_owned:= 3", true)]
    [InlineData("one_of_hint_owned:> 4", false)]
    [InlineData("is_in_free_decor_room:false", true)]
    [InlineData("decor_bought:ROOM_10-Fireplace >= 1", true)]
    [InlineData("force_decor:ROOM_4", true)]
    [InlineData("min_game_version:1.0", true)]
    [InlineData("min_game_version:99.0", false)]
    public void A_text_passes_or_not_in_every_culture(string text, bool passes)
    {
        Cultures.Each(() => Assert.Equal(passes, Utilities.CheckRequirements(4, text)));
        // A requirement that is merely not met is no error and leaves no entry.
        Assert.Empty(game.Log);
    }

    [Theory]
    [InlineData("no_such_key:1")]
    [InlineData("game_level:== 7")]
    [InlineData("game_level:7")]
    [InlineData("game_level:>= seven")]
    [InlineData("game_level")]
    [InlineData("min_game_version:new")]
    public void A_malformed_text_is_logged_once_and_does_not_pass(string text)
    {
        Assert.False(Utilities.CheckRequirements(4, text));
        // Asked again because the same bad text must be logged only the first time.
        Assert.False(Utilities.CheckRequirements(4, text));
        Assert.Contains(text, Assert.Single(game.Log).Text);
    }

    [Fact]
    public void All_of_a_list_must_pass()
    {
        string[] texts = ["game_level:>= 7", "game_level:>= 30", "no_such_key:1"];
        Assert.False(Utilities.CheckRequirements(4, texts));
        // Gives the first text that does not pass, before the malformed one after it; for an empty
        // list there is none, hence null.
        Assert.Equal(texts[1], Utilities.GetNotPassedRequirement(texts, 4));
        Assert.True(Utilities.CheckRequirements(4, texts[..1]));
        Assert.Null(Utilities.GetNotPassedRequirement([], 4));
    }
}
