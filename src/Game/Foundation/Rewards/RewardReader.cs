/*
 * Turns one reward text into a RegularData record in steps: lower-case it, split off the amount,
 * then resolve the name. Daily rewards take a path of their own because their name carries a
 * quoted list. ParseRegular calls Read for each text and uses Merge where type, texture and
 * additional data agree.
 */
using System.Globalization;

namespace Parlour.Game.Foundation;

/// <summary>Reads reward texts such as "3 hammer" or "30 daily_reward '20 gem'".</summary>
sealed class RewardReader(RewardKinds kinds)
{
    /// <summary>
    /// Keys must be lower-case, as Read looks them up that way. Two keys with the same word, such
    /// as "coupon" and "seasonal_currency", get the same texture, so ParseRegular adds them up.
    /// </summary>
    static readonly Dictionary<string, (RegularType, RewardName)> FixedNames = new()
    {
        ["no_ads"] = (RegularType.NoAds, new("no_ads")),
        ["money"] = (RegularType.Money, new("money")),
        ["gem"] = (RegularType.Gem, new("gem")),
        ["experience"] = (RegularType.Experience, new("experience")),
        ["exp"] = (RegularType.Experience, new("exp")),
        ["energy"] = (RegularType.Energy, new("energy")),
        ["lives"] = (RegularType.Lives, new("life")),
        ["infinite_life"] = (RegularType.InfiniteLife, new("infinite_life")),
        ["event_bypass"] = (RegularType.EventBypass, new("event_bypass")),
        ["seasonal_currency"] = (RegularType.SeasonalCurrency, new("seasonal_coupon")),
        ["coupon"] = (RegularType.SeasonalCurrency, new("seasonal_coupon")),
    };

    /// <summary>The reward, or none for decor, which is granted elsewhere.</summary>
    public RegularData? Read(string text, ParseRegularFormat format)
    {
        text = text.ToLowerInvariant();
        var (amount, name) = Split(text, format);
        // Must come before the decor test: a daily reward whose quoted items mention decor would
        // otherwise be dropped as null.
        if (name.Contains("daily_reward")) return ReadDaily(amount, name);
        if (name.Contains("decor")) return null;
        // Registered kinds are asked first, so a name that one of them recognises wins over the
        // same name in the fixed table.
        var (type, word) = kinds.Find(name)
            ?? (FixedNames.TryGetValue(name, out var known) ? known : throw new FormatException("Reward Not Found!\nReward Text: " + text));
        return new RegularData
        {
            type = type,
            amount = amount,
            amountString = AmountText(type, amount),
            name = type == RegularType.Lives ? LivesName(amount) : Title(word.Word),
            texture = Utilities.TitleCaseToSnakeCase(word.Word) + (type == RegularType.EventBypass ? "_icon" : ""),
            idx = word.Index,
        };
    }

    /// <summary>Adds the amounts of two records of the same reward.</summary>
    public static RegularData Merge(RegularData first, RegularData second)
    {
        // The texts are made anew from the sum, since they depend on it: 1 and 2 lives become 3,
        // and "Life" becomes "Lives".
        var amount = first.amount + second.amount;
        return second with
        {
            amount = amount,
            amountString = AmountText(second.type, amount),
            name = second.type == RegularType.Lives ? LivesName(amount) : second.name,
        };
    }

    static (int Amount, string Name) Split(string text, ParseRegularFormat format)
    {
        // The other formats carry no amount: the whole text is the name and counts once.
        if (format is not (ParseRegularFormat.NormalWithAmount or ParseRegularFormat.NormalWithAmountPlus)) return (1, text);
        // At most two parts, so that later blanks stay in the name: "30 daily_reward '20 gem'"
        // gives "30" and "daily_reward '20 gem'". The plus form has the name first, hence the swap
        // below.
        var parts = text.Split(format == ParseRegularFormat.NormalWithAmount ? ' ' : '+', 2);
        if (parts.Length < 2) throw new FormatException($"A reward needs an amount and a name, but the text is \"{text}\"");
        var (amount, name) = format == ParseRegularFormat.NormalWithAmount ? (parts[0], parts[1]) : (parts[1], parts[0]);
        return (int.Parse(amount, CultureInfo.InvariantCulture), name.Trim());
    }

    static RegularData ReadDaily(int days, string name)
    {
        var quoted = name.Split('\'');
        // Both quotes must be there: "daily_reward '20 gem, 5 energy'" splits into three parts,
        // with the items in the middle one. Each item needs a readable amount too, though only its
        // name is used here; the amounts stay in additionalData.
        if (quoted.Length < 3) throw new FormatException($"A daily reward needs a quoted text of what it pays, but the text is \"{name}\"");
        // Several items are separated by commas; the first one lends its icon.
        var items = quoted[1].Split(',').Select(item => Split(item.Trim(), ParseRegularFormat.NormalWithAmount).Name).ToList();
        return new RegularData
        {
            type = RegularType.DailyReward,
            amount = days,
            amountString = AmountText(RegularType.DailyReward, days),
            name = string.Join(", ", items.Select(Title)),
            texture = Utilities.TitleCaseToSnakeCase(items[0]),
            additionalData = quoted[1],
        };
    }

    /// <summary>
    /// The type decides the unit: days for a daily reward, minutes for infinite life, otherwise a
    /// plain count.
    /// </summary>
    static string AmountText(RegularType type, int amount) => type switch
    {
        RegularType.DailyReward => CooldownManager.GetCooldownTextFromTimeLeft(TimeSpan.FromDays(amount), shortened: true),
        RegularType.InfiniteLife => CooldownManager.GetLengthText(TimeSpan.FromMinutes(amount)),
        _ => Utilities.AddCommas(amount),
    };

    static string LivesName(int amount) => amount < 2 ? "Life" : "Lives";

    static string Title(string word) => Utilities.ToTitleCase(word.Replace('_', ' '));
}
