using System.Globalization;
using System.Text.RegularExpressions;

namespace Parlour.Engine;

/// <summary>A sound: one or more takes of the same thing.</summary>
sealed class Sound
{
    public readonly List<string> Takes = [];

    /// <summary>True if the takes have a meaning by their number; else they are drawn at random.</summary>
    public bool InOrder;
    public float Seconds = 1;
    public int Last = -1;
    public double Started = double.MinValue;
}

/// <summary>A piece of music: a track that loops, or a jingle that plays in place of a sound.</summary>
sealed record Tune(string Name, string File, string Sound, string Key);

/// <summary>What can be heard, from the files in the content folder and the tables beside them.</summary>
sealed partial class SoundTable
{
    readonly Dictionary<string, Sound> sounds = [];
    readonly Dictionary<string, Tune> tunes = [];

    public SoundTable(string folder)
    {
        var effects = Path.Combine(folder, "sound", "effects");
        var music = Path.Combine(folder, "sound", "music");
        if (folder.Length == 0 || !Directory.Exists(effects)) return;
        foreach (var file in Directory.GetFiles(effects, "*.ogg").Order(StringComparer.Ordinal)) Make(BaseName(Path.GetFileNameWithoutExtension(file))).Takes.Add(file);
        foreach (var row in Rows(Path.Combine(folder, "sound", "names.tsv")))
        {
            var sound = Make(BaseName(FirstTake().Match(row[0]).Groups[1].Value));
            sound.InOrder = row[4].Contains("in order");
            if (float.TryParse(row[3].Split('–')[^1], CultureInfo.InvariantCulture, out var seconds)) sound.Seconds = seconds;
        }
        foreach (var row in Rows(Path.Combine(music, "names.tsv")))
        {
            var name = Path.GetFileNameWithoutExtension(row[0]);
            var sound = row[3].StartsWith("sound ", StringComparison.Ordinal) ? row[3][6..] : "";
            tunes[name] = new(name, Path.Combine(music, row[0]), sound, row[6]);
        }
    }

    public bool IsEmpty => sounds.Count == 0;
    public Sound? Sound(string name) => sounds.TryGetValue(name, out var s) && s.Takes.Count > 0 ? s : null;
    public Tune? Tune(string name) => tunes.GetValueOrDefault(name);

    /// <summary>The jingle that plays in place of a sound; the one in the given key where there are several.</summary>
    public Tune? Jingle(string sound, string key)
    {
        Tune? found = null;
        foreach (var t in tunes.Values) if (t.Sound == sound && (found == null || t.Key == key)) found = t;
        return found;
    }

    Sound Make(string name) => sounds.TryGetValue(name, out var s) ? s : sounds[name] = new();

    static IEnumerable<string[]> Rows(string file)
        => File.Exists(file) ? File.ReadLines(file).Skip(1).Select(l => l.Split('\t')).Where(r => r.Length > 4) : [];

    /// <summary>A file's name without the number of the take.</summary>
    public static string BaseName(string file) => TakeNumber().Replace(file, "");

    [GeneratedRegex(@"_\d+$")]
    private static partial Regex TakeNumber();

    // "coin_land_1 to _3.ogg" or "coin.ogg"
    [GeneratedRegex(@"^(.+?)( to _\d+)?\.ogg$")]
    private static partial Regex FirstTake();
}
