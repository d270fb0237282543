/*
 * Builds the decor scenes that the gallery draws, each as an Exhibit whose action drives a
 * TestGame to the moment wanted. Furnish writes variants into the save through DecorManager, Enter
 * loads the decor scene and waits for it, and scripted clicks and pauses follow. Room, Hub and
 * PlanOf wrap that path for a bare room, the room with its interface, and the plan. The scripts
 * work on the singletons of the running game, so the order of their steps matters.
 */
using Parlour.Game.Decor;
using Parlour.Game.Dialogue;
using Parlour.Game.Economy;
using Parlour.Game.Foundation;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Gallery.Decor;

/// <summary>The rooms as they are found, furnished at random and finished, and what can be done there.</summary>
static class RoomExhibits
{
    /// <summary>
    /// The index of a name is the room number given to Furnish. The array must stand above All,
    /// since static fields are set in textual order and the list reads it while it is built.
    /// </summary>
    static readonly string[] Names = ["living-room", "bedroom", "kitchen", "winter-garden"];

    /// <summary>
    /// Category numbers as Furnish counts them. Hub furnishes categories 0 to 3, so the Sofa has
    /// been given a variant when the shop opens on it, and the Rug has been left alone.
    /// </summary>
    const int Sofa = 3, Rug = 5;

