using System.Collections;
using System.Numerics;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>The tree with its doors, before the winter night. It scrolls to today's line, and today's door opens by itself.</summary>
public sealed class WCalendarEvent : WindowBase
{
    const float Rises = .4f, Scrolls = 1, InSight = 512, TreeHeight = 2300, Leaves = .25f;

    /// <summary>The middles of the tree's lines from below, and how many doors hang in each.</summary>
    static readonly (float Y, int Doors)[] Lines = [(1934, 3), (1677, 6), (1420, 5), (1163, 4), (906, 3), (649, 2), (392, 1)];

    readonly List<CalendarEventReward> doors = [];
    readonly List<SceneObject> flags = [];
    ScrollArea area = null!;
    SceneObject closeButton = null!;

    public static void Register(GameApp app) => Register<WCalendarEvent>(app, "Decor/WCalendarEvent", (w, ui) => w.Build(ui));

    void Build(Ui ui)
    {
        var sky = ui.Picture("advent_sky", 960, 540, 1920);
        sky.CatchesPointer = true;
        sky.Object.Add<CoverScreen>();
        area = ui.ScrollArea("Tree", 0, 0, ScreenSpace.BaseWidth, ScreenSpace.BaseHeight, bar: false);
        var view = area.Object.Rect!;
        (view.AnchorMin, view.AnchorMax, view.SizeDelta, view.AnchoredPosition) = (default, Vector2.One, default, default);
        area.Content!.Rect!.Size = new(ScreenSpace.BaseWidth, TreeHeight);
        var tree = new Ui(area.Content, default, new(ScreenSpace.BaseWidth, TreeHeight)).At(.5f, 1);
        tree.Picture("advent_tree", 960, TreeHeight / 2, 1240);
        foreach (var (y, count) in Lines)
            for (var i = 0; i < count; i++) doors.Add(CalendarEventReward.Create(tree, doors.Count, 960 + (i - (count - 1) / 2f) * CalendarEventReward.Apart, y));
        flags.Add(ui.At(0, 1).Picture("advent_flag", 120, 120).Object);
        flags.Add(ui.At(1, 1).Picture("advent_flag", 1800, 120).Object);
        ui.At(.5f, 1).Box("Head", 630, 18, 660, 1).Ribbon(Phrases.Of("advent_calendar", "Advent Calendar"), Theme.Coral, 660, 50);
        ui.At(0, 1).TextBox(Phrases.Of("ui_calendar_info", "One door a day. No peeking!"), 26, 270, 300, 110, Theme.OnColor(33, "#1B2257"));
        closeButton = ui.At(1, 1).PictureButton("close", "btn_close", 1862, 60, 88).Object;
    }

    protected override void Enabled()
    {
        TimeManager.Instance.OnDayChanged.Add(ShowDay);
        App.Screen.Resized.Add(Follow);
        Fit();
    }

    protected override void Disabled()
    {
        TimeManager.Instance.OnDayChanged.Remove(ShowDay);
        App.Screen.Resized.Remove(Follow);
    }

    // The tree stands in the middle of what scrolls, which is as wide as the window.
    void Fit() => area.Content!.Rect!.Width = area.Object.Rect!.Width;

    // A window that was high, with nearly the whole tree, has today's line when it is low again.
    void Follow()
    {
        Fit();
        area.Stop();
        area.Offset = ToToday;
    }

    Vector2 ToToday => new(0, Math.Clamp(Lines[LineOf(Math.Max(0, CalendarEventManager.Instance.CurrentRewardIndex))].Y - InSight, 0, area.Range.Y));

    void ShowDay()
    {
        foreach (var door in doors) door.UpdateView();
    }

    static int LineOf(int door)
    {
        var line = 0;
        for (var first = 0; line < Lines.Length - 1 && door >= first + Lines[line].Doors; line++) first += Lines[line].Doors;
        return line;
    }

    protected override void Start() => area.Offset = area.Range;

    public override void OnWindowOpen() => StartTask(ChristmasTreeAnim());

    IEnumerator ChristmasTreeAnim()
    {
        foreach (var flag in flags)
        {
            var size = flag == flags[1] ? new Vector2(-1, 1) : Vector2.One;
            flag.LocalScale = size;
            flag.ScaleTo(size * 1.2f, .35f).WithEase(Ease.OutQuad).InRealTime().OnDone(() => flag.ScaleTo(size, .2f).WithEase(Ease.InOutQuad).InRealTime());
        }
        yield return Wait.RealSeconds(Rises);
        var today = CalendarEventManager.Instance.CurrentRewardIndex;
        yield return area.ScrollTo(ToToday, Scrolls);
        if (today >= 0 && today < doors.Count) yield return doors[today].Open();
    }

    // The close button slides out of the way while the rest fades.
    protected override void OnButton(string name)
    {
        closeButton.MoveAnchoredYTo(200, Leaves).InRealTime();
        Close();
    }
}
