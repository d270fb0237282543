using System.Collections;
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Foundation;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>A banner that rolls out over the board, shows the level's goals for a moment and rolls up again. A press makes it hurry.</summary>
public sealed class GoalPreview : Component
{
    const float In = .6f, Stay = 2, Out = .8f, Hurry = .3f;
    const float Top = 420, Height = 270, Margin = 110;

    ClipArea mask = null!;
    float width;
    bool pressed;

    /// <summary>Shows it and removes it at the end.</summary>
    public static IEnumerator Play(Ui ui, Level level)
    {
        var items = level.Session.goals.SelectMany(g => g.GetItems()).ToList();
        if (items.Count == 0) yield break;
        var preview = Create(ui, items);
        yield return preview.Show();
        preview.Object.Destroy();
    }

    static GoalPreview Create(Ui ui, List<GoalItem> items)
    {
        var width = Math.Max(620, items.Count * GoalRow.ItemWidth + 2 * Margin);
        // Room for the ribbon, whose ends and shadow reach over the panel.
        var box = ui.Box("Goal preview", 960 - width / 2 - 40, Top - 70, width + 80, Height + 110);
        var made = box.Object.Add<GoalPreview>();
        made.width = width + 80;
        made.mask = box.Object.Add<ClipArea>(c => c.Inset = new(0, 0, made.width, 0));
        var panel = box.Panel("Panel", 960 - width / 2, Top, width, Height, "window_medium");
        panel.Ribbon(Phrases.Of("ui_goals", "Goals"), Theme.Teal, 420);
        panel.GoalItems(items, 960, Top + 132, width);
        return made;
    }

    IEnumerator Show()
    {
        App.Audio.Play("goal_preview");
        yield return Object.Change(width, 0, In, v => mask.Inset = new(0, 0, v, 0)).WithEase(Ease.OutQuart);
        for (var t = 0f; t < Stay && !pressed; t += App.Time.Delta) yield return null;
        yield return Object.Change(0, width, pressed ? Hurry : Out, v => mask.Inset = new(v, 0, 0, 0)).WithEase(Ease.InOutCubic);
    }

    void Pressed(PointerPress press) => pressed = true;

    protected override void Created() => App.Input.AnyPress.Add(Pressed);
    protected override void Destroyed() => App.Input.AnyPress.Remove(Pressed);
}
