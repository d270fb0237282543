using Parlour.Engine;
using Parlour.Game.Decor;
using Parlour.Game.Economy;
using Parlour.Game.Foundation;
using Parlour.Game.Player;

namespace Parlour.Game.Shell;

/// <summary>Every manager of the game, in the order in which they are made: one may rely on those before it.</summary>
static class Managers
{
    static readonly Action<SceneObject>[] All =
    [
        on => on.GetOrAdd<GlobalLogHandler>(),
        Make<WindowManager>,
        Make<CooldownManager>,
        Make<TimeManager>,
        Make<AudioController>,
        Make<TooltipManager>,
        Make<CoinsManager>,
        Make<GemsManager>,
        Make<SeasonalCurrencyManager>,
        Make<PointsManager>,
        Make<LifeManager>,
        Make<PrestigeManager>,
    ];

    public static void Create(Core core)
    {
        foreach (var make in All)
            try { make(core.Object); }
            catch (Exception e) { core.App.Log.Error("A manager can't be made", e); }
    }

    // One that was needed earlier exists already.
    static void Make<T>(SceneObject on) where T : Singleton<T>, new()
    {
        if (on.App!.SingleOrNone<T>() is not { IsAlive: true }) on.App.SetSingle(on.Add<T>());
    }
}
