using Parlour.Game.Shell;

namespace Parlour.Game.FreeDecor;

/// <summary>The card of a piece, in the catalogue and in the inventory: its picture before a soft light, and its name.</summary>
sealed class PieceCard
{
    const float Width = 428, Height = 340, Larger = 1.28f;

    readonly Image face, glow, picture;
    readonly Label name;

    public PieceCard(Ui cell)
    {
        Ui = cell.Card("Card", 0, 0, Width, Height);
        face = Ui.Object.Get<Image>()!;
        glow = Ui.Picture("glow_soft", 215, 112, 310);
        picture = Ui.Picture("1-1_preview", 215, 112);
        name = Ui.Text("", 215, 219, new(30, Theme.Cocoa), width: 380);
        name.MinSize = 14;
    }

    /// <summary>For what else stands on it; places count from its upper left.</summary>
    public Ui Ui { get; }

    /// <summary>Shows that the pointer is over it.</summary>
    public void Light(bool on)
    {
        const float seconds = .12f;
        if (face.SpriteName is "card" or "card_hover") face.SpriteName = on ? "card_hover" : "card";
        picture.Object.ScaleTo(on ? 1.05f : 1, seconds).InRealTime();
    }

    /// <summary>A band of light runs over it now and then.</summary>
    public void Shine(bool on)
    {
        if (on) Utilities.AddShimmerEffect(face.Object, 3, .25f, .4f);
        else Utilities.RemoveShimmerEffect(face.Object);
    }

    /// <summary>Without a piece the card is empty.</summary>
    public void Show(FreeDecorDataRow? row, string look, bool isOpen = true)
    {
        face.SpriteName = look;
        picture.Object.Active = name.Object.Active = row != null;
        glow.Object.Active = row != null && isOpen;
        if (row == null) return;
        picture.SpriteName = row.PreviewName;
        picture.Grey = !isOpen;
        picture.Color = Color.White.WithAlpha(isOpen ? 1 : .5f);
        picture.UseNativeSize();
        picture.Object.Rect!.Size *= Larger;
        Utilities.FitImageIntoRect(picture, 360, 176);
        name.Text = row.Name;
        name.Color = isOpen ? Theme.Cocoa : "#8A7458";
    }
}
