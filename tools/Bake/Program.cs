using System.Diagnostics;
using Parlour.Bake;

// Bakes assets into out/content, which is all that the game reads. Runs with every build; when nothing changed it only looks at the stamp.
var root = AppContext.BaseDirectory;
while (!Directory.Exists(Path.Combine(root, "assets", "art"))) root = Path.GetDirectoryName(root) ?? throw new DirectoryNotFoundException("no assets folder above " + AppContext.BaseDirectory);
string assets = Path.Combine(root, "assets"), target = Path.Combine(root, "out"), content = Path.Combine(target, "content");
Directory.CreateDirectory(content);
using var turn = WaitForTurn(Path.Combine(target, "bake.lock"));
var stamp = new Stamp(Path.Combine(target, "bake.stamp"), assets, content);
if (stamp.Fits()) return 0;

var clock = Stopwatch.StartNew();
try
{
    var (cache, progress) = (new Cache(), new Progress());
    var art = Path.Combine(assets, "art");
    var sprites = SpriteList.Read(art);
    var drawn = new Drawer(new FilterLibrary(Path.Combine(art, "filters.svg")), cache).Draw(sprites, progress);
    var made = new Atlas(cache, progress).Write(sprites, drawn, Path.Combine(content, "art"));
    made.AddRange(PlainFiles.Copy(assets, Path.Combine(AppContext.BaseDirectory, "fonts"), content));
    Output.KeepOnly(content, made);
    cache.Tidy(drawn);
    stamp.Write();
    Console.WriteLine($"Baked {sprites.Count} sprites and {made.Count} files in {clock.Elapsed.TotalSeconds:0.0} s");
    return 0;
}
catch (AggregateException e) when (e.InnerExceptions.All(i => i is Fault))
{
    foreach (var fault in e.InnerExceptions) Console.Error.WriteLine(fault.Message);
    return 1;
}
catch (Fault fault)
{
    Console.Error.WriteLine(fault.Message);
    return 1;
}

// two builds of one checkout take turns
static FileStream WaitForTurn(string file)
{
    while (true)
    {
        try { return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
        catch (IOException) { Thread.Sleep(100); }
    }
}
