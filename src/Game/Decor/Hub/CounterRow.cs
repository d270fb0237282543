using System.Numerics;
using Parlour.Game.Economy;
using Parlour.Game.FreeDecor;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>What the player has, at the upper edge of the room screen; larger if there is room.</summary>
sealed class CounterRow : Component
{
    const float Apart = 280, Largest = 1.2f, Longest = Apart * Largest * 4, Left = 190, HighLeft = 14, HighWidth = 1160;

    readonly List<(SceneObject Counter, Func<bool> IsShown)> counters = [];

    /// <summary>The first and the last are the result.</summary>
    public static (LivesController, PrestigePanelController) Create(Ui top, bool hasShop)
    {
        var row = top.Object.Add<CounterRow>();
        var lives = row.Add(top, at => at.Lives(0, 0));
        row.Add(top, at => at.Counter(GlobalPanelType.Money, 0, hasShop, 0));
        row.Add(top, at => at.Counter(GlobalPanelType.Gem, 0, hasShop, 0));
        foreach (var (type, isShown) in Hub.Instance.Counters) row.Add(top, at => at.Counter(type, 0, plus: true, 0), isShown);
        // What stands in the free room counts for nothing.
        var prestige = row.Add(top, at => PrestigePanelController.Create(at, 0, 0), () => !FreeDecorSceneController.IsHere);
        row.UpdateView();
        row.Arrange();
        return (lives, prestige);
    }

    T Add<T>(Ui top, Func<Ui, T> build, Func<bool>? isShown = null)
    {
        var place = top.At(.5f, 1).BoxAround("Counter", 960, 0, 0, 0);
        counters.Add((place.Object, isShown ?? (() => true)));
        return build(new Ui(place.Object, default, default));
    }

    protected override void Created()
    {
        App.Screen.Resized.Add(Arrange);
        Hub.Instance.EachSecond.Add(UpdateView);
    }

    protected override void Destroyed()
    {
        App.Screen.Resized.Remove(Arrange);
        Hub.Instance.EachSecond.Remove(UpdateView);
    }

    // One may come or go while the player is in the room; the others close up.
    void UpdateView()
    {
        var changed = counters.FindAll(c => c.Counter.Active != c.IsShown());
        foreach (var (counter, _) in changed) counter.Active = !counter.Active;
        if (changed.Count > 0) Arrange();
    }

    void Arrange()
    {
        var shown = counters.FindAll(c => c.Counter.Active);
        var isHigh = App.Screen.IsHigh;
        var size = MathF.Min(Largest, (isHigh ? HighWidth : Longest) / Apart / shown.Count);
        var left = isHigh ? HighLeft - ScreenSpace.BaseWidth / LargerWhenHigh.Size / 2 : Left - ScreenSpace.BaseWidth / 2;
        for (var i = 0; i < shown.Count; i++)
            (shown[i].Counter.Rect!.AnchoredPosition, shown[i].Counter.LocalScale) = (new Vector2(left + Apart * (i + .5f) * size, -36 * size), new(size));
    }
}
