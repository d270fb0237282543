using System.Globalization;

namespace Parlour.Game.Foundation;

/// <summary>The value of a requirement text, such as ">= 7" in "game_level:>= 7", and the room it is asked for.</summary>
public readonly record struct Requirement(string Value, int Room)
{
    /// <summary>The value's parts, which blanks separate.</summary>
    public string[] Words => Value.Split(' ');

    public int Number => int.Parse(Value, CultureInfo.InvariantCulture);

    public bool Is(string name) => Value.Equals(name, StringComparison.OrdinalIgnoreCase);

    /// <summary>Compares with an operator and a number, which follow after so many other words and are the last ones.</summary>
    public bool Holds(long actual, int after = 0)
    {
        var words = Words;
        if (words.Length != after + 2) throw new FormatException("an operator, a blank and a number are missing");
        return Compare(actual, long.Parse(words[after + 1], CultureInfo.InvariantCulture), words[after]);
    }

    /// <summary>Like <see cref="Holds"/>; or the value is "even" or "odd".</summary>
    public bool HoldsOrIsParity(long actual) => Value.ToLowerInvariant() switch
    {
        "even" => long.IsEvenInteger(actual),
        "odd" => actual > 0 && long.IsOddInteger(actual),
        _ => Holds(actual),
    };

    public static bool Compare(long a, long b, string comparison) => comparison switch
    {
        "=" => a == b,
        ">" => a > b,
        "<" => a < b,
        ">=" => a >= b,
        "<=" => a <= b,
        "!=" => a != b,
        _ => throw new FormatException($"there is no operator '{comparison}'"),
    };
}
