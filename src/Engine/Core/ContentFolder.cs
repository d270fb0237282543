namespace Parlour.Engine;

/// <summary>Where the things that ship with the program lie.</summary>
public static class ContentFolder
{
    /// <summary>Beside the program, or in the <c>out</c> folder of the checkout that it was built in. Empty if there is none.</summary>
    public static string Find()
    {
        var beside = Path.Combine(AppContext.BaseDirectory, "content");
        if (Directory.Exists(beside)) return beside;
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
        {
            var built = Path.Combine(at.FullName, "out", "content");
            if (Directory.Exists(built)) return built;
        }
        return "";
    }
}
