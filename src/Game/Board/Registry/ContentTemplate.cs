namespace Parlour.Game.Board;

/// <summary>
/// A kind of thing that levels are made of: its name in level designs, how one is made, how it looks, moves and sounds.
/// All levels share the templates, and nothing changes them after the start; what changes during a level belongs to its <see cref="Level"/>.
/// </summary>
public sealed class ContentTemplate(string name, Func<ILiveContent> make)
{
    readonly Dictionary<string, Clip> clips = [];
    readonly Dictionary<string, string> sounds = [];

    public string Name => name;

    /// <summary>One that stands in no level: it answers what it is and what it can do, and nothing else.</summary>
    public ILiveContent Sample { get; } = make();

    /// <summary>Builds the picture under an empty object. Not called for a level that nobody looks at.</summary>
    public Action<SceneObject>? Look { get; private set; }

    /// <summary>The effect that shows where one is destroyed.</summary>
    public ContentTemplate? End { get; private set; }

    /// <summary>The small picture for goals and help, with a star for the colour; named like the template if nothing else is said.</summary>
    public string Icon { get; private set; } = Utilities.PascalCaseToSnakeCase(name);

    /// <summary>The picture of one that was collected: the same, unless the goal's shows several.</summary>
    public string IconOfOne { get => field ?? Icon; private set; }

    /// <summary>Clips by the names that the rules play, such as "Landing". Their lengths count for the rules, too.</summary>
    public IReadOnlyDictionary<string, Clip> Clips => clips;

    /// <summary>Names of sounds by the names that the rules play.</summary>
    public IReadOnlyDictionary<string, string> Sounds => sounds;

    public bool Is<T>() => Sample is T;

    /// <summary>Several add up.</summary>
    public ContentTemplate WithLook(Action<SceneObject> look) { Look += look; return this; }

    public ContentTemplate WithIcon(string icon, string? ofOne = null) { (Icon, IconOfOne) = (icon, ofOne ?? icon); return this; }

    public ContentTemplate WithEnd(ContentTemplate effect) { End = effect; return this; }

    public ContentTemplate WithClips(params ReadOnlySpan<Clip> more)
    {
        foreach (var c in more) clips[c.Name] = c;
        return this;
    }

    public ContentTemplate WithSounds(params ReadOnlySpan<(string Name, string Sound)> more)
    {
        foreach (var (called, sound) in more) sounds[called] = sound;
        return this;
    }

    internal ILiveContent Make() => make();

    public override string ToString() => name;
}
