/*
 * Lets players upload a picture of their free room and look at each other's through a small local
 * server. The constructor teaches the server to keep uploaded pictures in a dictionary and to hand
 * them out again by path. Start opens a game for one player against that server, with a platform
 * whose screenshots have a chosen width. That width is how a test tells whose room it is shown.
 * The server and its pictures outlast the single games of a test, so one player can upload before
 * another visits.
 */
using System.Text.Json.Nodes;
using Parlour.Engine;
using Parlour.Game.Decor;
using Parlour.Game.Foundation;
using Parlour.Game.Online;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Game.Social;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.FreeDecor;

public sealed class VisitTests : IDisposable
{
    readonly TestServer server = new();
    readonly Dictionary<string, byte[]> rooms = [];

    public VisitTests() => server.Answer = request =>
    {
        // A path without a picture gets 404, which is how a visit to somebody unknown fails.
        if (request.Method == "GET") return rooms.TryGetValue(request.Path, out var file) ? new(file, Type: "image/jpeg") : new("{}", 404);
        if (request.Path != "/user/upload_visit_image") return new("{}", 404);
        var body = JsonNode.Parse(request.Body)!;
        // Stored under the path made from the posted user id, so a later GET finds the same bytes,
        // and a second upload by the same player replaces the first.
        rooms[$"/free_decor_screenshot/{body["userid"]}/free_decor_visit_image.jpg"] = Convert.FromBase64String((string)body["imagebinary"]!);
        return new("""{"success": true, "message": "", "data": null}""");
    };

    public void Dispose() => server.Dispose();

    [Fact]
    public void Two_players_see_each_other_s_rooms()
    {
        // Each game is disposed of at the end of its round, before the next player starts. Only
        // the server carries the pictures over.
        foreach (var (me, width) in new[] { ("ada", 200), ("ben", 120) })
        {
            using var game = Start(me, (byte)width, design: 1);
            game.Click("submit_decor");
            game.Until(() => SaveManager.playerData.publicData.hasUploadedFreeDecor);
            game.Seconds(2);
            Assert.DoesNotContain("Submit", game.Text("submit_decor"));
            Assert.Equal("round_grey", game.App.Root.FindDeep("submit_decor")!.GetAllBelow<Button>().First().Look);
        }
        foreach (var (me, other, width) in new[] { ("ada", "ben", 120), ("ben", "ada", 200) })
        {
            // The visitor's own screen is 10 wide, so a width of 120 or 200 can only come from the
            // other player's upload.
            using var game = Start(me, 10, design: 0);
            DecorSceneController.Current!.VisitFreeDecor(other, other, null);
            game.Until(() => game.CanClick("back"));
            Assert.Equal(width, game.App.Sprites.Get("visited room").Size.X);
            Assert.Contains(other, game.Text("Visited player"));
            Assert.False(game.CanClick("play"));
            game.Press(Key.Escape);
            game.Until(() => game.CanClick("play"));
            Assert.False(DecorSceneController.Current.isVisitFreeDecor);
        }
    }

    [Fact]
    public void A_visit_that_is_called_off_doesnt_come()
    {
        using var game = Start("ada", 10, design: 0);
        rooms["/free_decor_screenshot/_v2/ben/free_decor_visit_image.jpg"] = new Screen(120).WriteJpeg(new(120, 50, []), 50)!;
        // This sign-in stays unanswered until after Escape, so the visit is still waiting when it
        // is called off. The late answer must then neither open the room nor lead to more
        // requests.
        var signedIn = new Reply<string>();
        WebRequestManager.Instance.GetToken = () => signedIn;
        DecorSceneController.Current!.VisitFreeDecor("ben", "Ben", null);
        game.Seconds(1);
        game.Press(Key.Escape);
        signedIn.Answer("ada");
        game.Seconds(3);
        Assert.Single(server.Requests);
        Assert.True(game.CanClick("play"));
    }

    [Fact]
    public void A_visit_that_fails_and_a_room_with_too_little_in_it_are_explained()
    {
        using var game = Start("ada", 10, design: 0);
        DecorSceneController.Current!.VisitFreeDecor("nobody", "Nobody", null);
        game.Until(() => game.CanClick("pos"));
        game.Click("pos");
        game.Until(() => game.CanClick("submit_decor"));
        game.Click("submit_decor");
        game.Seconds(1);
        // Design 0 puts no pieces in, so submitting only brings up a message that names the number
        // 5, and nothing reaches the server's pictures.
        Assert.Contains("5", game.Text("WInfo"));
        Assert.Empty(rooms);
    }

    TestGame Start(string me, byte width, int design)
    {
        var game = TestGame.Start(new()
        {
            Save = Players.Ada(a =>
            {
                (a.privateData.isFreeDecorRoom, a.publicData.facebookId) = (true, "fb");
                if (design > 0) a.privateData.freeDecorSaveDatas = Designs.Read(design);
            }),
            Platform = () => new Screen(width),
            Addresses = new() { Content = server.Address },
        });
        // The sign-in and team service are set before the scene loads, so that the room already
        // knows the player by this name.
        WebRequestManager.Instance.GetToken = () => Reply<string>.Of(me);
        TeamManager.Instance.Service = new MemoryTeams { PlayerId = me };
        TeamManager.Instance.Init();
        Core.LoadScene(SceneID.DecorScene);
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        game.Seconds(1.5);
        return game;
    }

    /// <summary>Sees a picture of a certain width, and writes it as a file that tells no more.</summary>
    sealed class Screen(byte width) : LoopbackPlatform
    {
        /// <summary>
        /// Returns a picture of the set width whatever size is wanted; it holds no pixels.
        /// </summary>
        public override Picture? Capture(int wanted, bool anew = false) => new(width, 50, []);

        /// <summary>
        /// Only the start of a PNG, up to width and height, which is enough to read the size. The
        /// width goes into a single byte, 120 becoming 0, 0, 0, 120, so it must stay below 256.
        /// </summary>
        public override byte[]? WriteJpeg(Picture picture, int quality) => [0x89, .. "PNG\r\n\u001a\n"u8, 0, 0, 0, 13, .. "IHDR"u8, 0, 0, 0, (byte)picture.Width, 0, 0, 0, 50];
    }
}
