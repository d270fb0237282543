using Parlour.Game.Player;

namespace Parlour.Game.Shop;

/// <summary>An offer with a record of its own in one of the player's lists.</summary>
public sealed class RecordedOffer(ShopDataRow row, Func<PrivateData, List<SpecialOffer>> list) : ShopOffer(row)
{
    List<SpecialOffer> All => list(SaveManager.playerData.privateData);

    public SpecialOffer? Record => All.Find(o => o.offerID == Row._Id);

    /// <summary>It was shown last without greeting the player.</summary>
    public bool IsNew => Record is { } record && record.greeted != record.lastShown;

    /// <summary>Notes that it greets the player now.</summary>
    public void Greet()
    {
        Record!.greeted = Record.lastShown;
        SaveManager.SaveGame();
    }

    protected override DateTime? Shown
    {
        get => Record?.lastShown;
        set
        {
            if (value is not { } time) All.RemoveAll(o => o.offerID == Row._Id);
            else if (Record is { } known) known.lastShown = time;
            else All.Add(new() { offerID = Row._Id, lastShown = time });
        }
    }
}
