/*
 * Draws a quest as a scrolling column of steps and moves it from the step last shown to the one
 * now reached. Create makes the panel and Build fills it as Quest.ShownStep left it. Once the side
 * has arrived, MoveOn plays the difference: a rise turns the wheel and then lifts a dome, a fall
 * drops a dome and then turns the wheel. Build, Jump and Turn all place wheel, arrow and scroll
 * offset through ShowStep.
 */
using System.Collections;
using System.Numerics;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>A quest as a ladder: a glass dome on each step, lifted from those that are reached. It scrolls.</summary>
sealed class QuestLadder : QuestView
{
    const float Apart = 246, Middle = 1640, Left = 1376, Top = 172, Width = 472, Height = 708, Above = 250, Below = 330;
    const float Waits = .25f, MovesIn = .5f, Clink = .1f;

    /// <summary>
    /// The list runs from the bottom up, so step n is steps[n - 1]. Build draws from the top down
    /// and inserts each at the front to get this order.
    /// </summary>
    readonly List<QuestStep> steps = [];
    ScrollArea area = null!;
    SceneObject wheel = null!, arrow = null!;

    /// <summary>
    /// Below is larger than Apart, which leaves room for step 0, where the signs stand under the
    /// first dome before a win.
    /// </summary>
    float ContentHeight => Above + Apart * Quest.Steps.Count + Below;

    // Steps count from below.
    float HeightOf(float step) => Top + Above + (Quest.Steps.Count - step) * Apart;

    /// <summary>Beside a window; after a level without the signs that explain it.</summary>
    public static HeadStartSide Create(DayQuest quest, Ui window, bool isExplained)
    {
        var panel = window.Panel("Quest", 1350, 150, 524, 770, "window_teal");
        var ladder = panel.Object.Add<QuestLadder>(l => l.Quest = quest);
        ladder.Build(panel);
        if (isExplained)
        {
            panel.HelpButton(quest, 1408, 272);
            panel.TimePill(quest, 1512, 884, 200);
        }
        if (isExplained && Settings.cheatActivate) ladder.AddEnds(panel);
        // Comes after Build, which sets area and makes the pictures that Lock turns grey.
        if (quest.IsLocked) panel.Lock(ladder.area.Object, quest, 1612, 540);
        return new(panel.Object, new Vector2(640, 0), .3f) { Arrived = () => ladder.StartTask(ladder.MoveOn()) };
    }

    void Build(Ui panel)
    {
        var ui = panel.ScrollBox("Ladder", Left, Top, Width, Height, ContentHeight, bar: false);
        area = ui.Object.Parent!.Get<ScrollArea>()!;
        ui.Stretched("quest_rail", Middle - 66, Top - 40, 132, ContentHeight + 80);
        for (var step = Quest.Steps.Count; step > 0; step--)
        {
            var made = new QuestStep(ui, step, Quest.Steps[step - 1], Middle, HeightOf(step));
            made.Lift(step <= Quest.ShownStep ? 1 : 0);
            made.IsReached = step <= Quest.ShownStep;
            steps.Insert(0, made);
        }
        if (Quest.Step < Quest.Steps.Count) AddExtras(ui, HeightOf(Quest.Steps.Count));
        wheel = ui.Picture("quest_wheel", 1434, 0, 124).Object;
        arrow = ui.Picture("arrow_point_right", 1512, 0, 70).Object;
        ShowStep(Quest.ShownStep);
        panel.Ribbon(Quest.Title, Theme.Teal, 520, 38);
    }

    // Testers go to the top or to the bottom.
    void AddEnds(Ui panel)
    {
        panel.RoundButton("max", "teal", "icon_up", 1796, 272, 72).Does(() => Jump(won: true));
        panel.RoundButton("min", "teal", "icon_down", 1796, 356, 72).Does(() => Jump(won: false));
    }

    void Jump(bool won)
    {
        for (var i = 0; i < steps.Count; i++) Quest.Move(won);
        Quest.Seen();
        SaveManager.SaveGame();
        for (var i = 0; i < steps.Count; i++)
        {
            steps[i].Lift(i < Quest.Step ? 1 : 0);
            steps[i].IsReached = i < Quest.Step;
        }
        ShowStep(Quest.Step);
    }

    // What a season adds waits at the top until it is reached.
    void AddExtras(Ui ui, float y)
    {
        foreach (var extra in Quest.ExtrasAhead)
        {
            var bubble = ui.Card("Extra", 1390, y - 200, 132, 132);
            bubble.Picture(extra.texture, 1456, y - 146, 76, 76).KeepAspect = true;
            bubble.Text(extra.HowMuch, 1456, y - 94, Theme.Strong with { Size = 24 }, width: 110);
        }
    }

    /// <summary>Shows the step before the last level, and then what has become of it.</summary>
    IEnumerator MoveOn()
    {
        // Both are read before Seen, because Build drew ShownStep and the movement has to start
        // from there.
        int from = Quest.ShownStep, to = Quest.Step;
        Quest.Seen();
        if (from != to) yield return Wait.RealSeconds(Waits);
        if (from > to) yield return Cover(steps[from - 1]);
        if (from != to) yield return Turn(from, to);
        if (from < to)
        {
            App.Audio.Play("glass_lift");
            steps[to - 1].IsReached = true;
            yield return Object.Change(0, 1, MovesIn, steps[to - 1].Lift).WithEase(Ease.InQuad).InRealTime();
        }
        // Set even when nothing moved: QuestSide waits for it after a won level and would
        // otherwise not go on.
        IsDone = true;
    }

    IEnumerator Cover(QuestStep lost)
    {
        // The fall runs while this waits .5 - .1 = .4 seconds, so the sound starts just before the
        // dome lands. Yielding the tween afterwards waits for the rest.
        var falls = Object.Change(1, 0, MovesIn, lost.Lift).WithEase(Ease.InQuad).InRealTime();
        yield return Wait.RealSeconds(MovesIn - Clink);
        App.Audio.Play("glass_drop");
        yield return falls;
        lost.Land();
        lost.IsReached = false;
    }

    Tween Turn(int from, int to) => App.Tweens.Run(Object, MovesIn, t =>
    {
        ShowStep(from + (to - from) * t);
        // One whole turn whatever the distance, so the wheel ends upright; the sign makes it turn
        // the other way after a loss.
        wheel.LocalRotation = -360 * t * Math.Sign(to - from);
    }).WithEase(Ease.InOutQuad).InRealTime();

    void ShowStep(float step)
    {
        var y = HeightOf(step) - 54;
        foreach (var sign in (ReadOnlySpan<SceneObject>)[wheel, arrow]) sign.Rect!.AnchoredPosition = new(sign.Rect.AnchoredPosition.X, Top - y);
        // Keeps the step 520 below the top of the view where the content allows it. With three
        // steps, step 1 lies at 914 and gives 914 - 172 - 520 = 222, while step 3 at 422 would
        // give -270 and is held at 0.
        area.Offset = new(0, Math.Clamp(y + 54 - Top - 520, 0, ContentHeight - Height));
    }
}
