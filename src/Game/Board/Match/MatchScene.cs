using Parlour.Engine;
using Parlour.Game.Shell;

namespace Parlour.Game.Board;

/// <summary>The scene in which levels are played.</summary>
static class MatchScene
{
    public static void Register(GameApp app) => app.Scenes.Register(new((int)SceneID.Match3Scene, "level", Build));

    static void Build(SceneObject scene)
    {
        var session = scene.AddChild("Level").Add<SessionController>();
        session.StartNext(scene.App!.SingleOrNone<ILevelSource>() ?? throw new InvalidOperationException("No levels are registered"), new LevelHost());
    }
}
