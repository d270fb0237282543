using Parlour.Engine;
using Parlour.Game.Foundation;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>All rooms side by side. The player looks at them, sees how far they are, and moves to another.</summary>
public sealed class WChangeRoom : WindowBase
{
    const float Gap = 10, Travels = .4f;

    CellList<ClientScrollViewCell, ClientRoomDataRow> cells = null!;
    RecyclingList list = null!;

    /// <summary>The rooms shown, in their order.</summary>
    public IReadOnlyList<ClientRoomDataRow> rows { get; private set; } = [];

    public static void Register(GameApp app) => Register<WChangeRoom>(app, "Decor/WChangeRoom", (window, ui) =>
    {
        window.cells = ui.Cells<ClientScrollViewCell, ClientRoomDataRow>("Rooms", 0, 130, ScreenSpace.BaseWidth, ClientScrollViewCell.Height, ClientScrollViewCell.Width, sideways: true);
        window.list = window.cells.List;
        var view = window.list.Area!.Object.Rect!;
        (view.AnchorMin, view.AnchorMax, view.SizeDelta) = (new(0, .5f), new(1, .5f), new(0, ClientScrollViewCell.Height));
        ui.At(.5f, 1).Text(Phrases.Of("ui_rooms", "Rooms"), 960, 66, Theme.OnColor(64, "#4A2440") with { OutlineWidth = 6 });
        ui.At(1, 1).PictureButton("close", "btn_close", 1862, 62, 92);
    });

    protected override void Created()
    {
        rows = ClientRoomData.Instance.Rows;
        (list.StretchRows, list.Spacing) = (false, Gap);
        list.Area!.DragDone.Add(Settle);
        Fit();
        App.Screen.Resized.Add(Fit);
        DialogueEvent.Raise("client_room_button_showed");
    }

    protected override void Destroyed() => App.Screen.Resized.Remove(Fit);

    // The first and the last one, too, can stand in the middle.
    void Fit()
    {
        list.Margin = (App.Screen.CanvasSize.X - ClientScrollViewCell.Width) / 2;
        cells.Show(rows);
        list.JumpTo(IndexOf(DecorManager.CurrentRoom), Align.Middle);
    }

    int IndexOf(int room) => Math.Max(0, rows.ToList().FindIndex(r => r.RoomIdx == room));

    /// <summary>Brings a room into the middle.</summary>
    public void ScrollTo(int room) => list.ScrollTo(IndexOf(room), Travels, Align.Middle);

    /// <summary>After a throw the nearest room on the way comes to rest in the middle.</summary>
    void Settle()
    {
        const float ahead = .1f;
        var at = list.Area!.Offset.X + list.Area.Velocity.X * ahead;
        list.ScrollTo(Math.Clamp((int)MathF.Round(at / (ClientScrollViewCell.Width + Gap)), 0, rows.Count - 1), Travels, Align.Middle);
    }
}
