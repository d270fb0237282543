using System.Globalization;

namespace Parlour.Game.Decor;

/// <summary>The room the player is in: what is outside, its furniture kind by kind, and the light over all.</summary>
public sealed class DecorController : Component
{
    const int Behind = -10, InFront = 100_000;

    readonly List<DecorItemsController> items = [];
    int room;

    /// <summary>A thing was pressed; its kind.</summary>
    public Signal<int> Touched { get; } = new();

    public DecorItemsController? Find(int category) => items.Find(i => i.Category == category);

    /// <summary>Builds a room with what the player uses in it.</summary>
    public static DecorController Create(SceneObject scene, int room)
    {
        var o = new SceneObject("Room");
        var controller = o.Add<DecorController>(c => c.room = room);
        scene.AddChild(o);
        controller.Build();
        return controller;
    }

    /// <summary>The same room's furniture as it was at the beginning, just behind the one that is there.</summary>
    public static DecorController CreateBefore(DecorController now)
    {
        var o = new SceneObject("Room before");
        var before = o.Add<DecorController>(c => c.room = now.room);
        now.Object.Parent!.AddChild(o);
        before.AddItems();
        before.ChangeDecorsToDefault();
        return before;
    }

    /// <summary>Sprites that a room shows at first, so that they can be loaded before.</summary>
    public static IEnumerable<string> FirstSprites(int room)
    {
        var number = room.ToString(CultureInfo.InvariantCulture);
        yield return "background_" + number;
        yield return "effect_" + number;
        foreach (var row in DecorData.Instance[room].Where(r => r.VariantIdx == DecorManager.Instance.GetVariantInUse(r.CategoryIdx)))
            foreach (var sprite in row.Sprites) yield return sprite;
    }

    void Build()
    {
        AddLayer("background", Behind);
        AddLayer("effect", InFront);
        AddItems();
    }

    void AddItems()
    {
        foreach (var kind in DecorData.Instance[room].GroupBy(r => r.CategoryIdx))
        {
            var item = DecorItemsController.Create(Object, kind.First());
            item.DecorItemTouch.Add(Touched.Raise);
            items.Add(item);
        }
        UpdateView();
    }

    void AddLayer(string name, int order)
    {
        if (App.Sprites.Find(name + "_" + room.ToString(CultureInfo.InvariantCulture)) is not { } sprite) return;
        var layer = Object.AddChild(name);
        RoomLife.Instance.Give(layer.Add<SpriteRenderer>(s => (s.Sprite, s.Order) = (sprite, order)));
        if (sprite.Min == default && sprite.Max == sprite.Size) layer.Add<LayerEdges>(e => (e.Sprite, e.Order, e.IsLast) = (sprite, order, order == Behind));
    }

    /// <summary>Shows what the player uses.</summary>
    public void UpdateView()
    {
        foreach (var item in items)
        {
            item.Object.Active = true;
            item.SetData(DecorManager.Instance.GetVariantInUse(item.Category));
        }
    }

    /// <summary>Shows a variant, owned or not, until the next change; -1 for none.</summary>
    public void ChangeDecor(int category, int variant, bool withAnim)
    {
        if (Find(category) is not { } item) return;
        item.SetData(variant);
        if (!withAnim) return;
        App.Audio.Play("choose_decor");
        if (item.decorData is { ScaleAnimation: true }) item.TweenScaleAnimation();
    }

    /// <summary>Celebrates what was bought. Walls and floors don't fade in, since the room would stand open meanwhile.</summary>
    public void AnimateBoughtDecor(int category)
    {
        if (Find(category) is not { } item) return;
        if (item.Object.Name is not ("wall" or "floor")) item.TweenFadeAnimation();
        DecorBoughtEffect.Show(Object, item.Middle);
        App.Audio.Play("show_furniture");
    }

    /// <summary>Leaves only what is outside and the light.</summary>
    public void HideItems() => items.ForEach(i => i.Object.Active = false);

    /// <summary>One kind of furniture comes in before the one that stood there, which goes. Floor and walls stay under the new ones.</summary>
    public void Appear(int category, DecorController over)
    {
        if (Find(category) is not { } item) return;
        item.Object.Active = true;
        item.SetData(DecorManager.Instance.GetVariantInUse(category));
        item.HideLine();
        item.Raise();
        item.TweenFadeAnimation();
        if (item.CategoryName.ToLowerInvariant() is not ("floor" or "wall")) over.Find(category)?.FadeOut();
        DecorBoughtEffect.Show(Object, item.Middle);
        App.Audio.Play("show_furniture");
    }

    /// <summary>The room as it was at the beginning.</summary>
    public void ChangeDecorsToDefault()
    {
        foreach (var item in items)
        {
            item.SetData(0);
            item.HideLine();
        }
    }

    public void HideAllGlowingDecorLines() => items.ForEach(i => i.HideLine());

    public void ShowAllGlowingDecorLines() => items.ForEach(i => i.ShowLine());
}
