/*
 * Draws the quest's progress as a row of cookies above a foot with the number and helpers.
 * CookieJar shows the step last seen, scales the note up, then calls Bake when cookies land and
 * Count when there is news.
 */
using System.Collections;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>The note over the jar: cookies won and still missing, their number, and the helpers that the next level brings.</summary>
sealed class CookieNote
{
    const float Beat = .2f;

    readonly DayQuest quest;
    readonly Ui bubble;
    readonly float middle;
    readonly List<Image> cookies = [];
    SceneObject foot = null!;

    public CookieNote(Ui ui, DayQuest quest, float middle)
    {
        (this.quest, this.middle) = (quest, middle);
        bubble = ui.Backed("Note", "tooltip_white", middle - 210, 300, 420, 236);
        bubble.Picture("tooltip_arrow_white", middle, 540, 56);
        // Centres the row on middle: three steps give offsets of -120, 0 and 120.
        for (var i = 0; i < quest.Steps.Count; i++) cookies.Add(bubble.Picture("cookie", middle + 120 * (i - (quest.Steps.Count - 1) / 2f), 372, 112));
        // Starts invisible; CookieJar.MoveOn scales it to full size.
        Object.LocalScale = default;
    }

    public SceneObject Object => bubble.Object;

    /// <summary>So many are brown, the others grey.</summary>
    public void Bake(int count)
    {
        for (var i = 0; i < cookies.Count; i++) (cookies[i].Grey, cookies[i].Color) = i < count ? (false, Color.White) : (true, Color.White.WithAlpha(.35f));
    }

    public void Show(int step)
    {
        Bake(step);
        // The foot is rebuilt for each step, so the old one must go first; on the first call there
        // is none.
        foot?.Destroy();
        var row = bubble.Box("Foot", middle - 200, 420, 400, 110);
        foot = row.Object;
        var helpers = quest.HelpersAt(step);
        // Without helpers, as at step 0, the number stands in the middle; otherwise it moves left
        // to make room.
        row.Text($"{step} / {quest.Steps.Count}", helpers.Count > 0 ? middle - 112 : middle, 474, Theme.Strong with { Size = 38 }, width: 150).Object.Name = "cookies";
        row.HelperRow(helpers, middle + 78, 470, helpers.Count > 2 ? 66 : 78, helpers.Count > 2 ? 72 : 82);
    }

    /// <summary>The number shrinks away and comes back as another one.</summary>
    public IEnumerator Count(int step)
    {
        yield return foot.ScaleTo(0, Beat).InRealTime();
        Show(step);
        // Show has just made a new foot at full size, so it is set to zero before it grows.
        foot.LocalScale = default;
        yield return foot.ScaleTo(1.3f, Beat).InRealTime();
        yield return foot.ScaleTo(1, Beat).InRealTime();
    }
}
