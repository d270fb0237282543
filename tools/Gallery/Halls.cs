namespace Parlour.Gallery;

/// <summary>The exhibits of one part of the game; they share contact sheets.</summary>
public sealed record Hall(string Name, IReadOnlyList<Exhibit> Exhibits);

/// <summary>Everything there is to see. Each part of the game keeps its list in a folder of its own and is named here.</summary>
public static class Halls
{
    public static readonly IReadOnlyList<Hall> All =
    [
        new("scenes", Shell.SceneExhibits.All),
        new("kit", Shell.KitExhibits.All),
        new("currencies", Shell.CurrencyExhibits.All),
        new("menus", Shell.MenuExhibits.All),
        new("shell", Shell.ShellExhibits.All),
        new("prompts", Shell.PromptExhibits.All),
        new("makers", Shell.MakerExhibits.All),
        new("levels", Board.LevelExhibits.All),
        new("rules", Board.RuleExhibits.All),
        new("rooms", Decor.RoomExhibits.All),
        new("free-room", Decor.FreeRoomExhibits.All),
        new("economy", Economy.EconomyExhibits.All),
        new("events", Events.EventExhibits.All),
        new("shop", Shop.ShopExhibits.All),
        new("presents", [.. Events.BonusExhibits.All, .. Shop.ChestExhibits.All, .. Boosters.PackExhibits.All, .. Events.DailyGameExhibits.All]),
        new("year", Events.YearExhibits.All),
        new("social", [.. Social.SocialExhibits.All, .. Social.TeamExhibits.All]),
        new("tournaments", Tournaments.TournamentExhibits.All),
        new("pieces", [.. Pieces.PieceExhibits.All, .. Pieces.LargeExhibits.All]),
        new("story", Dialogue.StoryExhibits.All),
        new("boosters", Boosters.BoosterExhibits.All),
        new("level-end", [.. Boosters.LevelEndExhibits.All, .. Boosters.LevelWonExhibits.All]),
    ];
}
