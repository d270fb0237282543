/*
 * Checks RecordJson, which turns a PlayerData into UTF-8 JSON and back. Filled builds a record by
 * reflection with a value in each stored field, and Describe turns a record into text the same
 * way, so newly added fields are covered without changes here. The other tests pin down the stored
 * format itself: key names and their order, the accepted forms of flags, and dates as
 * milliseconds. Existing saves depend on that format.
 */
using System.Collections;
using System.Reflection;
using System.Text;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Parlour.Game.Player;

namespace Parlour.Tests.Game.Player;

public sealed class RecordJsonTests
{
    [Fact]
    public void Every_field_comes_back_whatever_it_holds()
    {
        foreach (var extreme in new[] { false, true })
        {
            var record = (PlayerData)Filled(typeof(PlayerData), extreme);
            var text = Text(record);
            var read = Read(text);
            // Equal texts alone would not reveal a field that the writer leaves out, since both
            // would lack it. Comparing the descriptions does.
            Assert.Equal(text, Text(read));
            Assert.Equal(Describe(record), Describe(read));
        }
    }

    [Fact]
    public void Keys_stand_in_their_order_and_seasons_are_named()
    {
        var record = new PlayerData { privateData = new() { seasonalProgress = new() { [SeasonalType.Halloween] = new() } }, publicData = new(), socialData = new() };
        var json = JsonNode.Parse(Text(record))!;

        Assert.StartsWith("{\"muteSound\":false,\"muteMusic\":false,", Text(record));
        Assert.EndsWith(",\"social\":{\"a\":0,\"b\":0,\"c\":null,\"d\":null,\"e\":null,\"f\":0,\"g\":null,\"h\":null}}", Text(record));
        // The order is fixed but not alphabetical: "k" follows "i", and "mc" stands between "dd"
        // and "ea". A new or moved key has to be entered here at its place.
        Assert.Equal("a b c d e f g h i k o p q r s t u v w x y z aa ab ac ad ae af ag ai aj ak al am an ao ap aq ar as at au av aw ax "
            + "ay az ba bb bc bd be bf bg bh bi bj bk bl bm bn bo bp bq br bs bt bu bv bw by bz ca cb cc cd ce cf cg ch ci cj ck "
            + "da db dc dd mc ea ec ed ee ef eg eh ei ej ek el em en za zb zc zd ze zf zg", Keys(json["private"]!));
        Assert.Equal("a b c d e g h i j fd t", Keys(json["public"]!));
        Assert.Equal("Halloween", Keys(json["private"]!["ce"]!));
        Assert.Equal("0001-01-01T00:00:00", (string)json["lastShowInterstitial"]!);
    }

    /// <summary>
    /// Flags may be stored as an array, an object, or a string that itself holds JSON. In an array
    /// the position becomes the key and nulls are skipped, so [null, true, null, false] gives 1 and
    /// 3. Writing uses the object form whichever was read.
    /// </summary>
    [Theory]
    [InlineData("[null, true]", "{\"1\":true}")]
    [InlineData("[null, true, null, false]", "{\"1\":true,\"3\":false}")]
    [InlineData("{\"5\": true, \"9\": false}", "{\"5\":true,\"9\":false}")]
    [InlineData("\"{\\\"7\\\": true}\"", "{\"7\":true}")]
    [InlineData("[]", "{}")]
    [InlineData("{}", "{}")]
    public void Flags_are_read_in_all_their_forms(string stored, string written) => Assert.Contains($"\"em\":{written},", Text(Read("{\"private\":{\"em\":" + stored + "}}")));

    /// <summary>
    /// The number counts milliseconds from the start of 1970, so 1500 is one and a half seconds
    /// later. Numbers beyond what DateTime can hold stop at its first moment or at the last whole
    /// millisecond, even 1e999, which is too large for a double. A null gives the same start of
    /// 1970 but without the UTC mark, hence no Z.
    /// </summary>
    [Theory]
    [InlineData("1500", "1970-01-01T00:00:01.5000000Z")]
    [InlineData("0", "1970-01-01T00:00:00.0000000Z")]
    [InlineData("null", "1970-01-01T00:00:00.0000000")]
    [InlineData("9223372036854775807", "9999-12-31T23:59:59.9990000Z")]
    [InlineData("-1e300", "0001-01-01T00:00:00.0000000Z")]
    [InlineData("1e999", "9999-12-31T23:59:59.9990000Z")]
    public void Dates_are_milliseconds_and_never_out_of_range(string stored, string date)
        => Assert.Equal(date, Read("{\"private\":{\"ad\":" + stored + "}}").privateData.firstDayPlayed.ToString("O"));

