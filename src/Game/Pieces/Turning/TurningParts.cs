using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>What blockers need beside their row in the table to change with the turns.</summary>
static class TurningParts
{
    public static void AddTemplates(Content content)
    {
        foreach (var name in (ReadOnlySpan<string>)["JewelleryBox", "CuckooClock"]) content.Need(name).WithClips(PieceClips.Restored).WithSounds(("Restored", "chest_close"));
        content.Need("CoinSafe").WithSounds(("Open", "coinsafe_open"), ("Shut", "coinsafe_close"));
        content.Need("Foam").WithClips(PieceClips.Swells).WithSounds(("Awake", "foam_generate"));
        content.AddReaction(() => new TurnReaction());
        content.AddReaction(() => new FoamReaction());
    }
}
