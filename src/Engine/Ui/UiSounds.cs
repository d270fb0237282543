namespace Parlour.Engine;

public sealed partial class GameApp
{
    /// <summary>Names of sounds that buttons and other widgets ask for; whoever plays sounds listens.</summary>
    public Signal<string> UiSounds { get; } = new();
}