    /// <summary>
    /// In a mixed room categories 0, 1 and 2 get variants 2, 1 and 3, and category 3 starts again
    /// with 2, because (category * 2 + 1) % 3 runs 1, 0, 2. Several filmed exhibits end on a click
    /// with no pause after it, so their Times count from that click.
    /// </summary>
    public static readonly IReadOnlyList<Exhibit> All =
    [
        .. Names.SelectMany((name, room) => new[]
        {
            Room($"{name}-empty", room, _ => -1),
            Room($"{name}-mixed", room, category => 1 + (category * 2 + 1) % 3),
            Room($"{name}-full", room, _ => 1),
        }),
        .. Names.Select((name, room) => Room($"{name}-alive", room, _ => 1) with { Times = Exhibit.Every(9, 9), View = new(1920, 1080) }),
        Hub("room-screen", _ => { }),
        Hub("room-arrival", _ => { }, Exhibit.Every(6, 12)),
        Hub("room-busy", AddButtons),
        Hub("room-high", AddButtons) with { Aspect = .64f },
        Hub("room-flat", AddButtons) with { Aspect = 2.67f },
        Hub("room-more", game => { AddButtons(game); game.Click("more_left"); game.Seconds(1); }),
        Hub("room-shop", game => { Shop(game).OnDecorShopItemClick(Sofa); game.Seconds(1); }),
        Hub("room-shop-poor", game => { SaveManager.playerData.privateData.totalCoins = 80; Shop(game).OnDecorShopItemClick(Rug); game.Seconds(1); }),
        Hub("room-purchase", game => { Shop(game).OnDecorShopItemClick(Rug); game.Seconds(1); game.Click("confirm"); }, Exhibit.Every(12, 20)),
        Hub("room-star-box", game =>
        {
            (SaveManager.playerData.privateData.starBoxProgress, SaveManager.playerData.privateData.boxTargetLevel) = (5, 3);
            // The counts are changed with the room already on show, so it gets 1.1 s before the
            // box is clicked. The pictures start at the click on ok, however long that button
            // takes to appear.
            game.Seconds(1.1);
            game.Click("star_box");
            game.Until(() => game.CanClick("ok"));
            game.Click("ok");
        }, Exhibit.Every(6, 16)),
        Hub("room-reward", game =>
        {
            Core.windowManager.ShowWindow("AllScene/WClaimReward", new WClaimRewardData("Well done!", Utilities.ParseRegular(["100 money", "5 gem", "2 hammer", "30 infinite_life"])));
            game.Seconds(.6);
            game.Click("claim");
        }, Exhibit.Every(6, 16)),
        Hub("room-list", game => { game.Click("changeroom"); game.Seconds(1); }),
        new("room-list-new", game =>
        {
            // The full name is needed because Hub alone means the method of this class. The
            // pop-ups are cleared before the room is entered, so that they don't get in the way of
            // the click on the list.
            Parlour.Game.Decor.Hub.Instance.PopUps.Clear();
            Enter(game);
            game.Seconds(1.5);
            game.Click("changeroom");
            game.Seconds(1);
        }) { Start = InSeason },
        Hub("room-list-coming", game =>
        {
            // Both changes come before the click, so that the list opens with them in place.
            // Furnish makes room 2 the current one but does not load the scene again.
            DialogueEventData.Instance.ReadRooms("{}");
            Furnish(2, _ => 1);
            game.Click("changeroom");
            game.Seconds(1);
            Core.windowManager.GetWindowController<WChangeRoom>()!.ScrollTo(3);
            game.Seconds(1);
        }),
        Hub("room-prestige", game => { game.Click("prestige"); game.Seconds(1.5); }),
        new("room-prestige-bonus", game =>
        {
            // Categories 0 to 8 get variant 1, and those from 9 on stay as they were found.
            Furnish(2, category => category < 9 ? 1 : -1);
            Enter(game);
            game.Seconds(1.5);
            game.Click("prestige");
            game.Seconds(1);
            game.Click("Bonus");
            game.Seconds(.5);
        }),
        Hub("room-wheel-prizes", game =>
        {
            Core.windowManager.ShowWindow("Decor/WFortuneWheel");
            game.Seconds(1);
            CoinsManager.Instance.Add(50, useAnimation: true);
            GemsManager.Instance.Add(2, useAnimation: true);
            game.Seconds(1.2);
        }),
        Hub("room-core-loop", game => { DecorSceneController.Current!.OnButtonClicked("star"); game.Seconds(2); }),
        Hub("room-look", game => { game.Click("observe"); game.Seconds(1.8); }),
        Hub("room-plan", game => game.Click("sketch"), Exhibit.Every(15, 6)),
        .. new[] { 0, 1, 2, 3, 12 }.Select(PlanOf),
        Hub("room-show-before", game => { RoomShow.Begin(DecorSceneController.Current!); game.Seconds(3); }),
        Hub("room-show-plan", game => { RoomShow.Begin(DecorSceneController.Current!); game.Seconds(3); game.ClickAt(960, 540); game.Seconds(2); }),
        Hub("room-show-after", game => { RoomShow.Begin(DecorSceneController.Current!); for (var i = 0; i < 2; i++) { game.Seconds(3); game.ClickAt(960, 540); } }, [1.5, 2.5, 4, 6, 8]),
        Hub("room-ending", game => { SpecialEnding.Begin(DecorSceneController.Current!); game.Seconds(5); }),
        Hub("room-picture", game =>
        {
            var path = "";
            // The interface gets a second to leave, or it would be in the screenshot.
            DecorSceneController.Current!.TweenOutAllUI();
            game.Seconds(1);
            // The callback ignores what it is given and stores a fixed path, so the window shows
            // the same file name on each run. The path also signals that the screenshot is done,
            // which is why the script waits for it before it reads lastScreenshotSprite.
            Screenshot.Instance.TakeScreenshot(_ => path = "/home/ada/Pictures/Parlour/Screenshot 14-03-2026_10-00-00.jpg");
            game.Until(() => path.Length > 0);
            DecorSceneController.Current.Open("Decor/WScreenshotSaved", new ScreenshotData(path, Screenshot.Instance.lastScreenshotSprite));
            game.Seconds(1);
        }),
        Hub("room-to-level", game => { game.Click("play"); game.Seconds(1); game.Click("play"); }, Exhibit.Every(8, 24)),
    ];

    static DecorShopManager Shop(TestGame game) => DecorSceneController.Current!.decorShopManager!;

