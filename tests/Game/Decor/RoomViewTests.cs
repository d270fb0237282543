/*
 * Checks what the decor scene draws and what answers to a press in it, by its sprites, its camera
 * and the hits of the input. InRoom applies changes to DecorManager before it loads the scene, so
 * that a test names the furniture it wants and the scene is built with it. The check of the
 * backgrounds needs no game and reads the baked sprite tables and their pages from disk.
 */
using Parlour.Engine;
using Parlour.Game.Decor;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;
using Parlour.Tests.Tools.Bake;

namespace Parlour.Tests.Game.Decor;

public class RoomViewTests
{
    const int Sofa = 3, Rug = 5;

    [Fact]
    public void The_room_shows_what_is_in_use_and_what_is_tried_out()
    {
        using var game = InRoom(decor => decor.Build(Sofa, 2), decor => decor.Use(Sofa, 2));
        var room = game.App.Root.GetBelow<DecorController>()!;
        string[] Shown(int kind) => [.. room.Find(kind)!.Things.Where(t => t.Object.Active).Select(t => t.SpriteName)];
        Assert.Equal(["decor_0-sofa_2"], Shown(Sofa));
        Assert.Empty(Shown(Rug));

        room.ChangeDecor(Sofa, 3, withAnim: true);
        room.ChangeDecor(Rug, 1, withAnim: true);
        game.Seconds(1);
        Assert.Equal(["decor_0-sofa_3"], Shown(Sofa));
        Assert.Equal(["decor_0-rug_1"], Shown(Rug));

        // ChangeDecor only tried out sofa 3 and rug 1 in the view. Drawing anew from what is in
        // use brings back sofa 2 and no rug.
        room.UpdateView();
        Assert.Equal(["decor_0-sofa_2"], Shown(Sofa));
        Assert.Empty(Shown(Rug));
    }

