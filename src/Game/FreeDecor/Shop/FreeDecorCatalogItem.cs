/*
 * Draws one catalogue row as a card that is for sale, free or locked. Build makes the parts, and
 * Show sets them for the row at hand; Reason turns a requirement into the words on a locked card.
 * A press of the buy button passes the current Item to the WFreeDecorShop above, if there is one.
 */
using System.Globalization;
using Parlour.Game.Decor;
using Parlour.Game.Shell;

namespace Parlour.Game.FreeDecor;

/// <summary>A piece in the catalogue, with its price or what it waits for.</summary>
public sealed class FreeDecorCatalogItem : Cell<FreeDecorDataRow>, IButtonListener, IPressable, IHoverable
{
    PieceCard card = null!;
    Button buy = null!;
    Label locked = null!;
    SceneObject padlock = null!;

    protected override void Build(Ui ui)
    {
        card = new(ui);
        buy = card.Ui.Button("buy", "", 215, 287, 236, size: 38, height: 92);
        locked = card.Ui.TextBox("", 30, 250, 370, 70, new(27, "#8A7458"));
        padlock = card.Ui.Picture("lock", 215, 116, 86).Object;
    }

    protected override void Show(FreeDecorDataRow row)
    {
        var isOpen = row.MeetsRequirements;
        var price = FreeDecorInventory.PriceOf(row);
        // A locked piece is not shown as a gift, even at a price of zero.
        var isGift = isOpen && price.Amount <= 0;
        card.Show(row, isOpen ? isGift ? "card_gold" : "card" : "card_locked", isOpen);
        card.Shine(isGift);
        (buy.Object.Active, locked.Object.Active, padlock.Active) = (isOpen, !isOpen, !isOpen);
        // Coral warns that the price can't be paid or the inventory is full; the button stays
        // active, and its press still reaches the shop.
        var kind = price.CanBePaid && !FreeDecorInventory.IsFull ? Theme.Green : Theme.Coral;
        buy.Look = kind.Sprite;
        buy.Caption!.Style = Theme.OnButton(38, kind);
        buy.Caption.Text = isGift ? Phrases.Of("free", "FREE") : price.ToString();
        if (!isOpen) locked.Text = Reason(row);
    }

    static string Reason(FreeDecorDataRow row)
    {
        // Only the first requirement that isn't about the game version is explained. It must split
        // at ':' into exactly two parts, or the text stays empty.
        if (row.Requirements.FirstOrDefault(r => !r.Contains("min_game_version"))?.Split(':') is not [var what, var value]) return "";
        var words = value.Split(' ');
        // The level is the second word of the value: if that is 12, the text comes from
        // UnlockAt(12). A missing, unreadable or non-positive number gives no text.
        if (what.Contains("game_level")) return words.Length > 1 && int.TryParse(words[1], out var level) && level > 0 ? HubButton.UnlockAt(level) : "";
        if (!what.Contains("all_decor_category_bought")) return "";
        return string.Format(CultureInfo.InvariantCulture, Phrases.Of("complete_decor_room", "Complete {0} to unlock"), Phrases.Of(words[0].ToLowerInvariant(), Utilities.SnakeCaseToPascalCase(words[0])));
    }

    void IHoverable.Hovered(bool over) => card.Light(over);

    void IPressable.Pressed(PointerPress press) { }

    void IPressable.Released(PointerPress press, bool click)
    {
        // The padlock is active just for locked rows, so a click on an open card does nothing
        // here.
        if (click && padlock.Active) padlock.PunchRotation(14, .4f).InRealTime();
    }

    void IButtonListener.ButtonPressed(string name) => Object.GetAbove<WFreeDecorShop>()?.AskToBuy(Item);
}
