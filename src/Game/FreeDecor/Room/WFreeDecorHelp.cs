/*
 * Leads through the entries of Pages, each a text with a looping scene on one common stage. Show
 * is where the page changes: it sets the text and the buttons and puts a new scene box in place of
 * the old one. Buttons and the back action end in Show or in Finish, which notes in the save that
 * the help was seen; that note decides how early the window may be closed.
 */
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.FreeDecor;

/// <summary>Explains the free room in five pages, each with a little scene. Who sees it for the first time gets to the last one.</summary>
public sealed class WFreeDecorHelp : WindowBase
{
    /// <summary>
    /// An exclamation mark at this index or later belongs to the explanation and is left alone.
    /// </summary>
    const int Preamble = 20;

    static readonly (string Key, string Text, Action<HelpScene> Play)[] Pages =
    [
        ("free_decor_tutorial2_1", "Good choice! Drag it around to place the item where you’d like.", s => s.Drag()),
        ("free_decor_tutorial2_2", "You can resize furniture to make it fit in your design, and you can move it to the back or bring it forward. Try playing around with these buttons!", s => s.SizeAndLayer()),
        ("free_decor_tutorial2_3", "Nice start! If you bought furniture you don’t want to display anymore, you can either sell it again, or store it.", s => s.StoreAndSell()),
        ("free_decor_inventory_about", "If you own items you do not want to display you can safely store them here.", s => s.Inventory()),
        ("free_decor_inventory_expand", "Running out of space? You can expand your inventory here.", s => s.Expand()),
    ];

    Ui stage;
    Label description = null!;
    Button previous = null!, next = null!, close = null!;
    SceneObject? scene;
    int page;

    static PrivateData Record => SaveManager.playerData.privateData;

    public static void Register(GameApp app) => Register<WFreeDecorHelp>(app, "Decor/WFreeDecorHelp", (w, ui) =>
    {
        var panel = ui.Panel("Panel", 480, 150, 960, 780);
        panel.Ribbon(Phrases.Of("free_decor_title", "Free Decor Room").ToUpperInvariant(), Theme.Teal, 640, 40);
        w.stage = panel.Well("Stage", 540, 250, 840, 400, "light");
        w.stage.Object.Add<ClipArea>();
        w.description = panel.TextBox("", 560, 668, 800, 130, Theme.Body);
        w.previous = panel.PictureButton("prev", "btn_prev", 600, 850, 84);
        w.next = panel.PictureButton("next", "btn_next", 1320, 850, 84);
        w.close = panel.Button("done", Phrases.Of("understood", "Understood"), 960, 850, 320);
    }, "free_shop");

    protected override void Created() => Show(0);

    // Escape, too, leads through all pages the first time.
    public override bool OnBackPressed()
    {
        if (Record.hasSeenFreeDecorTutorial || page == Pages.Length - 1) Finish();
        else Show(page + 1);
        return true;
    }

    void Show(int number)
    {
        page = number;
        var (key, fallback, play) = Pages[page];
        var text = Phrases.Of(key, fallback);
        // Praise for a first step makes no sense here.
        var end = text.IndexOf('!');
        // In "Good choice! Drag it around" the mark is at 11, so the text starts at 13, with
        // "Drag". A mark near the end of a long text is past the limit, and a text with nothing
        // after the mark stays whole.
        description.Text = end is >= 0 and < Preamble && end + 2 < text.Length ? text[(end + 2)..] : text;
        previous.Object.Active = page > 0;
        next.Object.Active = page < Pages.Length - 1;
        // Whoever has seen the help can close it on the first page too; on the first time only the
        // last page offers it.
        close.Object.Active = page == Pages.Length - 1 || page == 0 && Record.hasSeenFreeDecorTutorial;
        // Switched off as well as destroyed, so the old scene is out of sight even if its
        // destruction is carried out later.
        if (scene != null) scene.Active = false;
        scene?.Destroy();
        var box = stage.Box("Scene", 540, 250, 840, 400);
        scene = box.Object;
        play(new(box));
    }

    protected override void OnButton(string name)
    {
        // Any name but "done" and "next" is a step back. The clamp keeps the index inside Pages.
        if (name == "done") Finish();
        else Show(Math.Clamp(page + (name == "next" ? 1 : -1), 0, Pages.Length - 1));
    }

    void Finish()
    {
        if (!Record.hasSeenFreeDecorTutorial)
        {
            // Saved and logged on the first completion alone; later visits just close.
            Record.hasSeenFreeDecorTutorial = true;
            SaveManager.SaveGame();
            WrapperClass.LogEvent("Complete FreeDecor Help");
        }
        Close();
    }
}
