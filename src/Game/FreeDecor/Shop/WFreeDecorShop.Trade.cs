/*
 * Carries out what the player does with a single piece in the shop. Buying goes from AskToBuy
 * through the confirmation to Buy, which loads the picture, pays and hands over to PutIntoRoom.
 * Move sends a stored piece the same last stretch without a payment, and takes a placed one out of
 * the room. A piece put into the room closes the shop, while storing and selling leave it open and
 * list the inventory afresh.
 */
using System.Globalization;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.FreeDecor;

// Buying, placing, storing and selling.
public sealed partial class WFreeDecorShop
{
    /// <summary>Asks before a piece is bought; says so if there is no room for it.</summary>
    public void AskToBuy(FreeDecorDataRow row)
    {
        if (FreeDecorInventory.IsFull)
        {
            // The order counts: ShowTab reads the selected tab, so the inventory has to be chosen
            // before it runs.
            TellFull(() => tabs.Selected = Inventory, ShowTab);
            return;
        }
        var price = FreeDecorInventory.PriceOf(row);
        // A price that can't be paid ends here without a word. An amount of zero passes and is
        // shown as "FREE" in the question.
        if (!price.CanBePaid) return;
        var cost = price.Amount > 0 ? price.ToString() : Phrases.Of("free", "FREE");
        Core.windowManager.ShowWindow("AllScene/WBuyFreeDecorConfirmation", new WBuyFreeDecorConfirmationData(
            row, string.Format(CultureInfo.InvariantCulture, Phrases.Of("buy_decor_confirmation", "Buy this item for {0}?"), cost), () => Buy(row)));
    }

    /// <summary>
    /// The steps run in the given order when the player presses the button. Without any, as Move
    /// calls it, the button adds nothing, since the player is looking at the inventory already.
    /// </summary>
    static void TellFull(params Action[] manage) => Core.windowManager.ShowInfo(new(Phrases.Of("inventory_full", "Inventory Full"),
        Phrases.Of("inventory_full_desc", "Your inventory is full!\nPlease expand your inventory or sell some items to free up some space"), Plate.Full)
    {
        posButtonText = Phrases.Of("manage", "Manage"),
        hasCloseButton = false,
        posAction = () => Array.ForEach(manage, step => step()),
    });

    // The picture comes first: nobody pays for what can't be shown.
    void Buy(FreeDecorDataRow row) => Ask(() => FreeDecorData.Instance.LoadImage(row), picture =>
    {
        // The purchase is made only once the picture has come. If it yields no item, nothing is
        // placed and the shop stays open.
        if (picture.Error != null) TellMissing();
        else if (FreeDecorInventory.Buy(row) is { } item) PutIntoRoom(item, isNew: true);
    });

    static void TellMissing() => Core.windowManager.ShowInfo(new(Phrases.Of("error", "Error"), Phrases.Of("download_error", "That picture wouldn’t come. Try again later."), Plate.Offline));

    void PutIntoRoom(FreeDecorSaveData item, bool isNew)
    {
        var record = SaveManager.playerData.privateData;
        // Only a bought piece can count as the first, not one fetched from the inventory. The flag
        // is set before it is known whether the room has space, so the help window comes with that
        // first purchase or not at all.
        var isFirst = isNew && !record.hasBoughtFreeDecorFirstItem;
        if (isFirst) record.hasBoughtFreeDecorFirstItem = true;
        // Placing comes before closing, because its result decides which window, if any, follows
        // the shop.
        var hasRoom = Room?.PlaceAndSelectDecor(item) == true;
        Close(() =>
        {
            if (!hasRoom) Core.windowManager.ShowInfo(new(Phrases.Of("freedecor_full_title", "Room Full"), Phrases.Of("freedecor_full_info", "Your room is now full with decoration items."), Plate.Full));
            else if (isFirst) Core.windowManager.ShowWindow("Decor/WFreeDecorHelp");
        });
    }

    /// <summary>What stands in the room goes into the inventory, and the other way round.</summary>
    internal void Move(FreeDecorSaveData item)
    {
        if (item.hasPlaced)
        {
            // A piece that stands in the room as an object leaves through the room, starting from
            // its point on the screen. If no object belongs to the record, only the inventory is
            // told.
            if (Room?.decorItemList.FirstOrDefault(p => p.Record == item) is { } piece) Room.StashItem(piece, piece.Object.ScreenPoint);
            else FreeDecorInventory.Store(item);
            FilterDecorItem(stays: true);
        }
        else if (FreeDecorInventory.Items.Count > FreeDecorInventory.Capacity) TellFull();
        else if (FreeDecorInventory.RowOf(item) is { } row)
            Ask(() => FreeDecorData.Instance.LoadImage(row), picture =>
            {
                if (picture.Error != null) TellMissing();
                else PutIntoRoom(item, isNew: false);
            });
    }

    /// <summary>
    /// The callback looks at what is still owned after the sale. While another piece of the same
    /// kind is left, the chosen kind and the place in the list stay; otherwise ShowTab builds the
    /// row of kinds anew and goes back to all.
    /// </summary>
    internal void Sell(FreeDecorSaveData item) => Room?.AskToSell(item, () =>
    {
        // A quick hand asked while the shop was closing.
        if (!IsAlive) return;
        var kind = FreeDecorInventory.RowOf(item)?.Category;
        if (FreeDecorInventory.Items.Any(i => FreeDecorInventory.RowOf(i)?.Category == kind))
        {
            UpdateAvailableText();
            FilterDecorItem(stays: true);
        }
        // Without any of its kind, that is no choice any more.
        else ShowTab();
    });
}
