/*
 * Plays through the free room as a player would, from finding and entering it to buying, dragging,
 * scaling, storing and saving pieces. Tests start with InLoft, or with Furnished, which fills the
 * room with a ready design first; those about the way into the room start from the living room
 * instead. Buy and Drag then send clicks and pointer moves, and results are read both from the
 * controllers on screen and from the saved record. Game time passes only as the tests ask for
 * frames or seconds, so the waits after each input are part of the steps.
 */
using System.Numerics;
using Parlour.Engine;
using Parlour.Game.Decor;
using Parlour.Game.Dialogue;
using Parlour.Game.Foundation;
using Parlour.Game.FreeDecor;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.FreeDecor;

public class FreeRoomTests
{
    static PrivateData Record => SaveManager.playerData.privateData;
    static FreeDecorSceneController Room => FreeDecorSceneController.Current!;
    /// <summary>
    /// Single throws unless exactly one piece with this key stands in the room. After a restart the
    /// piece has to be fetched again, as the old controller belongs to the former scene.
    /// </summary>
    static FreeDecorItemsController Piece(string key) => Room.decorItemList.Single(p => p.decorData.Key == key);

    [Fact]
    public void Whoever_has_furnished_the_living_room_finds_the_loft_and_puts_a_lamp_on_a_table()
    {
        using var game = TestGame.Start(new() { Save = Players.Ada(a => a.privateData.totalCoins = 500) });
        // The loft opens only to those who have furnished the living room, so one variant of each
        // of the twelve kinds is built. This costs no coins, as the sum of 360 further down shows.
        for (var kind = 0; kind < 12; kind++) DecorManager.Instance.Build(kind, 1);
        Core.LoadScene(SceneID.DecorScene);
        Arrive(game);
        game.Click("changeroom");
        game.Seconds(1);
        game.Click("free_decor");
        game.Seconds(.5);
        game.Click("enter");
        game.Until(() => Core.windowManager.IsWindowCurrentlyActive("WPrestige"));
        game.Seconds(.5);
        game.Press(Key.Escape);
        Arrive(game);
        Assert.True(Record.isFreeDecorRoom);

        Buy(game, "2-1");
        // The first purchase brings up help pages: four clicks on next lead to the last one, where
        // done closes it.
        for (var page = 1; page < 5; page++)
        {
            game.Click("next");
            game.Seconds(.2);
        }
        game.Click("done");
        game.Seconds(1);
        var table = Piece("2-1");
        game.Click("confirm_customize_decor");
        game.Seconds(1);

        Buy(game, "5-5");
        var lamp = Piece("5-5");
        Assert.Same(lamp, Room.DecorItemSelected);
        // A point over the table, given from its centre. The lamp has to stay there within .02 and
        // not sink to the floor.
        var onTable = table.Place + new Vector2(.8f, .9f);
        Drag(game, lamp, onTable);
        Assert.Equal(onTable.X, lamp.Place.X, .02f);
        Assert.Equal(onTable.Y, lamp.Place.Y, .02f);
        game.Click("flip");
        game.Seconds(.5);
        game.Click("confirm_customize_decor");
        game.Seconds(1);
        // 500 coins less 80 for the table and 60 for the lamp leave 360, and both pieces are
        // saved.
        Assert.Equal((500 - 80 - 60, 2), ((int)Record.totalCoins, FreeDecorSceneController.SavedCount));

        game.Restart();
        game.Click("play");
        Arrive(game);
        lamp = Piece("5-5");
        Assert.True(lamp.flip);
        Assert.Equal(onTable.Y, lamp.Place.Y, .02f);
        // The lamp must still be drawn in front of the table after loading, or it would vanish
        // behind it.
        Assert.True(lamp.SortingOrder > Piece("2-1").SortingOrder);
    }

