using Parlour.Game.Board;

namespace Parlour.Game.Levels;

/// <summary>The small pictures of pieces, for goals and help. A piece that may have any colour shows as a red one, or has a picture of its own.</summary>
public static class GoalIcons
{
    public static string Of(string piece, ItemColor color = ItemColor.Unknown) => In(color, GameApp.Current.Single<Content>().Need(piece).Icon);

    /// <summary>The picture of one that was collected.</summary>
    public static string OfOne(ContentTemplate piece, ItemColor color) => In(color, piece.IconOfOne);

    // Only gift boxes fall in, in any colour, and have a picture for that.
    static string In(ItemColor color, string icon) => icon.Replace("*", color.IsPhysicalColor() ? color.SpriteName() : icon == "*_gift_box" ? "any" : "red");
}