    [Fact]
    public void A_date_is_written_by_its_clock_whatever_its_time_zone()
    {
        // Noon marked as local is written as noon UTC, with no conversion, so the expected number
        // is the same on machines in any time zone.
        var record = new PlayerData { privateData = new() { infiniteLife = new(2020, 1, 1, 12, 0, 0, DateTimeKind.Local) } };
        Assert.Contains("\"ak\":1577880000000,", Text(record));
    }

    static string Text(PlayerData record) => Encoding.UTF8.GetString(RecordJson.Write(record));

    static PlayerData Read(string json) => RecordJson.Read(Encoding.UTF8.GetBytes(json));

    static string Keys(JsonNode json) => string.Join(' ', json.AsObject().Select(member => member.Key));

    /// <summary>
    /// Makes a value of the given type, going down into lists, dictionaries and classes; the latter
    /// need a parameterless constructor and must not contain themselves, or this would not end. The
    /// plain values differ from the type's defaults, so a field lost on the way shows up. The
    /// extreme ones try escapes, characters of several bytes, number limits and values JSON has no
    /// number for.
    /// </summary>
    static object Filled(Type type, bool extreme)
    {
        if (type == typeof(string)) return extreme ? "\0\u2028\"\\<é🐈" : "text";
        if (type == typeof(bool)) return true;
        if (type == typeof(int)) return extreme ? int.MinValue : 7;
        if (type == typeof(long)) return extreme ? long.MaxValue : 7L;
        if (type == typeof(float)) return extreme ? float.NaN : 0.1f;
        if (type == typeof(double)) return extreme ? double.NegativeInfinity : 0.1;
        // Both dates are UTC and whole milliseconds, because the stored number keeps neither finer
        // parts nor another kind.
        if (type == typeof(DateTime)) return extreme ? new DateTime(9999, 12, 31, 23, 59, 59, DateTimeKind.Utc) : new DateTime(2026, 2, 3, 4, 5, 6, 789, DateTimeKind.Utc);
        if (type == typeof(JsonNode)) return JsonValue.Create("node")!;
        if (type.IsEnum) return Enum.ToObject(type, 1);
        var made = Activator.CreateInstance(type)!;
        // Collections get a single entry. A dictionary from string to bool is given the key "3", a
        // number as text like the keys in the flag test above.
        if (made is IList list) list.Add(Filled(type.GetGenericArguments()[0], extreme));
        else if (made is IDictionary map)
            map.Add(type == typeof(Dictionary<string, bool>) ? "3" : Filled(type.GetGenericArguments()[0], extreme), Filled(type.GetGenericArguments()[1], extreme));
        else
            foreach (var field in Stored(type)) field.SetValue(made, Filled(field.FieldType, extreme));
        return made;
    }

    /// <summary>
    /// The order of the cases matters: strings, JSON nodes and dictionaries can be enumerable too,
    /// so they must be caught before the list case. Dates in the "O" form show their kind, so a
    /// lost UTC mark is noticed, and numbers do not depend on the machine's culture.
    /// </summary>
    static string Describe(object? value) => value switch
    {
        null => "none",
        string or JsonNode => value.ToString()!,
        DateTime date => date.ToString("O"),
        IDictionary map => string.Join(",", map.Keys.Cast<object>().Select(key => $"{key}:{Describe(map[key])}")),
        IEnumerable list => string.Join(",", list.Cast<object>().Select(Describe)),
        _ when value.GetType().IsPrimitive || value is Enum => FormattableString.Invariant($"{value}"),
        _ => string.Join("\n", Stored(value.GetType()).Select(field => $"{field.Name}={Describe(field.GetValue(value))}")),
    };

    /// <summary>
    /// Filled and Describe both choose fields here, so whatever is filled is also compared.
    /// Properties and fields marked JsonIgnore are left out.
    /// </summary>
    static IEnumerable<FieldInfo> Stored(Type type)
        => type.GetFields(BindingFlags.Public | BindingFlags.Instance).Where(field => field.GetCustomAttribute<JsonIgnoreAttribute>() == null);
}
