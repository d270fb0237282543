/*
 * Keeps the particles of one kind from birth to death in an array rented from the shared pool.
 * Emit adds those that are due, Bury drops the dead, and Draw works out place, size and colour
 * from the age alone, changing no particle. Clear starts the count anew but keeps the array;
 * Release must follow in the end to hand it back.
 */
using System.Buffers;
using System.Numerics;

namespace Parlour.Engine;

/// <summary>The living particles of one kind. Each knows its birth, and its place follows from its age, so any frame rate shows the same.</summary>
sealed class Swarm(Particles kind)
{
    struct Particle
    {
        public double Born;
        public float Life, Falls, Angle, Spin, Size;
        public Vector2 From, Way;
        public int Number;
    }

    /// <summary>
    /// Only the first count entries are valid; a rented array is often longer and holds old data
    /// behind them.
    /// </summary>
    Particle[] living = [];
    Sprite[]? sprites;
    int count, next;

    public Particles Kind => kind;
    public int Count => count;
    public bool HasMore => kind.Endless || next < kind.Count;

    public void Clear() => count = next = 0;

    /// <summary>Gives the memory back for other effects.</summary>
    public void Release()
    {
        Clear();
        if (living.Length > 0) ArrayPool<Particle>.Shared.Return(living);
        // The empty array keeps a second Release from returning the same memory twice.
        living = [];
    }

    /// <summary>Brings forth all that are due. The effect moved between the two times, and so did the places of birth.</summary>
    public void Emit(double before, double now, Vector2 from, Vector2 to, float unit, Random random)
    {
        // A long frame may owe several: with At 70 and Every 20, a now of 115 brings births at 70,
        // 90 and 110. As next goes on between calls, none comes twice.
        for (; HasMore && kind.At + (double)next * kind.Every is var born && born <= now; next++)
        {
            // A birth at 115 between 100 and 120 lies .75 of the way.
            var part = now > before ? (float)Math.Clamp((born - before) / (now - before), 0, 1) : 1;
            Add(born, kind.StaysBehind ? Vector2.Lerp(from, to, part) : default, unit, random);
        }
    }

    /// <summary>
    /// The random numbers are drawn in a fixed order, so moving a draw changes what a given seed
    /// shows.
    /// </summary>
    void Add(double born, Vector2 at, float unit, Random random)
    {
        if (count == living.Length) Grow();
        // Even shares vary by up to half a slot: number 1 of 4 gets .25 to .375. The remainder
        // lets endless kinds go round again.
        var share = kind.Even ? (next % kind.Count + random.NextSingle() * .5f) / kind.Count : random.NextSingle();
        var (sin, cos) = MathF.SinCos((kind.Direction + kind.Spread * (share - .5f)) * (MathF.PI / 180));
        var ahead = new Vector2(cos, sin);
        var box = kind.Area * new Vector2(random.NextSingle() - .5f, random.NextSingle() - .5f);
        living[count++] = new()
        {
            Born = born,
            Life = kind.Life.Draw(random),
            From = at + (kind.Offset + box + ahead * kind.From.Draw(random)) * unit,
            Way = ahead * kind.Out.Draw(random) * unit,
            Falls = kind.Falls.Draw(random) * unit,
            Angle = kind.Angle.Draw(random),
            Spin = kind.Spin.Draw(random) * (cos > .001f ? -1 : 1),
            Size = kind.Scale.Draw(random) * unit,
            Number = next,
        };
    }

    void Grow()
    {
        var larger = ArrayPool<Particle>.Shared.Rent(Math.Max(8, count * 2));
        living.AsSpan(0, count).CopyTo(larger);
        // Returned only after copying, since the pool may then give it to someone else.
        if (living.Length > 0) ArrayPool<Particle>.Shared.Return(living);
        living = larger;
    }

    /// <summary>Forgets those whose time is over; the others keep their order.</summary>
    public void Bury(double now)
    {
        var kept = 0;
        // As kept never passes i, entries are overwritten only after they were read.
        for (var i = 0; i < count; i++)
            if (now - living[i].Born < living[i].Life) living[kept++] = living[i];
        count = kept;
    }

    public void Draw(DrawContext to, double now, in Matrix3x2 space, Sprite? only, Color color)
    {
        // Looked up at the first drawing, and kept through Clear and Release.
        sprites ??= [.. kind.Sprites.Select(to.App.Sprites.Get)];
        to.Additive = kind.Additive;
        for (var i = 0; i < count; i++)
        {
            ref readonly var p = ref living[i];
            var age = Math.Max(0, (float)(now - p.Born) / p.Life);
            // With lives of 200 to 400, one that lives 200 is at age .25 after 50 and reads its
            // keys at 100.
            var ms = age * kind.Life.Max;
            var alpha = At(kind.Opacity, ms).X;
            var size = At(kind.Size, ms) * p.Size;
            if (age >= 1 || alpha <= 0 || size.X == 0 || size.Y == 0) continue;
            var tint = kind.Tint.Length == 0 ? Vector4.One : ClipKey.At(kind.Tint, ms);
            var angle = p.Angle + p.Spin * age;
            // Dividing by Slowed(1) makes the flight end at the full Way; without drag that would
            // be 0 / 0. With Drag 3, about 82% is covered at half the life, but only a quarter of
            // the fall.
            var place = p.From + p.Way * (kind.Drag > 0 ? Slowed(age) / Slowed(1) : age) - new Vector2(0, p.Falls * age * age);
            var sprite = only ?? sprites[p.Number % sprites.Length];
            Draw(to, sprite, place, new(size.X, size.Y), angle, space, color * new Color(tint.X, tint.Y, tint.Z, alpha));
        }
        to.Additive = false;
    }

    float Slowed(float age) => 1 - MathF.Exp(-kind.Drag * age);

    static Vector4 At(ClipKey[] keys, float ms) => keys.Length == 0 ? Vector4.One : ClipKey.At(keys, ms);

    static void Draw(DrawContext to, Sprite s, Vector2 at, Vector2 size, float degrees, in Matrix3x2 space, Color color)
    {
        var (sin, cos) = MathF.SinCos(degrees * (MathF.PI / 180));
        // Size comes first, then the turn, then the place, and space last.
        var turned = new Matrix3x2(size.X * cos, size.X * sin, -size.Y * sin, size.Y * cos, at.X, at.Y) * space;
        to.Sprite(s, turned, color);
    }
}
