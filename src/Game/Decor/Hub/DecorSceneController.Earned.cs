using System.Collections;
using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

// What a level has paid arrives with the player.
public sealed partial class DecorSceneController
{
    static double Has(GlobalPanelType type) => CurrencyKind.Of(type).Get(SaveManager.playerData);

    static void RememberPurse()
    {
        foreach (var type in new[] { GlobalPanelType.Money, GlobalPanelType.Gem }) Hub.Instance.HadBefore[type] = Has(type);
    }

    // What the player has seen arrive, such as the prize of a full jar, isn't owed any more.
    static void CountFlown(GlobalPanelType type, double amount)
    {
        if (Hub.Instance.HadBefore.ContainsKey(type)) Hub.Instance.HadBefore[type] += amount;
    }

    static IEnumerable<(GlobalPanelType Type, double Amount)> Earned => Hub.Instance.HadBefore.Select(had => (had.Key, Has(had.Key) - had.Value)).Where(e => e.Item2 > 0);

    static void HoldBackEarned()
    {
        foreach (var (type, amount) in Earned) GlobalPanelController.Top(type).ShowWithout(amount);
    }

    /// <summary>Coins and the star leave together; the next thing shows a moment after they have landed.</summary>
    IEnumerator FlyEarned()
    {
        const float flies = 1.7f, ringsOut = .4f;
        var earned = Earned.ToList();
        Hub.Instance.HadBefore.Clear();
        foreach (var (type, amount) in earned) FlyTo.Burst(CurrencyKind.Of(type).Icon, playButton.ScreenPoint, GlobalPanelController.Top(type), amount);
        if (LevelStar.Instance.ShouldShowStarAnim) yield return FlyStar();
        else if (earned.Count > 0) yield return Wait.Seconds(flies);
        else yield break;
        yield return Wait.Seconds(ringsOut);
    }
}
