namespace Parlour.Game.Shell;

/// <summary>What testers can switch on in the credits, once they are in cheat mode. Each feature adds its own.</summary>
public sealed class TesterSwitches
{
    public List<(string Name, Action Switch)> All { get; } = [];
}
