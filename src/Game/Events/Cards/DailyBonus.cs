using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>What a card may show, with the chances of each, and the chance of the card itself.</summary>
public sealed record DailyBonusRow(IReadOnlyList<string> Prizes, IReadOnlyList<int> Chances, int Chance);

/// <summary>A card a day, to be turned over. Those of one day all differ.</summary>
public sealed class DailyBonus
{
    /// <summary>The player's level, counted from 0, from which there is one.</summary>
    public const int FromLevel = 28;

    readonly List<DailyBonusRow> left;

    public DailyBonus() => left = [.. DataTable<DailyBonusRow>.Load("events/daily_cards.tsv", r => new(r.Texts("prizes"), r.Ints("chances"), r.Int("chance"))).Rows];

    static PrivateData Record => SaveManager.playerData.privateData;

    /// <summary>The player hasn't turned one today.</summary>
    public static bool IsDue => Reminders.HasReached(FromLevel) && !Today.IsHad(OnceADay.Card);

    /// <summary>Turns a card: chance chooses what it shows, and the day has had its card.</summary>
    public RegularData Turn()
    {
        Today.SetHad(OnceADay.Card);
        Record.lastDailyBonusShowed = TimeManager.Now;
        SaveManager.SaveGame();
        return TurnAnother();
    }

    /// <summary>One more than the day's own: after midnight it leaves the new day's card for later.</summary>
    public RegularData TurnAnother() => Take(RewardChance.Pick([.. left.Select(r => r.Chance)]));

    /// <summary>What one of the other cards would have shown.</summary>
    public RegularData Peek() => Take(GameApp.Current.Random.Next(left.Count));

    RegularData Take(int at)
    {
        var row = left[at];
        left.RemoveAt(at);
        return Utilities.ParseRegular(row.Prizes[RewardChance.Pick(row.Chances)])[0];
    }
}
