using Parlour.Game.Dialogue;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>All rooms side by side. The player looks at them, sees how far they are, and moves to another.</summary>
public sealed class WChangeRoom : WindowBase
{
    public const string RegularTab = "regular", SeasonTab = "seasonal";

    /// <summary>The story points at it.</summary>
    const string FreeTab = "free_decor";

    /// <summary>The story hears of it.</summary>
    const string Scrolled = "change_room_scrolled";

    const float Gap = 10, Travels = .4f;

    /// <summary>Each with the rooms behind it; one without any doesn't show.</summary>
    static readonly (string Name, Func<string> Text, Func<ClientRoomDataRow, bool> Holds)[] Kinds =
    [
        (RegularTab, () => Phrases.Of("ui_rooms", "Rooms"), r => r.Type == RoomType.REGULAR),
        (SeasonTab, () => Phrases.Of("seasonal", "Season"), r => r.Type == RoomType.SEASONAL && (r.MissingLevel != null || RoomAccess.MayStay(r.RoomIdx))),
        (FreeTab, () => Phrases.Of("ui_free_room", "Free room"), r => r.IsFree),
    ];

    /// <summary>The room in the middle of each tab that was left.</summary>
    readonly Dictionary<string, int> places = [];

    /// <summary>Tabs wear a sign until the new room behind them was shown.</summary>
    readonly Dictionary<string, SceneObject> news = [];

    TabBar? tabs;
    string shown = "";
    SceneObject stage = null!;
    Ui top;
    CellList<ClientScrollViewCell, ClientRoomDataRow> cells = null!;
    RecyclingList list = null!;

    /// <summary>The rooms shown, in their order.</summary>
    public IReadOnlyList<ClientRoomDataRow> rows { get; private set; } = [];

    public static void Register(GameApp app) => Register<WChangeRoom>(app, "Decor/WChangeRoom", (window, ui) =>
    {
        window.stage = ui.Object.AddChild("Stage");
        ui = new(window.stage);
        window.cells = ui.Cells<ClientScrollViewCell, ClientRoomDataRow>("Rooms", 0, 130, ScreenSpace.BaseWidth, ClientScrollViewCell.Height, ClientScrollViewCell.Width, sideways: true);
        window.list = window.cells.List;
        var view = window.list.Area!.Object.Rect!;
        (view.AnchorMin, view.AnchorMax, view.SizeDelta) = (new(0, .5f), new(1, .5f), new(0, ClientScrollViewCell.Height));
        window.top = ui.At(.5f, 1);
        ui.At(1, 1).PictureButton("close", "btn_close", 1862, 62, 92);
    });

    /// <summary>Opens the list where the rooms of a kind are.</summary>
    public static void Open(DecorSceneController hub, string tab)
    {
        hub.OpenAlone("Decor/WChangeRoom");
        Core.windowManager.GetWindowController<WChangeRoom>()?.ShowTab(tab);
    }

    protected override void Created()
    {
        stage.Add<LargerWhenHigh>();
        AddTabs();
        ShowRows(CurrentKind);
        (list.StretchRows, list.Spacing) = (false, Gap);
        list.Area!.DragDone.Add(Settle);
        Fit(IndexOf(DecorManager.CurrentRoom));
        App.Screen.Resized.Add(Fit);
        DialogueEvent.Raise("client_room_button_showed");
    }

    protected override void Destroyed() => App.Screen.Resized.Remove(Fit);

    static List<ClientRoomDataRow> RowsOf(string kind) => [.. ClientRoomData.Instance.Rows.Concat(ClientRoomData.Instance.FreeRows).Where(Array.Find(Kinds, k => k.Name == kind).Holds)];

    static string CurrentKind => Array.Find(Kinds, k => ClientRoomData.Instance.Current is { } row && k.Holds(row)).Name ?? Kinds[0].Name;

