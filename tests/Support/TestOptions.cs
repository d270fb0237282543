using Parlour.Engine;
using Parlour.Game.Foundation;
using Parlour.Game.Player;

namespace Parlour.Tests.Support;

/// <summary>How a <see cref="TestGame"/> begins.</summary>
public sealed record TestOptions
{
    /// <summary>Begins without a saved game.</summary>
    public bool FirstStart { get; init; }

    /// <summary>The saved game to begin with; see <see cref="Players"/>.</summary>
    public PlayerData Save { get; init; } = Players.Ada();

    /// <summary>The device's clock at the start; it moves with the frames.</summary>
    public DateTimeOffset Now { get; init; } = new(2026, 3, 14, 10, 0, 0, TimeSpan.Zero);

    public int Seed { get; init; } = 1;

    /// <summary>Begins in this level.</summary>
    public int? Level { get; init; }

    /// <summary>What draws and sounds; by default nothing does.</summary>
    public Func<Platform> Platform { get; init; } = () => new Platform();

    /// <summary>Servers and pages that the build has.</summary>
    public Addresses Addresses { get; init; } = new();

    /// <summary>For makers, with the debug panel.</summary>
    public bool IsDebugBuild { get; init; }

    /// <summary>A scene of the test's own, shown instead of the game's first one.</summary>
    public Action<SceneObject>? Scene { get; init; }
}
