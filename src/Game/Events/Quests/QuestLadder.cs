using System.Numerics;
using Parlour.Engine;
using Parlour.Game.Boosters;
using Parlour.Game.Foundation;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>The ladder of the Monday Quest: a glass dome on each step, lifted from those that are reached. It scrolls.</summary>
sealed class QuestLadder : Component
{
    const float Apart = 246, Middle = 1640, Left = 1376, Top = 172, Width = 472, Height = 708, Above = 250, Below = 330, MovesIn = 1;

    ScrollArea area = null!;
    SceneObject wheel = null!, arrow = null!;

    static MondayQuest Quest => MondayQuest.Instance;

    static float ContentHeight => Above + Apart * Quest.Steps.Count + Below;

    // Steps count from below.
    static float HeightOf(float step) => Top + Above + (Quest.Steps.Count - step) * Apart;

    public static IEnumerable<HeadStartSide> Create(Ui window)
    {
        var panel = window.Panel("Monday quest", 1350, 150, 524, 770, "window_teal");
        var ladder = panel.Object.Add<QuestLadder>();
        ladder.Build(panel);
        return [new(panel.Object, new Vector2(640, 0), .3f) { Arrived = ladder.MoveOn }];
    }

    void Build(Ui panel)
    {
        var ui = panel.ScrollBox("Ladder", Left, Top, Width, Height, ContentHeight, bar: false);
        area = ui.Object.Parent!.Get<ScrollArea>()!;
        ui.Stretched("quest_rail", Middle - 66, Top - 40, 132, ContentHeight + 80);
        for (var step = Quest.Steps.Count; step > 0; step--) AddStep(ui, step);
        wheel = ui.Picture("quest_wheel", 1434, 0, 124).Object;
        arrow = ui.Picture("arrow_point_right", 1512, 0, 70).Object;
        ShowStep(Quest.ShownStep);
        panel.Ribbon(QuestSide.Title(Quest), Theme.Teal, 520, 38);
        panel.HelpButton(Quest, 1408, 272);
        panel.TimePill(Quest, 1512, 884, 200);
        if (Quest.IsLocked) panel.Lock(area.Object, Quest, 1612, 540);
    }

    static void AddStep(Ui ui, int step)
    {
        var y = HeightOf(step);
        var isReached = step <= Quest.Step;
        if (isReached) ui.Picture("quest_shelf", Middle, y, 236);
        else ui.Picture("jar_back", Middle, y - 90, 236);
        ui.Picture("booster_pillow", Middle, y - 26, 176);
        ui.HelperHeap(Quest.Steps[step - 1], Middle, y - 66);
        if (step == Quest.Steps.Count) AddExtras(ui, y);
        if (!isReached) ui.Picture("jar_front", Middle, y - 90, 236);
        ui.Badge(isReached ? Theme.OwnRank : Theme.Rank, $"{step}", 1768, y - 6, 54);
    }

    // What a season adds waits at the top until it is reached.
    static void AddExtras(Ui ui, float y)
    {
        if (Quest.Step >= Quest.Steps.Count) return;
        foreach (var extra in PrizeExtras.Of(Quest.Name))
        {
            var bubble = ui.Card("Extra", 1390, y - 200, 132, 132);
            bubble.Picture(extra.texture, 1456, y - 146, 76, 76).KeepAspect = true;
            bubble.Text("×" + extra.amountString, 1456, y - 94, Theme.Strong with { Size = 24 }, width: 110);
        }
    }

    /// <summary>Shows the step before the last level, and then what has become of it.</summary>
    void MoveOn()
    {
        int from = Quest.ShownStep, to = Quest.Step;
        if (from == to) return;
        Quest.ShownStep = to;
        App.Tweens.Run(Object, MovesIn, t =>
        {
            ShowStep(from + (to - from) * t);
            wheel.LocalRotation = -360 * t * Math.Sign(to - from);
        }).WithEase(Ease.InOutQuad).InRealTime();
    }

    void ShowStep(float step)
    {
        var y = HeightOf(step) - 54;
        foreach (var sign in (ReadOnlySpan<SceneObject>)[wheel, arrow]) sign.Rect!.AnchoredPosition = new(sign.Rect.AnchoredPosition.X, Top - y);
        area.Offset = new(0, Math.Clamp(y + 54 - Top - 520, 0, ContentHeight - Height));
    }
}
