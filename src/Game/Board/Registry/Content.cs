namespace Parlour.Game.Board;

/// <summary>All templates by name, in the order of their registration. Features add theirs when the game is put together.</summary>
public sealed class Content
{
    readonly List<ContentTemplate> items = [];
    readonly Dictionary<string, ContentTemplate> byName = [];
    readonly List<Func<Reaction>> reactions = [];

    public IReadOnlyList<ContentTemplate> Items => items;

    /// <summary>Registers a kind of content, goal, rule, bonus or effect. Names are unique.</summary>
    public ContentTemplate Add(string name, Func<ILiveContent> make)
    {
        var template = new ContentTemplate(name, make);
        if (!byName.TryAdd(name, template)) throw new ArgumentException($"There are two templates named '{name}'");
        items.Add(template);
        return template;
    }

    /// <summary>Registers what a kind of piece does at the end of a turn; see <see cref="Reaction"/>.</summary>
    public void AddReaction(Func<Reaction> make) => reactions.Add(make);

    public ContentTemplate? GetTemplate(string name) => byName.GetValueOrDefault(name);

    /// <summary>The template of that name if it is of that kind.</summary>
    public ContentTemplate? GetTemplate<T>(string name) => GetTemplate(name) is { } t && t.Is<T>() ? t : null;

    /// <summary>The first template of a class or interface.</summary>
    public ContentTemplate? GetTemplate<T>(Predicate<T>? condition = null) => items.Find(t => t.Sample is T s && condition?.Invoke(s) != false);

    public List<ContentTemplate> GetTemplateList<T>(Predicate<T>? condition = null) => items.FindAll(t => t.Sample is T s && condition?.Invoke(s) != false);

    /// <summary>The template of that name; fails if there is none.</summary>
    public ContentTemplate Need(string name) => GetTemplate(name) ?? throw new ArgumentException($"There is no template '{name}'");

    /// <summary>A new one of every reaction, first those that come first.</summary>
    internal List<Reaction> GetReactions() => [.. reactions.Select(make => make()).OrderBy(r => r.GetPriority())];
}
