/*
 * Lays out a help window from an EventHelp, one row for each line, in a panel whose height follows
 * their number. Under the shared path the builder only keeps the Ui, and the content arrives
 * through InitWithData. Under a path of its own the builder calls InitWithData itself with what
 * the given function returns.
 */
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>Pictures with a few words each, from above.</summary>
public sealed record EventHelp(string Title, params IReadOnlyList<(string Picture, string Words)> Lines);

/// <summary>Explains an event.</summary>
public sealed class WEventHelp : WindowBase
{
    const float Width = 1000, Longest = 176, Most = 730;

    Ui ui;

    public static void Register(GameApp app) => Register<WEventHelp>(app, "AllScene/WEventHelp", (w, ui) => w.ui = ui);

    /// <summary>A window of its own for one event.</summary>
    public static void Register(GameApp app, string path, Func<EventHelp> help) => Register<WEventHelp>(app, path, (w, ui) =>
    {
        // Has to come first, since InitWithData draws on it.
        w.ui = ui;
        w.InitWithData(help());
    });

    public override void InitWithData(object data)
    {
        var help = (EventHelp)data;
        // Four lines get the full 176 each, five get 730 / 5 = 146. The panel is thus at most 730
        // + 270 = 1000 high.
        var line = Math.Min(Longest, Most / help.Lines.Count);
        float height = help.Lines.Count * line + 270, left = 960 - Width / 2, top = 540 - height / 2;
        var panel = ui.Panel("Panel", left, top, Width, height, "window_large");
        panel.Ribbon(help.Title, Theme.Purple, 640, 48);
        panel.CloseButton();
        for (var i = 0; i < help.Lines.Count; i++)
        {
            var y = top + 100 + i * line + line / 2;
            var row = panel.ListRow("Line", left + 60, y + 10 - line / 2, Width - 120, line - 20);
            row.Picture(help.Lines[i].Picture, left + 160, y - 4, line - 60, line - 60).KeepAspect = true;
            row.TextBox(help.Lines[i].Words, left + 250, y + 22 - line / 2, Width - 350, line - 52, Theme.Strong, Align.Start);
        }
        panel.Button("close", Phrases.Of("ok", "OK"), 960, top + height - 90, 260);
    }
}
