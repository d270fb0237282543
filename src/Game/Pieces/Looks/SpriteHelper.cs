using Parlour.Engine;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>Sorts the picture beside it with the cell of its piece.</summary>
sealed class SpriteHelper(int above) : Component, ICellSorted
{
    public void SetSorting(int order) => Object.Get<SpriteRenderer>()!.Order = order + above;
}

/// <summary>Gives the picture beside it the sprite for a chip colour. A star in the sprites' name stands for the colour.</summary>
sealed class SetSpriteColor(string sprites) : Component, IRecolored
{
    string? form;
    ItemColor color = ItemColor.Unknown;

    public void SetColor(ItemColor color, bool changeAlpha = false)
    {
        this.color = color;
        Show();
    }

    /// <summary>Shows other drawings, such as "*_bomb" for a chip that will leave a bomb; its usual ones without a name.</summary>
    public void SetForm(string? other)
    {
        form = other;
        Show();
    }

    void Show()
    {
        if (color.IsPhysicalColor()) Object.Get<SpriteRenderer>()!.SpriteName = (form ?? sprites).Replace("*", color.SpriteName());
    }
}
