/*
 * Looks for gaps in the numbered levels, then compares each level's drawing with its settings and
 * tests the design. Run fills a Content from a GameApp first, because a LevelFile needs it both to
 * redraw itself and to be read as a LevelDesign. A file whose redrawn text differs gets only that
 * fault; Check sees the others, and LineOf finds the line of the setting it complains about. A
 * DesignFault ends the work on its own file only.
 */
using Parlour.Engine;
using Parlour.Game;
using Parlour.Game.Board;
using Parlour.Levels;

namespace Parlour.Check;

/// <summary>Every level can be read and says what its drawing says, and none is missing.</summary>
static class LevelCheck
{
    const int WeekendLevels = 10;

    public static IEnumerable<Fault> Run(Assets assets)
    {
        using var app = new GameApp(new AppOptions());
        var content = Contents(app);
        var faults = new List<Fault>();
        // Without a levelCount the count is 0, and no numbered level is asked for.
        var count = (int?)assets.Json("Details.txt", faults)?["levelCount"] ?? 0;
        for (var i = 1; i <= count; i++)
            if (!assets.Has($"levels/{i}.xml")) faults.Add(new("assets/Details.txt", 1, $"it promises {count} levels, but number {i} is missing"));
        var names = assets.Files("levels", "*.xml", deep: true).ToList();
        // The sets are found through their files: levels/weekend/a/3.xml gives levels/weekend/a,
        // once for all files in it. A folder without levels is therefore not noticed.
        foreach (var set in names.Where(n => n.StartsWith("levels/weekend/", StringComparison.Ordinal)).Select(n => n[..n.LastIndexOf('/')]).Distinct())
            for (var i = 1; i <= WeekendLevels; i++)
                if (!assets.Has($"{set}/{i}.xml")) faults.Add(new("assets/" + set, 1, $"a weekend has {WeekendLevels} levels, but number {i} is missing"));
        foreach (var name in names)
        {
            try
            {
                var file = new LevelFile(name, assets.Read(name));
                if (file.Redraw(content) != file.Text) faults.Add(new("assets/" + name, 1, "the drawing says something else; run tools/Levels write"));
                else faults.AddRange(Check(file.Read(content)).Select(fault => new Fault("assets/" + name, LineOf(fault.Setting, file), fault.What)));
            }
            catch (DesignFault fault) { faults.Add(new("assets/" + fault.File, fault.Line, fault.What)); }
        }
        return faults;
    }

    /// <summary>
    /// Setting is the name that LineOf looks for in the drawing; it is empty where no single
    /// setting is to blame.
    /// </summary>
    static IEnumerable<(string Setting, string What)> Check(LevelDesign design)
    {
        if (design.goals.Count == 0) yield return ("", "there is no goal");
        if (design.movesCount < 1) yield return ("moves", "there are no moves");
        // With 100, 200 and 300 points the smaller gap is 100, and 100 * 5 = 500 reaches 300. With
        // 100, 150 and 300 it is 50, and 250 falls short. The gaps are only measured once the
        // scores are known to rise.
        var (first, second, third) = (design.firstStarScore, design.secondStarScore, design.thirdStarScore);
        if (first < 1 || second <= first || third <= second) yield return ("stars", "each star needs more points than the one before");
        else if (Math.Min(second - first, third - second) * 5 < third) yield return ("stars", "two stars touch on the score bar; a fifth of the third one's points must lie between them");
        foreach (var side in new[] { design.width, design.height })
            if (side is < LevelDesign.minSize or > LevelDesign.maxSize) yield return ("", $"a side has {LevelDesign.minSize} to {LevelDesign.maxSize} cells, not {side}");
    }

    /// <summary>Where the drawing has a setting, such as "moves"; the first line if it has none.</summary>
    static int LineOf(string setting, LevelFile file) => 1 + Math.Max(0, Array.FindIndex(file.Text.Split('\n'), line => line.Split('=') is [var name, _, ..] && name.Trim() == setting));

    internal static Content Contents(GameApp app)
    {
        var content = app.Single<Content>();
        ParlourGame.AddContents(content);
        return content;
    }
}
