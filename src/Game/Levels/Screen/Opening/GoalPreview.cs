using System.Collections;
using Parlour.Game.Board;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>
/// A card with the level's goals, over the pieces that fall in. It stays for a moment or until a press, and then the goals fly to their list
/// while the player may already tap the board.
/// </summary>
public sealed class GoalPreview : Component
{
    const float ComesAfter = .2f, Comes = .22f, Stays = .9f, Leaves = .16f, Flies = .45f, Apart = .07f, Curve = 160;
    const float Top = 420, Height = 270, Margin = 110;

    List<Image> pictures = [];
    TargetPanel list = null!;
    bool isPressed;

    /// <summary>The card has given the board free.</summary>
    public bool isAway { get; private set; }

    public static GoalPreview Create(LevelScreen screen, Level level)
    {
        var items = level.Session.goals.SelectMany(g => g.GetItems()).ToList();
        var width = Math.Max(620, items.Count * GoalRow.ItemWidth + 2 * Margin);
        var panel = screen.ui.Panel("Goal preview", 960 - width / 2, Top, width, Height, "window_medium");
        panel.Ribbon(Phrases.Of("ui_goals", "Goals"), Theme.Teal, 420);
        var pictures = panel.GoalItems(items, 960, Top + 132, width);
        return panel.Object.Add<GoalPreview>(p => (p.pictures, p.list) = (pictures, screen.goals));
    }

    protected override void Created()
    {
        App.Input.AnyPress.Add(Pressed);
        // As it fades, the board below it can be tapped already.
        Object.Get<Image>()!.CatchesPointer = false;
        Object.Opacity = 0;
        // It looks on as the card goes, so it can't belong to it.
        list.StartTask(Show());
    }

    protected override void Destroyed() => App.Input.AnyPress.Remove(Pressed);

    void Pressed(PointerPress press) => isPressed = true;

    IEnumerator Show()
    {
        yield return Wait.Seconds(ComesAfter);
        App.Audio.Play("goal_preview");
        Object.LocalScale = new(.7f);
        Object.FadeTo(1, Comes / 2);
        Object.ScaleTo(1, Comes).WithEase(Ease.OutBack);
        for (var t = 0f; t < Stays && !isPressed; t += App.Time.Delta) yield return null;
        isAway = true;
        var counters = list.counters.ToList();
        for (var i = 0; i < counters.Count; i++) Fly(pictures[i], counters[i], i * Apart);
        Object.FadeTo(0, Leaves).OnDone(Object.Destroy);
    }

    // Over everything, and out of the way of the pointer.
    void Fly(Image picture, TargetCounter to, float after)
    {
        var sky = list.Object.Canvas!.Object;
        var (from, large) = (sky.FromScreen(picture.Object.ScreenPoint), picture.Object.Rect!.Size);
        var flying = sky.AddChild(new SceneObject("Flying goal") { Rect = new UiRect(large.X, large.Y), LocalPosition = from });
        flying.Add<Image>(i => (i.Sprite, i.KeepAspect) = (picture.Sprite, true));
        App.Tweens.Run(flying, Flies, t =>
        {
            var end = sky.FromScreen(to.nodeTarget.ScreenPoint);
            var size = to.nodeTarget.Rect!.Size.X * to.Object.LocalScale.X / large.X;
            flying.LocalPosition = Bow.At(from, new((from.X + end.X) / 2, MathF.Max(from.Y, end.Y) + Curve), end, t);
            flying.LocalScale = new(1 + (size - 1) * t);
        }).After(after).WithEase(Ease.InOutQuad).OnDone(() =>
        {
            flying.Destroy();
            to.Appear();
        });
    }
}
