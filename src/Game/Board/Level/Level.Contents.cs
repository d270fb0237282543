using System.Numerics;

namespace Parlour.Game.Board;

// What lives in a level, and what its pieces share.
public sealed partial class Level
{
    readonly Dictionary<string, int> totals = [];
    readonly Dictionary<Type, object> shared = [];

    /// <summary>Makes one from the template of that name.</summary>
    public T Emit<T>(string name) where T : ILiveContent => Emit<T>(Content.Need(name));

    public T Emit<T>(ContentTemplate template) where T : ILiveContent
    {
        if (template.Make() is not T made) throw new ArgumentException($"'{template}' is no {typeof(T).Name}");
        Contents.Add(made);
        made.Join(this, template);
        return made;
    }

    /// <summary>An effect, ready to be played; null if it would only be seen and nobody looks.</summary>
    public IEffect? EmitEffect(ContentTemplate template, Vector2 position, ItemColor? color = null)
    {
        if (Stage == null && template.Is<IPictureEffect>()) return null;
        var effect = Emit<IEffect>(template);
        effect.Position = position;
        if (color is { } c) effect.Repaint(c);
        return effect;
    }

    /// <summary>The total of a kind of piece that counts itself, such as cups on racks.</summary>
    public int GetTotal(string kind) => totals.GetValueOrDefault(kind);

    public void SetTotal(string kind, int total)
    {
        totals[kind] = total;
        Project.onChipDestroyLayer.Raise(total, kind);
    }

    /// <summary>The one record of a class that pieces of a kind share in this level; made at the first call.</summary>
    public T Shared<T>() where T : class, new()
    {
        if (!shared.TryGetValue(typeof(T), out var found)) shared[typeof(T)] = found = new T();
        return (T)found;
    }
}

/// <summary>An effect that is only seen; the rules go on without it.</summary>
public interface IPictureEffect;

/// <summary>What belongs to no piece but to the whole board, and is only seen or heard. One of each is there in every level that somebody looks at.</summary>
public interface ILevelPicture;
