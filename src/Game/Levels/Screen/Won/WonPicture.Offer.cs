using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

// The same coins again, for an advertisement.
public sealed partial class WonPicture
{
    const string Offer = "double";
    const int WonLevels = 20;
    const float Doubles = 1;

    Button? offer;

    void OfferToDouble(Ui foot)
    {
        // The level just won is counted already.
        if (won.Pay.Coins == 0 || won.Prizes != null || SaveManager.playerData.publicData.currentLevelPlayed <= WonLevels || !Advertisements.Instance.IsAdReady(AdsTarget.LevelCompleteBonus)) return;
        offer = foot.AdButton(Offer, Phrases.Of("ui_double_coins", "Double the coins"), 1620, 666, 330, 28);
    }

    void Watch() => Advertisements.Instance.ShowAd(AdsTarget.LevelCompleteBonus, () =>
    {
        offer!.Object.Destroy();
        // There is nothing left that a press could count.
        isHurried = true;
        LevelRecord.PayAgain(won.Pay);
        Object.Change(won.Pay.Coins, 2 * won.Pay.Coins, Doubles, count =>
        {
            if ((int)count / 10 != paid / 10) App.Audio.Play("prize_tween");
            paid = (int)count;
            ShowCounts();
        }).WithEase(Ease.Linear);
    });
}
