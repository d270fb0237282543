/*
 * Hooks the moves collector into the rest of the game. Register hands over callbacks: won levels
 * feed Collector.Add, CollectorStrip supplies the sides before and after a level, and the hub gets
 * a button and pop-ups. They ask the collector for its state when they are called, so nothing is
 * stored here.
 */
using System.Collections;
using Parlour.Game.Decor;
using Parlour.Game.Economy;
using Parlour.Game.Levels;
using Parlour.Game.Schedule;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>How the moves collector joins the levels and the room.</summary>
static class CollectorParts
{
    /// <summary>
    /// CollectorStrip.Open spells out the same path, so the two have to change together.
    /// </summary>
    const string Window = "Decor/WMovesCollector";

    static MovesCollector Collector => MovesCollector.Instance;

    public static void Register(GameApp app)
    {
        WMovesCollector.Register(app);
        Calendar.Instance.Add(Collector).OfferToTesters(app);
        LevelNews.Instance.Won.Add(Collector.Add);
        app.Single<HeadStartSides>().Right.Add(CollectorStrip.CreateSide);
        app.Single<WonSides>().Sources.Add(CollectorStrip.CreateWon);
        var hub = Hub.Instance;
        hub.Buttons.Add(HubButton.For(Collector, HubSide.Right, 4, "purple", "icon_collector", Window) with
        {
            IsShown = () => Collector.Current != null && !Collector.IsClaimed,
            Caption = () => Collector.IsLocked ? Collector.TimeLeftText : $"{Collector.Count}/{Collector.Target}",
            Notice = () => Collector.CanClaim ? "!" : "",
        });
        hub.PopUps.Add(new(HubMoment.Prize, PayOwed));
        hub.PopUps.Add(HubPopUp.When(HubMoment.Prize, () => Collector.CanClaim, Window));
        hub.PopUps.Add(HubPopUp.Once(HubMoment.MovesCollector, Collector, Window, () => !Collector.IsComplete && !Collector.IsClaimed));
        Reminders.Instance.Add(new(LocalNotificationID.MovesCollector, "moves_collector_start_notif", () => Collector.UntilNext(DayOfWeek.Friday, TimedEvent.WakingHour)));
    }

    static IEnumerator? PayOwed(DecorSceneController room)
    {
        // One prize window a call: if something is owed, a settled prize stays for a later one.
        if (Collector.IsOwed) Collector.Claim(prize => Show(prize, isPaid: false));
        else if (Collector.Settled is { Count: > 0 } paid)
        {
            // Emptied before it is shown, so that the next call doesn't announce it again.
            Collector.Settled = [];
            Show(paid, isPaid: true);
        }
        // There is no task to run, as Show opens the window directly.
        return null;

        void Show(IReadOnlyList<RegularData> prize, bool isPaid)
            => room.Open("AllScene/WClaimReward", new WClaimRewardData(Phrases.Of("moves_collector", "Moves Collector"), prize) { isPaid = isPaid });
    }
}
