namespace Parlour.Game.Foundation;

/// <summary>One reward, price or prize.</summary>
public readonly record struct RegularData
{
    public RegularType type { get; init; }

    /// <summary>How many pieces, minutes or days, depending on the type.</summary>
    public int amount { get; init; }

    /// <summary>The amount as the player reads it.</summary>
    public string amountString { get; init; }

    public string name { get; init; }

    /// <summary>Name of the icon's sprite.</summary>
    public string texture { get; init; }

    /// <summary>The row of a booster in its table.</summary>
    public int idx { get; init; }

    /// <summary>"×3" for what is counted, and a time as it is, such as "30m".</summary>
    public string HowMuch => type is RegularType.InfiniteLife or RegularType.DailyReward ? amountString : Times(amountString);

    /// <summary>Icon and amount, for a line of text.</summary>
    public string Words => Utilities.WithIcon(texture, HowMuch);

    /// <summary>The one sign for so many pieces of something.</summary>
    public static string Times(string number) => "×" + number;

    public static string Times(int number) => Times(Utilities.AddCommas(number));

    /// <summary>What a daily reward pays each day.</summary>
    public string? additionalData { get; init; }

    public RegularData WithAmount(int newAmount) => this with { amount = newAmount, amountString = Utilities.AddCommas(newAmount) };
}
