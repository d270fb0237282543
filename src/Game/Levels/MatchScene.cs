/*
 * Registers two scenes that share one Build, and the tools around them. Build takes the kind from
 * LevelData, so that must be set before the scene is built.
 */
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>The scene in which levels are played.</summary>
static class MatchScene
{
    public static void Register(GameApp app)
    {
        foreach (var (id, name) in new[] { (SceneID.Match3Scene, "level"), (SceneID.TestingScene, "testing") })
            app.Scenes.Register(new((int)id, name, Build) { SpriteGroups = ["board", "effects", "kit", "ui", "soft"] });
        TestingManager.Register(app);
        WLevelFeedback.Register(app);
        // The session is looked up at the press; without one the button does nothing.
        app.Single<MakerTools>().Buttons.Add(("level_complete", "Win the level", () => SessionController.main?.End(rule => rule.Complete())));
    }

    static void Build(SceneObject scene)
    {
        var kind = LevelData.Instance.Kind;
        DebugPanel.Create(scene);
        var session = scene.AddChild("Level").Add<SessionController>();
        // As an argument, the interface is built before StartNext runs.
        session.StartNext(kind, LevelInterface.Create(scene, kind));
        LevelCommands.Register(session);
    }
}
