/*
 * Highlights a piece with two additive sprites: a copy of its own picture over it, and a glow on
 * its parent at the foot. Show switches both and Flash lights the copy alone for a moment; the
 * glow's active state doubles as the record of whether the piece is chosen.
 */
using System.Numerics;

namespace Parlour.Game.FreeDecor;

/// <summary>Marks the chosen piece: it shines, and a soft light breathes around its foot.</summary>
sealed class PieceLight
{
    const float Shines = .17f, Breathes = .9f, Wider = 1.25f, FootHeight = .18f;

    readonly SpriteRenderer shine, ground;

    public PieceLight(SpriteRenderer piece, Vector2 outline)
    {
        shine = piece.Object.AddChild("Shine").Add<SpriteRenderer>(s => (s.Sprite, s.Additive, s.Color) = (piece.Sprite, true, Color.White.WithAlpha(Shines)));
        var foot = piece.Object.Parent!.AddChild("Light");
        ground = foot.Add<SpriteRenderer>(s => (s.SpriteName, s.Additive) = ("free_pick", true));
        foot.LocalPosition = new(0, FootHeight - outline.Y / 2);
        // An outline 2 wide gives a glow 2.5 wide, whatever the width of its picture; the lower
        // bound of 1 keeps the divisor from being zero.
        foot.LocalScale = new(Wider * outline.X * ScreenSpace.UnitsPerWorldUnit / MathF.Max(1, ground.Sprite!.Size.X));
        shine.Object.Active = foot.Active = false;
    }

    public void SetOrder(int piece) => (ground.Order, shine.Order) = (piece - 1, piece + 1);

    public void Show(bool on)
    {
        shine.Object.Active = ground.Object.Active = on;
        // Ends the running loop first, so that a second Show(true) doesn't leave two fades on one
        // opacity.
        shine.App.Tweens.Stop(ground.Object);
        if (!on) return;
        ground.Object.Opacity = 1;
        ground.Object.FadeTo(.7f, Breathes).WithEase(Ease.InOutSine).Loop(backAndForth: true);
    }

    /// <summary>The whole piece lights up once.</summary>
    public void Flash()
    {
        shine.Object.Active = true;
        shine.Object.Change(.6f, 0, .35f, a => shine.Color = Color.White.WithAlpha(a)).OnDone(() =>
        {
            shine.Color = Color.White.WithAlpha(Shines);
            // A piece that isn't chosen goes dark again after the flash, a chosen one keeps its
            // shine.
            shine.Object.Active = ground.Object.Active;
        });
    }
}
