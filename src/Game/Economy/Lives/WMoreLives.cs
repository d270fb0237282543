/*
 * Sells a full set of lives for gems and shows how the lives stand. Register builds all parts once
 * per window, those for different states in the same room, and Show then chooses among them. Show
 * runs on enabling, on each LifeManager update and on each change of gems, and works everything
 * out anew from the managers. A press on refill pays first, then adds the lives and closes.
 */
using System.Globalization;
using Parlour.Game.Shell;
using Parlour.Game.Shop;
using Parlour.Game.Social;

namespace Parlour.Game.Economy;

/// <summary>How many lives there are, when the next one comes, and all of them at once for gems.</summary>
public sealed class WMoreLives : WindowBase
{
    /// <summary>Gems for all lives.</summary>
    public const int REFILL_COST = 10;

    // The large heart makes room for the small ones.
    const float Small = .8f, Higher = 44;

    SceneObject large = null!, hearts = null!;
    /// <summary>
    /// Height of the large heart as built. Show starts from it, not from the present position, so
    /// repeated calls don't push the heart further up.
    /// </summary>
    float rest;
    Image lifeIcon = null!;
    Label livesText = null!, descText = null!;
    Button refillButton = null!, requestButton = null!, playButton = null!;

    static LifeManager Lives => LifeManager.Instance;

    public static void Register(GameApp app) => Register<WMoreLives>(app, "Decor/WMoreLives", (w, ui) =>
    {
        var panel = ui.Panel("Panel", 640, 250, 640, 600, "window_medium");
        var large = panel.BoxAround("Large heart", 960, 470, 430, 430);
        large.Rays(960, 470, 430, 15);
        w.lifeIcon = large.Picture("heart", 960, 470, 250, 230);
        w.lifeIcon.KeepAspect = true;
        w.livesText = large.Text("", 960, 460, Theme.OnColor(110, "#A50F28"));
        w.livesText.Object.Name = "number";
        (w.large, w.rest) = (large.Object, large.Object.Rect!.AnchoredPosition.Y);
        // Its rays stay below the ribbon.
        panel.Ribbon(Phrases.Of("ui_lives", "Lives"), Theme.Coral);
        panel.CloseButton();
        w.hearts = Heart.CreateRow(panel, 960, 577, 64).Object;
        w.descText = panel.TextBox("", 700, 622, 520, 80, Theme.Strong);
        w.descText.Object.Name = "description";
        w.refillButton = panel.Button("refill", "", 960, 760, 340, size: 40, height: 104);
        w.requestButton = panel.Button("request", Utilities.WithIcon("heart", Phrases.Of("request", "Ask")), 1125, 760, 200, Theme.Yellow, 36, 104);
        // Stands in the same place as refill, so only one of the two may be active; Show sees to
        // that.
        w.playButton = panel.Button("close", Phrases.Of("ok", "OK"), 960, 760, 300, size: 40, height: 104);
        ui.AroundWindow().CounterAbove(GlobalPanelType.Gem);
    });

    public override void OnWindowActivated() => StartTask(Calm.GuardDecision(refillButton.Object));

    protected override void Enabled()
    {
        Show();
        Lives.Updated.Add(Show);
        // Gems matter as well, because they decide whether refill can be pressed.
        GemsManager.Instance.OnValueUpdated.Add(Show);
    }

    protected override void Disabled()
    {
        Lives.Updated.Remove(Show);
        GemsManager.Instance.OnValueUpdated.Remove(Show);
    }

    void Show()
    {
        var endless = Lives.IsInfiniteLife;
        hearts.Active = !endless;
        large.LocalScale = new(endless ? 1 : Small);
        // With endless lives the row of small hearts is hidden and the large one goes back to its
        // full size and built height.
        large.Rect!.AnchoredPosition = new(0, endless ? rest : rest + Higher);
        // Three pictures: endless, at least one life, and none left.
        lifeIcon.SpriteName = endless ? "infinite_life" : Lives.CurrentLives > 0 ? "heart" : "life_empty";
        livesText.Text = endless ? "" : Lives.CurrentLives.ToString(CultureInfo.InvariantCulture);
        descText.Text = endless ? $"{Phrases.Of("unlimited_lives_end", "Unlimited lives end in")} {Time(Lives.GetInfiniteLiveTimeLeft())}"
            : Lives.IsFull ? Phrases.Of("full_live_notif", "Your lives are full!")
            : $"{Phrases.Of("next_life_in", "Next life in")} {Time(Math.Ceiling(Lives.GetNextLiveTimeLeft()))}";
        // Nothing is for sale while lives are endless or full.
        var isOffered = !endless && !Lives.IsFull;
        // It comes in the place of "OK" when endless lives end.
        if (isOffered && !refillButton.Object.Active) StartTask(Calm.GuardDecision(refillButton.Object));
        // Must come after the check above, which reads the old state to notice that the button is
        // only now appearing.
        refillButton.Object.Active = isOffered;
        playButton.Object.Active = !refillButton.Object.Active;
        // Friends may have a life to spare; then both buttons share the room.
        var hasFriends = refillButton.Object.Active && FriendsManager.Instance.Count > 0;
        requestButton.Object.Active = hasFriends;
        // Measured from the middle, 960. At -110 and 310 wide, refill reaches from -265 to 45;
        // request, at 165 and 200 wide, from 65 to 265. That leaves 20 between them.
        var (place, width) = hasFriends ? (-110, 310) : (0, 340);
        refillButton.Object.Rect!.AnchoredPosition = new(place, refillButton.Object.Rect.AnchoredPosition.Y);
        refillButton.Object.Rect.Width = width;
        // The caption keeps 50 less than its button, so 260 or 290, and has to change along with
        // it.
        refillButton.Caption!.Object.Rect!.Width = width - 50;
        refillButton.Caption.Text = $"{Phrases.Of("refill", "Refill")}  {Utilities.WithIcon("gem", REFILL_COST)}";
        refillButton.Usable = GemsManager.Instance.HasAmount(REFILL_COST);
    }

    static string Time(double seconds) => CooldownManager.GetCooldownTextFromTimeLeft(seconds, shortened: true);

    protected override void OnButton(string name)
    {
        if (name == "request") Core.windowManager.ShowWindow("Decor/WAskLives");
        if (name == "gem") WShop.Open(ShopCategories.GemsPack);
        // The payment is tried last, so another button's name never costs gems. If it fails, the
        // window stays open and no lives are given.
        if (name != "refill" || !GemsManager.Instance.TrySubtract(REFILL_COST, GemSpending.RefillLives, useAnimation: true, "refill_lives")) return;
        // AddLives stops at the maximum: with 2 left, adding 5 gives 5.
        Lives.AddLives(LifeManager.MaxLives);
        WrapperClass.LogEvent("buy_lives");
        App.Audio.Play("life");
        Close();
    }
}
