using System.Numerics;
using Parlour.Game.Player;

namespace Parlour.Game.Shell;

/// <summary>
/// Base of the manager of a currency: it changes the total in the record, saves it, and shows the player what happened. Counters need no
/// binding: each one that shows counts along, and what is gained flies to the one that lies on top.
/// </summary>
public abstract class GlobalPanelBase<T>(GlobalPanelType type) : Singleton<T> where T : GlobalPanelBase<T>, new()
{
    const float TooLittle = .001f;

    static readonly Color Gain = "#A6EE6B", Loss = "#FF8272";

    readonly CurrencyKind kind = CurrencyKind.Of(type);

    /// <summary>After each change of the total.</summary>
    public Signal OnValueUpdated { get; } = new();

    /// <summary>Picture of the currency, on its own and in texts.</summary>
    protected virtual string IconName => kind.Icon;

    public double GetTotalValue() => kind.Get(SaveManager.playerData);

    /// <summary>
    /// Adds to the total. Animated, it flies to the counter from a point of the screen (see <see cref="SceneObject.ScreenPoint"/>), by default
    /// from the middle. The texts say for reports where it came from.
    /// </summary>
    public virtual void Add(double amount, bool useAnimation = false, Vector2 fromPosition = default, string freeCollectionType = "", string actionType = "")
    {
        if (Math.Abs(amount) <= TooLittle) return;
        if (useAnimation)
        {
            if (type != GlobalPanelType.Point) App.Audio.Play("coin");
            if (fromPosition == default) fromPosition = new Vector2(App.Screen.Width, App.Screen.Height) / 2;
            FlyTo.Burst(IconName, fromPosition, GlobalPanelController.Top(type), amount);
            Say("+", amount, fromPosition, Gain, up: true);
        }
        Change(amount);
    }

    public bool HasAmount(double amount) => GetTotalValue() >= amount;

    /// <summary>Takes a price. False, and nothing changed, when there is less.</summary>
    public bool TrySubtract(double amount, bool useAnimation = false, string actionType = "")
    {
        if (!HasAmount(amount)) return false;
        Subtract(amount, useAnimation, actionType);
        return true;
    }

    /// <summary>Takes from the total, all of it if there is less.</summary>
    public virtual void Subtract(double amount, bool useAnimation = false, string actionType = "")
    {
        if (Math.Abs(amount) <= TooLittle) return;
        if (type == GlobalPanelType.Money) App.Audio.Play("money_spent");
        if (useAnimation)
        {
            var counter = GlobalPanelController.Top(type);
            counter.WaitUntilIn();
            Say("-", amount, counter.RestingPoint, Loss, up: false);
        }
        Change(-amount);
    }

    void Say(string sign, double amount, Vector2 at, Color color, bool up)
        => TooltipManager.Instance.ShowGotSomethingText(Utilities.WithIcon(IconName, sign + Utilities.AddCommas(Math.Truncate(amount))), at, color, top: up);

    void Change(double by)
    {
        kind.Change(by);
        SaveManager.SaveGame();
        GlobalPanelController.UpdateAll(type);
        OnValueUpdated.Raise();
    }
}
