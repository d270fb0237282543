using System.Numerics;

namespace Parlour.Game.Pieces;

/// <summary>Nine cups on their shelves; the last one falls first.</summary>
sealed class CupRack : Component, ILayerPicture
{
    const int Columns = 3;

    // Units of the drawing, from its middle to the foot of the first cup, and from one to the next.
    const float Left = -61, Top = 42, Across = 58;

    static readonly string[] Forms = ["cup_a", "cup_b", "cup_c"];

    static readonly Clip Falls = new Clip("Falls").Scale((0, 1), (60, 1.2f, Ease.OutQuad), (330, .8f)).MoveY((0, 0), (110, 16, Ease.OutQuad), (330, -70, Ease.InQuad)).MoveX((0, 0), (330, 26)).Rotate((0, 0), (330, -150)).Fade((0, 1), (230, 1), (330, 0));

    static readonly Clip[] Trembles = [.. new[] { 5, -4, 3 }.Select((angle, i) => new Clip("Trembles" + i).Rotate((0, 0), (40 + 20 * i, angle), (120 + 20 * i, -angle), (200 + 20 * i, angle * .6f), (300, 0)))];

    readonly List<SceneObject> cups = [];

    /// <summary>The middle of a cup, seen from that of the rack, in world units.</summary>
    public static Vector2 PlaceOf(int cup) => (Foot(cup) + new Vector2(0, 20)) * Art.Scale * Art.Piece / ScreenSpace.UnitsPerWorldUnit;

    static Vector2 Foot(int cup) => new(Left + Across * (cup % Columns), Top - Across * (cup / Columns));

    public static void Build(SceneObject view)
    {
        var body = view.AddSquareBody();
        body.AddPicture(1, "cup_rack");
        body.AddChild("Cups").Add<CupRack>();
    }

    protected override void Created()
    {
        for (var i = 0; i < Columns * Columns; i++)
        {
            var cup = Object.AddPart("Cup", 2, Forms[(i + i / Columns) % Forms.Length], Foot(i).X, Foot(i).Y);
            cup.Add(new ClipPlayer([Falls, .. Trembles]));
            cups.Add(cup);
        }
    }

    public void Show(int layers)
    {
        while (cups.Count > layers)
        {
            cups[^1].Get<ClipPlayer>()!.Play("Falls");
            cups.RemoveAt(cups.Count - 1);
        }
        if (layers < Columns * Columns) foreach (var cup in cups) cup.Get<ClipPlayer>()!.Play("Trembles" + App.Random.Next(Trembles.Length), restart: true);
    }
}
