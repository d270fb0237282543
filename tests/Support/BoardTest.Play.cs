using Parlour.Game.Board;

namespace Parlour.Tests.Support;

// The player's hand and eye.
public sealed partial class BoardTest
{
    /// <summary>Taps a cell and lets everything settle that follows.</summary>
    public void Tap(int x, int y)
    {
        Press(x, y);
        Settle();
    }

    /// <summary>Taps a cell and does nothing more.</summary>
    public void Press(int x, int y) => Level.Rule.Press(this[x, y]);

    /// <summary>Steps frames until the level waits for the player or is over.</summary>
    public void Settle(double limit = 60)
    {
        var end = App.Time.Now + limit;
        do
        {
            Step();
            if (App.Time.Now > end) throw new GameFailure($"The board doesn't come to rest: {level!.Rule.GetMode()}\n{Read()}");
        } while (level!.Rule.GetMode() != PlayingMode.Wait && level.Outcome == LevelOutcome.Open);
    }

    /// <summary>Lets game time pass.</summary>
    public void Seconds(double seconds)
    {
        if (level == null) Start();
        for (var n = (int)Math.Ceiling(seconds / Frame - .001); n > 0; n--) Step();
    }

    /// <summary>Steps frames until the condition holds.</summary>
    public void Until(Func<bool> condition, double limit = 10)
    {
        for (var end = App.Time.Now + limit; !condition();)
        {
            Step();
            if (App.Time.Now > end) throw new GameFailure($"It didn't come true in {limit} s: {level!.Rule.GetMode()}\n{Read()}");
        }
    }

    /// <summary>The board in characters, rows from above, joined by " / ".</summary>
    public string Read()
    {
        var field = Level.Field;
        var area = Level.Design.area;
        return string.Join(" / ", Enumerable.Range(0, area.height).Reverse().Select(y => string.Join(' ', Enumerable.Range(0, area.width).Select(x => Sign(field[x, y])))));
    }

    char Sign(Slot? slot)
    {
        if (slot == null) return '.';
        if (((ISlotContent?)slot.block ?? slot.chip) is not { } top) return '_';
        if (top is SimpleChip { color: var color }) return color.IsPhysicalColor() ? BoardDrawing.Colors[(int)color] : '?';
        foreach (var (sign, piece) in legend) if (piece.Split(' ')[0] == top.Name) return sign;
        return top.Name[0];
    }

    void Step()
    {
        App.Step(Frame);
        Check();
    }

    void Check()
    {
        if (errors.Count == 0) return;
        var all = string.Join('\n', errors);
        errors.Clear();
        throw new GameFailure(all);
    }
}
