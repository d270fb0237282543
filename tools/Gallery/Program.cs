/*
 * Draws the exhibits asked for into picture files, and a contact sheet for groups of them, or only
 * lists their names or checks their words. The arguments are read first and then narrow the halls
 * down to what is wanted; after that one Painter plays the exhibits hall by hall. An exhibit that
 * throws is reported and counted while the rest go on. The exit code is 0 if all went well, 1 if
 * drawing or the check of words failed, and 2 for wrong arguments or names.
 */
using System.Globalization;
using Parlour.Engine.Desktop;
using Parlour.Gallery;
using Parlour.Game.Shell;

const string Usage = """
    usage: ./gallery [--size 1920x1080] [--language de] [--list] [name...]    (a part of a name draws all that have it)
           ./gallery --words [name...]    tells in all languages which words have no room
    """;
const string Folder = "out/gallery";

var names = new List<string>();
var (width, height) = (1920, 1080);
var words = false;
for (var i = 0; i < args.Length; i++)
{
    if (args[i] == "--list")
    {
        foreach (var hall in Halls.All) Console.WriteLine($"{hall.Name}: {string.Join(", ", hall.Exhibits.Select(e => e.Name))}");
        return 0;
    }
    // A size that can't be read, such as 1920x or 10x20x30, falls through to the usage below, so a
    // width left at 0 by TryParse is not drawn with.
    if (args[i] == "--size" && i + 1 < args.Length && args[i + 1].Split('x') is [var w, var h] && int.TryParse(w, out width) && int.TryParse(h, out height)) i++;
    else if (args[i] == "--language" && i + 1 < args.Length && Localizer.Languages.Any(l => l.Equals(args[i + 1], StringComparison.OrdinalIgnoreCase))) Speak(args[++i]);
    else if (args[i] == "--words") words = true;
    else if (args[i].StartsWith('-')) return Fail(Usage);
    else names.Add(args[i]);
}

// A full name means that exhibit alone: "bomb" draws just "bomb", while "Bomb" is no exact name
// and draws whatever contains it, "bomb-group" and "makes-bomb" too.
var exact = Halls.All.SelectMany(h => h.Exhibits).Select(e => e.Name).ToHashSet();
bool IsWanted(Exhibit e) => names.Count == 0 || names.Any(n => exact.Contains(n) ? e.Name == n : e.Name.Contains(n, StringComparison.OrdinalIgnoreCase));
var wanted = Halls.All.Select(h => h with { Exhibits = [.. h.Exhibits.Where(IsWanted)] }).Where(h => h.Exhibits.Count > 0).ToList();
if (wanted.Count == 0) return Fail($"There is no '{string.Join("', '", names)}'; --list shows all names");
if (words) return Words.Check([.. wanted.SelectMany(h => h.Exhibits)]) == 0 ? 0 : 1;

Directory.CreateDirectory(Folder);
// Sheets go even if their hall is not drawn now, so those left are from this run. Pictures of
// single exhibits stay until they are drawn again.
foreach (var old in Directory.EnumerateFiles(Folder, "sheet-*.png")) File.Delete(old);
using var pictures = new Pictures();
var painter = new Painter(pictures, width, height);
var failed = 0;
foreach (var hall in wanted)
{
    var number = 0;
    foreach (var some in hall.Exhibits.Chunk(ContactSheet.Places))
    {
        var shown = new List<(string, Parlour.Engine.Picture)>();
        foreach (var exhibit in some)
        {
            try
            {
                var picture = painter.Draw(exhibit);
                Save(picture, exhibit.Name);
                shown.Add((exhibit.Name, picture));
                // Each exhibit leaves a whole game behind, with large pictures; waiting for the collector to notice would fill the memory.
                GC.Collect();
                GC.WaitForPendingFinalizers();
            }
            catch (Exception e)
            {
                failed++;
                Console.Error.WriteLine($"{exhibit.Name} FAILED: {e.Message}");
            }
        }
        // The hall has been narrowed by now, so one wanted exhibit gets no sheet. The number rises
        // only with a sheet that is made.
        if (hall.Exhibits.Count > 1 && shown.Count > 0)
        {
            var sheet = $"sheet-{hall.Name}-{++number}";
            Save(new Painter(pictures, 1920, 1080).Draw(ContactSheet.Of(sheet, shown)), sheet);
        }
    }
}
return failed == 0 ? 0 : 1;

// The game begins in the language of the system.
static void Speak(string language) => CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.CurrentUICulture = new(language.Equals("JP", StringComparison.OrdinalIgnoreCase) ? "ja" : language);

static void Save(Parlour.Engine.Picture picture, string name)
{
    // The name is the file name, so two exhibits of one name would overwrite each other.
    var file = $"{Folder}/{name}.png";
    Pictures.Write(picture, file);
    Console.WriteLine(file);
}

static int Fail(string message)
{
    Console.Error.WriteLine(message);
    return 2;
}
