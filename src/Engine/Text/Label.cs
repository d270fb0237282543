using System.Numerics;

namespace Parlour.Engine;

/// <summary>Places along a rectangle: left, middle, right, or lower, middle, upper.</summary>
public enum Align { Start, Middle, End }

/// <summary>
/// Text in the object's rectangle; in the world, around its place. Lines are set when the text, its look or the room changes; after
/// that, drawing costs no memory. A single line stands with its capitals in the middle of its height.
/// </summary>
public sealed partial class Label : Drawable
{
    readonly TextLayout layout = new();
    TextStyle style = new(30, Color.White);
    string text = "";
    bool literal, wrap, unread = true, unset = true;
    float least, size;
    Vector2 room;
    int page, weight;

    /// <summary>What it says; see <see cref="TextMarkup"/> for the marks it may hold.</summary>
    public string Text { get => text; set { if (text != value) { text = value ?? ""; Reset(true); } } }

    /// <summary>Shows marks as they are written; for text that comes from other people.</summary>
    public bool Literal { get => literal; set { if (literal != value) { literal = value; Reset(true); } } }

    /// <summary>Font, size and colours. Sets <see cref="Drawable.Color"/>, too, which is the letters' own colour.</summary>
    public TextStyle Style
    {
        get => style;
        set
        {
            Color = value.Color;
            if (style == value) return;
            var relaid = (style.Font, style.Size, style.LineSpacing) != (value.Font, value.Size, value.LineSpacing);
            style = value;
            if (relaid) Reset(true);
        }
    }

    /// <summary>Takes the place of the style's outline colour for a while, as on a disabled button.</summary>
    public Color? OutlineColor { get; set; }

    public Align Horizontal { get; set; } = Align.Middle;
    public Align Vertical { get; set; } = Align.Middle;

    /// <summary>Goes on in a new line where the rectangle ends.</summary>
    public bool Wrap { get => wrap; set { if (wrap != value) { wrap = value; Reset(false); } } }

    /// <summary>Letters may shrink to this size so that all fits the rectangle; 0 keeps them as they are.</summary>
    public float MinSize { get => least; set { if (least != value) { least = value; Reset(false); } } }

    /// <summary>The size that the letters have got.</summary>
    public float FittedSize { get { Set(); return size; } }

    /// <summary>Not all of it has room, even in the smallest size.</summary>
    public bool IsCut
    {
        get
        {
            Set();
            unset = true;
            return room != default && !Fits(size);
        }
    }

    public int LineCount { get { Set(); return layout.Lines.Count; } }

    /// <summary>Letters and pictures that show, for text that appears bit by bit; all by default.</summary>
    public int Shown { get; set; } = int.MaxValue;

    /// <summary>Letters and pictures in the text.</summary>
    public int Length { get { Set(); return layout.Glyphs.Length; } }

    /// <summary>Shows only what fits, a page at a time, from 0 on; -1 shows all.</summary>
    public int Page { get => page - 1; set => page = value + 1; }

    public int PageCount { get { Set(); return Math.Max(1, (layout.Lines.Count + LinesPerPage - 1) / LinesPerPage); } }

    /// <summary>Where in <see cref="Text"/> a page ends.</summary>
    public int PageEnd(int number)
    {
        Set();
        var next = (number + 1) * LinesPerPage;
        return next >= layout.Lines.Count ? text.Length : layout.Glyphs[layout.Lines[next].First].Source;
    }

    int LinesPerPage => Math.Max(1, (int)(room.Y / (size * style.LineSpacing) + .01f));

    /// <summary>What a player reads: without marks, pictures by name.</summary>
    public string PlainText
    {
        get
        {
            Set();
            var plain = new System.Text.StringBuilder();
            foreach (var g in layout.Glyphs) plain.Append(g.Sprite != null ? $"[{g.Sprite.Name}]" : char.ConvertFromUtf32(g.Letter));
            return plain.ToString();
        }
    }

    public Vector2 PreferredSize => Measure(wrap && Object.Rect is { } r ? r.Width : float.PositiveInfinity);

    /// <summary>The size that its text needs if there is only so much room across.</summary>
    public Vector2 Measure(float width = float.PositiveInfinity)
    {
        Read();
        Break(width / style.Size);
        unset = true;
        return new Vector2(layout.Width, layout.Height * style.LineSpacing) * style.Size;
    }

    void Reset(bool reread)
    {
        unread |= reread;
        unset = true;
        if (IsOn) Object.InvalidateLayout();
    }

    void Read()
    {
        if (!unread) return;
        unread = false;
        layout.Read(App, text, literal, style);
        weight = App.Fonts.Get(style.Font).Weight;
    }

    void Set()
    {
        var now = Object.Rect?.Size ?? default;
        if (!unset && now == room) return;
        Read();
        (room, unset, size) = (now, false, style.Size);
        if (least > 0 && least < size && !Fits(size))
        {
            // Sizes in whole units, so that few pictures of letters are needed.
            int low = (int)least, high = (int)MathF.Ceiling(size);
            while (high - low > 1)
            {
                var middle = (low + high) / 2;
                if (Fits(middle)) low = middle;
                else high = middle;
            }
            size = low;
        }
        Break(room.X / size);
    }

    /// <summary>Sets the lines as they show where there is so much room across.</summary>
    void Break(float widest)
    {
        layout.Break(wrap ? widest : float.PositiveInfinity);
        if (wrap && float.IsFinite(widest) && layout.Lines.Count is > 1 and < 5 && (Horizontal == Align.Middle || layout.Lines[^1].Width < layout.Width / 5)) Balance(widest);
    }

    /// <summary>Makes the lines of a short text about equally long, so that no single word is left for the last one.</summary>
    void Balance(float widest)
    {
        var (lines, cut) = (layout.Lines.Count, layout.CutPhrases);
        var (low, high) = (widest / 2, widest);
        for (var i = 0; i < 6; i++)
        {
            var middle = (low + high) / 2;
            layout.Break(middle);
            if (layout.Lines.Count > lines || layout.CutWords || layout.CutPhrases > cut) low = middle;
            else high = middle;
        }
        layout.Break(high);
    }

    bool Fits(float at)
    {
        layout.Break(wrap ? room.X / at : float.PositiveInfinity);
        return !layout.CutWords && layout.Width * at <= room.X + .5f && (layout.Lines.Count == 1 || layout.Height * style.LineSpacing * at <= room.Y + .5f);
    }
}
