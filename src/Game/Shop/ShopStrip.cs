using Parlour.Game.Shell;

namespace Parlour.Game.Shop;

/// <summary>The strip of the shop: sections side by side, each with a title over its cards. The player scrolls along, or jumps to a section.</summary>
sealed class ShopStrip : Component
{
    const float Left = 58, Top = 150, Width = 1804, Height = 756, Drawn = 620, Margin = 8, CardsTop = 92, TitleWidth = 260, UnitsPerSecond = 8000, Fades = 60;

    sealed record Section(ShopCategories Category, float Start, float End, SceneObject Title);

    readonly List<Section> sections = [];
    readonly List<ShopCard> cards = [];
    ScrollArea area = null!;
    FadingEdges edges = null!;
    SceneObject? content;
    float scale;
    Tween? jump;

    /// <summary>After another section came into the middle, or all of them anew.</summary>
    public Signal Changed { get; } = new();

    public IEnumerable<ShopCategories> Categories => sections.Select(s => s.Category);

    /// <summary>The section that the player looks at.</summary>
    public ShopCategories Current { get; private set; }

    public static ShopStrip Create(Ui panel)
    {
        var area = panel.ScrollArea("Products", Left, Top, Width, Height, sideways: true);
        // It grows with the panel.
        var rect = area.Object.Rect!;
        (rect.AnchorMin, rect.AnchorMax, rect.SizeDelta) = (new(.5f, 0), new(.5f, 1), new(Width, Height - panel.Size.Y));
        return area.Object.Add<ShopStrip>(s => (s.area, s.edges) = (area, new FadingEdges(area.Object, Theme.Biscuit)));
    }

    protected override void Created() => area.Moved.Add(Follow);

    /// <summary>Builds all sections; the view stays where it was.</summary>
    public void Show(IReadOnlyList<IGrouping<ShopCategories, ShopDataRow>> wanted)
    {
        content?.Destroy();
        if (content != null) content.Active = false;
        sections.Clear();
        cards.Clear();
        var height = area.Object.Rect!.Height;
        scale = height / Drawn;
        content = new SceneObject("Strip") { Rect = new UiRect(0, Drawn) { Anchor = new(0, 1), Pivot = new(0, 1) }, LocalScale = new(scale) };
        area.Content!.AddChild(content);
        var end = Margin;
        foreach (var section in wanted) end = Build(section, end);
        area.Content.Rect!.Size = new((end - ShopCard.Gap + Margin) * scale, height);
        area.Offset = System.Numerics.Vector2.Clamp(area.Offset, default, area.Range);
        Follow();
        Changed.Raise();
    }

    float Build(IGrouping<ShopCategories, ShopDataRow> section, float start)
    {
        var ui = new Ui(content!, default, new(0, Drawn)).At(0, 1);
        var x = start;
        const float step = ShopCard.Width + ShopCard.Gap;
        foreach (var pair in section.Where(r => r._Type == ShopTypes.Small).Chunk(2))
        {
            for (var i = 0; i < pair.Length; i++) cards.Add(ShopCard.Create<SmallCard>(ui, pair[i], x, CardsTop + i * (ShopCard.Height - ShopCard.SmallHeight)));
            x += step;
        }
        foreach (var row in section.Where(r => r._Type is ShopTypes.Normal or ShopTypes.Unique).OrderBy(r => r._Type))
        {
            cards.Add(row._Type == ShopTypes.Normal ? ShopCard.Create<NormalCard>(ui, row, x, CardsTop) : ShopShelf.Instance.UniqueCards[row._SpecialPrefab](ui, row, x, CardsTop));
            x += step;
        }
        sections.Add(new(section.Key, start * scale, (x - ShopCard.Gap) * scale, Title(ui, section.Key, start, x - ShopCard.Gap - start)));
        return x;
    }

    static SceneObject Title(Ui ui, ShopCategories category, float left, float width)
    {
        var (color, lip) = category switch
        {
            ShopCategories.Seasonal => ("red", Theme.Coral.Lip),
            ShopCategories.Special => ("yellow", Theme.Yellow.Lip),
            ShopCategories.Point => ("purple", Theme.Purple.Lip),
            _ => ("blue", Theme.Blue.Lip),
        };
        ui.Stretched("shop_title_bg_" + color, left, 0, width);
        return ui.Text(NameOf(category), left + width / 2, 36, Theme.OnColor(34, lip), width: TitleWidth).Object;
    }

    // A title stays in the part of its bar that shows.
    void PlaceTitles()
    {
        foreach (var section in sections)
        {
            float from = Math.Max(section.Start, area.Offset.X), to = Math.Min(section.End, area.Offset.X + Width), half = TitleWidth / 2 * scale;
            var middle = Math.Clamp((from + to) / 2, section.Start + half, Math.Max(section.Start + half, section.End - half));
            section.Title.LocalPosition = new(middle / scale, section.Title.LocalPosition.Y);
        }
    }

    public static string NameOf(ShopCategories category)
        => Phrases.Of(Utilities.PascalCaseToSnakeCase(category.ToString()), Utilities.AddSpacesToSentence(category.ToString()));

    /// <summary>Brings times and prices up to date.</summary>
    public void UpdateView() => cards.ForEach(c => c.UpdateView());

    /// <summary>Brings a section into the middle.</summary>
    public void JumpTo(ShopCategories category, bool atOnce = false)
    {
        if (sections.Find(s => s.Category == category) is not { } section) return;
        var target = Math.Clamp((section.Start + section.End - Width) / 2, 0, area.Range.X);
        // A section that is wider than the view shows its beginning.
        if (section.End - section.Start > Width) target = Math.Min(section.Start - Margin * scale, area.Range.X);
        jump?.Stop();
        area.Stop();
        if (atOnce) area.Offset = new(target, 0);
        else jump = area.ScrollTo(new(target, 0), Math.Max(.15f, Math.Abs(target - area.Offset.X) / UnitsPerSecond)).WithEase(Ease.InOutSine);
        Choose(category);
    }

    // While it jumps, the section that was chosen stays so; at both ends the outer ones are meant, however short they are.
    void Follow()
    {
        PlaceTitles();
        edges.Show(CutAt(area.Offset.X), CutAt(area.Offset.X + Width));
        if (jump is { IsDone: false } || sections.Count == 0) return;
        var (at, range) = (area.Offset.X, area.Range.X);
        var middle = at + Width / 2;
        Choose((at <= 0 ? sections[0] : at >= range ? sections[^1] : sections.FindLast(s => s.Start <= middle) ?? sections[0]).Category);
    }

    // Nothing is cut off between two sections, and little right beside that.
    float CutAt(float edge) => sections.Select(s => Math.Clamp(Math.Min(edge - s.Start, s.End - edge) / Fades, 0, 1)).DefaultIfEmpty().Max();

    void Choose(ShopCategories category)
    {
        if (Current == category) return;
        Current = category;
        TooltipManager.Instance.HideTooltipImmediately();
        Changed.Raise();
    }
}
