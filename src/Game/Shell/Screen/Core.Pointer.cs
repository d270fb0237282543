using Parlour.Game.Player;

namespace Parlour.Game.Shell;

public sealed partial class Core
{
    /// <summary>Shows the painted mouse pointer, or the system's if the player prefers that.</summary>
    public static void UpdateCursor()
    {
        var app = GameApp.Current;
        app.Platform.Pointer = SaveManager.playerData.disableCustomCursor ? null : new(app.Sprites.Get("cursor"), app.Sprites.Get("cursor_hand"));
    }
}
