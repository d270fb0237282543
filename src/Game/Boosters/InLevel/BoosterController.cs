using System.Collections;
using Parlour.Game.Board;
using Parlour.Game.Levels;
using Parlour.Game.Player;

namespace Parlour.Game.Boosters;

/// <summary>
/// Runs the booster that the player has chosen, and takes it from the player only when it has done its work. What shows asks for its state,
/// so there is nothing to put back however it ends.
/// </summary>
public sealed class BoosterController
{
    /// <summary>The booster that waits or works; null if there is none.</summary>
    public IBooster? currentLogic { get; private set; }

    /// <summary>One begins to wait, begins to work, or is gone.</summary>
    public Signal Changed { get; } = new();

    /// <summary>It still waits for its target. In the tutorials that introduce boosters it can't be put back.</summary>
    public bool CanCancel => currentLogic is IMultipleUseBooster { isActing: false } && !BoosterGifts.IsTeaching;

    public void Cancel()
    {
        if (CanCancel) ((IMultipleUseBooster)currentLogic!).Cancel();
    }

    /// <summary>Chooses a booster for a level that waits for a move.</summary>
    public void Select(Level level, ContentTemplate template)
    {
        level.App.Audio.Play("tool_pick");
        level.Session.mBooster = template;
        level.Project.onStoryEvent.Raise($"{((IBooster)template.Sample).itemID.ToString().ToLowerInvariant()}_booster_clicked");
    }

    public IEnumerator Run(Level level)
    {
        var inventory = level.App.Single<BoosterInventory>();
        if (level.Session.mBooster is not { Sample: IBooster { itemID: var id } } template || inventory.GetCurrentBoosterOwned(id) == 0) yield break;
        var logic = currentLogic = level.Emit<IBooster>(template);
        if (logic is IMultipleUseBooster tap) tap.started.Add(Changed.Raise);
        level.App.Input.BackHandlers.Add(BackFloor.Page, Back);
        level.Rule.matchDate++;
        Changed.Raise();
        try
        {
            yield return logic.Logic();
            if (!logic.isUsed)
            {
                level.App.Audio.Play("toggle_off");
                yield break;
            }
            level.Rule.moveDate++;
            inventory.DecreaseCurrentBoosterOwned(id);
            WrapperClass.LogEvent("Use Boosters", ("Boosters", id), ("level", SaveManager.playerData.publicData.currentLevelPlayed));
            LevelData.Instance.AddLevelSpendingData(LevelSpendingType.Booster, 1);
        }
        finally
        {
            level.App.Input.BackHandlers.Remove(Back);
            level.Session.mBooster = null;
            currentLogic = null;
            logic.Kill();
            Changed.Raise();
        }
    }

    bool Back()
    {
        Cancel();
        return true;
    }
}