    /// <summary>
    /// The first row is the only one that tells of the loft. Each other row changes one condition:
    /// bedroom not seen, already in the loft, or first piece already bought.
    /// </summary>
    [Theory]
    [InlineData(true, false, false, true)]
    [InlineData(false, false, false, false)]
    [InlineData(true, true, false, false)]
    [InlineData(true, false, true, false)]
    public void The_list_of_rooms_tells_of_the_loft_once_the_bedroom_was_seen_and_only_who_does_not_know_it(bool hasSeenBedroom, bool isThere, bool hasFurnished, bool isTold)
    {
        using var game = TestGame.Start(new()
        {
            Save = Players.Ada(a =>
            {
                a.privateData.dialogueShowed[(int)DialogueID.Free_Decor_Introduction] = false;
                a.privateData.dialogueShowed[(int)DialogueID.Room2_Intro_1] = hasSeenBedroom;
                (a.privateData.isFreeDecorRoom, a.privateData.hasBoughtFreeDecorFirstItem) = (isThere, hasFurnished);
            }),
        });
        Core.LoadScene(SceneID.DecorScene);
        Arrive(game);
        game.Click("changeroom");
        game.Seconds(1);
        Assert.Equal(isTold, DialogueManager.Instance.IsDialogueShowing(DialogueID.Free_Decor_Introduction));
        // Each click moves the dialogue on. The limit of 8 lets a dialogue that doesn't end fail
        // in the assertion below instead of running on for good.
        for (var i = 0; i < 8 && DialogueManager.Instance.IsShowing; i++)
        {
            game.ClickAt(960, 700);
            game.Seconds(1.5);
        }
        Assert.False(DialogueManager.Instance.IsShowing);
        if (!isThere) game.Click("free_decor");
        game.Seconds(.5);
        // The living room comes first.
        Assert.False(game.CanClick("enter"));
    }

    [Fact]
    public void A_level_is_played_from_the_loft_and_leads_back_there()
    {
        using var game = Furnished(1);
        DecorSceneController.Current!.PlayM3();
        game.Until(() => game.Scene != "decor" && !Core.isLoadingScene);
        Core.LoadScene(SceneID.DecorScene, withLoadingScreen: true);
        Arrive(game);
        // Design 1 has 21 pieces, and all must be back after the scene was left and loaded anew.
        Assert.Equal(21, Room.decorItemList.Count);
    }

    [Fact]
    public void Pieces_come_to_rest_grow_from_their_foot_and_change_places()
    {
        using var game = Furnished(1);
        var sofa = Piece("3-1");
        Drag(game, sofa, new(0, 3));
        // Let go at height 3, the sofa falls until its foot, which is its centre less half its
        // height, reaches the floor. The picture below hangs where it was put.
        Assert.Equal(-1.396f, sofa.Place.Y - sofa.Size.Y / 2, .01f);
        var picture = Piece("8-2");
        Drag(game, picture, new(-3, 1));
        Assert.Equal(1, picture.Place.Y, .02f);

        var chair = Piece("1-1");
        Room.SelectItem(chair);
        game.Seconds(1);
        game.Click("scale");
        game.Seconds(.5);
        var foot = chair.Place.Y - chair.Size.Y / 2;
        for (var i = 0; i < 5; i++) { game.Click("slider_plus"); game.Frames(3); }
        Assert.Equal(1.3f, chair.Scale);
        // The foot is measured before and after growing; if the piece grew from its centre, it
        // would sink into the floor.
        Assert.Equal(foot, chair.Place.Y - chair.Size.Y / 2, .001f);

        // The sorted numbers must be the same before and after, so pieces only trade places in the
        // order and no number is lost or made up.
        var orders = Room.decorItemList.Select(p => p.SortingOrder).Order().ToList();
        Room.BringTo(0);
        Assert.Equal(0, Room.Layer);
        Assert.Equal(orders, Room.decorItemList.Select(p => p.SortingOrder).Order());

        // A mirror right below the ceiling that has grown comes down when it is let go.
        var mirror = Piece("8-1");
        Drag(game, mirror, new(-1, 4));
        // The upper edge is noted before the mirror grows. After confirming it must be there
        // again, and the saved position must match the lowered one.
        var top = mirror.Place.Y + mirror.Size.Y / 2;
        mirror.SetScale(1.3f);
        game.Click("confirm_customize_decor");
        Assert.Equal(top, mirror.Place.Y + mirror.Size.Y / 2, .01f);
        Assert.Equal(mirror.Place.Y, Utilities.ToVector2(mirror.Record.position).Y, .001f);
    }

