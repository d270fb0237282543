using Parlour.Game.Board;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>
/// One way into a level: where its design comes from, what it costs, pays and is called. A feature with levels of its own makes one, adds it
/// to <see cref="LevelKinds"/> and sends the player off with <c>DecorSceneController.PlayM3(kind)</c>; nobody else asks for the kind.
/// </summary>
/// <param name="Name">For the log, for reports and for "--level name/...".</param>
/// <param name="Load">Reads the design of the level that is due; fails with a message for the log.</param>
public sealed record LevelKind(string Name, Func<LevelDesign> Load)
{
    /// <summary>The key by which saved records and reports know it.</summary>
    public BuildConfig.LevelType Type { get; init; }

    /// <summary>What the player calls a level, counted from 0, such as "Level 12".</summary>
    public Func<int, string> TitleOf { get; init; } = _ => "";

    /// <summary>What the player calls the level that is due.</summary>
    public string Title() => TitleOf(Number());

    /// <summary>What its makers call it in reports on how it is liked.</summary>
    public string Report { get; init; } = "Level";

    /// <summary>More than the next step on the long way: the window before it has another colour.</summary>
    public bool IsHard { get; init; }

    public string Music { get; init; } = "level";

    /// <summary>The level that is due, counted from 0.</summary>
    public Func<int> Number { get; init; } = () => 0;

    /// <summary>How often the level that is due was lost in a row.</summary>
    public Func<int> Losses { get; init; } = () => 0;

    /// <summary>How much those losses favour the wanted colours.</summary>
    public Func<int> Help { get; init; } = () => 0;

    /// <summary>Whether there is a life, a token or a try for it.</summary>
    public Func<bool> CanEnter { get; init; } = () => true;

    /// <summary>Takes that; the level is on its way.</summary>
    public Action Enter { get; init; } = () => { };

    /// <summary>Gives it back: the level can't be read.</summary>
    public Action GiveBack { get; init; } = () => { };

    /// <summary>The window in the room that helps who can't enter.</summary>
    public string Refill { get; init; } = "Decor/WMoreLives";

    /// <summary>The window in the room to which the player comes back; none if it is empty.</summary>
    public Func<string> Home { get; init; } = () => "";

    /// <summary>A picture of what a level costs that is given up, and the words to it.</summary>
    public Func<(string Icon, string Text)> Loses { get; init; } = () => ("broken_heart", "");

    /// <summary>Nothing is left to try it again with, so whoever may still go on is told what they lose.</summary>
    public Func<bool> IsLastTry { get; init; } = () => false;

    /// <summary>How many losses it can take in all; 0 if they aren't limited.</summary>
    public int Tries { get; init; }

    /// <summary>What a win pays.</summary>
    public Func<LevelRule, LevelPay> Pays { get; init; } = _ => default;

    /// <summary>Prizes beside that, which the last win has brought. Where a kind has some, they are shown in place of the stars.</summary>
    public Func<IReadOnlyList<RegularData>?> Prizes { get; init; } = () => null;

    /// <summary>Counts a win. What it pays is the player's already, and all is saved together afterwards.</summary>
    public Action<LevelResult> Won { get; init; } = _ => { };

    /// <summary>Counts a loss; saved together afterwards.</summary>
    public Action<LevelResult> Lost { get; init; } = _ => { };

    /// <summary>The player left a running level; saved together afterwards.</summary>
    public Action<LevelResult> GivenUp { get; init; } = _ => { };

    /// <summary>The moves left turn into bombs and coins.</summary>
    public bool HasBonus { get; init; }

    /// <summary>Builds what stands beside the window before it. The action shows the level anew, where another one can be chosen there.</summary>
    public Func<Ui, Action, WindowSides?> Sides { get; init; } = (window, _) => WindowSides.Create(window, GameApp.Current.Single<HeadStartSides>().Left, []);

    /// <summary>Starts it from that window; null for the way out of the room.</summary>
    public Action? Start { get; init; }

    /// <summary>That window was closed without a start.</summary>
    public Action Decline { get; init; } = () => { };

    public Action<SessionController> Pause { get; init; } = session => session.ShowPage(PauseWindow.Page);

    /// <summary>What follows a loss.</summary>
    public Action TryAgain { get; init; } = LevelLost.TryAgain;

    /// <summary>Leads out of a level that has ended; the action is what the player comes back to in the room.</summary>
    public Action<SessionController, Action> Leave { get; init; } = (session, then) => session.GoToRoom(then);

    /// <summary>Somebody measures how hard it is, so nothing helps, and a win brings nothing.</summary>
    public bool IsTested { get; init; }

    /// <summary>The levels that everybody plays one after the other: quests help, events count them, an advertisement brings more moves.</summary>
    public bool IsNormal => Type == BuildConfig.LevelType.Normal && !IsTested;
}

/// <summary>All kinds of levels, by their names.</summary>
public sealed class LevelKinds
{
    readonly Dictionary<string, LevelKind> all = [];

    public LevelKind? Find(string name) => all.GetValueOrDefault(name);

    public LevelKind Add(LevelKind kind) => all[kind.Name] = kind;
}
