using Parlour.Engine;

namespace Parlour.Game.Shell;

/// <summary>What the shell brings into the game.</summary>
static class ShellParts
{
    public static void Register(GameApp app)
    {
        // The first one is where the program begins.
        app.Scenes.Register(new((int)SceneID.InitScene, "init", InitSceneController.Build) { SpriteGroups = LoadingPicture.SpriteGroups });
        app.Scenes.Register(new((int)SceneID.TitleScene, "title", _ => { }));
        app.Scenes.Register(new((int)SceneID.DecorScene, "decor", _ => { }));
        WInfo.Register(app);
        WConfirmation.Register(app);
        WLoading.Register(app);
    }
}
