/*
 * Registers the awards window, its hub button and the counting behind it, including traded decor,
 * which reaches the awards only through the event bus.
 */
using Parlour.Game.Decor;

namespace Parlour.Game.Events;

/// <summary>How the awards join the room, and hear of what they can't see for themselves.</summary>
static class AwardParts
{
    public static void Register(GameApp app)
    {
        WAchievement.Register(app);
        var awards = Achievements.Instance;
        // Follow may run repeatedly: it subscribes once, and later calls only look up the coins
        // again.
        Hub.Instance.StartSteps.Add(_ => awards.Follow());
        Hub.Instance.Buttons.Add(new("achievement", HubSide.Bottom, 4, "purple", "icon_achievement")
        {
            Caption = () => Phrases.Of("ui_awards", "Awards"),
            Notice = () => awards.Rows.Any(awards.CanClaim) ? "!" : "",
            Window = "Decor/WAchievement",
            ClearsScreen = true,
        });
        EventBus.Instance.Subscribe<EventBusData.FreeDecorSoldData>("sell_free_decor", _ => awards.Count(AchievementID.ItemTrader, 1));
    }
}
