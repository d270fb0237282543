using System.Globalization;
using System.Numerics;
using Parlour.Game.Player;

namespace Parlour.Game.FreeDecor;

/// <summary>A piece that stands in the free room. It is chosen by a press, follows the pointer, and comes to rest where its table lets it.</summary>
public sealed class FreeDecorItemsController : Component, IPressable, IDraggable
{
    public const float MIN_SCALE = .7f, MAX_SCALE = 1.3f;

    /// <summary>In the hand it shows before all others, wherever it will stand.</summary>
    const int InHand = 9_000;

    const float Step = .1f, Falls = .08f, Squashes = .16f, Lifted = 1.04f;

    /// <summary>The soft edge of a drawing beyond the piece's outline, in units.</summary>
    const float Rim = 1.2f;

    FreeDecorSceneController room = null!;
    SpriteRenderer picture = null!;
    PieceLight light = null!;
    Vector2 grip;
    int order;

    public FreeDecorDataRow decorData { get; private set; } = null!;
    public FreeDecorSaveData Record { get; private set; } = null!;
    public string uniqueId => Record.uniqueId!;
    public bool flip { get; private set; }
    public float Scale { get; private set; } = 1;

    /// <summary>Its place among the pieces: higher ones stand in front.</summary>
    public int SortingOrder
    {
        get => order;
        set
        {
            order = value;
            Draw(FreeDecorSceneController.DrawOrder(value));
        }
    }

    void Draw(int at)
    {
        picture.Order = at;
        light.SetOrder(at);
    }

    /// <summary>The middle and the size of its outline. Drawings have a shadow only below and beside it, so the upper edge tells.</summary>
    public Vector2 Place { get => Object.LocalPosition; private set => Object.LocalPosition = value; }
    public Vector2 Size => Outline * Scale;

    Vector2 Outline
    {
        get
        {
            if (picture.Sprite is not { } sprite) return default;
            var margin = sprite.Size.Y - sprite.Max.Y + Rim;
            return Vector2.Max(default, sprite.Size - new Vector2(2 * margin)) / ScreenSpace.UnitsPerWorldUnit;
        }
    }

    public static FreeDecorItemsController Create(FreeDecorSceneController room, FreeDecorSaveData record, FreeDecorDataRow row, int order)
    {
        var o = new SceneObject(row.DecorName);
        var piece = o.Add<FreeDecorItemsController>(p => (p.room, p.Record, p.decorData) = (room, record, row));
        room.Object.AddChild(o);
        piece.UpdateFromPlayerData();
        piece.SortingOrder = order;
        return piece;
    }

    protected override void Created()
    {
        var item = Object.AddChild(decorData.Key);
        picture = item.Add<SpriteRenderer>(s => (s.SpriteName, s.CatchesPointer) = (decorData.ImageName, true));
        foreach (var extra in decorData.Additional)
            if (extra.Split(':') is [var key, var text] && key.Equals("sprite_alpha", StringComparison.OrdinalIgnoreCase) && float.TryParse(text, CultureInfo.InvariantCulture, out var alpha))
                picture.Color = Color.White.WithAlpha(Math.Clamp(alpha, 0, 1));
        light = new(picture, Outline);
    }

    /// <summary>Stands as its record says.</summary>
    public void UpdateFromPlayerData()
    {
        Still();
        var scale = Utilities.ToVector2(Record.scale);
        Scale = Math.Clamp(MathF.Abs(scale.Y) is > 0 and var s ? s : 1, MIN_SCALE, MAX_SCALE);
        flip = Record.flip;
        Place = Utilities.ToVector2(Record.position);
        SortingOrder = Record.sortingOrder;
        ShowScale();
    }

    /// <summary>Writes down how it stands; whoever calls saves.</summary>
    public void Save(int roomIdx)
    {
        Record.position = FreeDecorInventory.Text(new(MathF.Round(Place.X, 3), MathF.Round(Place.Y, 3)));
        Record.scale = FreeDecorInventory.Text(new(flip ? -Scale : Scale, Scale));
        (Record.sortingOrder, Record.flip, Record.hasPlaced, Record.freeDecorRoom) = (order, flip, true, roomIdx);
    }

