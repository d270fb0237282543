/*
 * Builds one level's screen and answers both the board's calls and the player's buttons. The
 * constructor sets up backdrop, panels, pause page and camera; Open then ties them to the level,
 * shows the "Field" page and lets the pieces fall. Button names arrive through screen.pressed and
 * end in Press, which passes most of them on to the running session.
 */
using System.Collections;
using System.Numerics;
using Parlour.Game.Board;
using Parlour.Game.Boosters;
using Parlour.Game.Dialogue;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>Shows a level to the player: camera, board, panels and pages, and what opens and ends it.</summary>
public sealed partial class LevelInterface : LevelHost
{
    readonly GameCamera camera;
    readonly ColoredBackground backdrop;
    readonly LevelKind kind;
    /// <summary>
    /// Follow hands this same controller to the booster panel and the banner, so RunBooster works
    /// on the state they share.
    /// </summary>
    readonly BoosterController boosters = new();

    LevelInterface(SceneObject scene, LevelKind kind)
    {
        this.kind = kind;
        backdrop = Backdrop.Create(scene, SaveManager.playerData.publicData.currentRoom);
        screen = LevelScreen.Create(scene, kind.Music);
        // Game time stands still on this page. AddWindow notes the panels present at this moment
        // as ones to leave alone, so the parts of the screen stay as they are behind it.
        screen.AddWindow(PauseWindow.Page, PauseWindow.Build, timeScale: 0);
        screen.pressed.Add(Press);
        var eye = scene.AddChild("Field camera");
        eye.Add<Camera>();
        camera = eye.Add<GameCamera>(c => c.area = screen.area);
    }

    public LevelScreen screen { get; }

    public static LevelInterface Create(SceneObject scene, LevelKind kind) => new(scene, kind);

    static SessionController Session => SessionController.main!;

    public override bool IsAnimating => screen.pages.isAnimating;
    public override bool IsSliding => camera.IsSliding;
    /// <summary>
    /// Ignored while panels still move, for the page already on top and for an unknown name;
    /// IsAnimating tells of the first case.
    /// </summary>
    public override void ShowPage(string page) => screen.pages.ShowPage(page);

    void Press(string button)
    {
        switch (button)
        {
            case "pause": Session.Pause(); break;
            case "help":
                Session.ShowPage(HintPage.Name);
                if (Session.paused) WrapperClass.LogEvent("Click Game Help");
                break;
            case "resume":
                Session.Continue();
                // LevelScreen drops stray taps only after a window of the window manager closes.
                // The pause page isn't one, so it is done here.
                screen.StartTask(Calm.DropStrayTaps());
                break;
            case "feedback": screen.StartTask(WLevelFeedback.Ask(Session)); break;
            case "map": screen.StartTask(PauseWindow.Leave(Session.Level!)); break;
            case "complete": Session.CheatComplete(); break;
            case "skip":
                Session.SkipCompleteBonusAnim();
                // Coins that are on their way still arrive.
                screen.pages.SetPanelVisible("Skip", false);
                break;
        }
    }

    public override IEnumerator? Open(Level level)
    {
        Follow(level);
        screen.pages.ShowPage("Field");
        var goals = GoalPreview.Create(screen, level);
        yield return DropIn.Play(level, camera.AboveView(level.Session.activeArea));
        // The preview runs beside the drop and gives the board free after about .2 + .9 seconds,
        // or sooner on a press. If the pieces took longer, this wait ends at once.
        yield return Wait.Until(() => goals.isAway);
        yield return HeadStarts.Begin(level);
    }

    void Follow(Level level)
    {
        FieldPicture.Create(level);
        camera.ShowField(level);
        screen.moves.Follow(level, kind.Title());
        screen.goals.Follow(level);
        // GoalPreview makes each counter appear as its picture lands on it.
        screen.goals.HideCounters();
        screen.score.Follow(level);
        screen.boosters.Follow(level, boosters);
        screen.banner.Follow(level, boosters);
        screen.Object.Add<BoosterGifts>(g => g.panel = screen.boosters);
        FloatingScores.Create(level);
        Feedback.Create(screen.ui, level);
        level.Project.onChainChanged.Add(chain => backdrop.Show(RealColors.Get(chain.Color), chain.Part));
        // On their way while the board drops in.
        if (level.Rule.spriteGroup.Length > 0) App.Platform.Prepare(App.Sprites.PagesOf([level.Rule.spriteGroup]));
    }

    public override IEnumerator? RunBooster(Level level) => boosters.Run(level);

    public override void RemindOfBoosters(Level level)
    {
        screen.boosters.TweenAllBoosters();
        App.Audio.Play("moves_low");
        BoosterAdsButton.Offer(screen.boosters.beside, level);
    }

    /// <summary>
    /// The place is worked out anew at each call, so it keeps up with a moving camera or a
    /// rearranged screen. Null means that the list has no such counter.
    /// </summary>
    public override Func<Vector2>? CounterOf(ILevelGoal goal, ItemColor color)
        => screen.goals.Find(goal, color) is { } counter ? () => OnField(counter.nodeTarget) : null;

    public override Func<Vector2>? MovesCounter => () => OnField(screen.moves.counter);

    // The stage lies in the world as it is.
    Vector2 OnField(SceneObject o) => camera.Object.Get<Camera>()!.ScreenToWorld(o.ScreenPoint);

    static GameApp App => GameApp.Current;
}
