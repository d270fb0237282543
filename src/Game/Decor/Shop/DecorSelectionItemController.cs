/*
 * Draws one card of the variant bar from the current state of DecorManager and the room's purse.
 * Create builds the parts once and leaves the press handler to the caller. UpdateView must bind a
 * row before IsSelected is set, because the setter redraws from decorData. VariantBar rebinds the
 * same card to other rows, so UpdateView sets anew whatever depends on the row or the selection.
 */
using System.Globalization;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>A variant in the shop's bar: its picture, and its price or that it is the player's already.</summary>
public sealed class DecorSelectionItemController : Component
{
    public const float Width = 156, Height = 186;

    Image picture = null!, coin = null!, padlock = null!;
    SceneObject price = null!;
    Label priceText = null!;
    bool selected;

    public Button button { get; private set; } = null!;
    public DecorDataRow decorData { get; private set; } = null!;

    public bool IsSelected
    {
        get => selected;
        set
        {
            selected = value;
            UpdateView(decorData);
        }
    }

    public static DecorSelectionItemController Create(Ui row, int number)
    {
        var cell = row.Local().Box(string.Create(CultureInfo.InvariantCulture, $"Variant {number}"), 0, 0, Width, Height);
        var button = cell.FaceButton("variant", "card", Width / 2, Height / 2, Width, Height);
        var on = cell.Inside(button);
        return cell.Object.Add<DecorSelectionItemController>(c =>
        {
            c.button = button;
            c.picture = on.Picture("placeholder", Width / 2, 70, 124, 124);
            c.picture.KeepAspect = true;
            c.padlock = on.Picture("lock", Width - 34, 32, 44);
            var line = on.Box("Price", 0, 134, Width, 40);
            c.price = line.Object;
            line.Object.Add<Row>(r => (r.Spacing, r.Along) = (4, Align.Middle));
            c.coin = line.Picture("money", Width / 2, 154, 38, 38);
            c.priceText = line.Text("", Width / 2, 154, new(33, Theme.Cocoa), width: 60);
            c.priceText.MinSize = 14;
            c.priceText.Object.Name = "price";
        });
    }

    public void UpdateView(DecorDataRow row)
    {
        decorData = row;
        var decor = DecorManager.Instance;
        var isOwned = decor.IsOwned(row.RoomIdx, row.CategoryIdx, row.VariantIdx);
        var isInUse = isOwned && decor.GetVariantInUse(row.CategoryIdx) == row.VariantIdx;
        // An owned variant never wears the padlock, whatever IsUnlocked says of it.
        var isLocked = !isOwned && !decor.IsUnlocked(row.RoomIdx, row.CategoryIdx, row.VariantIdx);
        // The first match wins: a chosen card is gold even while it is in use or locked.
        button.Look = selected ? "card_gold" : isInUse ? "card_green" : isLocked ? "card_locked" : "card";
        picture.SpriteName = $"decor_{row.RoomIdx}-icons-{row.BaseName}_{row.VariantIdx}";
        padlock.Object.Active = isLocked;
        coin.Object.Active = !isOwned;
        coin.SpriteName = RoomPurse.Current.Icon;
        priceText.Text = isInUse ? Phrases.Of("in_use", "In Use") : isOwned ? Phrases.Of("bought", "Bought") : Utilities.AddCommas(Math.Truncate(row.Price));
        priceText.Color = isOwned || RoomPurse.Current.Has(row.Price) ? Theme.Cocoa : Theme.Warning;
        // A price shares its line with the coin, so it gets at most 156 - 58 = 98 units, while the
        // words on an owned variant get 156 - 24 = 132. Shorter text keeps its own width, so that
        // the row centres it closely with the coin.
        priceText.Object.Rect!.Width = MathF.Min(isOwned ? Width - 24 : Width - 58, priceText.PreferredSize.X + 2);
    }

    /// <summary>Shakes the price, which the player can't pay.</summary>
    public void PlayInsufficientMoneyAnim()
    {
        // Only variants not yet owned show the coin; the others have words there and no price to
        // shake.
        if (!coin.Object.Active) return;
        App.Tweens.Stop(price);
        price.PunchRotation(5, 1, 5);
        price.PunchScale(.07f, 1, 0).WithEase(Ease.InBack);
    }
}
