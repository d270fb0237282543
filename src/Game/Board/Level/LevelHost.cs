using System.Collections;
using System.Numerics;

namespace Parlour.Game.Board;

/// <summary>
/// What a level asks of the game around it. The level waits for each of these tasks. This class is the one for a level that nobody sees:
/// it shows nothing, and a level without moves is lost.
/// </summary>
public class LevelHost
{
    /// <summary>The field stands: show it, its goals and the story's part, place the boosters for the start.</summary>
    public virtual IEnumerator? Open(Level level) => null;

    /// <summary>Where the icon of something collected flies to, as a place on the field; null if there is no counter.</summary>
    public virtual Func<Vector2>? CounterOf(ILevelGoal goal, ItemColor color) => null;

    /// <summary>Where the moves left are shown, as a place on the field; null if nowhere.</summary>
    public virtual Func<Vector2>? MovesCounter => null;

    /// <summary>The goals are reached for the first time.</summary>
    public virtual IEnumerator? CelebrateGoals(Level level) => null;

    /// <summary>The moves left are about to become bombs; the player may skip that.</summary>
    public virtual void OfferToSkipBonus(Level level) { }

    /// <summary>Won: pay, record, show it.</summary>
    public virtual IEnumerator? Win(Level level) => null;

    /// <summary>No moves are left. If there are some afterwards, the level goes on.</summary>
    public virtual IEnumerator? OfferMoves(Level level) => null;

    /// <summary>Lost, and recorded: the player tries again or leaves.</summary>
    public virtual void Lose(Level level) { }

    /// <summary>Runs the booster that was chosen.</summary>
    public virtual IEnumerator? RunBooster(Level level) => null;

    /// <summary>Five moves are left.</summary>
    public virtual void RemindOfBoosters(Level level) { }

    /// <summary>A good moment to write the unfinished level down.</summary>
    public virtual void Save(Level level)
    {
        if (level.Stage != null) level.Session.Save();
    }

    /// <summary>Shows a page of the level's interface: "Field", "Pause", "HelperPanel".</summary>
    public virtual void ShowPage(string page) { }

    /// <summary>A tall board still slides to the part that is in play now. The next move waits, or it would hit what isn't there any more.</summary>
    public virtual bool IsSliding => false;

    /// <summary>A page is on its way; another one can't be shown yet.</summary>
    public virtual bool IsAnimating => false;
}
