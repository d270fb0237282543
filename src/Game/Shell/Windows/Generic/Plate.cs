namespace Parlour.Game.Shell;

/// <summary>What a message or question is about. The picture of it stands on the window's upper rim.</summary>
public enum Plate
{
    /// <summary>Anything else.</summary>
    Info,

    /// <summary>The saved game is damaged, back again, or can't be written.</summary>
    Save,

    /// <summary>No connection, or nothing came back.</summary>
    Offline,

    /// <summary>Something didn't work.</summary>
    Oops,

    /// <summary>The player may end the program.</summary>
    Quit,

    /// <summary>Somebody leaves, or is sent away.</summary>
    Leave,

    /// <summary>A thing or an offer goes.</summary>
    Sell,

    /// <summary>No places are left, or there could be more; or there are too few things.</summary>
    Full,
}

/// <summary>The plate drops onto the rim when its window has come.</summary>
sealed class DroppingPlate : Component
{
    const float Waits = .12f, Seconds = .25f, Falls = .4f, Height = 40;

    protected override void Start()
    {
        var rest = Object.Rect!.AnchoredPosition;
        Object.Opacity = 0;
        Object.Change(0, 1, Seconds, t =>
        {
            var above = MathF.Max(0, 1 - t / Falls);
            var squash = MathF.Sin(MathF.Max(0, t - Falls) / (1 - Falls) * MathF.PI);
            Object.Opacity = 1 - above;
            Object.Rect.AnchoredPosition = rest + new System.Numerics.Vector2(0, Height * above);
            Object.LocalScale = new(1 + .06f * squash, 1 - .08f * squash);
        }).After(Waits).WithEase(Ease.Linear).InRealTime().Surviving();
    }
}
