using System.Diagnostics;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Parlour.Engine.Desktop;

/// <summary>
/// Brings pages into the graphics card's memory: read on worker threads, unpacked and handed over on the main thread in small portions.
/// What is drawn before it is there is loaded at once; what nobody has drawn for long is let go. A small window gets pages in half their
/// size, a quarter of the work; they are exchanged when something is shown larger.
/// </summary>
sealed class Pages(GameApp app, bool atOnce) : IDisposable
{
    /// <summary>Milliseconds of a frame that handing over may take: little in play, more while somebody waits, any before the first scene.</summary>
    double Budget => app.Scenes.Current == null ? 1000 : app.Time.Frame - awaited <= 1 ? 12 : 3;

    /// <summary>Frames after which a page counts as unused.</summary>
    const long Unused = 60 * 60;

    /// <summary>Bytes that unused pages may keep, for a player who comes back to where they are needed.</summary>
    const long Room = 400_000_000;

    /// <summary>Pixels of the screen for one of the page up to which half the page is enough; the whole one would hardly look different.</summary>
    const float HalfIsEnough = .57f;

    /// <summary>A page in memory or on its way there.</summary>
    sealed class Entry(TexturePage page)
    {
        public TexturePage Page => page;

        /// <summary>What is still to be handed over, and to where.</summary>
        public Task<PageImage>? Image;
        public Texture2D? Coming;

        public Texture2D? Texture;
        public bool IsHalf;
        public long Bytes => Page.Width * Page.Height * (IsHalf ? 1L : 4L) * 4 / 3;
    }

    readonly List<Entry> entries = [];
    readonly byte[] portion = new byte[PageFile.StripSize];
    GraphicsDevice? device;
    long awaited = -2;

    public void SetDevice(GraphicsDevice? to) => device = to;

    /// <summary>Starts to load what is missing; true when all can be drawn without waiting.</summary>
    public bool Prepare(IReadOnlyList<TexturePage> pages)
    {
        var ready = true;
        foreach (var p in pages)
        {
            var entry = Find(p);
            p.LastUsed = app.Time.Frame;
            if (entry.Texture == null) ready = false;
        }
        if (!ready) awaited = app.Time.Frame;
        return ready;
    }

    /// <summary>Starts to load all that a list shows, so that the missing pages are read side by side.</summary>
    public void Request(DrawList list)
    {
        for (var i = 0; i < list.Batches.Count; i++)
            if (list.Batches[i].Page is { Handle: null } page) Find(page);
    }

    /// <summary>The page's texture, whatever it takes.</summary>
    public Texture2D Get(TexturePage page)
    {
        page.LastUsed = app.Time.Frame;
        if (page.Handle is Texture2D own) return own;
        var entry = Find(page);
        while (entry.Texture == null) HandOver(entry);
        if (entry is { IsHalf: true, Image: null } && !IsHalfEnough(page)) Load(entry);
        while (atOnce && entry.Image != null) HandOver(entry);
        return entry.Texture;
    }

    /// <summary>Once a frame: hands over what has arrived, for as long as a frame has room.</summary>
    public void Step()
    {
        var start = Stopwatch.GetTimestamp();
        var budget = Budget;
        for (var i = 0; i < entries.Count; i++)
            while (entries[i] is { Image.IsCompleted: true } e)
            {
                if (Stopwatch.GetElapsedTime(start).TotalMilliseconds > budget) return;
                HandOver(e);
            }
        if (app.Time.Frame % 600 == 0) LetGo();
    }

    Entry Find(TexturePage page)
    {
        if (page.Handle is Entry known) return known;
        var entry = new Entry(page);
        Load(entry);
        entries.Add(entry);
        page.Handle = entry;
        return entry;
    }

    bool IsHalfEnough(TexturePage page)
    {
        var shown = MathF.Max(app.Screen.Scale, app.Camera.IsAlive ? app.Camera.ToScreen.M11 / ScreenSpace.UnitsPerWorldUnit : 0);
        return shown < page.Detail * HalfIsEnough;
    }

    void Load(Entry entry)
    {
        var (page, half) = (entry.Page, IsHalfEnough(entry.Page));
        entry.IsHalf = half;
        entry.Image = Task.Run(() => Read(page, half));
    }

    PageImage Read(TexturePage page, bool half)
    {
        if (page.Pixels is { } p) return PageImage.From(p);
        try { return page.Packed is { } file ? PageImage.Read(file, half) : PageImage.Read(Path.Combine(app.Options.ContentFolder, "art", page.Name + ".page"), half); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Complain(page, e);
            return Missing();
        }
    }

    void Complain(TexturePage page, Exception problem) => app.Log.Once($"Picture page '{page.Name}' can't be read: {problem.Message}", LogLevel.Error);

    /// <summary>A plain area.</summary>
    static PageImage Missing() => PageImage.From(new(2, 2, [.. Enumerable.Repeat((byte)96, 16)]));

    void HandOver(Entry e)
    {
        var image = e.Image!.GetAwaiter().GetResult();
        e.Coming ??= new Texture2D(device, image.Width, image.Height, mipmap: image.Width > 1 || image.Height > 1, SurfaceFormat.Color);
        try
        {
            var strip = image.Take(portion);
            e.Coming.SetData(strip.Level, new Rectangle(0, strip.Top, strip.Width, strip.Rows), portion, 0, strip.Length);
        }
        catch (InvalidDataException problem)
        {
            Complain(e.Page, problem);
            image.Dispose();
            e.Image = Task.FromResult(Missing());
            e.Coming.Dispose();
            e.Coming = null;
            return;
        }
        if (!image.IsOver) return;
        image.Dispose();
        e.Texture?.Dispose();
        (e.Texture, e.Coming, e.Image) = (e.Coming, null, null);
    }

    void LetGo()
    {
        var total = entries.Sum(e => e.Bytes);
        foreach (var e in entries.Where(e => e.Image == null && app.Time.Frame - e.Page.LastUsed > Unused).OrderBy(e => e.Page.LastUsed).ToList())
        {
            // Pictures made at run time are seldom shown again.
            if (total < Room && e.Page.Pixels == null) continue;
            total -= e.Bytes;
            Release(e);
        }
    }

    public void Release(IReadOnlyList<TexturePage> unwanted)
    {
        foreach (var page in unwanted)
            if (page.Handle is Entry { Image: null } known) Release(known);
    }

    void Release(Entry e)
    {
        e.Texture!.Dispose();
        e.Page.Handle = null;
        entries.Remove(e);
    }

    public void Dispose()
    {
        foreach (var e in entries)
        {
            e.Texture?.Dispose();
            e.Coming?.Dispose();
            e.Page.Handle = null;
        }
        entries.Clear();
    }
}
