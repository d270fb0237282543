using Parlour.Game.Shell;

namespace Parlour.Game.Economy;

/// <summary>Coins: won in levels, spent on furniture.</summary>
public sealed class CoinsManager() : GlobalPanelBase<CoinsManager>(GlobalPanelType.Money);
