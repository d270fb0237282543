/*
 * Registers the board's own pieces and goals with the content, each under a name and with a
 * factory that makes a new instance.
 */
namespace Parlour.Game.Board;

/// <summary>The contents that the board itself knows. All others come from the features they belong to.</summary>
public static class BoardParts
{
    public static void AddTemplates(Content content)
    {
        content.Add("SimpleChip", () => new SimpleChip());
        content.Add("InvisibleChip", () => new InvisibleChip());
        // The name isn't the class name here: BoardDrawing looks pieces up by it, so a legend must
        // say Generator.
        content.Add("Generator", () => new SlotGenerator());
        content.Add("DropSlot", () => new DropSlot());
        content.Add("Teleport", () => new Teleport());
        content.Add("AntiGravitation", () => new AntiGravitation());
        content.Add("DeepLevelEdges", () => new DeepLevelEdges()).WithLook(_ => { });
        content.Add("CollectionEffect", () => new CollectionEffect());
        content.Add("ColorGoal", () => new ColorCollectionGoal());
        content.Add("StarsGoal", () => new StarsGoal()).WithIcon("star");
    }
}
