using System.Collections;

namespace Parlour.Game.Foundation;

/// <summary>Something that is told the network time every frame.</summary>
public interface IScheduledTask
{
    /// <summary>A task takes the place of another one with the same id; an empty id is nobody's.</summary>
    string uniqueID { get; }

    void Initialize(DateTime now);
    void Update(DateTime now);
}

/// <summary>
/// A second clock, apart from the game clock: it asks time servers, and drives scheduled tasks as soon as it knows the time. The game runs
/// without it and goes by <see cref="TimeManager"/>; only a profile (<c>CurrentUser</c>) that somebody makes current starts it.
/// </summary>
public sealed class TrueTime : Singleton<TrueTime>
{
    const float SecondsBetweenAttempts = 20;

    readonly List<IScheduledTask> tasks = [];
    readonly HashSet<IScheduledTask> unscheduled = [];
    RunningTime? time;

    public static bool IsKnown => Instance.time != null;

    /// <summary>The network time in UTC. Ask <see cref="IsKnown"/> first.</summary>
    public static DateTime Now => Instance.time?.Now ?? throw new InvalidOperationException("The network time is not known.");

    /// <summary>Raised once, when the time is first known.</summary>
    public Signal<DateTime> Known { get; } = new();

    /// <summary>Starts a task now, or as soon as the time is known.</summary>
    public static void Schedule(IScheduledTask task)
    {
        var clock = Instance;
        clock.tasks.RemoveAll(t => t == task || task.uniqueID != "" && t.uniqueID == task.uniqueID);
        clock.unscheduled.Remove(task);
        clock.tasks.Add(task);
        if (clock.time != null) task.Initialize(clock.time.Now);
    }

    /// <summary>Takes a task away from the next frame on, so that it may do so itself.</summary>
    public static void Unschedule(IScheduledTask task) => Instance.unscheduled.Add(task);

    public void SetTime(DateTime utc)
    {
        time = new RunningTime(RunningTime.Device, utc);
        DropUnscheduled();
        foreach (var task in tasks.ToArray()) task.Initialize(utc);
        Known.Raise(utc);
    }

    protected override void Start() => StartTask(FindTime());

    protected override void Update()
    {
        DropUnscheduled();
        if (time == null) return;
        for (var i = 0; i < tasks.Count; i++) tasks[i].Update(time.Now);
    }

    void DropUnscheduled()
    {
        if (unscheduled.Count == 0) return;
        tasks.RemoveAll(unscheduled.Contains);
        unscheduled.Clear();
    }

    IEnumerator FindTime()
    {
        var servers = App.Single<GameOptions>().TimeServers;
        while (App.Platform.Network != null)
        {
            foreach (var server in servers)
            {
                var answer = SntpClient.Ask(server);
                yield return answer;
                if (answer.IsCompletedSuccessfully)
                {
                    SetTime(answer.Result);
                    yield break;
                }
                App.Log.Once($"No time from {server}: {answer.Exception?.GetBaseException().Message ?? "no answer"}");
            }
            yield return Wait.RealSeconds(SecondsBetweenAttempts);
        }
    }
}
