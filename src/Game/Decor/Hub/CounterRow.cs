using System.Numerics;
using Parlour.Game.Economy;
using Parlour.Game.FreeDecor;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>What the player has, at the upper edge of the room screen; larger if there is room.</summary>
sealed class CounterRow : Component
{
    const float Apart = 280, Largest = 1.2f, Longest = Apart * Largest * 4, Left = 190, HighLeft = 14, HighWidth = 1160;

    readonly List<SceneObject> counters = [];

    /// <summary>The first and the last are the result.</summary>
    public static (LivesController, PrestigePanelController) Create(Ui top, bool hasShop)
    {
        var row = top.Object.Add<CounterRow>();
        var isSeason = ClientRoomData.Instance.isSeasonalRoom;
        var lives = row.Add(top, at => at.Lives(0, 0));
        row.Add(top, at => at.Counter(GlobalPanelType.Money, 0, hasShop, 0));
        row.Add(top, at => at.Counter(GlobalPanelType.Gem, 0, hasShop, 0));
        if (isSeason) row.Add(top, at => at.Counter(GlobalPanelType.SeasonalCurrency, 0, plus: true, 0));
        var prestige = row.Add(top, at => PrestigePanelController.Create(at, 0, 0));
        // What stands in the free room counts for nothing.
        if (FreeDecorSceneController.IsHere) row.RemoveLast();
        row.Arrange();
        return (lives, prestige);
    }

    T Add<T>(Ui top, Func<Ui, T> build)
    {
        var place = top.At(.5f, 1).BoxAround("Counter", 960, 0, 0, 0);
        counters.Add(place.Object);
        return build(new Ui(place.Object, default, default));
    }

    void RemoveLast()
    {
        counters[^1].Active = false;
        counters.RemoveAt(counters.Count - 1);
    }

    protected override void Created() => App.Screen.Resized.Add(Arrange);
    protected override void Destroyed() => App.Screen.Resized.Remove(Arrange);

    void Arrange()
    {
        var isHigh = App.Screen.IsHigh;
        var size = isHigh ? MathF.Min(Largest, HighWidth / Apart / counters.Count) : MathF.Min(Largest, Longest / Apart / counters.Count);
        var left = isHigh ? HighLeft - ScreenSpace.BaseWidth / LargerWhenHigh.Size / 2 : Left - ScreenSpace.BaseWidth / 2;
        for (var i = 0; i < counters.Count; i++)
            (counters[i].Rect!.AnchoredPosition, counters[i].LocalScale) = (new Vector2(left + Apart * (i + .5f) * size, -36 * size), new(size));
    }
}
