using Parlour.Game.Shell;

namespace Parlour.Game.Economy;

/// <summary>Coupons: collected during a season, spent on its room.</summary>
public sealed class SeasonalCurrencyManager() : GlobalPanelBase<SeasonalCurrencyManager>(GlobalPanelType.SeasonalCurrency);
