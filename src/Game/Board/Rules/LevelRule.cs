using System.Collections;
using Parlour.Engine;

namespace Parlour.Game.Board;

/// <summary>
/// Decides how the player's input becomes matches, and leads the level from the design to its end, one <see cref="PlayingMode"/> after the other.
/// </summary>
public abstract partial class LevelRule : ILiveContent
{
    PlayingMode mode = PlayingMode.NA;
    PlayingMode? forced;
    FrameTask? play;

    /// <summary>Counts match steps: accepted taps, boosters, bombs of the bonus. Pieces remember it to tell what happened in the same step.</summary>
    public int matchDate;

    /// <summary>Counts moves.</summary>
    public int moveDate;

    /// <summary>What the level is busy with.</summary>
    public PlayingMode GetMode() => mode;

    /// <summary>Switches to a mode. Unless forced, only while the level waits for the player.</summary>
    public void SetMode(PlayingMode newMode, bool force = false)
    {
        if (force) forced = newMode;
        else if (GetMode() == PlayingMode.Wait) mode = newMode;
    }

    /// <summary>The player presses a slot.</summary>
    public abstract void Press(Slot slot);

    public abstract bool IsThereAnyMoves();

    /// <summary>The field holds a match that would go off by itself.</summary>
    public virtual bool IsThereAnySolutions() => false;

    /// <summary>The colours that a chip may take at first, beside neighbours of these colours.</summary>
    public virtual IEnumerable<ItemColor> ColorGeneration(IReadOnlyList<ItemColor> colors, IReadOnlyDictionary<Foundation.Side, ItemColor> nears) => colors;

    /// <summary>Starts the level: builds the field and plays until it is won or lost.</summary>
    public void Run()
    {
        StartTask(Move());
        play = StartTask(Play());
    }

    /// <summary>False after the end, and after a fault that stopped the rule.</summary>
    public bool IsRunning => play is { IsDone: false };

    IEnumerator Move()
    {
        while (true)
        {
            yield return null;
            Level.Field.Step(Level.App.Time.Delta);
        }
    }

    IEnumerator Play()
    {
        yield return Level.Field.Build();
        Level.Session.DeepIndexUpdate();
        if (!IsThereAnyMoves())
        {
            Level.App.Log.Info("No move is possible.");
            Shuffle(immediate: true);
        }
        Level.Project.onLevelCreate.Raise();
        if (Level.Host.Open(Level) is { } opening) yield return opening;
        Level.Session.isPlaying = true;
        Level.Project.onLevelStart.Raise();
        Level.Host.Save(Level);
        yield return Modes();
        Level.Session.isPlaying = false;
        mode = PlayingMode.NA;
    }

    // A step hands over by yielding the next mode; whatever else it yields is a wait.
    IEnumerator Modes()
    {
        for (PlayingMode? next = PlayingMode.Gravity; next != null;)
        {
            mode = next.Value;
            next = null;
            using var steps = new Flow(StepsOf(mode));
            while (next == null && steps.MoveNext())
            {
                if (steps.Current is PlayingMode and not PlayingMode.NA) next = (PlayingMode)steps.Current;
                else yield return steps.Current;
                if (forced != null) (next, forced) = (forced, null);
            }
        }
    }
}
