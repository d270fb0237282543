using System.Globalization;

namespace Parlour.Game.Tournaments;

/// <summary>What a final rank receives. Its texts come from a server, so what can't be read gives no prize and is logged once.</summary>
public sealed class TournamentPrize
{
    /// <summary>One rank, or several such as "4-10".</summary>
    public string? rank;
    public List<string>? prizes;

    public bool IsPrizeInRange(int place)
    {
        var ends = (rank ?? "").Split('-');
        if (int.TryParse(ends[0], NumberStyles.None, CultureInfo.InvariantCulture, out var first) && int.TryParse(ends[^1], NumberStyles.None, CultureInfo.InvariantCulture, out var last) && ends.Length <= 2)
            return place >= first && place <= last;
        GameApp.Current.Log.Once($"'{rank}' is no rank for a prize");
        return false;
    }

    public IReadOnlyList<RegularData> Rewards => PrizeTexts.Read(prizes);

    /// <summary>What a rank receives; nothing below the last one with a prize.</summary>
    public static IReadOnlyList<RegularData> For(int place, IEnumerable<TournamentPrize?>? all)
        => place <= 0 ? [] : all?.FirstOrDefault(p => p?.IsPrizeInRange(place) == true)?.Rewards ?? [];
}

/// <summary>Reward texts that somebody else wrote.</summary>
static class PrizeTexts
{
    /// <summary>All that can be read and gives something; a first "0" stands for none.</summary>
    public static IReadOnlyList<RegularData> Read(IReadOnlyList<string>? texts)
    {
        if (texts is null or [] or ["0", ..]) return [];
        return [.. Utilities.ParseRegular(texts.Where(IsReadable))];
    }

    static bool IsReadable(string? text)
    {
        try
        {
            if (text != null && Utilities.ParseRegular(text) is [{ amount: > 0 }]) return true;
        }
        catch (Exception e) when (e is FormatException or OverflowException or ArgumentException) { /* said below */ }
        GameApp.Current.Log.Once($"'{text}' is no prize");
        return false;
    }
}
