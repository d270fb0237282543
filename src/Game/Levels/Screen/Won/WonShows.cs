using System.Collections;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>When something shows after a won level; one after the other.</summary>
public enum WonMoment { Quest, Points, Chest }

/// <summary>What a won level has changed elsewhere, shown over the board before the picture with the stars. It is the player's already.</summary>
/// <param name="When">Its place among the others.</param>
/// <param name="IsDue">Whether there is something to show.</param>
/// <param name="Play">Builds it and moves it.</param>
public sealed record WonShow(WonMoment When, Func<bool> IsDue, Func<Ui, IEnumerator> Play);

/// <summary>Whoever has something to show after won levels adds it here.</summary>
public sealed class WonShows
{
    // Whatever goes wrong in one of them, the level doesn't wait any longer.
    const float Longest = 6, Fades = .16f;

    public List<WonShow> All { get; } = [];

    /// <summary>Shows all that is due; a press is enough of each.</summary>
    public static IEnumerator Play(SceneObject over)
    {
        var due = over.App!.Single<WonShows>().All.Where(s => s.IsDue()).OrderBy(s => s.When).ToList();
        if (due.Count == 0) yield break;
        var dark = over.AddChild(new SceneObject("Won shows") { Rect = UiRect.Fill(), Opacity = 0 });
        dark.Add<Dimmer>();
        dark.FadeTo(1, Fades);
        foreach (var show in due)
        {
            var stage = dark.AddChild(new SceneObject($"Won {show.When}") { Rect = UiRect.Fill() });
            stage.Add<LargerWhenHigh>();
            var task = stage.Add<HitArea>().StartTask(show.Play(new Ui(stage)));
            yield return Glance.For(Longest, () => task.IsDone);
            yield return stage.FadeTo(0, Fades);
            stage.Destroy();
        }
        // What comes next fades in over it.
        dark.FadeTo(0, 2 * Fades).OnDone(dark.Destroy);
    }
}
