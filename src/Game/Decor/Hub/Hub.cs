using System.Collections;
using Parlour.Game.Schedule;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>
/// What the parts of the game add to the room screen. Each names its own when the game is put together:
/// <code>
/// Hub.Instance.Buttons.Add(new("shop", HubSide.Right, 3, "teal", "icon_shop") { Caption = () => "Shop", Window = "Decor/WShop" });
/// Hub.Instance.PopUps.Add(new(HubMoment.DailyBonus, hub => IsDue ? ShowBonus(hub) : null));
/// Hub.Instance.StartSteps.Add(hub => ...);
/// </code>
/// </summary>
public sealed class Hub
{
    public static Hub Instance => GameApp.Current.Single<Hub>();

    /// <summary>Run each time the player comes into the room, in this order.</summary>
    public List<Action<DecorSceneController>> StartSteps { get; } = [];

    /// <summary>What may await the player in the room; see <see cref="HubPopUp"/>.</summary>
    public List<HubPopUp> PopUps { get; } = [];

    public List<HubButton> Buttons { get; } = [];

    /// <summary>Currencies that have a counter in every room for a while, after the gems.</summary>
    public List<(GlobalPanelType Type, Func<bool> IsShown)> Counters { get; } = [];

    /// <summary>Percent more points that a room brings in tournaments once it is furnished; its prestige tells.</summary>
    public Func<ClientRoomDataRow, int> BonusOf { get; set; } = _ => 0;

    /// <summary>Raised as the player comes into the room, and each second there; buttons and counters are brought up to date right after.</summary>
    public Signal EachSecond { get; } = new();

    /// <summary>Shown once, after all else that awaits the player, if that wasn't much; forgotten when a level starts before.</summary>
    public Queue<Action> Later { get; } = [];

    /// <summary>How often the player came into the room since the program started, less one.</summary>
    public int SessionCount { get; internal set; } = -1;

    /// <summary>The player has just reached a prize of the room and doesn't know of it yet; null until the first question after a start, which can't tell.</summary>
    internal bool? HasNewPrize { get; set; }

    /// <summary>What the player had when the last level was won, before it paid, until what came in since has flown to the counters.</summary>
    internal Dictionary<GlobalPanelType, double> HadBefore { get; } = [];

    /// <summary>The player's room couldn't be loaded, and nobody has said so yet.</summary>
    internal bool HasLostRoom { get; set; }

    /// <summary>The room in which the player was last has closed with its season, and this visit leads to another.</summary>
    internal bool HasClosedRoom { get; set; }

    /// <summary>The player has been told in this run that all levels are won.</summary>
    internal bool HasShownEndNews { get; set; }
}

/// <summary>
/// When something shows after the player came in; one after the other, never two at once. What is owed and what can be taken comes first,
/// since after some windows in a row the rest waits for the next visit.
/// </summary>
public enum HubMoment
{
    /// <summary>Why this isn't the room that the player wanted.</summary>
    OtherRoom,

    Earned, Tutorial, Prize, DailyBonus, DailyRewards, LoginBonus,

    /// <summary>From the second visit of a run on.</summary>
    Calendar,

    /// <summary>Of these two, one shows in a visit, also from the second on.</summary>
    Season, News,

    Notification, WeeklyEvent, LevelOfTheDay, MovesCollector, Quest, Offer,
}

/// <summary>
/// Asked when its moment has come and no window is open: null if nothing is due, else the steps that show it. A window that they open
/// need not be waited for. It isn't asked in a visit that has greeted the player with enough windows already; so count it as shown only when asked.
/// </summary>
public sealed record HubPopUp(HubMoment Moment, Func<DecorSceneController, IEnumerator?> Show)
{
    /// <summary>Told on arrival, whether or not its moment comes in this visit, the name of the window that a level has led back to.</summary>
    internal Action<string>? CameBackTo { get; init; }

    /// <summary>Greets the player with a window as long as there is a reason for it.</summary>
    public static HubPopUp When(HubMoment moment, Func<bool> isDue, string window, Func<object?>? data = null) => new(moment, hub =>
    {
        if (isDue()) hub.OpenAlone(window, data?.Invoke());
        return null;
    });

    /// <summary>
    /// Greets the player with an event's window once in a run of the program, if it is open by then. Whom a level has just led back to that
    /// window has seen it.
    /// </summary>
    public static HubPopUp Once(HubMoment moment, TimedEvent timed, string window, Func<bool>? isWanted = null)
    {
        Period? greeted = null;
        return When(moment, () =>
        {
            if (!timed.IsOpen || greeted == timed.Current || isWanted?.Invoke() == false) return false;
            greeted = timed.Current;
            return true;
        }, window) with
        {
            CameBackTo = home =>
            {
                if (window.EndsWith("/" + home, StringComparison.Ordinal)) greeted = timed.Current;
            },
        };
    }
}
