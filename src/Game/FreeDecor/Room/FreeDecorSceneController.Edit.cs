using System.Globalization;
using System.Numerics;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.FreeDecor;

// What can be done with the chosen piece, and with all changes.
public sealed partial class FreeDecorSceneController
{
    /// <summary>Keeps how everything stands.</summary>
    public void SaveDecor()
    {
        foreach (var item in items) item.Save(RoomIdx);
        SaveManager.SaveGame();
    }

    /// <summary>Keeps the changes, and lets go.</summary>
    public void Confirm()
    {
        var chosen = DecorItemSelected;
        DeselectItem();
        SaveDecor();
        chosen?.Flash();
    }

    /// <summary>Asks whether all changes since the last confirmation may go.</summary>
    public void AskToDiscard() => Core.windowManager.ShowInfo(new("", Phrases.Of("cancel_freedecor_confirmation", "Are you sure to leave without saving? Any changes will be discarded"), Plate.Leave)
    {
        posButtonText = Phrases.Of("ok", "Ok"),
        negButtonText = Phrases.Of("cancel", "Cancel"),
        posAction = Discard,
    });

    /// <summary>Everything stands again as it was saved; what had never been, goes back into the inventory.</summary>
    void Discard()
    {
        DeselectItem();
        foreach (var item in items.ToList())
        {
            if (item.Record.hasPlaced) item.UpdateFromPlayerData();
            else Remove(item, item.Object.ScreenPoint);
        }
    }

    /// <summary>Puts a piece from the room into the inventory.</summary>
    public void StashItem(FreeDecorItemsController piece, Vector2 to)
    {
        FreeDecorInventory.Store(piece.Record);
        Remove(piece, to);
    }

    /// <summary>Takes a piece out of the room; its record stays as it is.</summary>
    public void Remove(FreeDecorItemsController piece, Vector2 to)
    {
        if (!items.Remove(piece)) return;
        if (DecorItemSelected == piece)
        {
            // The player is done with it, and what else was moved stays where it is.
            SaveDecor();
            DeselectItem();
        }
        piece.Leave(to);
    }

    /// <summary>Asks whether one of the player's pieces may be sold, wherever it is.</summary>
    public void AskToSell(FreeDecorSaveData item, Action? sold = null)
    {
        if (FreeDecorInventory.RowOf(item) is not { } row) return;
        Core.windowManager.ShowInfo(new("", string.Format(CultureInfo.InvariantCulture, Phrases.Of("sell_decor_confirmation", "Are you sure to sell this item for {0}?"), row.Refund), Plate.Sell)
        {
            posButtonText = Phrases.Of("ok", "Ok"),
            negButtonText = Phrases.Of("cancel", "Cancel"),
            posAction = () =>
            {
                if (!FreeDecorInventory.Sell(item, sold == null ? "sell_freedecor" : "sell_free_decor")) return;
                if (items.Find(i => i.Record == item) is { } piece) Remove(piece, piece.Object.ScreenPoint);
                sold?.Invoke();
            },
        });
    }

    /// <summary>The chosen piece's place from back to front.</summary>
    public int Layer => DecorItemSelected is { } piece ? ByOrder().IndexOf(piece) : 0;

    List<FreeDecorItemsController> ByOrder() => [.. items.OrderBy(i => i.SortingOrder)];

    /// <summary>Moves the chosen piece to a place from back to front. The numbers stay the same, only their owners change.</summary>
    public void BringTo(int place)
    {
        if (DecorItemSelected is not { } piece) return;
        var sorted = ByOrder();
        var numbers = sorted.ConvertAll(i => i.SortingOrder);
        sorted.Remove(piece);
        sorted.Insert(Math.Clamp(place, 0, sorted.Count), piece);
        for (var i = 0; i < sorted.Count; i++) sorted[i].SortingOrder = numbers[i];
    }

    /// <summary>Escape: true if there was something to ask about.</summary>
    public bool Back()
    {
        if (DecorItemSelected == null) return false;
        AskToDiscard();
        return true;
    }
}
