using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>
/// The buttons of one side of the room screen, as many as there is something behind. If there are more than have room, those with the lowest
/// places stay, open ones before locked ones, and the rest stands behind a last button.
/// </summary>
sealed class HubButtons : Component
{
    sealed record Shown(HubButton Button, SceneObject Object, Button Face, Label Notice, SceneObject Lock);

    const float Narrow = 116, Wide = 146, Ends = 36, LeastEnds = 24;

    readonly Dictionary<HubButton, Shown> all = [];
    HubButton more = null!;
    Ui row;
    HubSide side;
    float x, y, size;
    int room, roomWhenHigh;

    int Room => App.Screen.IsHigh ? roomWhenHigh : room;

    /// <summary>Those that have no room.</summary>
    public IReadOnlyList<HubButton> Rest { get; private set; } = [];

    /// <summary>Around the first button, in the drawing's places; <paramref name="step"/> leads to the next, and there is room for so many.</summary>
    public static HubButtons Create(Ui panel, HubSide side, float x, float y, float size, float step, int room, int roomWhenHigh = 0)
    {
        var isRow = side == HubSide.Bottom;
        var row = panel.Box($"{side} buttons", x - size / 2, y - size / 2, isRow ? 1200 : size, isRow ? size : 800);
        Stack stack = isRow ? row.Object.Add<Row>() : row.Object.Add<Column>();
        (stack.Spacing, stack.Along, stack.Across) = (step - size, Align.Start, Align.Start);
        var buttons = row.Object.Add<HubButtons>();
        (buttons.row, buttons.side, buttons.x, buttons.y, buttons.size) = (row, side, x, y, size);
        (buttons.room, buttons.roomWhenHigh) = (room, roomWhenHigh > 0 ? roomWhenHigh : room);
        buttons.more = new(MoreOf(side), side, int.MaxValue, "teal", "icon_more")
        {
            Caption = () => Phrases.Of("ui_more", "More"),
            Notice = () => buttons.Rest.Any(b => b.Notice().Length > 0) ? "!" : "",
            Pressed = hub => hub.Open("Decor/WMoreButtons", buttons.Rest),
        };
        buttons.UpdateView();
        return buttons;
    }

    /// <summary>Shows what is there now, with its words. Buttons may join and leave at any time.</summary>
    public void UpdateView()
    {
        var there = Hub.Instance.Buttons.Where(b => b.Side == side && (b.Window.Length == 0 || App.Templates.Has(WindowManager.Folder + b.Window)) && b.IsShown()).OrderBy(b => b.Place).ToList();
        Rest = there.Count <= Room ? [] : [.. there.OrderBy(b => b.Locked().Length > 0).Skip(Room - 1).OrderBy(b => b.Place)];
        if (Rest.Count > 0) there = [.. there.Except(Rest), more];
        // One that is being pressed right now must not go for a moment.
        foreach (var (button, shown) in all) if (!there.Contains(button)) shown.Object.Active = false;
        for (var i = 0; i < there.Count; i++)
        {
            if (!all.TryGetValue(there[i], out var shown)) all[there[i]] = shown = Add(row, there[i], x, y, size);
            shown.Object.SiblingIndex = i;
            shown.Object.Active = true;
            Fill(shown);
        }
    }

    /// <summary>The name of a side's last button, behind which stand those that have no room.</summary>
    public static string MoreOf(HubSide side) => "more_" + side.ToString().ToLowerInvariant();

    /// <summary>The button of that name, if it belongs to this side.</summary>
    public HubButton? Find(string name) => name == more.Name ? more : null;

    /// <summary>One button by itself, brought up to date each second, too; it goes with what is behind it.</summary>
    public static void Add(Ui ui, HubButton button, float x, float y)
    {
        var shown = Add(ui, button, x, y, 104);
        Update();
        GameApp.Current.Delays.Every(shown.Object, "button", 1, 1, Update);

        void Update()
        {
            shown.Object.Active = button.IsShown();
            Fill(shown);
        }
    }

    static Shown Add(Ui row, HubButton button, float x, float y, float size)
    {
        var place = row.BoxAround(button.Name, x, y, size, size);
        if (button.Beats) Utilities.TweenPunchScaleButton(place.Object);
        var face = place.LabelledButton(button.Name, button.Color, button.Icon, "", x, y, size);
        return new(button, place.Object, face, place.Badge(Theme.Notice, "", x + 36, y - 36, 46), place.Picture("lock", x + 30, y + 28, 40).Object);
    }

    static void Fill(Shown shown)
    {
        var (button, _, face, notice, padlock) = shown;
        var isLocked = button.Locked().Length > 0;
        var isGrey = isLocked || button.Rests();
        padlock.Active = isLocked;
        face.Look = "round_" + (isGrey ? "grey" : button.Color);
        face.Icon!.Grey = isGrey;
        Say(face.Caption!, isLocked ? "" : button.Caption(), button.Side == HubSide.Bottom ? Narrow : Wide);
        notice.Text = isLocked ? "" : button.Notice();
        notice.Object.Parent!.Active = notice.Text.Length > 0;
    }

    // Long words such as a month's name get a longer pill where nothing stands beside it.
    static void Say(Label caption, string words, float widest)
    {
        var pill = caption.Object.Parent!;
        pill.Active = words.Length > 0;
        if (caption.Text == words) return;
        caption.Text = words;
        pill.Rect!.Width = Math.Clamp(caption.Measure().X + Ends, Narrow, widest);
        caption.Object.Rect!.Width = pill.Rect.Width - LeastEnds;
    }
}
