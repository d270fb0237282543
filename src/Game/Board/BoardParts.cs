using Parlour.Engine;

namespace Parlour.Game.Board;

/// <summary>What the board brings into the game.</summary>
public static class BoardParts
{
    public static void Register(GameApp app) => AddTemplates(app.Single<Content>());

    /// <summary>The contents that the board itself knows. All others come from the features they belong to.</summary>
    public static void AddTemplates(Content content)
    {
        content.Add("SimpleChip", () => new SimpleChip());
        content.Add("InvisibleChip", () => new InvisibleChip());
    }
}
