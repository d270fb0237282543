using Parlour.Engine;
using Parlour.Game.Shell;

namespace Parlour.Gallery;

/// <summary>Many pictures on one, each with its name.</summary>
static class ContactSheet
{
    public const int Places = 12;
    const int Across = 4;
    const float Width = 1920f / Across, Height = 1080f * Across / Places, Caption = 34;

    public static Exhibit Of(string name, IReadOnlyList<(string Name, Picture Picture)> shown) => Exhibit.OfUi(name, ui =>
    {
        for (var i = 0; i < shown.Count; i++)
        {
            float x = (i % Across + .5f) * Width, y = i / Across * Height;
            var (title, picture) = shown[i];
            GameApp.Current.Sprites.Add(title, picture);
            var scale = Math.Min((Width - 16) / picture.Width, (Height - Caption - 8) / picture.Height);
            ui.Picture(title, x, y + 4 + (Height - Caption - 8) / 2, picture.Width * scale, picture.Height * scale);
            ui.Text(title, x, y + Height - Caption / 2, new TextStyle(22, Theme.Cocoa), width: Width - 16);
        }
    }, color: "#FBF3E4");
}
