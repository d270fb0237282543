/*
 * Checks which music and sounds are played, by handing the game an Ears as its platform and
 * reading the names it has noted. Each test makes its Ears before the game, then triggers
 * something and lets time pass before looking.
 */
using Parlour.Engine;
using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Game.Tournaments;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Shell;

public class SoundTests
{
    [Fact]
    public void The_free_room_has_music_of_its_own()
    {
        var ears = new Ears();
        using var game = TestGame.Start(new() { Platform = () => ears, Save = Players.Ada(a => a.privateData.isFreeDecorRoom = true) });
        Core.LoadScene(SceneID.DecorScene);
        game.Until(() => ears.Music.Contains("free_room"));
    }

    [Fact]
    public void Tips_leagues_and_points_sound_like_themselves()
    {
        var ears = new Ears();
        using var game = TestGame.Start(new() { Platform = () => ears });
        TooltipManager.Instance.ShowTooltip(game.App.Root.FindDeep("play")!, "", "Text");
        PointsManager.Instance.Add(5, useAnimation: true);
        game.Seconds(3);
        Assert.Contains("tooltip", ears.Names);
        // Points arrive with an animation of their own and must not borrow the sound of coins.
        Assert.DoesNotContain(ears.Names, n => n.StartsWith("coin", StringComparison.Ordinal));
        // Both start from Silver, so Gold is a rise and Bronze a fall.
        foreach (var (after, sound) in (ReadOnlySpan<(TournamentLeague, string)>)[(TournamentLeague.Gold, "league_up"), (TournamentLeague.Bronze, "league_down")])
        {
            Core.windowManager.ShowWindow("Decor/WLeagueInfo", new TournamentEnd(1, [], TournamentLeague.Silver, after, IsMini: false));
            game.Seconds(2);
            // The names of the first round are still in the list, so the latest one counts.
            Assert.Equal(sound, ears.Names.Last(n => n.StartsWith("league", StringComparison.Ordinal)));
            game.Click("close");
            game.Seconds(1);
        }
    }
}
