/*
 * Registers a content template for each of the four board boosters, tying a name to a factory, a
 * picture builder, a clip and named sounds. The booster classes play "Work", "Swing" and "Blow" by
 * these names, so both sides must change together.
 */
using Parlour.Game.Board;
using Parlour.Game.Player;

namespace Parlour.Game.Boosters;

/// <summary>The boosters for the board, in the order of their buttons.</summary>
public static class BoosterParts
{
    public static void AddTemplates(Content content)
    {
        // GloveBooster plays "Swing" at the start and "Blow" when it hits.
        content.Add("Hammer", () => new GloveBooster { itemID = BoosterID.Hammer })
            .WithLook(ToolPictures.Hammer).WithClips(ToolPictures.HammerWork).WithSounds(("Swing", "hammer_swing"), ("Blow", "Hammer"));
        content.Add("Saw", () => new SawBooster { itemID = BoosterID.Saw }).WithLook(ToolPictures.Saw).WithClips(ToolPictures.SawWork).WithSounds(("Work", "saw"));
        content.Add("Scraper", () => new TrowelBooster { itemID = BoosterID.Scraper }).WithLook(ToolPictures.Scraper).WithClips(ToolPictures.ScraperWork).WithSounds(("Work", "scraper"));
        content.Add("Shuffle", () => new TornadoBooster { itemID = BoosterID.Shuffle }).WithLook(ToolPictures.Shuffle).WithClips(ToolPictures.ShuffleWork).WithSounds(("Work", "Shuffle"));
    }
}
