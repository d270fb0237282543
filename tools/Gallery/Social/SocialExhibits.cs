/*
 * Shows the inbox full, being emptied, and with nothing in it. In is the common way into the decor
 * scene, and the team exhibits use it too: it loads the scene, clears away greeting windows, then
 * hands over to the script.
 */
using Parlour.Engine;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Gallery.Social;

/// <summary>Post, friends and teams.</summary>
static class SocialExhibits
{
    public static readonly IReadOnlyList<Exhibit> All =
    [
        In("inbox", game =>
        {
            game.Click("mail");
            game.Seconds(1);
            game.Click("letter_cat");
            game.Click("read");
        }, Post),
        In("inbox-taken", game =>
        {
            game.Click("mail");
            game.Seconds(1);
            game.Click("accept");
        }, Post, 0) with { Times = Exhibit.Every(12, 6) },
        In("inbox-empty", game => game.Click("mail"), a => a.publicData.currentLevelPlayed = 1),
    ];

    static void Post(PlayerData player)
    {
        // A player at level 50 with 3 lives, and letters of both kinds, some from names with
        // letters beyond ASCII.
        player.publicData.currentLevelPlayed = 50;
        player.privateData.lives = 3;
        player.Write(MailType.SEND_LIVES, "Ben", "Mia", "Zoë", "Łukasz");
        player.Write(MailType.ASK_LIVES, "Ruth");
    }

    internal static Exhibit In(string name, Action<TestGame> play, Action<PlayerData>? change = null, double seconds = 1.2) => new(name, game =>
    {
        Core.LoadScene(SceneID.DecorScene);
        // Both are awaited, since the scene's name alone doesn't tell that loading is over.
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        // Gives greeting windows time to appear; the loop below would otherwise find none and
        // leave them to cover the script's clicks.
        game.Seconds(1.5);
        // Whatever greets the player first.
        for (; Core.windowManager.currentActiveWindow != null; game.Seconds(1)) game.Press(Key.Escape);
        play(game);
        game.Seconds(seconds);
    })
    {
        Start = new() { Save = Players.Ada(change) },
    };
}
