namespace Parlour.Game.Board;

/// <summary>A part of a picture that takes the colour of its piece.</summary>
public interface IRecolored
{
    void SetColor(ItemColor color, bool changeAlpha = false);
}

/// <summary>A part of a picture that is sorted by the cell it stands in.</summary>
public interface ICellSorted
{
    void SetSorting(int order);
}

/// <summary>A part of a picture that depends on the cell it stands in.</summary>
public interface IPlaced
{
    void Place(Slot slot);
}

static class Views
{
    public static void Recolor(this SceneObject view, ItemColor color)
    {
        foreach (var part in view.GetAllBelow<IRecolored>()) part.SetColor(color);
    }

    public static void Sort(this SceneObject view, int order)
    {
        foreach (var part in view.GetAllBelow<ICellSorted>()) part.SetSorting(order);
    }
}
