using System.Collections;
using Parlour.Engine;
using Parlour.Game.Economy;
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

    /// <summary>Shown once, after all else that awaits the player; forgotten when a level starts before.</summary>
    public Queue<Action> Later { get; } = [];

    /// <summary>How often the player came into the room since the program started, less one.</summary>
    public int SessionCount { get; internal set; } = -1;

    /// <summary>The player has been told in this run that all levels are won.</summary>
    internal bool HasShownEndNews { get; set; }

    /// <summary>What it costs to enter a level, by its kind.</summary>
    public Dictionary<BuildConfig.LevelType, Action> EntryCosts { get; } = new() { [BuildConfig.LevelType.Normal] = () => LifeManager.Instance.ReducesLives(1) };
}

/// <summary>When something shows after the player came in; one after the other, never two at once.</summary>
public enum HubMoment
{
    EarnedStar, HardLevels, Tutorial, DailyBonus, DailyRewards, LoginBonus, Notification,
    WeeklyEvent, LevelOfTheDay, MovesCollector, WednesdayQuest, MondayQuest,
}

/// <summary>
/// Asked when its moment has come and no window is open: null if nothing is due, else the steps that show it. A window that they open
/// need not be waited for.
/// </summary>
public sealed record HubPopUp(HubMoment Moment, Func<DecorSceneController, IEnumerator?> Show);

/// <summary>A side of the screen with a row of buttons; they close up where some don't show.</summary>
public enum HubSide { Left, Right, Bottom }

/// <summary>A round button. Its place counts among the others of its side; icons and colours are those of the interface kit.</summary>
public sealed record HubButton(string Name, HubSide Side, int Place, string Color, string Icon)
{
    /// <summary>A word or a time below it, asked for each second.</summary>
    public Func<string> Caption { get; init; } = () => "";

    /// <summary>A number or "!" on a red badge; none if it is empty.</summary>
    public Func<string> Notice { get; init; } = () => "";
    public Func<bool> IsShown { get; init; } = () => true;

    /// <summary>The window that it opens; without it <see cref="Pressed"/> counts.</summary>
    public string Window { get; init; } = "";
    public Action<DecorSceneController> Pressed { get; init; } = _ => { };

    /// <summary>All around the room makes way for what it opens.</summary>
    public bool ClearsScreen { get; init; }
}
