/*
 * Evaluates conditions on the profile in use. Comparer.GetResult asks both of its values for a
 * number, which each has itself, takes from an item count or gets by name from Reference, whose
 * table maps names to functions of a CurrentUser. The profile is looked up again at each call, and
 * a missing one counts as 0, so a condition still has a result then.
 */
namespace Parlour.Game.Player;

/// <summary>Numbers of the profile in use by their names; 0 for a name that there isn't, and without a profile.</summary>
public static class Reference
{
    /// <summary>
    /// Names match by exact case. ExtraLives is 2 for 7 lives in 5 slots, and 0 for 3 lives.
    /// UnlimitedLivesSpan rounds up, so 1.2 hours give 2.
    /// </summary>
    static readonly SortedDictionary<string, Func<CurrentUser, int>> All = new(StringComparer.Ordinal)
    {
        ["ExtraLives"] = u => Math.Max(0, u[ItemID.life] - u[ItemID.lifeslot]),
        ["HasLife"] = u => u.lifeSystem.HasLife() ? 1 : 0,
        ["TimeIsKnown"] = _ => TrueTime.IsKnown ? 1 : 0,
        ["UnlimitedLivesSpan"] = u => (int)MathF.Ceiling(u.lifeSystem.GetUnlimitedHours()),
    };

    public static IReadOnlyCollection<string> Keys => All.Keys;

    public static int Get(string name) => CurrentUser.main is { } user && All.TryGetValue(name, out var get) ? get(user) : 0;
}

public enum ComparisonOperator { Less, Greater, Equal, EqualLess, EqualGreater }
public enum ComparisonSource { Number, Item, Reference }

/// <summary>A condition on two values, each a number of its own or one of the profile's.</summary>
public sealed record Comparer(Comparer.Value valueA, ComparisonOperator comparisonOperator, Comparer.Value valueB)
{
    public sealed record Value(ComparisonSource source = ComparisonSource.Number, int value = 1, string reference = "", ItemID compareItemID = ItemID.coin)
    {
        /// <summary>
        /// Asking for an item that the profile doesn't hold yet enters it there with its starting
        /// count, 5 for life and 0 for coin.
        /// </summary>
        public int GetValue() => source switch
        {
            ComparisonSource.Number => value,
            ComparisonSource.Item => CurrentUser.main?[compareItemID] ?? 0,
            ComparisonSource.Reference => Reference.Get(reference),
            _ => 0,
        };
    }

    public bool GetResult()
    {
        var order = valueA.GetValue().CompareTo(valueB.GetValue());
        return comparisonOperator switch
        {
            ComparisonOperator.Less => order < 0,
            ComparisonOperator.Greater => order > 0,
            ComparisonOperator.Equal => order == 0,
            ComparisonOperator.EqualLess => order <= 0,
            ComparisonOperator.EqualGreater => order >= 0,
            _ => false,
        };
    }
}
