using Parlour.Game.Board;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>What a goal still wants of one kind: a picture with a number, and a tick when nothing is left.</summary>
public sealed class TargetCounter : Component
{
    /// <summary>Size that its parts are placed for; it grows and shrinks as a whole.</summary>
    public const float Width = 150, Height = 84;

    Label counter = null!;
    SceneObject icon = null!, tick = null!;
    int shown = int.MaxValue;

    /// <summary>The piece and colour that it counts.</summary>
    public GoalItem item { get; private set; }

    /// <summary>Nothing is left; it stays so.</summary>
    public bool complete { get; private set; }

    /// <summary>Where collected things fly to.</summary>
    public SceneObject nodeTarget => icon;

    /// <summary>The number as it reads.</summary>
    public string text => complete ? "0" : counter.Text;

    public static TargetCounter Create(Ui panel, GoalItem item, float x, float y, float size = 1)
    {
        var color = item.Color.IsPhysicalColor() ? " " + item.Color.SpriteName() : "";
        var box = panel.BoxAround($"{item.Piece}{color} left", x, y, Width, Height);
        box.Object.LocalScale = new(size);
        var made = box.Object.Add<TargetCounter>();
        made.item = item;
        made.icon = box.Picture(GoalIcons.Of(item.Piece, item.Color), x - 33, y, 84, 84).Object;
        made.icon.Get<Image>()!.KeepAspect = true;
        made.counter = box.Text("", x + 15, y + 2, new(42, Theme.Cocoa), Align.Start, 62);
        made.counter.MinSize = 20;
        made.tick = box.Picture("check", x + 33, y + 2, 50).Object;
        made.tick.Active = false;
        made.Show(item, quietly: true);
        return made;
    }

    /// <summary>Takes over the goal's present number. One that was reached celebrates, unless it shall be quiet.</summary>
    public void Show(GoalItem now, bool quietly = false)
    {
        item = now;
        if (complete || now.Left == shown && !now.IsComplete) return;
        if (now.IsComplete) Complete(quietly);
        else
        {
            counter.Text = now.Number;
            if (now.Left < shown && !quietly) icon.Jump();
        }
        shown = now.Left;
    }

    /// <summary>Its picture has arrived from the card with the goals.</summary>
    public void Appear()
    {
        Object.Opacity = 1;
        icon.Jump();
        App.Audio.Play("land");
    }

    void Complete(bool quietly)
    {
        complete = true;
        counter.Object.Active = false;
        tick.Active = true;
        if (quietly) return;
        App.Audio.Play("goal_done");
        icon.Jump();
        tick.LocalScale = default;
        new Sequence().Then(tick.ScaleTo(1.35f, .12f).WithEase(Ease.OutQuad)).Then(tick.ScaleTo(1, .13f).WithEase(Ease.InOutQuad));
    }
}
