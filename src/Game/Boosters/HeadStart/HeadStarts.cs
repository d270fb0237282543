using System.Collections;
using System.Collections.Immutable;
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Player;

namespace Parlour.Game.Boosters;

/// <summary>Boosters for the start of a level, or for going on after it was lost: each puts two pieces on plain chips.</summary>
public static class HeadStarts
{
    const int PiecesOfEach = 2;
    const float BetweenPieces = .5f, AfterLast = .6f;

    /// <summary>All there are, in the order of the inventory.</summary>
    public static ImmutableArray<BoosterDataRow> Rows { get; } = [.. BoosterData.Instance.Rows.Where(r => r._Type == BoosterData.HeadStartBooster).OrderBy(r => r._Idx)];

    /// <summary>Puts all that wait in the queue on the board, one piece after the other, as far as there are places.</summary>
    public static IEnumerator Place(Level level)
    {
        var data = LevelData.Instance;
        var queue = data.usedBoosterID;
        data.usedBoosterID = [];
        var places = level.Field.allActive.Where(s => s.GetCurrentContent() is SimpleChip).ToList();
        var any = false;
        foreach (var piece in queue.SelectMany(row => Enumerable.Repeat(PieceOf(row, level), PiecesOfEach)))
        {
            if (places.Count == 0) break;
            var place = places[level.Random.Next(places.Count)];
            places.Remove(place);
            any = true;
            SpawnLight.Show(level, place.Center);
            level.App.Audio.Play("booster_generate");
            yield return Wait.Seconds(BetweenPieces);
            level.Field.Add(level.Content.Need(piece), place, forcePositionInSlot: true, disableTarget: true);
        }
        if (any) yield return Wait.Seconds(AfterLast);
    }

    // Both rockets of a pair point the same way.
    static string PieceOf(BoosterDataRow row, Level level) => (BoosterID)row._Idx switch
    {
        BoosterID.DoubleDrill => level.Random.Next(2) == 0 ? "HorizontalRocket" : "VerticalRocket",
        BoosterID.DoubleBomb => "Bomb",
        _ => "BatteryBomb",
    };
}
