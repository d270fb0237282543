/*
 * Shows the chest's progress in a box and replays what was won unseen as a delayed count.
 */
using System.Globalization;
using Parlour.Game.Shop;

namespace Parlour.Game.Decor;

/// <summary>The treasure chest of the room screen, while there is one. After a won level it counts up.</summary>
sealed class ChestView(FillingBox box)
{
    const float CountsAfter = 2, Counts = 2;

    Tween? counting;

    static IAPChest Chest => IAPChest.Instance;

    public void UpdateView()
    {
        box.IsShown = Chest.Current != null;
        // A running count is left alone, or this call would overwrite its number.
        if (!box.IsShown || counting is { IsDone: false }) return;
        if (Chest.Unseen == 0)
        {
            if (Chest.IsFull) box.Show(Phrases.Of("lives_full", "Full"), isFull: true);
            else Show(Chest.Progress);
            return;
        }
        // With progress 120 and 20 unseen, it shows 100, then counts to 120. Unseen is cleared at
        // once, so the count isn't repeated.
        Show(Chest.Progress - Chest.Unseen);
        counting = box.Object.Count(Chest.Progress - Chest.Unseen, Chest.Progress, Counts, Show).WithEase(Ease.OutSine).InRealTime().After(CountsAfter);
        Chest.Unseen = 0;
    }

    void Show(int gems) => box.Show(gems.ToString(CultureInfo.InvariantCulture), isFull: false);
}
