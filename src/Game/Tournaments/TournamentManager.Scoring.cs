using System.Globalization;
using Parlour.Game.Board;
using Parlour.Game.Decor;
using Parlour.Game.Player;

namespace Parlour.Game.Tournaments;

// What a won level is worth.
public sealed partial class TournamentManager
{
    const int BASE_BONUS_POINT = 10, INCREMENT_BONUS_POINT = 5, BASE_BONUS_ROOM_INDEX = 2;

    static readonly int[] PointsByLosses = [100, 70, 50, 30];

    static GameStatus Levels => GameApp.Current.Single<GameStatus>();

    /// <summary>What a win brings in a points cup after so many losses in a row.</summary>
    public static int PointsAfter(int losses) => PointsByLosses[Math.Clamp(losses, 0, PointsByLosses.Length - 1)];

    /// <summary>Percent more for furnished rooms, up to the first one that is locked.</summary>
    public static int GetCurrentBonusPointPercentage()
    {
        var unlocked = SaveManager.playerData.publicData.roomUnlocked;
        return ClientRoomData.Instance.Rows.Where(r => r.Type == RoomType.REGULAR && r.RoomIdx >= 0).DistinctBy(r => r.RoomIdx)
            .TakeWhile(room => unlocked.ElementAtOrDefault(room.RoomIdx))
            .Where(room => DecorManager.Instance.IsAllDecorCategoryBought(room.RoomIdx))
            .Sum(BonusOf);
    }

    /// <summary>Percent more that a room brings once it is furnished.</summary>
    public static int BonusOf(ClientRoomDataRow room)
        => room.Type != RoomType.REGULAR || room.RoomIdx < BASE_BONUS_ROOM_INDEX ? 0 : room.RoomIdx == BASE_BONUS_ROOM_INDEX ? BASE_BONUS_POINT : INCREMENT_BONUS_POINT;

    public static int GetBonusPointValue(int value) => (int)((long)value * GetCurrentBonusPointPercentage() / 100);

    /// <summary>Each must hold in the last level and in those before it that it names. What nobody can read, or who hasn't played enough, doesn't meet it.</summary>
    public static bool IsConditionMet(IReadOnlyList<TournamentGameCondition>? conditions)
        => conditions?.All(c => c.IsNull || c.Parts is { } parts && Last(c) is { } levels && levels.All(l => ProcessValue(l[parts.Status], parts.Value, parts.Operator))) != false;

    static bool ProcessValue(float value1, float value2, string conditionOperator)
    {
        switch (conditionOperator)
        {
            case ">": return value1 > value2;
            case "<": return value1 < value2;
            case ">=": return value1 >= value2;
            case "<=": return value1 <= value2;
            case "!=": return value1 != value2;
            case "==": return value1 == value2;
            default:
                GameApp.Current.Log.Once($"Operator not listed: '{conditionOperator}'");
                return false;
        }
    }

    /// <summary>The points for a target whose conditions are met.</summary>
    public static int GetGainedProgress(TournamentTarget target)
    {
        var first = target.conditions?.FirstOrDefault();
        if (target.progressGain is not ("value" or "target")) return int.TryParse(target.progressGain, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var gain) ? Math.Max(0, gain) : 0;
        if (first?.Parts is not { } parts || Last(first) is not { } levels) return 0;
        return target.progressGain == "value" ? levels.Sum(l => l[parts.Status]) : parts.Value * levels.Count;
    }

    /// <summary>The last level and as many before it as a condition names; null if there weren't so many.</summary>
    static List<Tally>? Last(TournamentGameCondition condition)
    {
        var count = condition.consecutive + 1;
        return count < 1 || count > Levels.SessionCount ? null : [.. Enumerable.Range(1, count).Select(back => Levels.GetSessionStatus(Levels.SessionCount - back))];
    }
}