    /// <summary>
    /// Furnishes before it enters, so the scene loads with the variants in place, then sends the
    /// interface away to leave the room alone in the picture.
    /// </summary>
    static Exhibit Room(string name, int room, Func<int, int> variant) => new(name, game =>
    {
        Furnish(room, variant);
        Enter(game);
        DecorSceneController.Current!.TweenOutAllUI();
        game.Seconds(1);
    });

    /// <summary>
    /// Starts in room 0 with variant 1 in categories 0 to 3. The coins are set before then runs, so
    /// an exhibit can overwrite them, as room-shop-poor does with 80.
    /// </summary>
    static Exhibit Hub(string name, Action<TestGame> then, IReadOnlyList<double>? times = null) => new(name, game =>
    {
        Furnish(0, category => category is Sofa or < 3 ? 1 : -1);
        SaveManager.playerData.privateData.totalCoins = 12450;
        Enter(game);
        // The arrival is filmed from the end of loading, so it skips the time to settle. The test
        // goes by name, and renaming that exhibit would bring the pause back.
        if (name != "room-arrival") game.Seconds(1.5);
        then(game);
    }) { Times = times ?? [0] };

    // On a day on which the season's room is open, too.
    static Exhibit PlanOf(int room) => new($"room-plan-of-{room}", game =>
    {
        Parlour.Game.Decor.Hub.Instance.PopUps.Clear();
        Furnish(room, _ => -1);
        Enter(game);
        game.Seconds(1.5);
        game.Click("sketch");
        game.Seconds(2);
    }) { Start = InSeason };

    /// <summary>
    /// Being a property, it can stand below All and still be read while the list is built.
    /// </summary>
    static TestOptions InSeason => new() { Now = new(2026, 6, 10, 0, 0, 0, TimeSpan.Zero), Save = Players.Ada(a => a.publicData.currentLevelPlayed = 60) };

    /// <summary>A chest that fills, more on the left than has room, one thing with progress, and one that is locked.</summary>
    static void AddButtons(TestGame game)
    {
        var buttons = Parlour.Game.Decor.Hub.Instance.Buttons;
        string[] icons = ["icon_calendar", "icon_wheel", "icon_offer", "icon_pass", "icon_weekend", "icon_day", "icon_monday", "icon_advent"];
        for (var i = 0; i < icons.Length; i++) buttons.Add(new($"left {i}", HubSide.Left, i, i % 2 == 0 ? "teal" : "yellow", icons[i]) { Caption = () => "2d 4h", Notice = () => "!" });
        buttons.Add(new("collector", HubSide.Right, 4, "purple", "icon_collector") { Caption = () => "32/50" });
        // The chest goes into the save and not among the buttons. The pause at the end gives the
        // hub time to take up what was added before anything is clicked.
        SaveManager.playerData.privateData.treasureChestOffer.Add(new() { offerID = "treasure_chest_1", itemCollected = 120 });
        buttons.Add(new("team", HubSide.Right, 5, "coral", "icon_team") { Locked = () => HubButton.UnlockAt(29) });
        game.Seconds(1.1);
    }

    static void Enter(TestGame game)
    {
        Core.LoadScene(SceneID.DecorScene);
        // Callers use DecorSceneController.Current right after this, so it waits for the end of
        // loading as well as for the scene's name.
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
    }

    /// <summary>Puts a variant of each kind into a room; -1 leaves it as it was found.</summary>
    static void Furnish(int room, Func<int, int> variant)
    {
        // The room is made current first because Build and Use are given a category but no room.
        SaveManager.playerData.publicData.currentRoom = room;
        var decor = DecorManager.Instance;
        for (var category = 0; category < decor.GetTotalCategoryInRoom(room); category++)
        {
            // Any variant below 1 means none, 0 as well as -1. Build comes before Use, so that
            // what is put to use has been built.
            if (variant(category) < 1) continue;
            decor.Build(category, variant(category));
            decor.Use(category, variant(category));
        }
    }
}
