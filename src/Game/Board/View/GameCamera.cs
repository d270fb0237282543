using System.Numerics;

namespace Parlour.Game.Board;

/// <summary>Shows the board so that the cells in play fill the interface's <see cref="FieldArea"/>, in any window.</summary>
public sealed class GameCamera : Component
{
    // Half the height that shows, for an area that the board exceeds by a quarter.
    const float Half = .4f;

    /// <summary>Small boards would look coarse if they filled all of the area: at least so many cells fit into it.</summary>
    public const float FewestCells = 7;

    Level? level;
    Slide slide;

    public FieldArea? area { get; set; }

    /// <summary>The part in play has moved, and the view is still on its way there.</summary>
    public bool IsSliding => slide.Behind != 0;

    /// <summary>Half the height of the view that suits the cells in play.</summary>
    public float GetTargetSize()
    {
        if (level == null || area == null) return Object.Get<Camera>()!.HalfHeight;
        Vector2 canvas = App.Screen.CanvasSize, cells = Vector2.Max(level.Session.activeArea.size, new(FewestCells));
        var needed = cells * Project.slot_offset * canvas / area.size * Half;
        return MathF.Max(needed.X * canvas.Y / canvas.X, needed.Y);
    }

    /// <summary>Looks at a level's board from now on, also after the window or the part in play changes.</summary>
    public void ShowField(Level shown)
    {
        level = shown;
        slide = default;
        level.Project.onActiveAreaMoved.Add(Follow);
        ShowField();
    }

    void Follow()
    {
        var before = Object.Position.Y;
        ShowField();
        slide.Add(before - Object.Position.Y);
        ShowField();
    }

    protected override void Update()
    {
        if (slide.Step(App.Time.RealDelta)) ShowField();
    }

    public void ShowField()
    {
        if (level == null || area == null) return;
        var size = GetTargetSize();
        Object.Get<Camera>()!.HalfHeight = size;
        var cells = level.Session.activeArea;
        var middle = ((Vector2)cells.position + (Vector2)cells.size / 2) * Project.slot_offset;
        // The board stands in the middle of its area, not of the window.
        Object.Position = middle - area.position * (2 * size / App.Screen.CanvasSize.Y) + new Vector2(0, slide.Behind);
    }

    /// <summary>How far the lowest of some cells lies below everything that shows, one cell more.</summary>
    public float AboveView(Foundation.area cells) => Object.Position.Y + Object.Get<Camera>()!.HalfHeight - (cells.down - 1) * Project.slot_offset;

    protected override void Created() => App.Screen.Resized.Add(ShowField);
    protected override void Destroyed() => App.Screen.Resized.Remove(ShowField);
}