    void ShowScale() => Object.LocalScale = new(flip ? -Scale : Scale, Scale);

    /// <summary>Larger or smaller; its foot stays where it is.</summary>
    public void SetScale(float scale)
    {
        Still();
        scale = Math.Clamp(scale, MIN_SCALE, MAX_SCALE);
        Place += new Vector2(0, Outline.Y * (scale - Scale) / 2);
        Scale = scale;
        ShowScale();
    }

    // Rounded, or three steps up wouldn't end at the limit.
    public void SetScaleUp() => SetScale(MathF.Round(Scale + Step, 3));
    public void SetScaleDown() => SetScale(MathF.Round(Scale - Step, 3));

    public void FlipHorizontal()
    {
        flip = !flip;
        ShowScale();
        picture.Object.Change(-1, 1, .18f, x => picture.Object.LocalScale = new(x, 1));
    }

    /// <summary>Shows whether it is the chosen one.</summary>
    public void Light(bool isChosen)
    {
        light.Show(isChosen);
        if (isChosen) Squash();
    }

    public void Flash() => light.Flash();

    void Squash() => picture.Object.Change(0, 1, Squashes, t =>
    {
        var by = MathF.Sin(t * MathF.PI);
        picture.Object.LocalScale = new(1 + .02f * by, 1 - .03f * by);
        picture.Object.LocalPosition = new(0, -.015f * by * Outline.Y);
    });

    /// <summary>Comes to rest; the piece counts as standing there at once.</summary>
    public void ConstrainColliders()
    {
        var areas = decorData.Colliders.Select(name => FreeDecorData.Instance.Areas.GetValueOrDefault(name)).OfType<RestingArea>().ToList();
        if (Resting.Find(decorData.ColliderDirection, areas, Place, Size) is not { } rest) return;
        // The picture follows, so that whatever is saved meanwhile is where the piece ends.
        var from = (Place - rest) / Object.LocalScale;
        Place = rest;
        App.Tweens.Stop(picture.Object);
        picture.Object.LocalScale = Vector2.One;
        picture.Object.Change(1, 0, Falls, t => picture.Object.LocalPosition = from * t).OnDone(Squash);
    }

    void Still()
    {
        App.Tweens.Stop(picture.Object);
        (picture.Object.LocalPosition, picture.Object.LocalScale) = (default, Vector2.One);
    }

    /// <summary>Leaves the room for a point of the screen.</summary>
    public void Leave(Vector2 to)
    {
        const float seconds = .24f;
        picture.CatchesPointer = false;
        Light(false);
        Object.MoveLocalTo(App.Camera.ScreenToWorld(to), seconds).WithEase(Ease.InQuad);
        Object.ScaleTo(.05f, seconds).WithEase(Ease.InQuad).OnDone(Object.Destroy);
    }

    Vector2 Under(PointerPress press) => App.Camera.ScreenToWorld(press.Point);

    void IPressable.Pressed(PointerPress press)
    {
        if (!room.IsUsable) return;
        // Who only wants to choose it must not move it.
        press.FollowsAtOnce = room.IsHeld(this);
        press.MayWander = !press.FollowsAtOnce;
        room.SelectItem(this);
        grip = Place - Under(press);
    }

    bool IDraggable.DragStarted(PointerPress press)
    {
        if (!room.IsUsable || room.DecorItemSelected != this) return false;
        Still();
        App.Audio.Play("furniture_lift");
        picture.Object.ScaleTo(Lifted, Falls);
        Draw(InHand);
        room.Carry(true);
        return true;
    }

    // From the place under the pointer, so that a resized window doesn't tear them apart.
    void IDraggable.Dragged(PointerPress press) => Place = Under(press) + grip;

    void IDraggable.DragEnded(PointerPress press)
    {
        Still();
        App.Audio.Play("furniture_drop");
        SortingOrder = order;
        room.Carry(false);
        ConstrainColliders();
        room.Dust(Place - new Vector2(0, Size.Y / 2), Size.X);
    }

    void IPressable.Released(PointerPress press, bool click)
    {
        if (room.DecorItemSelected != this) return;
        if (click) ConstrainColliders();
        room.Rise();
    }
}
