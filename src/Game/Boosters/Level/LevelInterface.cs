/*
 * Ties a level to what surrounds it on the screen. The constructor builds backdrop, panels and
 * camera once; Open then draws the level's field and lets the panels follow it, and the other
 * overrides answer what the level asks for while it runs. Counters are handed out as functions, so
 * that whatever flies to them can ask for the place again on its way.
 */
using System.Collections;
using System.Numerics;
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Player;

namespace Parlour.Game.Boosters;

/// <summary>Shows a level to the player: camera, board, panels, and what opens and ends it.</summary>
public sealed class LevelInterface : LevelHost
{
    readonly GameCamera camera;

    readonly ILevelSource source;

    LevelInterface(SceneObject scene, ILevelSource source)
    {
        this.source = source;
        Backdrop.Create(scene, SaveManager.playerData.publicData.currentRoom);
        screen = LevelScreen.Create(scene);
        var eye = scene.AddChild("Field camera");
        eye.Add<Camera>();
        // Takes its area from the screen, which therefore has to be created first.
        camera = eye.Add<GameCamera>(c => c.area = screen.area);
    }

    public LevelScreen screen { get; }

    public static LevelInterface Create(SceneObject scene, ILevelSource source) => new(scene, source);

    public override IEnumerator? Open(Level level)
    {
        FieldPicture.Create(level.Stage!, level.Field.all);
        camera.ShowField(level);
        screen.moves.Follow(level, LevelTitle.Of(source));
        screen.goals.Follow(level);
        screen.score.Follow(level);
        // Comes last, when the board is drawn and the panels already follow the level.
        yield return HeadStarts.Begin(level);
    }

    public override IEnumerator? OfferMoves(Level level) => LevelLost.OfferMoves(level);
    public override void Lose(Level level) => LevelLost.TryAgain();
    public override void RemindOfBoosters(Level level) => BoosterAdsButton.Offer(new Ui(screen.Object), level, 1684, 1004);

    /// <summary>
    /// Null if the goals panel has no counter for this goal and color.
    /// </summary>
    public override Func<Vector2>? CounterOf(ILevelGoal goal, ItemColor color)
        => screen.goals.Find(goal, color) is { } counter ? () => OnField(counter.nodeTarget) : null;

    public override Func<Vector2>? MovesCounter => () => OnField(screen.moves.counter);

    // The stage lies in the world as it is.
    Vector2 OnField(SceneObject o) => camera.Object.Get<Camera>()!.ScreenToWorld(o.ScreenPoint);
}
