namespace Parlour.Check;

/// <summary>Looks through one kind of content and tells all that is wrong with it.</summary>
public sealed record ContentCheck(string Name, Func<Assets, IEnumerable<Fault>> Run);

/// <summary>All checks of what the game ships. A new kind of content adds its own here; ./test runs them all.</summary>
public static class Checks
{
    public static readonly IReadOnlyList<ContentCheck> All =
    [
        new("texts", TextCheck.Run),
        new("sounds", SoundCheck.Run),
        new("sprites in tables", SpriteCheck.Run),
        new("rooms", RoomCheck.Run),
        new("house", HouseCheck.Run),
        new("free room", FreeRoomCheck.Run),
        new("quests", QuestCheck.Run),
        new("products", ProductCheck.Run),
        new("presents", PrizeCheck.Run),
        new("bundles", BundleCheck.Run),
        new("story texts", StoryTextCheck.Run),
        new("story rows", StoryRowCheck.Run),
        new("ways through the story", StoryWayCheck.Run),
        new("order of the story", StoryOrderCheck.Run),
        new("events", EventCheck.Run),
        new("levels", LevelCheck.Run),
        new("levels and their tutorials", TutorialCheck.Run),
    ];
}
