using System.Collections;
using System.Globalization;
using System.Numerics;

namespace Parlour.Game.Decor;

/// <summary>
/// What lives in the rooms: fires flicker, cats breathe, tea steams. A table says which part of which sprite does so, in units from its upper left.
/// </summary>
public sealed class RoomLife
{
    sealed record Part(LifeKind Kind, Vector2 Corner, Vector2 Size);

    readonly Dictionary<string, List<Part>> parts = [];

    public static RoomLife Instance => GameApp.Current.Single<RoomLife>();

    public IEnumerator Load()
    {
        foreach (var line in File.ReadLines(Path.Combine(GameApp.Current.Options.ContentFolder, "rooms", "life.tsv")).Skip(1))
        {
            var c = line.Split('\t');
            float F(int i) => float.Parse(c[i], CultureInfo.InvariantCulture);
            if (!parts.TryGetValue(c[0], out var known)) parts[c[0]] = known = [];
            known.Add(new(LifeKind.Of(c[1]), new(F(2), F(3)), new(F(4), F(5))));
        }
        yield break;
    }

    /// <summary>Brings a sprite to life that was just put there, in place of what lived there before.</summary>
    public void Give(SpriteRenderer renderer)
    {
        foreach (var child in renderer.Object.Children.ToArray()) child.DestroyNow();
        renderer.Object.Get<Flicker>()?.Remove();
        (renderer.Warps, renderer.Object.Opacity) = ([], 1);
        if (renderer.Sprite is not { } sprite || !parts.TryGetValue(sprite.Name, out var living)) return;
        var warps = new List<SpriteWarp>();
        foreach (var (kind, corner, size) in living)
        {
            var low = new Vector2(corner.X, sprite.Size.Y - corner.Y - size.Y);
            if (kind.Moves is { } moves) warps.Add(new(low, low + size, (at, time) => moves(at, size, time)));
            if (kind.Adds == null) continue;
            var place = new SceneObject(kind.Name) { LocalPosition = (low + size / 2 - sprite.Pivot * sprite.Size) / ScreenSpace.UnitsPerWorldUnit };
            kind.Adds(place, size, renderer);
            renderer.Object.AddChild(place);
        }
        renderer.Warps = warps;
    }
}
