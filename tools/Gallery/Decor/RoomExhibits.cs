using Parlour.Game.Decor;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Gallery.Decor;

/// <summary>The rooms: as they are found, furnished at random, and finished.</summary>
static class RoomExhibits
{
    static readonly string[] Names = ["living-room", "bedroom", "kitchen"];

    public static readonly IReadOnlyList<Exhibit> All =
    [
        .. Names.SelectMany((name, room) => new[]
        {
            Room($"{name}-empty", room, _ => -1),
            Room($"{name}-mixed", room, category => 1 + (category * 2 + 1) % 3),
            Room($"{name}-full", room, _ => 1),
        }),
    ];

    static Exhibit Room(string name, int room, Func<int, int> variant) => new(name, game =>
    {
        Furnish(room, variant);
        Core.LoadScene(SceneID.DecorScene);
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        game.Seconds(1.5);
    });

    /// <summary>Puts a variant of each kind into a room; -1 leaves it as it was found.</summary>
    public static void Furnish(int room, Func<int, int> variant)
    {
        SaveManager.playerData.publicData.currentRoom = room;
        var decor = DecorManager.Instance;
        for (var category = 0; category < decor.GetTotalCategoryInRoom(room); category++)
        {
            if (variant(category) < 1) continue;
            decor.Build(category, variant(category));
            decor.Use(category, variant(category));
        }
    }
}
