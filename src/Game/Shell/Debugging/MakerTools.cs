namespace Parlour.Game.Shell;

/// <summary>What makers can give themselves, and buttons for them, in the panel of <see cref="DebugPanelController"/>. Each feature adds its own.</summary>
public sealed class MakerTools
{
    /// <summary>Things of which makers name an amount, with the usual one.</summary>
    public List<(string Name, string Usual, Action<double> Add)> Amounts { get; } = [];

    public List<(string Name, string Text, Action Press)> Buttons { get; } = [];

    /// <summary>An amount in whole things, whatever was typed.</summary>
    public static int Whole(double amount) => (int)Math.Clamp(amount, int.MinValue / 2, int.MaxValue / 2);
}
