using System.Collections.Immutable;
using System.Numerics;
using Parlour.Game.Player;

namespace Parlour.Game.Economy;

/// <summary>
/// Counts the stars of won levels, and those in the star box: full, it is opened for a present, and the next one takes more.
/// </summary>
public sealed class LevelStar
{
    /// <summary>Stars that a box takes, by its level.</summary>
    public static readonly ImmutableArray<int> BOX_TARGET = [3, 3, 4, 5, 6, 7, 7];

    public static LevelStar Instance => GameApp.Current.Single<LevelStar>();

    static PrivateData Record => SaveManager.playerData.privateData;

    public int CurrentStar => Record.totalStars;
    public int BoxProgress => Record.starBoxProgress;
    public int BoxTarget => BOX_TARGET[Math.Clamp(Record.boxTargetLevel, 0, BOX_TARGET.Length - 1)];
    public bool HasReachedBoxTarget => BoxProgress >= BoxTarget;

    /// <summary>Stars went into the box and have not been seen flying there.</summary>
    public bool ShouldShowStarAnim { get; private set; }

    /// <summary>Adds won stars. A full box takes none until it is opened.</summary>
    public void IncreaseCounter(int value)
    {
        if (value == 0) return;
        if (!HasReachedBoxTarget)
        {
            Record.starBoxProgress += value;
            ShouldShowStarAnim = true;
        }
        Record.totalStars += value;
        SaveManager.SaveGame();
    }

    /// <summary>The box is opened: the next one is empty and takes more.</summary>
    public void NextBox()
    {
        Record.starBoxProgress = 0;
        Record.boxTargetLevel = Math.Min(Record.boxTargetLevel + 1, BOX_TARGET.Length - 1);
        SaveManager.SaveGame();
    }

    /// <summary>Lets the star of the last level fly between two places on the screen; the action runs when it has landed.</summary>
    public void ShowStarAnim(SceneObject canvas, Vector2 from, Vector2 to, Action landed)
    {
        ShouldShowStarAnim = false;
        canvas.AddChild("Earned star").Add<EarnStarAnim>().Play(from, to, landed);
    }
}
