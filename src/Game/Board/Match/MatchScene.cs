/*
 * Registers the level scene; building it finds the level source, adds a SessionController and has
 * that start the level that is due.
 */
using Parlour.Engine;
using Parlour.Game.Shell;

namespace Parlour.Game.Board;

/// <summary>The scene in which levels are played.</summary>
static class MatchScene
{
    public static void Register(GameApp app) => app.Scenes.Register(new((int)SceneID.Match3Scene, "level", Build) { SpriteGroups = ["board", "effects", "ui", "soft"] });

    static void Build(SceneObject scene)
    {
        // Without a source this throws before any controller exists.
        var source = scene.App!.SingleOrNone<ILevelSource>() ?? throw new InvalidOperationException("No levels are registered");
        var session = scene.AddChild("Level").Add<SessionController>();
        session.StartNext(source, Boosters.LevelInterface.Create(scene, source));
    }
}
