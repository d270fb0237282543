using System.Numerics;
using Parlour.Engine;
using Parlour.Game.Foundation;

namespace Parlour.Game.Board;

/// <summary>What a level has to know of the game around it.</summary>
public sealed record LevelOptions
{
    /// <summary>Seed of everything that chance decides in this level; a new one by default.</summary>
    public int? Seed { get; init; }

    /// <summary>Together with the level's number this picks its colours; the same during a run of the game.</summary>
    public int RunSeed { get; init; } = 9;

    /// <summary>The level's colours instead of those that the seed gives.</summary>
    public IReadOnlyList<ItemColor>? Colors { get; init; }

    /// <summary>Rises with failures in a row and makes the wanted colours more frequent.</summary>
    public int HelperLevel { get; init; }

    /// <summary>A colour that the player collects for a tournament comes first.</summary>
    public ItemColor? TournamentColor { get; init; }

    /// <summary>A won level lets the moves left become bombs.</summary>
    public bool HasBonus { get; init; } = true;

    /// <summary>Where the pictures stand; without it the level is played without any.</summary>
    public SceneObject? Stage { get; init; }

    /// <summary>Shows what the rules can't show, and waits for the player where they end.</summary>
    public LevelHost Host { get; init; } = new();
}

/// <summary>One level from its start to its end, with everything that its contents share. It ends with <see cref="End"/>; nothing outlives it.</summary>
public sealed partial class Level
{
    readonly Dictionary<string, int> totals = [];
    readonly Dictionary<Type, object> shared = [];
    InputController? input;

    public Level(GameApp app, LevelDesign design, LevelOptions? options = null)
    {
        App = app;
        Options = options ?? new();
        Content = app.Single<Content>();
        Random = new Random(Options.Seed ?? app.Random.Next());
        Tally = app.Single<GameStatus>().NewGameSession();
        Pieces = Stage?.AddChild("Pieces");
        Session = new SessionInfo(this, design);
        Field = new Field(this);
        Session.Bake();
        if (Stage == null) return;
        foreach (var t in Content.GetTemplateList<ILevelPicture>()) Emit<ILiveContent>(t);
    }

    /// <summary>The level that is being played, for those outside of it; null when there is none.</summary>
    public static Level? Current => GameApp.CurrentOrNone?.SingleOrNone<Level>();

    public GameApp App { get; }
    public LevelOptions Options { get; }
    public Content Content { get; }

    /// <summary>Chance for all rules of this level. Pictures draw from <see cref="GameApp.Random"/>.</summary>
    public Random Random { get; }

    /// <summary>Moves, score, colours and goals.</summary>
    public SessionInfo Session { get; }
    public LevelDesign Design => Session.design;
    public LevelRule Rule => Session.rule;
    public Field Field { get; }
    public Project Project { get; } = new();
    public Tally Tally { get; }
    public LevelHost Host => Options.Host;
    public SceneObject? Stage => Options.Stage;

    /// <summary>Where on the stage the pictures of pieces stand; those of effects stand on the stage itself, free of what limits the pieces.</summary>
    public SceneObject? Pieces { get; }
    public LiveContents Contents { get; } = new();

    /// <summary>Takes the player's presses to the rule or to a booster.</summary>
    public InputController Input => input ??= new(this);
    public LevelOutcome Outcome { get; internal set; }

    /// <summary>While anybody is in here, nothing falls and nothing new comes.</summary>
    public Lockers gravityLockers { get; } = new();

    /// <summary>While anybody is in here, the goals aren't judged: icons on their way to the counters.</summary>
    public Lockers targetCollectionLockers { get; } = new();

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
    public void SetTotal(string kind, int total) => totals[kind] = total;

    /// <summary>The one record of a class that pieces of a kind share in this level; made at the first call.</summary>
    public T Shared<T>() where T : class, new()
    {
        if (!shared.TryGetValue(typeof(T), out var found)) shared[typeof(T)] = found = new T();
        return (T)found;
    }

    /// <summary>Counts a plain chip that goes.</summary>
    public void CountChip(ItemColor color)
    {
        Tally[Status.destroy_tile_any]++;
        if (color <= ItemColor.Cyan) Tally[Status.destroy_tile_red + (int)color]++;
    }

    public void ShowScore(Vector2 position, int score, ItemColor color, float scale = 1)
    {
        if (score > 0) Project.onScoreShown.Raise(new(position, score, color, scale));
    }

    /// <summary>Moves the chips around a point, for the eye only.</summary>
    public void Push(Vector2 center, float radius, float force) => Project.onPush.Raise(new(center, radius, force));

    /// <summary>Tells the level, then the pieces beside it, that a content is about to go.</summary>
    public void TellOfDestruction(ISlotContent content)
    {
        Project.onSlotContentPrepareToDestroy.Raise(content);
        if (content.slot is not { } slot) return;
        Tell(slot);
        foreach (var side in Utils.straightSides) if (slot[side] is { } near) Tell(near);

        void Tell(Slot at)
        {
            if (at.block is INeighbour block && block != content) block.OnDestroyedBeside(content);
            if (at.chip is INeighbour chip && chip != content) chip.OnDestroyedBeside(content);
            for (var i = 0; i < at.modifiers.Count; i++) if (at.modifiers[i] is INeighbour m && m != content) m.OnDestroyedBeside(content);
        }
    }

    /// <summary>Ends the level wherever it stands, and removes everything of it.</summary>
    public void End()
    {
        Session.isPlaying = false;
        Contents.KillEverything();
        gravityLockers.Clear();
        targetCollectionLockers.Clear();
        if (App.SingleOrNone<Level>() == this) App.SetSingle<Level>(null);
    }
}

public enum LevelOutcome { Open, Won, Lost }

/// <summary>An effect that is only seen; the rules go on without it.</summary>
public interface IPictureEffect;

/// <summary>What belongs to no piece but to the whole board, and is only seen or heard. One of each is there in every level that somebody looks at.</summary>
public interface ILevelPicture;
