/*
 * Turns the arguments into a command, a number of runs and a choice of levels, then climbs from
 * the program's folder to the one that holds assets/levels. The game's contents are added before
 * levels are read, since designs look up their rules and goals there. The exit code is 2 for
 * arguments it can't read and 1 for a DesignFault or faulty trials.
 */
using Parlour.Engine;
using Parlour.Game;
using Parlour.Game.Board;
using Parlour.Levels;

const string Usage = """
    usage: levels [--runs N] [LEVEL...]   lets two players of different skill play the levels, and tells how they did
           levels show [LEVEL...]         shows the levels as text
           levels write [LEVEL...]        writes levels anew from the drawings in their comments
    A level is a number, a range such as 11-20, or what lies in a folder: day, weekend/2, weekend/2/7.
    A new level begins as a file with nothing but its comment.
    """;

var (command, runs) = ("play", 200);
var (numbers, folders) = (new HashSet<int>(), new List<string>());
for (var i = 0; i < args.Length; i++)
{
    // A lone "7" leaves "to" empty and so counts as 7-7; "11-20" gives Range(11, 10), both ends
    // included.
    if (args[i] is "show" or "write") command = args[i];
    else if (args[i] == "--runs" && i + 1 < args.Length && int.TryParse(args[i + 1], out runs)) i++;
    else if (args[i].Split('-') is [var from, .. var to] && int.TryParse(from, out var first) && int.TryParse(to.Length == 0 ? from : to[0], out var last)) numbers.UnionWith(Enumerable.Range(first, last - first + 1));
    else if (args[i].Split('/')[0] is "day" or "weekend") folders.Add(args[i].TrimEnd('/'));
    else
    {
        Console.Error.WriteLine(Usage);
        return 2;
    }
}
var root = AppContext.BaseDirectory;
while (!Directory.Exists(Path.Combine(root, "assets", "levels"))) root = Path.GetDirectoryName(root) ?? throw new DirectoryNotFoundException("no folder assets/levels above " + AppContext.BaseDirectory);
var assets = Path.Combine(root, "assets");

using var app = new GameApp(new AppOptions());
var content = app.Single<Content>();
ParlourGame.AddContents(content);
try
{
    // All opens every file before the choice, so a misnamed one stops even a run that didn't ask
    // for it. The added '/' lets "weekend/2" match "weekend/2/7" but not "weekend/20/7".
    var levels = LevelFile.All(assets).FindAll(l => numbers.Count + folders.Count == 0 || (!l.IsInFolder && numbers.Contains(l.Number)) || folders.Exists(f => (l.Id + '/').StartsWith(f + '/', StringComparison.Ordinal)));
    if (command == "show") foreach (var l in levels) Console.WriteLine($"{l.Id}: {l.Drawing}\n");
    else if (command == "write") Console.WriteLine($"{levels.Count(l => l.Write(content, assets))} of {levels.Count} levels have changed");
    else return Report.Write(Trial.Run(levels, runs), content);
    return 0;
}
catch (DesignFault fault)
{
    Console.Error.WriteLine(fault.Message);
    return 1;
}
