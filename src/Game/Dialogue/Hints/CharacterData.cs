using System.Globalization;
using Parlour.Game.Economy;

namespace Parlour.Game.Dialogue;

/// <summary>Somebody who waits to be served.</summary>
public sealed record CharacterDataRow(int ID, string Name, int Patience);

/// <summary>All customers, with how long they wait.</summary>
public static class CharacterData
{
    public static DataTable<CharacterDataRow> Instance { get; } = new(Table(), r => new(r.Int("ID"), r["Name"], r.Int("Patience")));

    // Numbers leave a gap after the first twelve.
    static string Table()
    {
        (string Name, int Patience)[] all =
        [
            ("Little Boy", 17), ("Actor", 19), ("Business Woman", 20), ("Business Man", 21), ("Grandma", 18), ("Scientist", 18), ("Little Girl", 17), ("Musician", 22),
            ("Rich Woman", 23), ("Rich Man", 24), ("Young Actress", 25), ("Sportsman", 20), ("Attorney", 17), ("Famous Model", 14), ("Mayor", 15), ("Novelist", 18), ("Rich Prince", 19),
        ];
        return "Row\tID\tName\tPatience\n" + string.Join('\n', all.Select((c, i) => string.Create(CultureInfo.InvariantCulture, $"cust{i + 1}\t{(i < 12 ? i + 1 : i + 8)}\t{c.Name}\t{c.Patience}")));
    }
}
