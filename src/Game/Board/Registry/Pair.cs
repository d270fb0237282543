/*
 * A value that compares equal to its mirror image, so (x, y) and (y, x) are one key in sets and
 * dictionaries.
 */
namespace Parlour.Game.Board;

/// <summary>Two things whose order doesn't matter.</summary>
public readonly struct Pair<T>(T a, T b) : IEquatable<Pair<T>> where T : notnull
{
    public readonly T a = a;
    public readonly T b = b;

    public bool Equals(Pair<T> other) => a.Equals(other.a) && b.Equals(other.b) || a.Equals(other.b) && b.Equals(other.a);
    public override bool Equals(object? other) => other is Pair<T> pair && Equals(pair);
    /// <summary>
    /// A sum ignores order, as Equals does: hashes 3 and 5 give 8 either way; overflow just wraps.
    /// </summary>
    public override int GetHashCode() => unchecked(a.GetHashCode() + b.GetHashCode());
    public static bool operator ==(Pair<T> one, Pair<T> two) => one.Equals(two);
    public static bool operator !=(Pair<T> one, Pair<T> two) => !one.Equals(two);
    public override string ToString() => $"{a} + {b}";
}
