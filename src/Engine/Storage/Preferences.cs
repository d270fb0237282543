using System.Buffers;
using System.Globalization;
using System.Text.Json;

namespace Parlour.Engine;

/// <summary>
/// Small named values that belong to this device, kept from run to run. Changes are stored by <see cref="Flush"/>.
/// A value that is missing or does not read as the asked type gives the fallback.
/// </summary>
public sealed class Preferences
{
    readonly SafeFile file;
    readonly Dictionary<string, string> values;
    bool changed;

    public Preferences(IFiles files, Action<string>? report = null, string name = "preferences.json")
    {
        file = new SafeFile(files, name, report);
        values = file.Read(Parse) ?? [];
    }

    public bool Has(string key) => values.ContainsKey(key);

    public string GetText(string key, string fallback = "") => values.GetValueOrDefault(key, fallback);

    public int GetInt(string key, int fallback = 0) => int.TryParse(GetText(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : fallback;

    public float GetFloat(string key, float fallback = 0) => float.TryParse(GetText(key), NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : fallback;

    public bool GetBool(string key, bool fallback = false) => bool.TryParse(GetText(key), out var value) ? value : fallback;

    /// <summary>The date with the kind it was set with, or null when there is none.</summary>
    public DateTime? GetDate(string key) => DateTime.TryParseExact(GetText(key), "O", CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var value)
            ? value
            : null;

    public void SetText(string key, string value)
    {
        if (values.TryGetValue(key, out var old) && old == value) return;
        values[key] = value;
        changed = true;
    }

    public void SetInt(string key, int value) => SetText(key, value.ToString(CultureInfo.InvariantCulture));

    public void SetFloat(string key, float value) => SetText(key, value.ToString("R", CultureInfo.InvariantCulture));

    public void SetBool(string key, bool value) => SetText(key, value ? "true" : "false");

    public void SetDate(string key, DateTime value) => SetText(key, value.ToString("O", CultureInfo.InvariantCulture));

    public void Delete(string key) => changed |= values.Remove(key);

    public void DeleteAll()
    {
        changed |= values.Count > 0;
        values.Clear();
    }

    /// <summary>Stores the changes made since the last time. False when the disk refused; they are tried again next time.</summary>
    public bool Flush()
    {
        if (changed && file.Write(Format())) changed = false;
        return !changed;
    }

    /// <summary>Stores the changes and returns when they are on the disk itself: for the end of the program.</summary>
    public void Close()
    {
        Flush();
        file.Close();
    }

    ReadOnlyMemory<byte> Format()
    {
        var bytes = new ArrayBufferWriter<byte>();
        using (var json = new Utf8JsonWriter(bytes, new JsonWriterOptions { Indented = true }))
        {
            json.WriteStartObject();
            foreach (var (key, value) in values) json.WriteString(key, value);
            json.WriteEndObject();
        }

        return bytes.WrittenMemory;
    }

    static Dictionary<string, string> Parse(byte[] bytes)
    {
        using var json = JsonDocument.Parse(bytes);
        return json.RootElement.EnumerateObject().ToDictionary(value => value.Name, value => value.Value.ToString());
    }
}
