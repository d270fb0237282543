using System.Numerics;

namespace Parlour.Game.Levels;

/// <summary>Something that stands beside the window before a level. It comes in after the window and leaves before it.</summary>
/// <param name="Object">What was built, at its place.</param>
/// <param name="Away">The way from there to where it can't be seen.</param>
/// <param name="Seconds">How long it takes to come in.</param>
public sealed record HeadStartSide(SceneObject Object, Vector2 Away, float Seconds)
{
    public const float Leaves = .2f;

    readonly Vector2 rest = Object.Rect!.AnchoredPosition;

    /// <summary>After it has come in.</summary>
    public Action Arrived { get; init; } = () => { };

    /// <summary>What it tells of has ended while it stood there.</summary>
    public Func<bool> IsOver { get; init; } = () => false;

    // In a large screen it isn't out of sight there.
    public void Hide() => (Object.Rect!.AnchoredPosition, Object.Opacity) = (rest + Away, 0);

    public void ComeIn()
    {
        Object.FadeTo(1, Seconds / 2).InRealTime();
        Object.MoveAnchoredTo(rest, Seconds).WithEase(Ease.OutBack).InRealTime().OnDone(Arrived);
    }

    public void Leave()
    {
        Object.FadeTo(0, Leaves).InRealTime();
        Object.MoveAnchoredTo(rest + Away, Leaves).WithEase(Ease.InQuad).InRealTime();
    }
}

/// <summary>Whoever has something to show before a level adds a function that builds it beside the window; nothing on days without it.</summary>
public sealed class HeadStartSides
{
    /// <summary>Before every level.</summary>
    public List<Func<Ui, IEnumerable<HeadStartSide>>> Left { get; } = [];

    /// <summary>Before those on which the quests help.</summary>
    public List<Func<Ui, IEnumerable<HeadStartSide>>> Right { get; } = [];
}
