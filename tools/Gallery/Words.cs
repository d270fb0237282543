/*
 * Runs each exhibit's script once per language and looks at the labels at the exhibit's picture
 * times, without drawing. Check goes through the languages one after another, with up to three
 * exhibits at once, prints each finding and returns their number. In plays one exhibit and
 * collects its findings.
 */
using Parlour.Engine;
using Parlour.Engine.Desktop;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Gallery;

/// <summary>Plays exhibits in every language, without drawing them, and tells which words have no room or become too small to be read.</summary>
static class Words
{
    // Interface units; less than that is a smudge in a small window.
    const float Readable = 18;

    /// <summary>
    /// Makes the game start in a given language, with fonts looked up once and shared by all runs.
    /// </summary>
    sealed class Speaking(string language, IReadOnlyList<string> fonts) : Platform
    {
        public override string Language => language;
        public override IReadOnlyList<string> FallbackFonts => fonts;
    }

    public static int Check(IReadOnlyList<Exhibit> exhibits)
    {
        var found = 0;
        using var desktop = new DesktopPlatform();
        var fonts = desktop.FallbackFonts;
        // Japanese is then left out of the loop below, so a result of 0 says nothing about it.
        if (fonts.Count == 0) Console.WriteLine("Japanese isn't measured: this system has no font for it, such as Noto Sans CJK (fonts-noto-cjk)");
        foreach (var language in Localizer.Languages.Where(l => l != "JP" || fonts.Count > 0))
            Parallel.ForEach(exhibits, new ParallelOptions { MaxDegreeOfParallelism = 3 }, exhibit =>
            {
                foreach (var words in In(exhibit, language, fonts))
                {
                    // Exhibits run in parallel, so a plain increment could lose counts.
                    Interlocked.Increment(ref found);
                    Console.WriteLine($"{language} {exhibit.Name}: {words}");
                }
            });
        return found;
    }

    /// <summary>
    /// The set reports a label once even if it is seen at several times. An exception counts as a
    /// finding with its first line, so one broken exhibit doesn't stop the rest.
    /// </summary>
    static IEnumerable<string> In(Exhibit exhibit, string language, IReadOnlyList<string> fonts)
    {
        var seen = new HashSet<string>();
        try
        {
            using var game = TestGame.Start(exhibit.Start with { Platform = () => new Speaking(language == "JP" ? "ja" : language.ToLowerInvariant(), fonts) });
            exhibit.Play(game);
            for (var (i, at) = (0, 0.0); i < exhibit.Times.Count; at = exhibit.Times[i++])
            {
                // Times count from the end of the script, so only the difference is played: 0, 5,
                // 9, 14 gives steps of 0, 5, 4 and 5. They must be in rising order.
                game.Seconds(exhibit.Times[i] - at);
                // Small text is reported only if it was shrunk: a style of 16 shown at 16 passes,
                // a style of 30 fitted to 16 doesn't.
                foreach (var label in game.App.Root.GetAllBelow<Label>(inactive: false))
                    if (label.PlainText.Trim().Length > 0 && (label.IsCut || label.FittedSize < Readable && label.FittedSize < label.Style.Size)) seen.Add($"{label.FittedSize:0} of {label.Style.Size:0} \"{label.PlainText}\"");
            }
        }
        catch (Exception e) { seen.Add("FAILED: " + e.Message.Split('\n')[0]); }
        return seen;
    }
}
