using System.Numerics;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>A bubble over a spot of the room where something can be bought.</summary>
public sealed class DecorShopItemController : Component
{
    const float Size = 116, TipAway = 45, Comes = .26f, Goes = .14f;

    SceneObject body = null!, notice = null!;
    Tween? motion;

    public DecorDataRow decorData { get; private set; } = null!;

    /// <summary>The bubble is coming or going.</summary>
    public bool IsMoving => motion is { IsDone: false };

    /// <summary>Builds on a canvas that moves with the room.</summary>
    public static DecorShopItemController Create(Ui ui, DecorDataRow row, Action clicked)
    {
        var at = new Vector2(ScreenSpace.BaseWidth, ScreenSpace.BaseHeight) / 2 + row.IconPosition * new Vector2(ScreenSpace.UnitsPerWorldUnit, -ScreenSpace.UnitsPerWorldUnit);
        var bubble = ui.BoxAround(row.Category + " Marker", at.X, at.Y, Size, Size);
        // The bubble pops up as a whole; its button has movements of its own.
        var body = bubble.BoxAround("Bubble", at.X, at.Y, Size, Size);
        var (side, turn) = row.IconDirection switch
        {
            ArrowDirection.Up => (-Vector2.UnitY, 180),
            ArrowDirection.Left => (-Vector2.UnitX, -90),
            ArrowDirection.Right => (Vector2.UnitX, 90),
            _ => (Vector2.UnitY, 0),
        };
        var tip = at + side * TipAway;
        body.Picture("decor_bubble_arrow", tip.X, tip.Y).Object.LocalRotation = turn;
        var face = body.Picture("decor_bubble", at.X, at.Y);
        face.CatchesPointer = true;
        body.Picture($"decor_{row.RoomIdx}-{row.BaseName}_icon", at.X, at.Y, 66);
        var badge = body.Badge(Theme.Alert, "", at.X + 40, at.Y - 38, 42).Object.Parent!;
        body.Object.Add<Button>(b => b.Clicked.Add(clicked));
        return bubble.Object.Add<DecorShopItemController>(c => (c.decorData, c.body, c.notice) = (row, body.Object, badge));
    }

    /// <summary>Pops up, with a mark if the player can pay for it.</summary>
    public void Show()
    {
        notice.Active = RoomPurse.Current.Has(decorData.Price);
        if (Object.Active && !IsMoving) return;
        Object.Active = true;
        Object.LocalScale = default;
        Move(Full, Comes, Ease.OutBack, () => { });
    }

    public void Hide()
    {
        if (Object.Active) Move(0, Goes, Ease.InQuad, () => Object.Active = false);
    }

    void Move(float size, float seconds, Ease ease, Action done)
    {
        motion?.Stop();
        motion = Object.ScaleTo(size, seconds).WithEase(ease).OnDone(done);
    }

    // Where the room is small, bubbles stay large enough to be pressed.
    float Full => App.Screen.IsHigh ? 1.4f : 1;

    // Floats a little, each bubble in its own time.
    protected override void Update()
    {
        if (!IsMoving) Object.LocalScale = new(Full);
        body.Rect!.AnchoredPosition = new(0, 3.5f * MathF.Sin((float)((App.Time.Now * 1.9 + decorData.CategoryIdx * 1.3) % Math.Tau)));
    }
}
