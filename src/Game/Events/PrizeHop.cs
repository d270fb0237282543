using System.Numerics;
using Parlour.Game.Economy;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>Prizes hop out of an opened box, one after the other, and land in a row above it.</summary>
static class PrizeHop
{
    public const float Seconds = .7f, Between = .35f;

    const float Middle = 960, Apart = 240;

    /// <param name="inside">What the prize comes out of, drawn behind the box's front.</param>
    /// <param name="floor">Where in the drawing it starts.</param>
    /// <param name="row">Where it lands.</param>
    /// <param name="over">How far it swings over its place.</param>
    public static SceneObject Out(Ui inside, IReadOnlyList<RegularData> prizes, int number, float floor, float row, float over)
    {
        var tile = inside.Reward(prizes[number], Middle, floor, 210).Object;
        Vector2 from = tile.LocalPosition, to = from + new Vector2((number - (prizes.Count - 1) / 2f) * Apart, floor - row), top = new((from.X + to.X) / 2, to.Y + over);
        tile.LocalScale = default;
        GameApp.Current.Tweens.Run(tile, Seconds, t =>
        {
            tile.LocalPosition = Bow.At(from, top, to, t);
            tile.LocalScale = new(Ease.OutBack.At(Math.Min(1, t * 1.3f)));
        }).WithEase(Ease.OutQuad);
        return tile;
    }
}