    [Fact]
    public void An_unsteady_press_chooses_a_piece_without_moving_it_and_later_it_follows_from_the_first_pixel_on()
    {
        using var game = Furnished(1);
        var picture = Piece("8-2");
        var place = picture.Place;
        // Presses on the picture, moves sideways by this many pixels and lets go, then returns
        // where the picture is. The press point is worked out each time, since the view may have
        // shifted.
        Vector2 Wander(float by)
        {
            var at = game.App.Camera.WorldToScreen(picture.Place);
            game.App.Input.PointerDown(at);
            game.Frames(2);
            game.App.Input.PointerMoved(at + new Vector2(by, 0));
            game.Frames(2);
            game.App.Input.PointerUp(at + new Vector2(by, 0));
            game.Seconds(.2);
            return picture.Place;
        }
        // The piece isn't chosen yet, so even 20 pixels only choose it.
        Assert.Equal(place, Wander(20));
        Assert.Equal(picture, Room.DecorItemSelected);
        // The second of a double click.
        Assert.Equal(place, Wander(20));
        // Waits until the next press no longer counts as part of a double click. With the piece
        // chosen, 2 pixels are then enough to move it.
        game.Seconds(.5);
        Assert.True(Wander(2).X > place.X);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void A_furnished_room_doesn_t_move_when_its_pieces_are_touched_and_confirmed(int design)
    {
        using var game = Furnished(design);
        var before = Record.freeDecorSaveDatas.ConvertAll(i => (i.uniqueId, i.position, i.scale, i.sortingOrder, i.flip, i.dateBought));
        Assert.Equal(before.Count, Room.decorItemList.Count);
        // Runs the placing rules on pieces that already lie well, then saves. Positions and scales
        // are compared as saved, so the slightest shift or rounding would show.
        foreach (var piece in Room.decorItemList) piece.ConstrainColliders();
        Room.SaveDecor();
        Assert.Equal(before, Record.freeDecorSaveDatas.ConvertAll(i => (i.uniqueId, i.position, i.scale, i.sortingOrder, i.flip, i.dateBought)));
    }

    [Fact]
    public void The_list_of_rooms_says_how_much_stands_in_the_loft()
    {
        using var game = Furnished(1);
        for (var kind = 0; kind < 12; kind++) DecorManager.Instance.Build(kind, 1);
        game.Click("changeroom");
        game.Seconds(1);
        // 21 are the pieces of design 1. The number after the slash is not the inventory size,
        // which Furnished sets to 40.
        Assert.Contains("21/30", game.Text("Client Item 0"));
    }

    [Fact]
    public void Dropped_changes_leave_the_room_as_it_was_and_new_pieces_in_the_inventory()
    {
        using var game = Furnished(1);
        var chair = Piece("1-1");
        var place = chair.Place;
        Buy(game, "5-5");
        Drag(game, chair, new(-4, -3));
        game.Press(Key.Escape);
        game.Seconds(.5);
        // Escape with changes pending asks first, and pos agrees to drop them.
        game.Click("pos");
        game.Seconds(1);
        Assert.Null(Room.DecorItemSelected);
        Assert.Equal(place, chair.Place);
        // The lamp is paid for and stays in the record as the 22nd piece, but it no longer stands
        // among the 21 in the room.
        Assert.Equal((22, 21), (Record.freeDecorSaveDatas.Count, Room.decorItemList.Count));
        Assert.True(game.CanClick("play"));

        // Storing one keeps what was done to the others.
        Drag(game, chair, new(3, -3));
        Drag(game, Piece("10-1"), new(0, -3));
        game.Click("store_item");
        game.Seconds(1);
        Assert.StartsWith("3", chair.Record.position);
        // The stored piece keeps its record, so there are still 22, while the number standing in
        // the room falls from 21 to 20.
        Assert.Equal((22, 20), (Record.freeDecorSaveDatas.Count, FreeDecorSceneController.SavedCount));

        // A press beside the pieces keeps the changes, too.
        Drag(game, chair, new(-4, -3));
        game.ClickAt(960, 990 - 700);
        game.Seconds(1);
        Assert.Null(Room.DecorItemSelected);
        // Positions are saved rounded to three decimals, so the expected text is built from
        // rounded values too.
        Assert.Equal(FreeDecorInventory.Text(new(MathF.Round(chair.Place.X, 3), MathF.Round(chair.Place.Y, 3))), chair.Record.position);
    }

    [Fact]
    public void A_piece_on_the_pointer_comes_to_rest_in_a_resized_window_and_when_the_pointer_is_lost()
    {
        using var game = Furnished(1);
        var chair = Piece("1-1");
        game.App.Input.PointerDown(game.App.Camera.WorldToScreen(chair.Place));
        game.Frames(2);
        game.App.Input.PointerMoved(game.App.Camera.WorldToScreen(new(0, 4)));
        game.Frames(2);
        // The order the sprite is really drawn in, which differs from SortingOrder while a piece
        // is held: then it is in front of all others.
        int Drawn(FreeDecorItemsController piece) => piece.Object.FindDeep(piece.decorData.Key)!.Get<SpriteRenderer>()!.Order;
        Assert.Equal(chair, Room.decorItemList.MaxBy(Drawn));
        game.App.Screen.Resize(1024, 600);
        game.Frames(2);
        game.App.Input.PointerLost();
        game.Seconds(.5);
        // The pointer was lost at height 4, far above the floor, so a foot within this range shows
        // that the piece came down without a proper release.
        Assert.InRange(chair.Place.Y - chair.Size.Y / 2, -4.82f, -1.38f);
        Assert.Equal(FreeDecorSceneController.DrawOrder(chair.SortingOrder), Drawn(chair));
    }

    [Fact]
    public void What_is_put_down_before_the_tools_shows_above_them()
    {
        using var game = Furnished(1);
        // The lower edge of a piece in screen pixels, where larger numbers are further down.
        float Foot(FreeDecorItemsController piece) => game.App.Camera.WorldToScreen(piece.Place - piece.Size / 2).Y;
        var bear = Piece("10-3");
        Drag(game, bear, new(0, -4.4f));
        // While a piece is chosen its foot shows at 848 at the lowest, which leaves the space
        // below to the tools. Once confirmed, it shows further down, at 930 to 1010.
        Assert.InRange(Foot(bear), 700, 848);
        game.Click("confirm_customize_decor");
        game.Seconds(1);
        Assert.InRange(Foot(bear), 930, 1010);

        // A high window has room for both, until it is a wide one again.
        game.App.Screen.Resize(700, 1080);
        Drag(game, bear, new(0, -4.4f));
        game.App.Screen.Resize(1920, 1080);
        game.Seconds(1);
        Assert.InRange(Foot(Room.DecorItemSelected!), 700, 848);
    }

    [Fact]
    public void Whoever_closes_the_program_with_a_piece_in_hand_finds_everything_where_it_was_put()
    {
        using var game = Furnished(1);
        Buy(game, "9-6");
        Drag(game, Piece("9-6"), new(3, -3));
        Drag(game, Piece("1-1"), new(-4, -3));
        // Nothing was confirmed before the restart, so both the new piece and the moved chair must
        // have been saved on closing.
        game.Restart();
        game.Click("play");
        Arrive(game);
        Assert.Equal((3, -4), (MathF.Round(Piece("9-6").Place.X), MathF.Round(Piece("1-1").Place.X)));
    }

    [Fact]
    public void A_piece_behind_the_buttons_is_chosen_while_the_player_looks_at_the_room()
    {
        using var game = Furnished(1);
        var bear = Piece("10-3");
        Drag(game, bear, new(6.9f, -4.4f));
        game.Click("confirm_customize_decor");
        game.Seconds(1);
        // The buttons lie over the bear here and take the press. Escape then closes whatever that
        // press opened.
        Assert.NotEqual(bear, Pressed());
        game.Press(Key.Escape);
        game.Seconds(1);

        game.Click("observe");
        game.Seconds(1);
        Assert.Equal(bear, Pressed());
        Assert.True(game.CanClick("flip") && !game.CanClick("play") && !Core.blockInput);

        // Presses where the bear is on screen now and returns the chosen piece, or null if there
        // is none.
        FreeDecorItemsController? Pressed()
        {
            var at = game.App.Camera.WorldToScreen(bear.Place);
            game.App.Input.PointerDown(at);
            game.Frames(3);
            game.App.Input.PointerUp(at);
            game.Seconds(1);
            return Room.DecorItemSelected;
        }
    }

    [Fact]
    public void In_a_high_window_a_press_on_the_sky_lets_go_of_a_piece()
    {
        using var game = Furnished(1);
        game.App.Screen.Resize(640, 1000);
        Room.SelectItem(Piece("1-1"));
        game.Seconds(1);
        game.App.Input.PointerDown(new(320, 120));
        game.App.Input.PointerUp(new(320, 120));
        game.Seconds(1);
        Assert.Null(Room.DecorItemSelected);
    }

    [Fact]
    public void Damaged_records_don_t_keep_the_others_away()
    {
        // The first record names a piece that doesn't exist and is left out. The second is a real
        // piece with an unreadable position and a scale of 0; it is kept and gets scale 1.
        using var game = InLoft(a => a.privateData.freeDecorSaveDatas =
        [
            new() { uniqueId = "99-1_0", categoryIdx = 99, variantIdx = 1, hasPlaced = true },
            new() { uniqueId = "1-1_0", categoryIdx = 1, variantIdx = 1, hasPlaced = true, position = "?", scale = "0" },
        ]);
        Assert.Equal("1-1", Assert.Single(Room.decorItemList).decorData.Key);
        Assert.Equal(1, Room.decorItemList[0].Scale);
    }

    /// <summary>
    /// Needs shop_inventory within reach and enough coins. It asks for the piece by key instead of
    /// looking for it in the list, and pos confirms the purchase. The new piece is then in the room
    /// and chosen.
    /// </summary>
    static void Buy(TestGame game, string key)
    {
        game.Click("shop_inventory");
        game.Seconds(1);
        var shop = Core.windowManager.GetWindowController<WFreeDecorShop>()!;
        shop.AskToBuy(FreeDecorData.Instance.allData[key]);
        game.Seconds(.6);
        game.Click("pos");
        game.Seconds(1.5);
    }

    static void Drag(TestGame game, FreeDecorItemsController piece, Vector2 to)
    {
        var camera = game.App.Camera;
        game.App.Input.PointerDown(camera.WorldToScreen(piece.Place));
        game.Frames(2);
        for (var i = 1; i <= 5; i++)
        {
            // Each step starts from where the piece is now, not from where it was picked up. If it
            // follows exactly, a way from 0 to 1 goes over .2, .52, .81 and .96 to 1. The camera
            // is asked each time, as choosing a piece can shift the view.
            game.App.Input.PointerMoved(camera.WorldToScreen(Vector2.Lerp(piece.Place, to, i / 5f)));
            game.Frames(1);
        }
        game.App.Input.PointerUp(camera.WorldToScreen(to));
        game.Seconds(.5);
    }

    static void Arrive(TestGame game)
    {
        // The scene has its name before loading is over, so both are checked; the wait after that
        // lets the room settle before the first input.
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        game.Seconds(1.5);
    }

    internal static TestGame Furnished(int design) => InLoft(a =>
    {
        a.privateData.freeDecorSaveDatas = Designs.Read(design);
        (a.privateData.totalCoins, a.privateData.totalAvailableFreeDecorInventory, a.privateData.hasBoughtFreeDecorFirstItem) = (500, 40, true);
    });

    /// <summary>
    /// The change runs after the loft is set, so a test can override it, and before the game
    /// starts, so the room loads from the finished record. The caller disposes of the game.
    /// </summary>
    internal static TestGame InLoft(Action<PlayerData> change)
    {
        var game = TestGame.Start(new()
        {
            Save = Players.Ada(a =>
            {
                a.privateData.isFreeDecorRoom = true;
                change(a);
            }),
        });
        Core.LoadScene(SceneID.DecorScene);
        Arrive(game);
        return game;
    }
}
