using System.Collections;
using Parlour.Game.Dialogue;
using Parlour.Game.Economy;
using Parlour.Game.Levels;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

// What awaits the player in the room, one after the other.
public sealed partial class DecorSceneController
{
    /// <summary>So many windows in a row greet the player; what is left waits for the next visit.</summary>
    const int MostGreetings = 4;

    FrameTask? popUp, view;

    /// <summary>The player has seen all that awaited them here.</summary>
    public bool HasCompleteCheckPopup => popUp is { IsDone: true };

    /// <summary>The player is free: whatever shows by itself, other than to greet, asks this first.</summary>
    public bool IsFree => HasCompleteCheckPopup && CanGreet && !isUIAnimatingIn;

    // Greetings don't wait for the panels, which would come in between any two of them, but for the coins of the last one.
    bool CanGreet => IsQuiet && !blockClick && !isLoadingM3 && !FlyTo.IsUnderway && view is not { IsDone: false };

    /// <summary>Lets the player look at the room in another way until the steps are over.</summary>
    internal void Present(IEnumerator steps) => view = StartTask(steps);

    /// <summary>Nothing but the room has the player's eye: nobody talks, no window is open and nothing is presented.</summary>
    internal bool IsQuiet => !WantsOnlyRoom && !Core.isLoadingScene && Core.windowManager.currentActiveWindow == null && !DialogueManager.Instance.IsShowing
        && !RoomShow.IsRunning && !SpecialEnding.IsRunning;

    bool hasTaught;

    /// <summary>Starts a tutorial that awaits the player, one in a visit. True if there was one: it comes before anything that they press on arrival.</summary>
    internal bool Teach() => !HasCompleteCheckPopup && !hasTaught && (hasTaught = DialogueManager.Instance.CheckForAvailableTutorial());

    // The panels come in again and again, but the player arrives only once.
    void OnTweenInComplete() => popUp ??= StartTask(CheckForPopUp());

    IEnumerator CheckForPopUp()
    {
        // A level has led back to it.
        var home = Core.windowManager.currentActiveWindow?.Name;
        yield return AwaitTime();
        if (home != null) foreach (var awaits in Hub.Instance.PopUps) awaits.CameBackTo?.Invoke(home);
        var greetings = home != null ? 1 : 0;
        var hasNews = Hub.Instance.SessionCount == 0;
        foreach (var awaits in Hub.Instance.PopUps.OrderBy(p => p.Moment).ToList())
        {
            yield return Wait.Until(() => CanGreet);
            if (greetings >= MostGreetings) yield break;
            var isNews = awaits.Moment is HubMoment.Calendar or HubMoment.Season or HubMoment.News;
            if (isNews && hasNews) continue;
            var opened = Core.windowManager.OpenedCount;
            IEnumerator? steps = null;
            Try(hub => steps = awaits.Show(hub));
            // In a task of its own, so that its fault doesn't take the others along.
            if (steps != null) yield return StartTask(steps);
            if (Core.windowManager.OpenedCount == opened) continue;
            greetings++;
            // A calendar has a door each day; the rest would never come.
            hasNews |= isNews && awaits.Moment != HubMoment.Calendar;
        }
        while (Hub.Instance.Later.Count > 0 && greetings < MostGreetings)
        {
            yield return Wait.Until(() => CanGreet);
            if (!Hub.Instance.Later.TryDequeue(out var action)) continue;
            Try(_ => action());
            greetings++;
        }
    }

    // What is handed over depends on the day. A server that is about to tell it gets a moment.
    IEnumerator AwaitTime()
    {
        const float patience = 2;
        var end = App.Time.RealNow + patience;
        if (TimeManager.Instance.serverStatus != ServerTimeStatus.Fetching) yield break;
        yield return Wait.Until(() => TimeManager.Instance.serverStatus != ServerTimeStatus.Fetching || App.Time.RealNow > end);
        Schedule.Calendar.Instance.Update();
    }

    /// <summary>Nothing more shows by itself.</summary>
    public void RemovePopUpCor() => popUp?.Stop();

    static void DialogueTrigger(string what) => DialogueEvent.Raise(what);

    internal static void RegisterPopUps(Hub hub)
    {
        LevelNews.Instance.Reached.Add(RememberPurse);
        GameApp.Current.Single<FlyTo.Shelf>().Flown.Add(CountFlown);
        hub.PopUps.Add(new(HubMoment.OtherRoom, _ => TellOfLostRoom(hub)));
        hub.PopUps.Add(new(HubMoment.Earned, room => room.FlyEarned()));
        hub.PopUps.Add(new(HubMoment.Notification, room => room.AnswerReminder()));
        hub.EachSecond.Add(() =>
        {
            if (Current is { IsFree: true } room) room.AnswerReminder();
        });
    }

    static IEnumerator? TellOfLostRoom(Hub hub)
    {
        if (hub.HasLostRoom)
            Core.windowManager.ShowInfo(new(Phrases.Of("failed", "That didn’t work"), Phrases.Of("room_lost", "The room couldn’t be opened, so you’re in the first one. If it happens again, please reinstall the game."), Plate.Oops));
        hub.HasLostRoom = false;
        return null;
    }

    /// <summary>Who was called back because of full lives sees them.</summary>
    IEnumerator? AnswerReminder()
    {
        var reminders = LocalNotificationManager.Instance;
        if (reminders.clickedNotificationID == (int)LocalNotificationID.LifeFull) Open("Decor/WMoreLives");
        reminders.clickedNotificationID = LocalNotificationManager.None;
        return null;
    }

    /// <summary>Lets a star that was just earned fly to its box.</summary>
    public void ShowEarnedStar() => StartTask(FlyStar());

    IEnumerator FlyStar()
    {
        const float longest = 6;
        var hasLanded = false;
        var end = App.Time.RealNow + longest;
        using (Block())
        {
            LevelStar.Instance.ShowStarAnim(Object, playButton.ScreenPoint, starBox.Icon.ScreenPoint, () => hasLanded = true);
            yield return Wait.Until(() => hasLanded || App.Time.RealNow > end);
        }
        starBox.Icon.PunchScale(.2f, .3f);
        UpdateView();
    }

    /// <summary>The player waits for a moment; input comes back with the end of the steps that hold this, whatever ends them.</summary>
    Blocked Block() => new(this);

    sealed class Blocked : IDisposable
    {
        readonly DecorSceneController hub;

        public Blocked(DecorSceneController hub)
        {
            this.hub = hub;
            hub.blockClick = true;
            Core.BlockInput(this, true);
        }

        public void Dispose()
        {
            hub.blockClick = false;
            Core.BlockInput(this, false);
        }
    }
}
