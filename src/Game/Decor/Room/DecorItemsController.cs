using System.Globalization;
using System.Numerics;

namespace Parlour.Game.Decor;

/// <summary>
/// One kind of furniture in the room: the sprites of the variant shown with their shadows, or the outline of what could stand there.
/// </summary>
public sealed class DecorItemsController : Component, IPressable
{
    // Behind each other: outline, shadow, thing.
    enum Depth { Line, Shadow, Thing }

    const float FadesIn = 1.2f, Bounces = .5f, Squashed = .9f;

    readonly List<SpriteRenderer> things = [], shadows = [], lines = [];
    DecorDataRow kind = null!;

    public int Category => kind.CategoryIdx;
    public string CategoryName => kind.Category;

    /// <summary>The variant shown, or null for none.</summary>
    public DecorDataRow? decorData { get; private set; }

    /// <summary>The thing or its outline was pressed.</summary>
    public Signal<int> DecorItemTouch { get; } = new();

    public IReadOnlyList<SpriteRenderer> Things => things;

    /// <summary>Where effects for the kind begin.</summary>
    public Vector2 Middle => Object.Position + Reference.Position[0];

    DecorDataRow Reference => decorData ?? kind;

    /// <summary>The outline invites to buy the first variant of what has never stood here.</summary>
    bool InvitesToBuy
    {
        get
        {
            var decor = DecorManager.Instance;
            return !decor.IsDecorHasDefault(kind.RoomIdx, Category) && !decor.IsOwned(kind.RoomIdx, Category) && decor.IsCategoryUnlocked(kind.RoomIdx, Category);
        }
    }

    public static DecorItemsController Create(SceneObject room, DecorDataRow kind)
    {
        var item = new SceneObject(kind.BaseName);
        var controller = item.Add<DecorItemsController>(c => c.kind = kind);
        room.AddChild(item);
        return controller;
    }

    /// <summary>Shows a variant; nothing for -1.</summary>
    public void SetData(int variant)
    {
        decorData = DecorData.Instance.Find(kind.RoomIdx, Category, variant);
        Put(things, decorData?.Position, Depth.Thing);
        Put(shadows, decorData?.ShadowPosition, Depth.Shadow);
        ShowLine();
    }

    public void ShowLine() => Put(lines, InvitesToBuy ? Reference.LinePosition : null, Depth.Line);

    public void HideLine() => Put(lines, null, Depth.Line);

    void Put(List<SpriteRenderer> sprites, IReadOnlyList<Vector2>? places, Depth depth)
    {
        while (sprites.Count < places?.Count) sprites.Add(Add(depth, sprites.Count));
        for (var i = 0; i < sprites.Count; i++)
        {
            var o = sprites[i].Object;
            o.Active = i < places?.Count;
            if (!o.Active) continue;
            (o.LocalPosition, o.LocalScale) = (places![i], Vector2.One);
            sprites[i].Order = 3 * Reference.SortingOrder[i] + (int)depth;
            var sprite = App.Sprites.Get(SpriteName(depth, i));
            if (sprites[i].Sprite == sprite) continue;
            sprites[i].Sprite = sprite;
            RoomLife.Instance.Give(sprites[i]);
        }
    }

    SpriteRenderer Add(Depth depth, int number)
    {
        var name = depth == Depth.Thing ? "" : "_" + depth.ToString().ToLowerInvariant();
        var made = Object.AddChild(string.Create(CultureInfo.InvariantCulture, $"{kind.BaseName}{name}_{number}"));
        if (depth == Depth.Line) made.Add<Pulse>();
        return made.Add<SpriteRenderer>(s => s.CatchesPointer = depth != Depth.Shadow);
    }

    string SpriteName(Depth depth, int number) => depth switch
    {
        Depth.Line => Reference.LineName(number),
        Depth.Shadow => Reference.ShadowName(number),
        _ => Reference.SpriteName(number),
    };

    /// <summary>What was bought appears slowly.</summary>
    public void TweenFadeAnimation()
    {
        foreach (var sprite in things.Concat(shadows).Where(s => s.Object.Active))
        {
            App.Tweens.Stop(sprite);
            sprite.Color = Color.Clear;
            sprite.FadeTo(1, FadesIn);
        }
    }

    /// <summary>Stands before a copy of the same kind, until it is set anew.</summary>
    public void Raise()
    {
        foreach (var sprite in things.Concat(shadows)) sprite.Order += 9;
    }

    public void FadeOut()
    {
        foreach (var sprite in things.Concat(shadows).Where(s => s.Object.Active)) sprite.FadeTo(0, FadesIn);
    }

    /// <summary>What is tried out drops into its place: it is pressed together and springs back, standing on its foot.</summary>
    public void TweenScaleAnimation()
    {
        foreach (var sprite in things.Where(s => s.Object.Active))
        {
            var o = sprite.Object;
            var (place, foot) = (o.LocalPosition, sprite.LocalBounds.Min.Y);
            App.Tweens.Stop(o);
            o.Change(Squashed, 1, Bounces, height => (o.LocalScale, o.LocalPosition) = (new(1, height), place + new Vector2(0, foot * (1 - height)))).WithEase(Ease.OutBounce);
        }
    }

    void IPressable.Pressed(PointerPress press) { }

    void IPressable.Released(PointerPress press, bool click)
    {
        if (click) DecorItemTouch.Raise(Category);
    }

    /// <summary>Breathes light in and out.</summary>
    sealed class Pulse : Component
    {
        protected override void Update() => Object.Opacity = .72f + .28f * MathF.Sin((float)(App.Time.Now * 2.6 % Math.Tau));
    }
}
