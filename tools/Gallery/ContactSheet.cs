/*
 * Lays out named pictures in a square grid on one screen, each scaled to fit its cell above a
 * caption.
 */
using Parlour.Engine;
using Parlour.Game.Shell;

namespace Parlour.Gallery;

/// <summary>Many pictures on one, each with its name; the fewer there are, the larger they get.</summary>
static class ContactSheet
{
    public const int Places = 16;
    const float Caption = 34;

    public static Exhibit Of(string name, IReadOnlyList<(string Name, Picture Picture)> shown) => Exhibit.OfUi(name, ui =>
    {
        // The smallest square that holds them all: 16 pictures give 4 across, 5 give 3. Rows use
        // the same number, so the last ones may stay empty.
        var across = (int)Math.Ceiling(Math.Sqrt(shown.Count));
        float width = ScreenSpace.BaseWidth / across, height = ScreenSpace.BaseHeight / across, room = height - Caption - 8;
        for (var i = 0; i < shown.Count; i++)
        {
            float x = (i % across + .5f) * width, y = i / across * height;
            var (title, picture) = shown[i];
            // The picture is drawn by name, so it must be registered first, and titles on one
            // sheet must differ.
            GameApp.Current.Sprites.Add(title, picture);
            // The tighter of the two sides decides, which keeps the proportions; a small picture
            // is enlarged.
            var scale = Math.Min((width - 16) / picture.Width, room / picture.Height);
            ui.Picture(title, x, y + 4 + room / 2, picture.Width * scale, picture.Height * scale);
            ui.Text(title, x, y + height - Caption / 2, new TextStyle(22, Theme.Cocoa), width: width - 16);
        }
    }, color: "#FBF3E4");
}
