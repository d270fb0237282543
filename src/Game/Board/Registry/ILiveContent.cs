using System.Collections;
using System.Numerics;

namespace Parlour.Game.Board;

/// <summary>
/// Base of everything that a level makes from a template: pieces, goals, rules, effects. It lives from <see cref="Level.Emit{T}(string)"/>
/// to <see cref="Kill"/>, with or without a picture.
/// </summary>
public abstract class ILiveContent
{
    List<FrameTask>? tasks;
    Vector2 position;

    /// <summary>The level that this belongs to, with everything that its contents share.</summary>
    public Level Level { get; private set; } = null!;

    /// <summary>The template that this was made from.</summary>
    public ContentTemplate original { get; private set; } = null!;

    /// <summary>The template's name.</summary>
    public string Name => original?.Name ?? GetType().Name;

    /// <summary>True while this stands in a level.</summary>
    public bool IsAlive { get; private set; }

    /// <summary>The picture; null when nobody looks at the level.</summary>
    public SceneObject? View { get; private set; }

    /// <summary>Place on the field in world units; cell (0, 0) has its lower left corner at 0. The picture follows.</summary>
    public Vector2 Position
    {
        get => position;
        set
        {
            position = value;
            if (View != null) View.LocalPosition = value;
        }
    }

    /// <summary>Called when it has joined the level; its place is not known yet.</summary>
    public virtual void Initialize() { }

    /// <summary>Called when it leaves the level, in whatever way.</summary>
    public virtual void OnKill() { }

    /// <summary>Whether both are of the same kind.</summary>
    public bool EqualContent(ILiveContent? other) => other != null && (other == this || other.original == original && original != null);

    /// <summary>Starts a task that ends with this content; release locks in its <c>finally</c> blocks. It runs at once up to its first wait.</summary>
    public FrameTask StartTask(IEnumerator steps)
    {
        var task = Level.App.Tasks.Run(steps);
        if (task.IsDone) return task;
        if (!IsAlive) task.Stop();
        tasks ??= [];
        tasks.RemoveAll(static t => t.IsDone);
        tasks.Add(task);
        return task;
    }

    /// <summary>Takes it out of the level at once, with its picture and its tasks.</summary>
    public void Kill()
    {
        if (!IsAlive) return;
        IsAlive = false;
        Level.Contents.Remove(this);
        Level.gravityLockers.Remove(this);
        Level.targetCollectionLockers.Remove(this);
        OnKill();
        if (tasks != null) foreach (var t in tasks.ToArray()) t.Stop();
        View?.Destroy();
    }

    internal void Join(Level level, ContentTemplate template)
    {
        Level = level;
        original = template;
        IsAlive = true;
        if (level.Stage is { } stage && template.Look is { } look)
        {
            var picture = new SceneObject(template.Name);
            look(picture);
            if (template.Clips.Count > 0) picture.Add(new ClipPlayer(template.Clips.Values));
            View = stage.AddChild(picture);
        }
        Initialize();
    }

    public override string ToString() => Name;
}
