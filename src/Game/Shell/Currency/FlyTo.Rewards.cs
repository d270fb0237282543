using System.Numerics;

namespace Parlour.Game.Shell;

// From a reward's picture to wherever the player will look for it.
public static partial class FlyTo
{
    const int MostIcons = 12;
    const float Large = 110, Away = 420;

    static readonly Dictionary<RegularType, GlobalPanelType> Counters = new()
    {
        [RegularType.Money] = GlobalPanelType.Money,
        [RegularType.Gem] = GlobalPanelType.Gem,
        [RegularType.SeasonalCurrency] = GlobalPanelType.SeasonalCurrency,
    };

    /// <summary>Where things without a counter go, and who hears of those that go to one.</summary>
    public sealed class Shelf
    {
        /// <summary>So much of a currency is on its way to its counter.</summary>
        internal Signal<GlobalPanelType, double> Flown { get; } = new();

        /// <summary>A point of the screen for a kind of reward; null where the scene has none.</summary>
        public Func<RegularType, Vector2>? Place { get; set; }
    }

    /// <summary>Lets a reward travel that the player is about to get; see <see cref="Utilities.AddRegular(IReadOnlyList{RegularData}, IReadOnlyList{SceneObject})"/>.</summary>
    internal static void Reward(RegularData reward, Vector2 from)
    {
        if (Counters.TryGetValue(reward.type, out var type)) Burst(CurrencyKind.Of(type).Icon, from, GlobalPanelController.Top(type), reward.amount);
        else Place(reward.texture, from, () => GameApp.Current.Single<Shelf>().Place?.Invoke(reward.type) ?? from - new Vector2(0, Away), 0, () => { }, Large);
    }

    /// <summary>For rewards that are the player's before they fly: counters wait until the result is called, which lets them fly from their pictures.</summary>
    public static Action<IReadOnlyList<SceneObject>> Later(IReadOnlyList<RegularData> rewards)
    {
        var holds = rewards.Where(r => Counters.ContainsKey(r.type)).Select(r => GlobalPanelController.Hold(Counters[r.type])).ToList();
        return pictures =>
        {
            for (var i = 0; i < pictures.Count; i++) Reward(rewards[i], pictures[i].ScreenPoint);
            holds.ForEach(release => release());
            holds.Clear();
        };
    }

    /// <summary>As many pictures of a currency as one can still tell apart, on their way to its counter.</summary>
    internal static void Burst(string icon, Vector2 from, GlobalPanelController counter, double amount)
    {
        var icons = amount < 1 ? 0 : (int)Math.Min(MostIcons, Math.Ceiling(amount));
        for (var i = 0; i < icons; i++) Counter(icon, from, counter, i);
        GameApp.Current.Single<Shelf>().Flown.Raise(counter.type, amount);
    }
}
