using Parlour.Game.Economy;
using Parlour.Game.Shell;
using Parlour.Game.Shop;

namespace Parlour.Game.Decor;

// What the buttons do, by their names.
public sealed partial class DecorSceneController
{
    /// <summary>Buttons of the top bar and others that stand in no row.</summary>
    static readonly Dictionary<string, Action<DecorSceneController>> Actions = new()
    {
        ["play"] = hub => hub.Play(),
        ["lives"] = hub => hub.Open("Decor/WMoreLives"),
        ["star"] = hub => hub.Open("Decor/WCoreLoop"),
        ["star_box"] = hub => hub.OpenStarBox(),
        ["treasure_chest"] = hub => hub.Open("Decor/WIAPChest"),
        ["settings"] = hub => hub.Open("AllScene/WSettings"),
        ["prestige"] = hub => hub.Open("Decor/WPrestige"),
        ["money"] = hub => hub.OpenAlone("Decor/WShop"),
        ["gem"] = hub => hub.OpenAlone("Decor/WShop", ShopCategories.GemsPack),
        ["seasonal_coupon"] = hub => hub.Open("Decor/WSeasonLoop"),
    };

    /// <summary>The room's buttons don't answer.</summary>
    public bool blockClick { get; private set; }

    void IButtonListener.ButtonPressed(string name) => OnButtonClicked(name);

    /// <summary>Does what the button of that name does, for whoever sends the player on. Ignored while a window is open or the player leaves.</summary>
    public void OnButtonClicked(string name)
    {
        if (Core.isLoadingScene || blockClick || isLoadingM3 || Core.windowManager.currentActiveWindow != null) return;
        TooltipManager.Instance.HideTooltipImmediately();
        if (Teach()) return;
        if (Actions.TryGetValue(name, out var action)) action(this);
        else if ((Hub.Instance.Buttons.Find(b => b.Name == name) ?? buttons.Select(side => side.Find(name)).FirstOrDefault(b => b != null)) is { } button) Press(button);
    }

    void Press(HubButton button)
    {
        if (button.Locked() is { Length: > 0 } reason) TooltipManager.Instance.ShowTooltip((Object.FindDeep(button.Name) ?? Object.FindDeep(HubButtons.MoreOf(button.Side)))!, "", reason, width: 350);
        else if (button.Window.Length == 0) Try(button.Pressed);
        else if (button.ClearsScreen) OpenAlone(button.Window);
        else Open(button.Window);
    }

    /// <summary>Opens a window over the room screen.</summary>
    public void Open(string window, object? data = null)
    {
        if (HasWindow(window)) Core.windowManager.ShowWindow(window, data);
    }

    /// <summary>Opens a window for which everything around the room makes way; it comes back by itself when no window is open any more.</summary>
    public void OpenAlone(string window, object? data = null)
    {
        if (!HasWindow(window)) return;
        TweenOutAllUI();
        Open(window, data);
        isCleared = true;
    }

    bool isCleared;

    protected override void Update()
    {
        ShowPrize();
        if (!isCleared || Core.windowManager.currentActiveWindow != null || Core.isLoadingScene || isLoadingM3) return;
        isCleared = false;
        TweenInAllUI();
    }

    void OpenStarBox()
    {
        if (LevelStar.Instance.HasReachedBoxTarget) Open("Decor/WOpenStarBox");
        else Open("Decor/WStarBoxInfo");
    }

    bool Back()
    {
        if (Core.blockInput || Core.isLoadingScene || Core.windowManager.currentActiveWindow != null) return true;
        App.UiSounds.Raise("button_click");
        if (decorShopManager is { IsOpen: true } shop) shop.HideDecorSelection();
        else if (freeDecorSceneController?.Back() == true) return true;
        else OnButtonClicked("settings");
        return true;
    }
}
