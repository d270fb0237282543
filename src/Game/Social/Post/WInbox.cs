using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Social;

/// <summary>The player's post: letters to unfold, presents and lives to take.</summary>
public sealed class WInbox : WindowBase
{
    const float Left = 374, Top = 166, High = 838;

    RecyclingList list = null!;
    SceneObject nothing = null!;
    IReadOnlyList<IReadOnlyList<Mail>> rows = [];

    /// <summary>Ids of the letters that are open. Their rows are filled anew whenever others come or go.</summary>
    internal HashSet<string> Unfolded { get; } = [];

    /// <summary>Rows that are on their way out.</summary>
    int going;

    public static void Register(GameApp app) => Register<WInbox>(app, "Decor/WInbox", (w, ui) =>
    {
        var panel = ui.Panel("Panel", 330, 74, 1260, 992, "window_large");
        panel.Ribbon(Phrases.Of("ui_inbox", "Inbox"), width: 580, size: 52);
        panel.CloseButton(90);
        w.list = panel.List("Post", Left, Top, InboxRow.Width, High);
        (w.list.RowLength, w.list.Spacing) = (InboxRow.Folded, 8);
        w.list.KindOf = i => w.rows[i].Count > 1 ? 1 : 0;
        w.list.Make = kind => kind == 1 ? Row<InboxMultipleItem>() : Row<InboxSingleItem>();
        w.list.Fill = (row, i) => row.Get<InboxRow>()!.Fill(w.rows[i]);
        var empty = panel.Box("Nothing", Left, Top, InboxRow.Width, High);
        empty.Picture("inbox_empty", 960, 520, 460);
        empty.Text(Phrases.Of("inbox_is_empty", "Your inbox is empty"), 960, 730, new(36, Theme.Sand), width: 900);
        w.nothing = empty.Object;
    }, "people", "social");

    static SceneObject Row<T>() where T : Component, new()
    {
        var row = new SceneObject(typeof(T).Name) { Rect = new UiRect(InboxRow.Width, InboxRow.Folded) };
        row.Add<T>();
        return row;
    }

    protected override void Created() => UpdateView();

    protected override void Enabled() => MailManager.Instance.MailListChanged.Add(Changed);
    protected override void Disabled() => MailManager.Instance.MailListChanged.Remove(Changed);

    // Reading changes no row but the one that was pressed.
    void Changed()
    {
        if (going == 0 && !MailManager.Instance.Mails.Select(KeyOf).SequenceEqual(rows.Select(KeyOf))) UpdateView();
    }

    static (string?, int) KeyOf(IReadOnlyList<Mail> row) => (row[0].id, row.Count);

    void UpdateView()
    {
        var before = rows;
        rows = MailManager.Instance.Mails;
        nothing.Active = rows.Count == 0;
        list.Refill(rows.Count, old => rows.ToList().FindIndex(row => row[0].id == before[old][0].id));
    }

    /// <summary>Keeps the list as it is while a row goes that was taken; the result tells whether it was.</summary>
    internal bool Hold(float seconds, Func<bool> take)
    {
        going++;
        var isTaken = take();
        if (!isTaken)
        {
            going--;
            return false;
        }
        App.Delays.After(this, seconds, Gone, realTime: true);
        // The next letter comes in its place, and nobody has read that yet.
        StartTask(Calm.DropStrayTaps(list.Object));
        return true;
    }

    void Gone()
    {
        if (--going == 0) UpdateView();
    }

    internal void Reveal(SceneObject row, float height, float seconds) => list.Reveal(list.IndexOf(row), height, seconds);

    internal void Wait<T>(Func<Reply<T>> question, Action<Reply<T>> then) => Ask(question, then);

    public override void OnWindowClosed() => TooltipManager.Instance.HideTooltipImmediately();
}
