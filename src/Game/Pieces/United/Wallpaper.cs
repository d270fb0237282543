using System.Collections;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>Where its last layer goes, the whole sheet tears off from there, wave by wave.</summary>
public sealed class Wallpaper() : SheetTile<Wallpaper>(5), IJoined
{
    // From one wave to the next.
    const float Wave = .05f;

    bool isTorn;

    public static IReadOnlyList<(string Name, string Layer, int Order)> Sheets => [("wallpaper", "Default", 1)];

    // The sheet comes down once; then strip follows strip.
    protected override string EndSound => isTorn ? "LayerDown" : "Destroying";

    public override IEnumerator Destroying()
    {
        foreach (var side in Utils.allSides)
            if (slot![side]?.chip is Wallpaper { isTorn: false, destroying: false } near && Sheet.Contains(near)) near.StartTask(near.Tear());
        return base.Destroying();
    }

    // Where the level waits for the player, the board settles now; anything else that goes on ends with it.
    protected override void OnEndDestroying() => Level.Rule.SetMode(PlayingMode.Gravity);

    protected override void Count() => Level.Project.onChipDestroyLayer.Raise(Level.Contents.Count<Wallpaper>(), Name);

    IEnumerator Tear()
    {
        isTorn = true;
        // Nothing falls in between.
        Level.gravityLockers.Add(this);
        yield return Wait.Seconds(Wave);
        Go();
    }
}
