using Parlour.Engine;

namespace Parlour.Tests.Support;

/// <summary>How a <see cref="TestGame"/> begins.</summary>
public sealed record TestOptions
{
    /// <summary>The device's clock at the start; it moves with the frames.</summary>
    public DateTimeOffset Now { get; init; } = new(2026, 3, 14, 10, 0, 0, TimeSpan.Zero);

    public int Seed { get; init; } = 1;

    /// <summary>A scene of the test's own, shown instead of the game's first one.</summary>
    public Action<SceneObject>? Scene { get; init; }
}
