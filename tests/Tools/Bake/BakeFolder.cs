/*
 * Gives a test a temporary folder with just enough assets to bake, runs the Bake program on it as
 * a process of its own, and reads back what came out. Sources lie under assets, results under
 * out/content and cached pictures under cache, all below one root that Dispose deletes. A test
 * writes and draws first and then calls Bake; Table, Page and CutCache work on what a bake has
 * left behind.
 */
using System.Diagnostics;
using System.Globalization;
using Parlour.Engine.Desktop;

namespace Parlour.Tests.Tools.Bake;

/// <summary>A small assets folder of its own, baked by the real program.</summary>
sealed class BakeFolder : IDisposable
{
    /// <summary>
    /// Takes the build folder of the tests over to the tool, so both must be built alike
    /// beforehand: from /repo/tests/bin/Debug/x it gets /repo/tools/Bake/bin/Debug/x.
    /// </summary>
    static readonly string Program = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../../tools/Bake", Path.GetRelativePath(Path.Combine(AppContext.BaseDirectory, "../../.."), AppContext.BaseDirectory), "Parlour.Bake.dll"));
    readonly string root = Directory.CreateTempSubdirectory("parlour-bake-").FullName;

    public BakeFolder()
    {
        Write("art/names.tsv", "file\twhat\twhere\tpivot\tborders\n");
        // The star puts all sprites into the group ui at scale 1, until a test writes a table of
        // its own over this one.
        Write("art/groups.tsv", "sprites\tgroup\tscale\tpages\n*\tui\t1\n");
        Write("art/grey.tsv", "sprites\twhen\n");
        Write("art/soft.tsv", "sprites\ttimes smaller\twhere\n");
        Write("art/touch.tsv", "sprites\twhat\n");
        Write("art/slot_renderers.json", "{}");
        Write("art/filters.svg", """<svg xmlns="http://www.w3.org/2000/svg"><defs><filter id="soft"><feGaussianBlur stdDeviation="2"/></filter></defs></svg>""");
    }

    string Asset(string name) => Path.Combine(root, "assets", name);
    public string Content(string name) => Path.Combine(root, "out/content", name);

    public void Write(string name, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Asset(name))!);
        File.WriteAllText(Asset(name), text);
    }

    /// <summary>
    /// Adds no line break, so the text has to bring its own.
    /// </summary>
    public void Append(string name, string text) => File.AppendAllText(Asset(name), text);

    /// <summary>Adds a drawing and its line in the table of names.</summary>
    public void Draw(string name, float width, float height, string shapes, string cells = "")
    {
        Write($"art/sprites/ui/{name}.svg", FormattableString.Invariant($"""<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}" viewBox="0 0 {width} {height}">{'\n'}{shapes}{'\n'}</svg>"""));
        // The cells start in the pivot column; borders alone therefore need a tab in front, as in
        // "\t3, 4, 5, 6".
        Append("art/names.tsv", $"{name}.svg\t\t\t{cells}\n");
    }

    /// <summary>Leaves no more than the beginning of each cached file, as a power cut may.</summary>
    public void CutCache(int length)
    {
        foreach (var name in Directory.GetFiles(Path.Combine(root, "cache")))
        {
            using var file = File.OpenWrite(name);
            // SetLength would also lengthen a file, so one shorter than the wanted length keeps
            // its own.
            file.SetLength(Math.Min(file.Length, length));
        }
    }

    /// <summary>Bakes and answers what the program says about faults.</summary>
    public string Bake()
    {
        var start = new ProcessStartInfo("dotnet", [Program, root]) { RedirectStandardError = true, RedirectStandardOutput = true };
        start.Environment["PARLOUR_BAKE_CACHE"] = Path.Combine(root, "cache");
        using var process = Process.Start(start)!;
        // The output is read only to be thrown away: if nobody emptied the pipe, a full one would
        // stop the program while ReadToEnd waits for it.
        process.OutputDataReceived += (_, _) => { };
        process.BeginOutputReadLine();
        var faults = process.StandardError.ReadToEnd();
        process.WaitForExit();
        // The exit code and the error text must agree, so callers need to look at the text only.
        Assert.Equal(faults.Length == 0, process.ExitCode == 0);
        return faults;
    }

    /// <summary>
    /// Maps each sprite's name to its cells by column heading. Cells keep the order of the columns,
    /// which tests that skip the first four rely on.
    /// </summary>
    public Dictionary<string, Dictionary<string, string>> Table()
    {
        var lines = File.ReadAllLines(Content("art/sprites.tsv")).Select(l => l.Split('\t')).ToList();
        return lines.Skip(1).ToDictionary(l => l[0], l => lines[0].Zip(l).ToDictionary(c => c.First, c => c.Second));
    }

    /// <summary>A page as its width and one number for each pixel: alpha, blue, green, red.</summary>
    public (int Width, uint[] Pixels) Page(string name) => Read(Content($"art/{name}.page"));

    public static (int Width, uint[] Pixels) Read(string page)
    {
        using var image = PageImage.Read(page, half: false);
        var (strip, whole) = (new byte[PageFile.StripSize], new byte[image.Width * image.Height * 4]);
        // A page file also holds strips of other levels; they are taken to get past them but not
        // copied.
        while (!image.IsOver)
            if (image.Take(strip) is { Level: 0 } s) strip.AsSpan(0, s.Length).CopyTo(whole.AsSpan(s.Start));
        return (image.Width, whole.Chunk(4).Select(p => BitConverter.ToUInt32(p)).ToArray());
    }

    public static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    public void Dispose() => Directory.Delete(root, true);
}
