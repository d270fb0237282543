using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>
/// Chooses the drawing of the picture beside it and sorts it with the cell of its piece. Drawings come by the layers left, the last one
/// first; a star in their names stands for a chip colour.
/// </summary>
sealed class SpriteHelper(int above, params string[] drawings) : Component, ICellSorted, IRecolored, ILayerPicture
{
    ItemColor color = ItemColor.Unknown;
    int layers = 1;
    string? form;

    SpriteRenderer Picture => Object.Get<SpriteRenderer>()!;

    public void SetSorting(int order) => Picture.Order = order + above;

    public void SetColor(ItemColor color, bool changeAlpha = false)
    {
        this.color = color;
        Show();
    }

    public void Show(int layers)
    {
        this.layers = layers;
        Show();
    }

    /// <summary>Shows another drawing, such as "*_bomb" for a chip that will leave a bomb; without a name the usual one.</summary>
    public void SetForm(string? other)
    {
        form = other;
        Show();
    }

    protected override void Created() => Show();

    void Show()
    {
        var name = form ?? drawings[Math.Clamp(layers, 1, drawings.Length) - 1];
        if (name.Contains('*') && !color.IsPhysicalColor()) return;
        if (name.Length == 0) Picture.Sprite = null;
        else Picture.SpriteName = name.Replace("*", color.SpriteName());
    }
}
