using Parlour.Game.Shell;

namespace Parlour.Game.Economy;

/// <summary>Buttons that cost an advertisement.</summary>
public static class AdButtons
{
    /// <summary>
    /// A yellow button with the sign of an advertisement and words, both in the middle, or the sign alone. Whoever is spared them sees no sign,
    /// and reads that it is free in place of a request to watch.
    /// </summary>
    public static Button AdButton(this Ui ui, string name, string text, float x, float y, float width = 310, float size = 34, float height = 92)
    {
        var isFree = Advertisements.NoAdsStatus;
        if (isFree && (text.Length == 0 || text == Watch)) text = Phrases.Of("free", "FREE");
        var button = ui.Button(name, text, x, y, width, Theme.Yellow, size, height);
        if (isFree) return button;
        float sign = height * .6f, edge = height * .26f, gap = height * .15f;
        if (text.Length == 0)
        {
            ui.Inside(button).Picture("icon_ads", x, y - 5, sign);
            return button;
        }
        var caption = button.Caption!;
        var room = width - 2 * edge - sign - gap;
        var words = Math.Min(caption.Measure().X, room);
        ui.Inside(button).Picture("icon_ads", x - (gap + words) / 2, y - 5, sign);
        caption.Object.Rect!.AnchoredPosition += new System.Numerics.Vector2((sign + gap) / 2, 0);
        caption.Object.Rect.Size = new(room, caption.Object.Rect.Size.Y);
        return button;
    }

    /// <summary>What such a button says that has nothing else to say.</summary>
    public static string Watch => Phrases.Of("watch", "Watch");
}
