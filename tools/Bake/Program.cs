using Parlour.Bake;

// (nothing)        bakes assets into out/content, which is all that the game reads; runs with every build
// look NAME...     draws sprites whose names contain one of the words into out/look
// FOLDER           bakes the assets in another folder, as tests do, whose terminal is not ours
var root = args is [var other] && Directory.Exists(other) ? Path.GetFullPath(other) : AppContext.BaseDirectory;
while (!Directory.Exists(Path.Combine(root, "assets", "art")))
    root = Path.GetDirectoryName(root) ?? throw new DirectoryNotFoundException("no folder assets/art above " + AppContext.BaseDirectory);
try
{
    if (args is ["look", .. var words]) new Bakery(root).Look(words);
    else new Bakery(root).Bake(mayUseTerminal: args is []);
    return 0;
}
catch (Fault fault) { return Tell([fault]); }
catch (AggregateException e) when (e.InnerExceptions.All(i => i is Fault)) { return Tell(e.InnerExceptions); }
catch (Exception e)
{
    // Quiet builds show nothing but what reads like this.
    Console.Error.WriteLine($"Bake : error BAKE: {e}");
    return 1;
}

static int Tell(IEnumerable<Exception> faults)
{
    foreach (var fault in faults) Console.Error.WriteLine(fault.Message);
    return 1;
}
