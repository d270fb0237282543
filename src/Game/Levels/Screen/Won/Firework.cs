/*
 * Draws a burst whose whole course is fixed when it is made. Create rolls the random values once
 * and stores them in rays and sparks, LateUpdate only adds to age, in milliseconds, and Draw works
 * out place, size and opacity of each piece from age alone. Nothing is stored from one frame to
 * the next but age, so a new effect should also be a function of it. The object is destroyed at
 * Length.
 */
using System.Numerics;
using Parlour.Game.Board;

namespace Parlour.Game.Levels;

/// <summary>One burst of a firework in two colours, with pieces of a chip at the tips. It removes its object when it has gone out.</summary>
public sealed class Firework : Drawable
{
    const float Length = 1100, Opens = 520, Falls = 46, DrawnRadius = 200, InnerRing = .56f, Large = 180;
    const int Sparks = 10, Shards = 4;

    /// <summary>One that flies out: the way to where it ends, its picture at the tip, and how far that one turns.</summary>
    readonly record struct Ray(Vector2 Way, float Share, string Streak, string Tip, float Size, float Spin);
    readonly record struct Spark(Vector2 At, float Born, float Size, string Picture);

    Ray[] rays = [];
    Spark[] sparks = [];
    string flash = "";
    float scale, age;

    /// <summary>Bursts around a place of the drawing, in any two colours.</summary>
    public static void Create(Ui ui, float x, float y, float radius)
    {
        var random = GameApp.Current.Random;
        var colors = ItemColorUtils.physicalColors;
        var (color, count) = (random.Next(colors.Length), radius > Large ? 20 : 14);
        // A step from 1 to one less than the number of colours, wrapped round, so the inner ring
        // differs from the outer: with six colours, index 4 and step 3 give index 1.
        var (far, near) = (colors[color].SpriteName(), colors[(color + random.Next(1, colors.Length)) % colors.Length].SpriteName());
        var made = ui.Add<Firework>("Firework", x, y, 0, 0);
        (made.scale, made.flash) = (radius / DrawnRadius, "fx_flash_" + far);
        // A count of 14 gives 9 inner rays, and 20 gives 13. The inner ring is turned by .2 so
        // that it does not simply repeat the outer one's directions.
        made.rays = [.. Ring(count, 1, 0, far), .. Ring(count * 2 / 3, InnerRing, .2f, near)];
        made.sparks = [.. Enumerable.Range(0, Sparks).Select(i => new Spark(
            Turned(Between(0, MathF.Tau)) * radius * Between(.3f, 1.15f), 300 + i * 60, Between(.6f, 1.1f), i % 2 == 0 ? "fx_spark" : "fx_spark_" + far))];

        float Between(float a, float b) => a + (b - a) * random.NextSingle();

        IEnumerable<Ray> Ring(int number, float share, float offset, string color)
        {
            for (var i = 0; i < number; i++)
            {
                // In the outer ring beads and shards take turns. The shards run through their four
                // pictures: i = 0, 2, 4, 6 give 1, 2, 3, 4, and i = 8 gives 1 again.
                var isShard = share == 1 && i % 2 == 0;
                yield return new(Turned(MathF.Tau * i / number + offset + Between(-.05f, .05f)) * radius * share * Between(.92f, 1.06f), share,
                    "fx_streak_" + color, isShard ? $"shard_{color}_{i / 2 % Shards + 1}" : "fx_bead_" + color,
                    isShard ? .86f : share == 1 ? 1.3f : .9f, isShard ? Between(-300, 300) : 0);
            }
        }
    }

    /// <summary>
    /// Angle 0 points along positive Y and grows towards positive X, which is why sine comes first.
    /// </summary>
    static Vector2 Turned(float angle) => new(MathF.Sin(angle), MathF.Cos(angle));

    protected override void LateUpdate()
    {
        age += App.Time.Delta * 1000;
        if (age >= Length) Object.Destroy();
    }

    public override void Draw(DrawContext to)
    {
        Put(to, flash, Vector2.Zero, Growing(160, .2f, 1.9f) + .4f * After(160, 420), 0, 1 - After(160, 420));
        var (open, rest) = (Ease.OutCubic.At(Math.Min(1, age / Opens)), After(Opens, Length));
        foreach (var ray in rays)
        {
            var angle = MathF.Atan2(ray.Way.Y, ray.Way.X) * (180 / MathF.PI);
            // Way already contains the radius, but Falls is meant for a radius of 200 and so needs
            // scale. Squaring rest makes the fall start slowly, after Opens.
            var drop = new Vector2(0, -Falls * scale * rest * rest);
            var way = ray.Way * open * (1 + .06f * rest);
            // Both halves meet at 260 ms, so the streak does not jump. In the outer ring it grows
            // from .15 to 1.1 and then shrinks to .3 by 860 ms.
            var stretch = age < 260 ? Growing(260, .15f, .85f * ray.Share + .25f) : .85f * ray.Share + .25f - (.55f * ray.Share + .25f) * After(260, 860);
            Put(to, ray.Streak, way * .74f + drop, new Vector2(stretch, 1), angle, 1 - After(480, 860));
            Put(to, ray.Tip, way * 1.02f + drop, ray.Size * (Growing(200, .45f, 1) - .5f * After(200, Length)), ray.Spin * age / Length, 1 - After(750, 1050));
        }
        foreach (var s in sparks)
        {
            var life = (age - s.Born) / 420;
            // Half a sine wave: a spark swells from nothing to full size after 210 ms and is gone
            // after 420.
            if (life is > 0 and < 1) Put(to, s.Picture, s.At, s.Size * MathF.Sin(life * MathF.PI), life * 45, 1);
        }
    }

    float Growing(float until, float from, float to) => from + (to - from) * Ease.OutQuad.At(Math.Min(1, age / until));
    /// <summary>
    /// Runs from 0 to 1 between the two ages and holds those values outside them, so Draw can add
    /// up phases without checking which one it is in.
    /// </summary>
    float After(float from, float to) => Math.Clamp((age - from) / (to - from), 0, 1);

    void Put(DrawContext to, string sprite, Vector2 at, float size, float degrees, float opacity) => Put(to, sprite, at, new Vector2(size), degrees, opacity);

    void Put(DrawContext to, string sprite, Vector2 at, Vector2 size, float degrees, float opacity)
    {
        if (opacity <= 0) return;
        // The order matters: scaling comes first, so a streak is stretched along its own length,
        // then turned, then moved. Only size is multiplied by scale here; at must come in final
        // units.
        var place = Matrix3x2.CreateScale(size * scale) * Matrix3x2.CreateRotation(degrees * (MathF.PI / 180)) * Matrix3x2.CreateTranslation(at);
        to.Sprite(App.Sprites.Get(sprite), place, Color.White.WithAlpha(opacity));
    }
}
