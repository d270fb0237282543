/*
 * Adds short particle effects to a level's stage: Show plays the full light for a piece that
 * follows after a wait, Flash only its burst. Without a stage nothing is shown.
 */
using System.Numerics;
using Parlour.Game.Board;

namespace Parlour.Game.Boosters;

/// <summary>A light gathers where a piece is about to appear, and bursts when it does.</summary>
static class SpawnLight
{
    /// <summary>
    /// The sparks at 470 and the ring at 480 start just before the flash swells to 1.5 at 500.
    /// HeadStarts.Place waits half a second between Show and the piece, so change them together.
    /// </summary>
    static readonly Particles[] Light =
    [
        new("fx_flash") { Life = 700, Size = [(0, .2f), (420, .8f), (500, 1.5f), (700, 1.8f)], Opacity = [(0, 0), (200, 1), (500, 1), (700, 0)] },
        new("fx_ring") { At = 480, Life = 320, Size = [(0, .3f), (320, 1.3f)], Opacity = [(0, 1), (320, 0)] },
        new("fx_spark") { At = 470, Count = 10, Even = true, Life = (350, 500), Out = (60, 95), Size = [(0, .6f), (150, .9f), (500, 0)] },
    ];

    /// <summary>
    /// Must stay below Light, as static fields are set in the order of the text. The indices rely
    /// on the order of its entries.
    /// </summary>
    static readonly Particles[] Burst = [Light[1] with { At = 0 }, Light[2] with { At = 0 }];

    /// <summary>For something that arrives: the burst alone.</summary>
    public static void Flash(Level level, Vector2 place) => Add(level, place, Burst);

    public static void Show(Level level, Vector2 place) => Add(level, place, Light);

    static void Add(Level level, Vector2 place, Particles[] kinds)
    {
        if (level.Stage == null) return;
        var light = level.Stage.AddChild("Spawn light");
        light.LocalPosition = place;
        light.Add(new ParticleEffect(kinds) { RemoveWhenOver = true, SortingLayer = "UI" });
    }
}
