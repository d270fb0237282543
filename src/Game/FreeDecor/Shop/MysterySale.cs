using Parlour.Game.Decor;
using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.FreeDecor;

/// <summary>Now and then one piece for gems is offered at a lower price to whoever comes into the free room.</summary>
public static class MysterySale
{
    static readonly TimeSpan Pause = TimeSpan.FromMinutes(30);

    static PrivateData Record => SaveManager.playerData.privateData;

    // A moment that lies further ahead than the pause was noted before the clock was set back.
    static bool IsDue => Advertisements.Instance.IsAdReady(AdsTarget.FreeDecorPromo) && Record.timeToShowFreeDecorPromo - TimeManager.Now is var left && (left < TimeSpan.Zero || left > Pause);

    /// <summary>One was shown; the next comes after the pause.</summary>
    internal static void SetShown() => Record.timeToShowFreeDecorPromo = TimeManager.Now + Pause;

    /// <summary>Waits until all else that greets the player has been seen.</summary>
    internal static void Arrive(DecorSceneController hub)
    {
        if (FreeDecorSceneController.IsHere && IsDue) Hub.Instance.Later.Enqueue(TryShow);
    }

    static void TryShow()
    {
        // What has no place couldn't be put into the room.
        if (!FreeDecorSceneController.IsHere || !IsDue || FreeDecorInventory.IsFull || Pick(Offers(), GameApp.Current.Random) is not { } row) return;
        Core.windowManager.ShowWindow("Decor/WFreeDecorShop/WFreeDecorPromo", row);
    }

    /// <summary>What the player could pay for in full, the cheapest first.</summary>
    public static List<FreeDecorDataRow> Offers()
        => [.. FreeDecorData.Instance.verifiedData.Values.Where(r => r is { IsForSale: true, Currency: "gem", MeetsRequirements: true } && r.Price.CanBePaid).OrderBy(r => r.BuyPrice)];

    /// <summary>The dearer, the likelier: the second comes up twice as often as the first, the third three times.</summary>
    public static FreeDecorDataRow? Pick(IReadOnlyList<FreeDecorDataRow> rows, Random random)
    {
        if (rows.Count == 0) return null;
        var left = random.Next(1, rows.Count * (rows.Count + 1) / 2 + 1);
        var i = 0;
        while (left > i + 1) left -= ++i;
        return rows[i];
    }
}
