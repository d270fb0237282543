using System.Globalization;

namespace Parlour.Game.Player;

/// <summary>One kind of booster: how it looks, what a pack of it costs, and what unlocks it.</summary>
public sealed record BoosterDataRow(
    int _Idx, string _Name, string _Sprite, string _Type, bool _HasCooldown, string _Description, string _UsageInfo,
    int _Price, int _Amount, string _PriceType, IReadOnlyList<string> _ShopRequirement, IReadOnlyList<string> _Requirements)
{
    static readonly string[] Columns =
    [
        "Idx", "Name", "Sprite", "Type", "HasCooldown", "Description", "UsageInfo", "Price", "Amount", "PriceType",
        "ShopRequirement", "Requirements",
    ];

    public int Length => Columns.Length;

    /// <summary>The text of a column; empty for a column that does not exist.</summary>
    public string this[int column] => column switch
    {
        0 => Text(_Idx),
        1 => _Name,
        2 => _Sprite,
        3 => _Type,
        4 => _HasCooldown.ToString(),
        5 => _Description,
        6 => _UsageInfo,
        7 => Text(_Price),
        8 => Text(_Amount),
        9 => _PriceType,
        10 => string.Join('|', _ShopRequirement),
        11 => string.Join('|', _Requirements),
        _ => "",
    };

    public string GetStringData(string? colID) => this[Array.IndexOf(Columns, colID)];

    public override string ToString() => string.Concat(Columns.Select((column, index) => $"{{{column} : {this[index]}}} "));

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
