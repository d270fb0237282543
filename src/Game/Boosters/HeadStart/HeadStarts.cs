using System.Collections;
using System.Collections.Immutable;
using Parlour.Game.Board;
using Parlour.Game.Levels;
using Parlour.Game.Player;

namespace Parlour.Game.Boosters;

/// <summary>Boosters for the start of a level, or for going on after it was lost: each puts two pieces on plain chips.</summary>
public static class HeadStarts
{
    const int PiecesOfEach = 2;
    const float BetweenPieces = .5f, AfterLast = .6f;

    /// <summary>All there are, in the order of the inventory.</summary>
    public static ImmutableArray<BoosterDataRow> Rows { get; } = [.. BoosterData.Instance.Rows.Where(r => r._Type == BoosterData.HeadStartBooster).OrderBy(r => r._Idx)];

    /// <summary>The start of a level: what quests bring, and then what the player has chosen.</summary>
    public static IEnumerator Begin(Level level)
    {
        Pay(level.App.Single<BoosterInventory>());
        if (LevelData.Instance.Kind.IsNormal) yield return QuestJars.Empty(level, FindPlaces(level));
        yield return Place(level);
    }

    // Only here, so that a level which never began has cost nothing.
    static void Pay(BoosterInventory inventory)
    {
        var data = LevelData.Instance;
        data.usedBoosterID.RemoveAll(row => inventory.GetCurrentBoosterOwned((BoosterID)row._Idx) == 0);
        foreach (var row in data.usedBoosterID)
        {
            var booster = (BoosterID)row._Idx;
            WrapperClass.LogEvent("Use Headstart Boosters", ("Boosters", row._Name), ("level", SaveManager.playerData.publicData.currentLevelPlayed));
            inventory.DecreaseCurrentBoosterOwned(booster);
            data.AddLevelSpendingData(LevelSpendingType.HeadStartBooster, 1);
            data.AddLevelSpendingData(LevelSpendingType.HeadStartDrill + (booster - BoosterID.DoubleDrill), PiecesOfEach);
        }
    }

    /// <summary>Puts all that wait in the queue on the board, one piece after the other, as far as there are places.</summary>
    public static IEnumerator Place(Level level)
    {
        var data = LevelData.Instance;
        var queue = data.usedBoosterID;
        data.usedBoosterID = [];
        var places = FindPlaces(level);
        var any = false;
        foreach (var piece in queue.SelectMany(row => Enumerable.Repeat(PieceOf((BoosterID)row._Idx, level), PiecesOfEach)))
        {
            if (TakePlace(places, level) is not { } place) break;
            any = true;
            SpawnLight.Show(level, place.Center);
            level.App.Audio.Play("booster_generate");
            yield return Wait.Seconds(BetweenPieces);
            Put(level, piece, place);
        }
        if (!any) yield break;
        yield return Wait.Seconds(AfterLast);
        WrapperClass.LogEvent("Use Boosters", ("Boosters", string.Join(',', queue.Select(row => row._Name))));
    }

    // Chips that a piece may take the place of.
    static List<Slot> FindPlaces(Level level) => [.. level.Field.allActive.Where(s => s.GetCurrentContent() is SimpleChip)];

    /// <summary>Takes one of the places, or none if there is none left.</summary>
    internal static Slot? TakePlace(List<Slot> places, Level level)
    {
        if (places.Count == 0) return null;
        var place = places[level.Random.Next(places.Count)];
        places.Remove(place);
        return place;
    }

    internal static void Put(Level level, string piece, Slot place) => level.Field.Add(level.Content.Need(piece), place, forcePositionInSlot: true, disableTarget: true);

    /// <summary>Asked once for several rockets, which then point the same way.</summary>
    internal static string PieceOf(BoosterID booster, Level level) => booster switch
    {
        BoosterID.DoubleDrill => level.Random.Next(2) == 0 ? "HorizontalRocket" : "VerticalRocket",
        BoosterID.DoubleBomb => "Bomb",
        _ => "BatteryBomb",
    };
}
