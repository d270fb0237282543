using System.Globalization;
using Parlour.Game.Economy;

namespace Parlour.Game.FreeDecor;

/// <summary>An amount of coins or gems.</summary>
public readonly record struct Price(float Amount, string Currency)
{
    bool IsGems => Currency == "gem";

    /// <summary>In a currency that the game doesn't know nothing can be paid.</summary>
    public bool CanBePaid => Amount <= 0 || (IsGems ? GemsManager.Instance.HasAmount(Amount) : Currency == "money" && CoinsManager.Instance.HasAmount(Amount));

    /// <summary>"150" after the currency's picture.</summary>
    public override string ToString() => Utilities.WithIcon(Currency, Amount.ToString(CultureInfo.InvariantCulture));

    /// <summary>False, and nothing taken, when there is less.</summary>
    public bool TryTake(string why)
        => Amount <= 0 || (IsGems ? GemsManager.Instance.TrySubtract(Amount, true, why) : Currency == "money" && CoinsManager.Instance.TrySubtract(Amount, true, why));

    public void Give(string why)
    {
        if (IsGems) GemsManager.Instance.Add(Amount, true, actionType: why);
        else if (Currency == "money") CoinsManager.Instance.Add(Amount, true, actionType: why);
    }
}