    void AddTabs()
    {
        var there = Kinds.Where(k => RowsOf(k.Name).Count > 0).ToList();
        if (there.Count > 1) tabs = top.Tabs(960, 66, [.. there.Select(k => (k.Name, k.Text()))]);
        else top.Text(Phrases.Of("ui_rooms", "Rooms"), 960, 66, Theme.OnColor(64, "#4A2440") with { OutlineWidth = 6 });
        foreach (var kind in there.Where(k => tabs != null && RowsOf(k.Name).Exists(RoomAccess.IsNew)))
        {
            var tab = tabs![kind.Name].Object;
            news[kind.Name] = new Ui(tab, default, tab.Rect!.Size).Badge(Theme.Alert, "", tab.Rect.Width - 12, 8, 46).Object.Parent!;
        }
    }

    /// <summary>Shows the rooms behind a tab, where the player left them.</summary>
    public void ShowTab(string kind)
    {
        places[shown] = Nearest(0);
        // The season may be over by now.
        if (RowsOf(kind).Count == 0) kind = CurrentKind;
        ShowRows(kind);
        Fit(places.TryGetValue(kind, out var place) ? place : IndexOf(DecorManager.CurrentRoom));
    }

    void ShowRows(string kind)
    {
        (shown, rows) = (kind, RowsOf(kind));
        if (news.TryGetValue(kind, out var sign)) sign.Active = false;
        if (tabs != null) tabs.Selected = kind;
    }

    protected override void OnButton(string name)
    {
        ShowTab(name);
        if (name != FreeTab) return;
        DialogueEvent.Raise("free_decor_tab_clicked");
        DialogueEvent.Raise(Scrolled);
    }

    protected override void Start()
    {
        if (!RoomShow.IsRunning) TellOfFreeRoom();
    }

    /// <summary>Tells of the room without a plan, unless the player knows it.</summary>
    public void TellOfFreeRoom()
    {
        if (SaveManager.playerData.privateData is { isFreeDecorRoom: false, hasBoughtFreeDecorFirstItem: false })
            DialogueManager.Instance.ShowDialogueIfMetRequirement(DialogueID.Free_Decor_Introduction);
    }

    /// <summary>The story points at a room: the list can't be dragged away any more.</summary>
    public void HoldStill() => list.Area!.DragSensitivity = 0;

    // Whoever resizes the window goes on looking at the same room.
    void Fit() => Fit(Nearest(0));

    // The first and the last one, too, can stand in the middle.
    void Fit(int middle)
    {
        list.Margin = (list.Area!.Object.Rect!.Width - ClientScrollViewCell.Width) / 2;
        cells.Show(rows);
        list.JumpTo(middle, Align.Middle);
    }

    int IndexOf(int room) => Math.Max(0, rows.ToList().FindIndex(r => r.RoomIdx == room));

    /// <summary>Brings a room into the middle.</summary>
    public void ScrollTo(int room, float seconds = Travels) => Travel(IndexOf(room), seconds);

    void Travel(int to, float seconds)
    {
        list.ScrollTo(to, seconds, Align.Middle);
        DialogueEvent.Raise(Scrolled);
    }

    /// <summary>A room that can be entered from now on opens before the player's eyes.</summary>
    public void UnlockNewClient(int room)
        => list.Object.GetAllBelow<ClientScrollViewCell>(inactive: false).Find(c => c.data.RoomIdx == room)?.PlayUnlock();

    /// <summary>After a throw the nearest room on the way comes to rest in the middle.</summary>
    void Settle()
    {
        const float ahead = .1f;
        Travel(Nearest(list.Area!.Velocity.X * ahead), Travels);
    }

    /// <summary>The room closest to the middle, or to a place beside it.</summary>
    int Nearest(float beside) => Math.Clamp((int)MathF.Round((list.Area!.Offset.X + beside) / (ClientScrollViewCell.Width + Gap)), 0, rows.Count - 1);
}
