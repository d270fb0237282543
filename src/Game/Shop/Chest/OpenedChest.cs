using System.Numerics;

namespace Parlour.Game.Shop;

/// <summary>A chest from near, in the layers of its drawing: the lid folds up, and what is in it rises between its two sides.</summary>
sealed class OpenedChest
{
    const float LidFolds = .12f, BackGrows = .18f, Rises = .45f, Apart = .06f;

    readonly SceneObject lid, back, all;
    readonly List<(SceneObject Object, Vector2 Place)> inside = [];
    readonly Ui ui;
    readonly Vector2 middle;
    readonly float size;

    /// <summary>Around a point; the picture is "chest_icon", "small_chest" and so on.</summary>
    public OpenedChest(Ui over, string picture, float x, float y, float size)
    {
        (middle, this.size) = (new(x, y), size);
        var box = over.BoxAround("Chest", x, y, size, size);
        all = box.Object;
        back = box.Picture(picture + "_back", x, y, size).Object;
        ui = box.BoxAround("Inside", x, y, size, size);
        box.Picture(picture + "_front", x, y, size);
        lid = box.Picture(picture + "_lid", x, y, size).Object;
        back.LocalScale = new(1, 0);
    }

    /// <summary>Puts a picture into it, which will look out at a place given as shares of the chest's size from its middle.</summary>
    public void Add(string picture, float across, float up, float share, float turned = 0)
    {
        var thing = ui.Picture(picture, middle.X + across * size, middle.Y - up * size, share * size).Object;
        thing.LocalRotation = turned;
        inside.Add((thing, thing.LocalPosition));
        thing.LocalPosition = new(thing.LocalPosition.X, -.12f * size);
        thing.LocalScale = default;
    }

    /// <summary>For what flies into it: behind its front.</summary>
    public SceneObject Inside => ui.Object;

    public SceneObject Object => all;

    public Wait Close()
    {
        GameApp.Current.Audio.Play("chest_close");
        all.PunchScale(.03f, .5f).WithEase(Ease.OutBack);
        return new Sequence().Then(back.ScaleYTo(0, LidFolds)).Then(lid.ScaleYTo(1, LidFolds).WithEase(Ease.OutBack));
    }

    public Wait Open()
    {
        GameApp.Current.Audio.Play("chest_open");
        for (var i = 0; i < inside.Count; i++)
        {
            var (thing, place) = inside[i];
            var after = LidFolds + BackGrows + i * Apart;
            thing.ScaleTo(1, Rises / 2).After(after);
            thing.MoveLocalTo(place, Rises).WithEase(Ease.OutBack).After(after);
        }
        all.PunchScale(.06f, .5f).WithEase(Ease.OutBack);
        return new Sequence().Then(lid.ScaleYTo(0, LidFolds).WithEase(Ease.InQuad)).Then(back.ScaleYTo(1, BackGrows).WithEase(Ease.OutBack));
    }
}
