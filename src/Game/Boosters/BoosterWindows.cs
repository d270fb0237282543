using Parlour.Game.Levels;

namespace Parlour.Game.Boosters;

/// <summary>The windows before and after a level, and the one that sells boosters.</summary>
static class BoosterWindows
{
    public static void Register(GameApp app)
    {
        WHeadStartBooster.Register(app);
        BoosterShopPanel.Register(app);
        WLevelFailed.Register(app);
        WFreeMoves.Register(app);
        WRetryLevel.Register(app);
        WUseBoosterOffer.Register(app);
        WGiveUp.Register(app);
        WProgressLoseInfo.Register(app);
        WBuyBoosters.Register(app);
    }
}
