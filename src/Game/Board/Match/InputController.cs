using System.Numerics;

namespace Parlour.Game.Board;

public enum ControlMode
{
    /// <summary>Presses go to the level's rule.</summary>
    Regular,

    /// <summary>Presses go to whoever waits for a slot, such as a booster.</summary>
    Click,

    /// <summary>Presses are ignored.</summary>
    Autopilot,
}

/// <summary>Where the player's presses on the board go.</summary>
public sealed class InputController(Level level)
{
    // The rule has got the press and waits for its end.
    bool isHeld;


    public ControlMode currentMode { get; private set; }

    /// <summary>Called with the pressed slot in <see cref="ControlMode.Click"/>.</summary>
    public Action<Slot>? onClick;

    public void ChangeMode(ControlMode mode) => currentMode = mode;

    /// <summary>False while the game is paused, before the level's first move and after its end.</summary>
    public bool IsControl() => level.App.Time.Scale != 0 && level.Session.isPlaying;

    public void Press(Slot slot)
    {
        if (!IsControl()) return;
        isHeld = currentMode == ControlMode.Regular;
        if (isHeld) level.Rule.Press(slot);
        else if (currentMode == ControlMode.Click) onClick?.Invoke(slot);
    }

    /// <summary>The pointer, still down, has moved; both are places on the field.</summary>
    public void Follow(Vector2 start, Vector2 point)
    {
        if (isHeld && IsControl()) level.Rule.Follow(start, point);
    }

    /// <summary>The pointer has come up, or the press is lost.</summary>
    public void Release(bool isLost)
    {
        if (!isHeld) return;
        isHeld = false;
        if (isLost || !IsControl()) level.Rule.Cancel();
        else level.Rule.Release();
    }
}
