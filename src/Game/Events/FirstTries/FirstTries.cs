using System.Collections;
using Parlour.Game.Board;
using Parlour.Game.Decor;
using Parlour.Game.Economy;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Schedule;

namespace Parlour.Game.Events;

/// <summary>On Sundays and Mondays: two levels won at the first attempt have a prize, once a week. It waits in the room.</summary>
public sealed class FirstTries : TimedEvent
{
    const int Goal = 2, Paid = Goal + 1;

    // The level that is played is at its first attempt.
    bool isFirst;

    static PrivateData Record => SaveManager.playerData.privateData;

    public override string Name => "first_tries";

    public override int FromLevel => RemoteEventManager.Instance.remoteEventData is { OSELevel: > 0 } data ? data.OSELevel - 1 : int.MaxValue;

    protected override Period? PeriodAt(DateTime now) => Period.Weekly(now, DayOfWeek.Sunday, 2);

    protected override void Collect(PeriodFields fields)
    {
        // A prize that nobody has come home for yet stays.
        if (Record.oneShotCount != Goal) fields.Add(ref Record.oneShotCount, IsPaid() ? Paid : 0);
    }

    /// <summary>An attempt counts from its beginning, however it ends, so that nobody gets a second first one by leaving.</summary>
    internal void Begin(Level level)
    {
        if (!LevelData.Instance.Kind.IsNormal) return;
        isFirst = !Record.oneShotFailed;
        Record.oneShotFailed = true;
        SaveManager.SaveGame();
    }

    internal void Count(LevelResult result)
    {
        if (!result.Kind.IsNormal) return;
        Record.oneShotFailed = false;
        if (!IsOpen || !isFirst || Record.oneShotCount >= Goal || IsPaid()) return;
        Record.oneShotCount++;
        if (Record.oneShotCount == Goal) SetPaid();
    }

    /// <summary>Shows the prize, which is the player's as its window opens. One from another week leaves this week's to be won.</summary>
    internal IEnumerator? Show(DecorSceneController room)
    {
        if (Record.oneShotCount != Goal) return null;
        Record.oneShotCount = IsPaid() ? Paid : 0;
        List<RegularData> prize = [.. EventPrizes.Draw(Name), .. PrizeExtras.Of(Name)];
        room.Open("AllScene/WClaimReward", new WClaimRewardData(Phrases.Of("one_shot_title", "First try, twice!"), prize));
        SaveManager.SaveGame();
        return null;
    }
}
