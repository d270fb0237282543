namespace Parlour.Game.Pieces;

/// <summary>A bolt that turns up out of its nut, a thread with each layer.</summary>
sealed class BoltNutPicture : Component, ILayerPicture
{
    // Units of the drawing: how deep the bolt sits at first, a thread, and where the nut hides it.
    const float Deep = 34, Thread = 11, Hidden = -26;
    const float Seconds = .2f;

    bool isShown;

    public static void Build(SceneObject view)
    {
        var body = view.AddBody();
        var above = body.AddChild("Above the nut");
        above.Add<ClipArea>(a => a.Inset = new(-1, -1, -1, .5f + Hidden * Art.Piece / ScreenSpace.UnitsPerWorldUnit));
        above.AddPicture(1, "bolt_nut_bolt").Add<BoltNutPicture>();
        body.AddPicture(2, "bolt_nut_front");
    }

    public void Show(int layers)
    {
        var y = Art.Units(0, (-Deep + Thread * (4 - layers)) * Art.Piece).Y;
        if (isShown) Object.MoveLocalYTo(y, Seconds).WithEase(Ease.Linear);
        else Object.LocalPosition = new(0, y);
        isShown = true;
    }
}
