/*
 * Draws one inventory place in one of three forms: holding a piece, empty, or for sale. Which one
 * follows from InventoryPlace alone: a Piece, neither Piece nor Gems, or Gems above zero. Show
 * switches the parts to match, and presses go on to the WFreeDecorShop above; without one they are
 * ignored.
 */
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.FreeDecor;

/// <summary>A place of the inventory: with a piece of the player's, free, or still to be had for gems.</summary>
public sealed record InventoryPlace(FreeDecorSaveData? Piece, int Gems = 0);

public sealed class FreeDecorInventoryItem : Cell<InventoryPlace>, IButtonListener
{
    PieceCard card = null!;
    Button place = null!, sell = null!, more = null!;
    Label note = null!;
    SceneObject inUse = null!;

    protected override void Build(Ui ui)
    {
        card = new(ui);
        place = card.Ui.Button("place", "", 118, 287, 190, size: 30, height: 84);
        sell = card.Ui.Button("sell", Phrases.Of("ui_sell", "Sell"), 312, 287, 190, Theme.Coral, 30, 84);
        more = card.Ui.Button("add_slot", "", 215, 200, 236, size: 38);
        note = card.Ui.Text(Phrases.Of("ui_empty_place", "Empty"), 215, 170, new(27, Theme.Caramel), width: 360);
        inUse = card.Ui.Pill(Theme.GreenPill, Phrases.Of("in_use", "In Use"), 12, 10, 150).Object.Parent!;
    }

    protected override void Show(InventoryPlace item)
    {
        // False for a place without a piece as well, since the pattern doesn't match null.
        var isInUse = item.Piece is { hasPlaced: true };
        card.Show(item.Piece == null ? null : FreeDecorInventory.RowOf(item.Piece), item.Piece == null ? "card_free_place" : isInUse ? "card_green" : "card");
        place.Object.Active = sell.Object.Active = item.Piece != null;
        // One button serves both ways: the caption changes with hasPlaced, while a press calls
        // shop.Move in either case.
        place.Caption!.Text = isInUse ? Phrases.Of("store_keep", "Store") : Phrases.Of("place", "Place");
        more.Object.Active = item.Gems > 0;
        more.Caption!.Text = new Price(item.Gems, "gem").ToString();
        // A place with no piece and 0 gems reads "Empty"; with 50 gems it shows the button with
        // that price instead.
        note.Object.Active = item is { Piece: null, Gems: 0 };
        inUse.Active = isInUse;
    }

    void IButtonListener.ButtonPressed(string name)
    {
        if (Object.GetAbove<WFreeDecorShop>() is not { } shop) return;
        // Comes before the check for a piece, because a place that is still for sale has none.
        if (name == "add_slot") shop.ExpandSlot();
        else if (Item.Piece is not { } piece) return;
        else if (name == "place") shop.Move(piece);
        else if (name == "sell") shop.Sell(piece);
    }
}
