using System.Collections;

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

    /// <summary>Chips that lie right go off by themselves, so nothing may begin with such ones.</summary>
    public virtual bool MatchesByItself => false;

    /// <summary>The field holds a match that would go off by itself.</summary>
    public virtual bool IsThereAnySolutions() => false;

    /// <summary>The colours that a chip may take at first, by those of the others: the drawn ones, and if they go off by themselves also those that were chosen before.</summary>
    public virtual IEnumerable<ItemColor> ColorGeneration(IReadOnlyList<ItemColor> colors, int2 at, IReadOnlyDictionary<int2, ItemColor> known)
        => colors.Where(c => !Utils.straightSides.Any(side => known.TryGetValue(at + side, out var near) && near.IsMatchWith(c)));

    /// <summary>Starts the level: builds the field and plays until it is won or lost.</summary>
    public void Run()
    {
        StartTask(MoveChips());
        play = StartTask(PlayLevel());
    }

    /// <summary>False after the end, and after a fault that stopped the rule.</summary>
    public bool IsRunning => play is { IsDone: false };

    IEnumerator MoveChips()
    {
        while (true)
        {
            yield return null;
            Level.Field.Step(Level.App.Time.Delta);
        }
    }

    IEnumerator PlayLevel()
    {
        yield return Level.Field.Build();
        Level.Session.DeepIndexUpdate();
        if (IsThereAnySolutions() || !IsThereAnyMoves())
        {
            Level.App.Log.Info("The board can't begin as it is.");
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
