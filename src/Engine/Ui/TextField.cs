using System.Globalization;

namespace Parlour.Engine;

/// <summary>One line that the player writes. Its object catches the pointer; the words stand on a child, which moves when they get too long.</summary>
public sealed class TextField : Component, ITypable, IPressable, IHoverable
{
    /// <summary>Seconds for which the caret shows, and is hidden.</summary>
    const float Blink = .5f;

    /// <summary>Characters for each letter of the limit. Any number of accents fits on one letter, and a million of them take minutes to draw.</summary>
    const long LongestLetter = 100;

    string text = "";
    int caret, limit = int.MaxValue;
    double since;
    bool usable = true, wrong;

    /// <summary>The written words, start aligned.</summary>
    public Label? Words { get; set; }

    /// <summary>Shows while nothing is written.</summary>
    public Label? Placeholder { get; set; }
    public SceneObject? Caret { get; set; }

    /// <summary>After each change, by the player or by code. A listener may change the text again, for example shorten it.</summary>
    public Signal<string> Changed { get; } = new();

    /// <summary>Enter was pressed.</summary>
    public Signal<string> Submitted { get; } = new();

    /// <summary>Got (true) or lost the focus.</summary>
    public Signal<bool> FocusChanged { get; } = new();

    /// <summary>Marks what is written as not acceptable.</summary>
    public bool IsWrong
    {
        get => wrong;
        set
        {
            wrong = value;
            LookChanged.Raise();
        }
    }

    /// <summary>After a change of its look: focus, use or a mistake.</summary>
    public Signal LookChanged { get; } = new();

    /// <summary>Letters it takes at most, counted as a reader does.</summary>
    public int Limit { get => limit; set { limit = value; Text = text; } }

    /// <summary>Says whether a letter may be typed.</summary>
    public Func<string, bool>? Accepts { get; set; }

    public bool IsFocused { get; private set; }

    public bool Usable
    {
        get => usable;
        set
        {
            usable = value;
            if (!value) Leave();
            LookChanged.Raise();
        }
    }

    public string Text
    {
        get => text;
        set
        {
            var now = Shorten(value ?? "");
            caret = caret >= text.Length ? now.Length : Math.Min(caret, now.Length);
            Write(now);
        }
    }

    /// <summary>Starts writing, at the end of the text.</summary>
    public void Focus()
    {
        if (!usable) return;
        caret = text.Length;
        App.Input.Focus = this;
        Show();
    }

    public void Leave()
    {
        if (IsFocused) App.Input.Focus = null;
    }

    string Shorten(string s)
    {
        s = string.Concat(s.Where(c => !char.IsControl(c)));
        if (s.Length <= limit) return s;
        var letters = new StringInfo(s);
        return letters.LengthInTextElements <= limit ? s : letters.SubstringByTextElements(0, limit);
    }

    void Write(string now)
    {
        var changed = now != text;
        text = now;
        Show();
        if (changed) Changed.Raise(now);
    }

    public void Typed(string typed)
    {
        if (!usable) return;
        var add = Accepts is { } test ? string.Concat(Letters(typed).Where(test)) : typed;
        add = string.Concat(add.Where(c => !char.IsControl(c)));
        var room = limit - new StringInfo(text).LengthInTextElements;
        var letters = new StringInfo(add);
        if (letters.LengthInTextElements > room) add = room > 0 ? letters.SubstringByTextElements(0, room) : "";
        if (add.Length == 0 || text.Length + add.Length > LongestLetter * limit) return;
        var at = caret;
        caret += add.Length;
        Write(text.Insert(at, add));
    }

    static IEnumerable<string> Letters(string s)
    {
        for (var e = StringInfo.GetTextElementEnumerator(s); e.MoveNext();) yield return e.GetTextElement();
    }

    // What a reader takes for one letter may be several characters long.
    int Before(int at) => at == 0 ? 0 : at - Letters(text[..at]).Last().Length;
    int After(int at) => at >= text.Length ? text.Length : at + StringInfo.GetNextTextElementLength(text, at);

    public void KeyPressed(Key key)
    {
        switch (key)
        {
            case Key.Left: Move(Before(caret)); break;
            case Key.Right: Move(After(caret)); break;
            case Key.Home or Key.Up: Move(0); break;
            case Key.End or Key.Down: Move(text.Length); break;
            case Key.Backspace when caret > 0:
                var from = Before(caret);
                (var end, caret) = (caret, from);
                Write(text.Remove(from, end - from));
                break;
            case Key.Delete when caret < text.Length: Write(text.Remove(caret, After(caret) - caret)); break;
            case Key.V: Typed(App.Platform.Clipboard); break;
            case Key.C: App.Platform.Clipboard = text; break;
            case Key.Enter:
                Submitted.Raise(text);
                Leave();
                break;
            case Key.Escape: Leave(); break;
        }
    }

    void Move(int to)
    {
        caret = to;
        Show();
    }

    public void Pressed(PointerPress press)
    {
        if (!usable) return;
        App.Input.Focus = this;
        if (Words != null) Move(Words.IndexAt(Words.Object.FromScreen(press.Point).X - (Words.Object.Rect?.Min.X ?? 0)));
    }

    public void Released(PointerPress press, bool click) { }

    /// <summary>Looks the same; being hovered over changes the pointer.</summary>
    public void Hovered(bool isOver) { }

    public void Focused(bool focused)
    {
        IsFocused = focused;
        App.Platform.EditText(focused ? Object.ScreenPoint : null);
        Show();
        FocusChanged.Raise(focused);
        LookChanged.Raise();
    }

    protected override void Created() => Show();
    protected override void Disabled() => Leave();

    protected override void Update()
    {
        if (Caret != null) Caret.Active = IsFocused && (App.Time.RealNow - since) % (2 * Blink) < Blink;
    }

    void Show()
    {
        since = App.Time.RealNow;
        if (Placeholder != null) Placeholder.Object.Active = text.Length == 0;
        if (Words is not { } words) return;
        words.Text = text;
        if (words.Object is not { Rect: { } r, Parent.Rect: { } room }) return;
        // Long text moves so far that the caret stays in sight.
        float pen = words.PenAt(caret), shift = words.Object.LocalPosition.X + r.Min.X - room.Min.X;
        if (pen + shift > room.Width - 4) shift = room.Width - 4 - pen;
        if (pen + shift < 0) shift = -pen;
        if (words.PenAt(text.Length) <= room.Width - 4) shift = 0;
        words.Object.LocalPosition = new(shift - r.Min.X + room.Min.X, words.Object.LocalPosition.Y);
        if (Caret?.Rect != null) Caret.LocalPosition = new(room.Min.X + shift + pen, Caret.LocalPosition.Y);
    }
}
