/*
 * Builds the console's controls and sets how they look in each state. Build, called from Created,
 * fills the fields that the other methods use, so Lock and ShowText must come after it. Buttons
 * for categories and commands are made later, when a new name turns up, each placed in its column
 * by its index.
 */
namespace Parlour.Game.Shell;

// Categories at the left, the log in the middle, commands at the right, and a row of switches above.
public sealed partial class DebugPanel
{
    const float Top = 84, Row = 62;

    SceneObject group = null!, controlPanel = null!, categoryContent = null!, unlockPanel = null!;
    InputGroup input = null!;
    Button deflogButton = null!;
    LongText text = null!;
    Ui categoryPlace, commandPlace;

    void Build(Ui ui)
    {
        var corner = ui.At(0, 1);
        unlockPanel = corner.RoundButton("unlock", "grey", "icon_list", 100, 36, 52).Object;
        var all = corner.Box("Group", 20, 10, 1700, 1060);
        group = all.Object;
        input = group.Add<InputGroup>();
        text = LongText.Create(all, "Text", 240, Top, 1000, 900);
        var controls = all.Box("Controls", 90, 10, 1100, 64);
        controlPanel = controls.Object;
        (string Name, string Text)[] switches = [("lock", "Lock"), ("clear", "Clear"), ("deflog", "Engine log"), ("show_all", "Show all"), ("hide_all", "Hide all"), ("close_console", "Close")];
        for (var i = 0; i < switches.Length; i++) controls.Button(switches[i].Name, switches[i].Text, 200 + i * 176, 42, 168, Theme.Teal, 22, 56);
        deflogButton = controlPanel.FindDeep("deflog")!.Get<Button>()!;
        categoryPlace = all.Box("Categories", 20, Top, 210, 900);
        categoryContent = categoryPlace.Object;
        commandPlace = all.Box("Commands", 1260, Top, 400, 900);
    }

    /// <summary>
    /// Rows are 62 apart for buttons 56 high, so place 0 stands at 116 and place 1 at 178.
    /// </summary>
    Button MakeCategory(string name, int place) => categoryPlace.Button(name, name, 125, Top + 32 + place * Row, 200, Theme.Purple, 22, 56);

    Button MakeCommand(string name, int place)
    {
        var button = commandPlace.Button(name, name, 1420, Top + 32 + place * Row, 310, Theme.Coral, 22, 56);
        button.Argument = null;
        return button;
    }

    /// <summary>
    /// Sets locked first, because ShowCommands reads it. The command buttons lie outside both
    /// controlPanel and categoryContent, so they have to be hidden separately.
    /// </summary>
    void Lock(bool to)
    {
        locked = to;
        controlPanel.Active = categoryContent.Active = !to;
        unlockPanel.Active = to;
        group.Opacity = to ? .5f : 1;
        input.CatchesPointer = !to;
        ShowCommands();
    }

    void ShowText(string lines)
    {
        deflogButton.Face!.Object.Opacity = ignoreDefLog ? .5f : 1;
        // With no lines the box is hidden and its old text stays in the label unseen.
        text.Object.Active = lines.Length > 0;
        if (lines.Length > 0) text.Text = lines;
    }
}
