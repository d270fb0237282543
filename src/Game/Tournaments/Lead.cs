using System.Numerics;
using Parlour.Game.Dialogue;
using Parlour.Game.Shell;

namespace Parlour.Game.Tournaments;

/// <summary>Leads a new player to a button: an arrow at its left, and for a moment the rest is darker. All of it goes with the button.</summary>
sealed class Lead : Component
{
    const float Room = 8, ForArrow = 130, Darkness = .5f, Comes = .3f, Stays = 4;

    SceneObject arrow = null!;
    SceneObject? beside;
    Spotlight? light;

    /// <summary>Nothing is covered: everything can still be pressed. What stands <paramref name="beside"/> the button is lit with it.</summary>
    public static Lead To(SceneObject button, SceneObject? beside = null) => button.Add<Lead>(l => l.beside = beside);

    protected override void Created()
    {
        var size = Object.Rect!.Size;
        arrow = new Ui(Object, default, size).Picture("arrow_point_right", -50, size.Y / 2, 90).Object;
        arrow.MoveBy(new(-24, 0), .5f).WithEase(Ease.InOutSine).Loop(-1, backAndForth: true).InRealTime();
        var over = Object.GetAbove<WindowBase>() is { } window ? new Ui(window.Object).AroundWindow().Object : Object.GetAbove<Canvas>()!.Object;
        light = over.AddChild("Lead").Add<Spotlight>(l => l.Object.Rect = UiRect.Fill());
        light.Object.Change(0, Darkness, Comes, Darken).InRealTime();
        light.Object.Change(Darkness, 0, Comes, Darken).After(Stays).InRealTime().OnDone(EndLight);
    }

    void Darken(float dark)
    {
        if (light != null) (light.Darkness, light.Light) = (dark, dark);
    }

    protected override void Update()
    {
        if (light == null) return;
        if (!Object.ActiveInTree || Object.BoxOn(light.Object) is not var (min, max))
        {
            light.Show([]);
            return;
        }
        // The arrow grows with the window.
        var forArrow = ForArrow * (max.X - min.X) / Object.Rect!.Width;
        if (beside is { ActiveInTree: true } && beside.BoxOn(light.Object) is var (low, high)) (min, max) = (Vector2.Min(min, low), Vector2.Max(max, high));
        light.Show([(min - new Vector2(forArrow, Room), max + new Vector2(Room))]);
    }

    protected override void Destroyed()
    {
        EndLight();
        arrow.Destroy();
    }

    void EndLight()
    {
        light?.Object.Destroy();
        light = null;
    }
}
