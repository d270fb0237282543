using System.Collections;

namespace Parlour.Game.Decor;

public sealed partial class DecorShopManager
{
    /// <summary>Takes the chosen variant: it is bought if need be, and stands there from now on.</summary>
    void Confirm(DecorDataRow row)
    {
        var (category, variant) = (row.CategoryIdx, row.VariantIdx);
        if (Decor.IsOwned(Room, category, variant))
        {
            if (Decor.GetVariantInUse(category) == variant) return;
            Decor.Use(category, variant);
            HideDecorSelection();
        }
        else if (Decor.IsUnlocked(Room, category, variant)) Buy(row);
    }

    // Price and piece change in one action, and so are saved together.
    void Buy(DecorDataRow row)
    {
        if (!RoomPurse.Current.TryPay(row.Price))
        {
            bar.RefusePrices();
            App.Audio.Play("refusal");
            hub.Open(ClientRoomData.Instance.isSeasonalRoom ? "Decor/WSeasonLoop" : "Decor/WCoreLoop");
            return;
        }
        var due = PrestigeManager.Instance.DueRewards;
        var isFirst = Decor.Build(row.CategoryIdx, row.VariantIdx);
        Decor.Use(row.CategoryIdx, row.VariantIdx);
        HideDecorSelection(andShowHub: false);
        hub.TweenInAllPanel();
        room.AnimateBoughtDecor(row.CategoryIdx);
        StartTask(ShowNext());
        DialogueEvent.Raise("decor_bought");
        if (isFirst)
        {
            Report(row.CategoryIdx);
            hub.AnimateEarnedPrestige(row.CategoryIdx);
        }
        Hub.Instance.HasNewPrize |= PrestigeManager.Instance.DueRewards > due;
    }

    static void Report(int category)
    {
        if (ClientRoomData.Instance.isSeasonalRoom) WrapperClass.LogEvent($"seasonal_decor_{Decor.GetCategoryDecorBoughtCount(Room)}", ("SeasonalRoom", Room), ("Category", category));
        else WrapperClass.LogEvent("Buy Decor", ("Room", Room), ("Category", category));
    }

    // What could come next would take the eye from what has just come.
    IEnumerator ShowNext()
    {
        const float flash = .65f, apart = .14f;
        yield return Wait.Seconds(flash);
        if (IsOpen || isBubbleShow || !hub.IsQuiet) yield break;
        ShowDecorIconBubble(apart);
        room.ShowAllGlowingDecorLines();
    }
}
