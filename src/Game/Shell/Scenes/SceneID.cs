namespace Parlour.Game.Shell;

public enum SceneID
{
    /// <summary>A level on the board.</summary>
    Match3Scene,
    InitScene,
    TitleScene,

    /// <summary>The room, from which the player sets out to levels.</summary>
    DecorScene,
    TestingScene,
}
