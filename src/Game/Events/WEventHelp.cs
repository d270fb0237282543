using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>Pictures with a few words each, from above.</summary>
public sealed record EventHelp(string Title, params IReadOnlyList<(string Picture, string Words)> Lines);

/// <summary>Explains an event.</summary>
public sealed class WEventHelp : WindowBase
{
    const float Line = 176, Width = 1000;

    Ui ui;

    public static void Register(GameApp app) => Register<WEventHelp>(app, "AllScene/WEventHelp", (w, ui) => w.ui = ui);

    /// <summary>A window of its own for one event.</summary>
    public static void Register(GameApp app, string path, Func<EventHelp> help) => Register<WEventHelp>(app, path, (w, ui) =>
    {
        w.ui = ui;
        w.InitWithData(help());
    });

    public override void InitWithData(object data)
    {
        var help = (EventHelp)data;
        float height = help.Lines.Count * Line + 270, left = 960 - Width / 2, top = 540 - height / 2;
        var panel = ui.Panel("Panel", left, top, Width, height, "window_large");
        panel.Ribbon(help.Title, Theme.Purple, 640, 48);
        panel.CloseButton();
        for (var i = 0; i < help.Lines.Count; i++)
        {
            var y = top + 100 + i * Line + Line / 2;
            var row = panel.ListRow("Line", left + 60, y - 78, Width - 120, 156);
            row.Picture(help.Lines[i].Picture, left + 160, y - 4, 116, 116).KeepAspect = true;
            row.TextBox(help.Lines[i].Words, left + 250, y - 66, Width - 350, 124, Theme.Strong, Align.Start);
        }
        panel.Button("close", Phrases.Of("ok", "OK"), 960, top + height - 90, 260);
    }
}
