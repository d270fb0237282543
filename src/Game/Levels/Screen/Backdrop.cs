using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>The room that the player came from, out of focus behind the board.</summary>
public static class Backdrop
{
    /// <summary>Whoever leaves a room for a level may leave its blurred picture under this name.</summary>
    public const string RoomPicture = "room behind the board";

    static readonly Color Veil = ((Color)"#7A3A2A").WithAlpha(.18f);

    public static ColoredBackground Create(SceneObject scene, int room = 0)
    {
        var canvas = scene.AddChild("Backdrop");
        canvas.Add<Canvas>(c => c.Order = -1000);
        Fill(canvas, room);
        return canvas.Find("Veil")!.Add<ColoredBackground>();
    }

    /// <summary>The same over anything, so that a room can go out of focus before its level begins.</summary>
    public static void Fill(SceneObject canvas, int room)
    {
        var sprites = GameApp.Current.Sprites;
        // A little larger than the window: the edge of a blurred picture would show.
        var ui = new Ui(canvas);
        ui.Stretched(sprites.Has(RoomPicture) ? RoomPicture : $"client_bg_{room}#soft", -60, -34, 2040, 1148).Object.Add<CoverScreen>();
        var veil = canvas.AddChild("Veil");
        veil.Rect = UiRect.Fill();
        veil.Add<Image>(i => (i.SpriteName, i.Color) = ("white", Veil));
    }
}