    [Fact]
    public void An_outline_invites_to_buy_what_has_never_stood_there()
    {
        using var game = InRoom();
        Assert.False(game.App.Root.FindDeep("rug_line_0") is not null);

        // With kinds 0, 1 and 2 built the rug gets an outline, but the sofa, not built either,
        // doesn't: being unbuilt isn't enough for one.
        using var later = InRoom(decor => decor.Build(0, 1), decor => decor.Build(1, 1), decor => decor.Build(2, 1));
        Assert.NotNull(later.App.Root.FindDeep("rug_line_0"));
        Assert.Null(later.App.Root.FindDeep("sofa_line_0"));
    }

    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(1600, 600)]
    [InlineData(1000, 1000)]
    public void The_whole_room_shows_in_any_window(int width, int height)
    {
        using var game = InRoom();
        game.App.Screen.Resize(width, height);
        var sofa = game.App.Root.GetBelow<DecorController>()!.Find(Sofa)!.Things[0].Object;
        var view = game.App.Camera.ViewSize;

        // At least 20 by 11.24 has to be seen in any shape of window. At equal scale, 1920 by 1080
        // with a width of 20 sees 11.25 in height, while 1600 by 600 needs a width of about 30 to
        // reach 11.24.
        Assert.True(view.X >= 20 - .01f && view.Y >= 11.24f, $"{view}");
        Assert.Equal(sofa.Position, game.App.Camera.ScreenToWorld(sofa.ScreenPoint), (a, b) => (a - b).Length() < .001f);
    }

    // A window higher than the drawing goes on with them.
    [Fact]
    public void The_first_and_last_row_of_what_is_outside_a_room_are_nothing_but_sky_and_grass()
    {
        // The rows lie inside the edge of the picture by the first number, the second is the
        // distance between two compared pixels, and a difference of the third in a colour byte
        // counts as visible.
        const int inside = 2, apart = 8, seen = 24;
        // Cells 2 to 5 hold left, top, width and height. A page lies beside the table that names
        // it.
        var rows = from table in Directory.GetFiles(Path.GetDirectoryName(ContentFolder.Find())!, "sprites.tsv", SearchOption.AllDirectories)
                   from line in File.ReadLines(table)
                   let cells = line.Split('\t')
                   where cells[0].StartsWith("background_") || cells[0] == "bg_0"
                   select (Name: cells[0], Page: Path.Combine(Path.GetDirectoryName(table)!, cells[1] + ".page"), Box: cells[2..6].Select(int.Parse).ToArray());
        // Assert.All passes on an empty list, so a search that finds too little has to fail here.
        Assert.True(rows.Count() >= 6);
        Assert.All(rows, row =>
        {
            var ((width, pixels), left, top) = (BakeFolder.Read(row.Page), row.Box[0], row.Box[1]);
            // With top 0 and height 100 these are the rows 2 and 97. Each pixel is compared with
            // the one 8 to its left, so a slow gradient passes and a sharp edge doesn't.
            foreach (var y in new[] { top + inside, top + row.Box[3] - 1 - inside })
                for (var x = left + apart; x < left + row.Box[2]; x++)
                    for (var bit = 0; bit < 24; bit += 8)
                        Assert.True(Math.Abs((int)(pixels[y * width + x] >> bit & 255) - (int)(pixels[y * width + x - apart] >> bit & 255)) < seen, $"{row.Name} has something at {x - left}, {y - top}");
        });
    }

    [Theory]
    [InlineData(900, 760, "floor")]
    [InlineData(700, 560, "sofa")]
    [InlineData(1456, 560, "lamp")]
    [InlineData(1443, 560, "lamp")]
    [InlineData(1420, 560, "wall")]
    [InlineData(1378, 482, "wall")]
    [InlineData(960, 1040, "floor")]
    [InlineData(60, 900, null)]
    public void Things_answer_only_where_they_show(float x, float y, string? thing)
    {
        using var game = InRoom([.. new[] { 0, 1, 2, 3, 9 }.SelectMany(kind => new Action<DecorManager>[] { d => d.Build(kind, 1), d => d.Use(kind, 1) })]);
        DecorSceneController.Current!.TweenOutAllUI();
        game.Seconds(1);
        // The hit part's parent bears the name of the thing. At the same height the lamp answers
        // at x 1443, but x 1420 is already the wall; null means that nothing was hit.
        Assert.Equal(thing, game.App.Input.Hit(new(x, y))?.Parent?.Name);
    }

    [Fact]
    public void A_press_between_the_rods_of_a_chair_means_the_chair_and_nothing_loses_its_place_to_a_neighbour()
    {
        using var game = InRoom();
        var decor = DecorManager.Instance;
        for (var room = 0; room < DecorData.DEFAULT_DECOR_ROOM_COUNT; room++)
        {
            SaveManager.playerData.publicData.currentRoom = room;
            Core.LoadScene(SceneID.DecorScene);
            // From the second room on the scene is decor already, so only isLoadingScene tells
            // that the new room is there.
            game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
            DecorSceneController.Current!.TweenOutAllUI();
            for (var variant = 1; variant <= 3; variant++)
            {
                for (var kind = 0; kind < decor.GetTotalCategoryInRoom(room); kind++) decor.Use(kind, variant);
                DecorSceneController.Current.decorController!.UpdateView();
                game.Seconds(1);
                // Probes 120 by 67 points, 16 apart, up to x 1904 and y 1056. Point 121, for
                // example, is x 16, y 16.
                var places = Enumerable.Range(0, 120 * 67).Select(i => Thing(i % 120 * 16, i / 120 * 16)).CountBy(name => name).ToDictionary();
                // A kind hit at 24 points or fewer is covered too much by its neighbours.
                foreach (var kind in DecorData.Instance[room].Select(r => r.BaseName).Distinct()) Assert.True(places.GetValueOrDefault(kind) > 24, $"room {room}: {kind} {variant}");
                if ((room, variant) == (2, 1)) Assert.Equal("chairs", Thing(534, 720));
            }
        }

        // No hit gives an empty name, since null can't be a key in the dictionary of places.
        string Thing(float x, float y) => game.App.Input.Hit(new(x, y))?.Parent?.Name ?? "";
    }

    static TestGame InRoom(params Action<DecorManager>[] changes)
    {
        var game = TestGame.Start();
        foreach (var change in changes) change(DecorManager.Instance);
        Core.LoadScene(SceneID.DecorScene);
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        return game;
    }
}
