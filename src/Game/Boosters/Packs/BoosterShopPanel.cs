/*
 * Puts the shop's offers into a sideways strip of cards with dots and a countdown. Register adds
 * it to the left side once the shop's level is reached, and Build sets the fields that Created
 * relies on. ShowTime asks the shop for new packs each second and rebuilds the cards if there are
 * some. Update turns the strip, with turned holding the time from which the wait is counted.
 */
using System.Numerics;
using Parlour.Game.Economy;
using Parlour.Game.Levels;
using Parlour.Game.Shell;

namespace Parlour.Game.Boosters;

/// <summary>The packs beside the window before a level: one in view, the next looks in. The strip turns by itself.</summary>
public sealed class BoosterShopPanel : Component
{
    const float Step = 422, TurnsAfter = 3, Turns = .3f, Appears = .25f, Away = 620, ComesIn = .2f;

    static readonly Color Here = "#2FA8AC", Elsewhere = "#E3BC7C";

    readonly List<BoosterPackCard> cards = [];
    readonly List<Label> dots = [];
    Ui strip;
    ScrollArea area = null!;
    Label time = null!;
    double turned;

    static BoosterShop Shop => BoosterShop.Instance;

    public static void Register(GameApp app) => app.Single<HeadStartSides>().Left.Add(ui => Shop.EnoughLevel ? [new(Build(ui), new Vector2(-Away, 0), ComesIn)] : []);

    static SceneObject Build(Ui ui)
    {
        var panel = ui.Panel("Packs", 46, 214, 524, 640, "window_gold");
        panel.Object.Get<Image>()!.BorderScale = .85f;
        panel.Ribbon(Phrases.Of("ui_booster_packs", "Today’s packs"), Theme.Yellow, 500, 36);
        panel.Object.Add<BoosterShopPanel>(p =>
        {
            p.area = panel.ScrollArea("Offers", 74, 284, 468, 460, bar: false, sideways: true);
            // 3 * 422 + 46 = 1312, less the 468 in view, leaves 844 to scroll: exactly two steps,
            // so the last card stops where the first does.
            p.area.Content!.Rect!.Size = new(BoosterShop.OFFER_COUNT * Step + 46, 460);
            p.strip = new Ui(p.area.Content, new(74, 284), p.area.Content.Rect.Size).At(0, 1);
            for (var i = 0; i < BoosterShop.OFFER_COUNT; i++) p.dots.Add(panel.Text("•", 308 + (i - 1) * 34, 772, new(58, Elsewhere), width: 40));
            p.time = panel.Pill(Theme.TimePill, "", 188, 798, 240);
        });
        return panel.Object;
    }

    protected override void Created()
    {
        // Must come before Fill: it makes sure that there are three offers, and each card looks up
        // its own by index.
        Shop.Update();
        Fill();
        ShowTime();
        Turned();
        area.Moved.Add(Turned);
        area.DragDone.Add(() => TurnTo(Page));
        App.Delays.Every(this, "packs", 1, 1, ShowTime);
    }

    /// <summary>
    /// A change of gems can make a pack affordable or too dear, which the buttons show by color.
    /// </summary>
    protected override void Enabled() => GemsManager.Instance.OnValueUpdated.Add(UpdateView);
    protected override void Disabled() => GemsManager.Instance.OnValueUpdated.Remove(UpdateView);

    void Fill()
    {
        foreach (var card in cards) card.Object.Destroy();
        cards.Clear();
        // Cards start 20 into the strip and lie 422 apart, so the next begins at 442 of the 468 in
        // view and shows its edge.
        for (var i = 0; i < BoosterShop.OFFER_COUNT; i++) cards.Add(BoosterPackCard.Create(strip, 94 + i * Step, 298, i));
    }

    void UpdateView() => cards.ForEach(c => c.UpdateView());

    void ShowTime()
    {
        if (Shop.Update())
        {
            Fill();
            area.Content!.Opacity = 0;
            area.Content.FadeTo(1, Appears);
        }
        time.Text = Phrases.Of("ui_new_packs", "New in {0}").Replace("{0}", CooldownManager.GetCooldownTextFromTimeLeft(Shop.TimeLeft, shortened: true));
    }

    /// <summary>The card in view, counted from 0.</summary>
    int Page => Math.Clamp((int)MathF.Round(area.Offset.X / Step), 0, BoosterShop.OFFER_COUNT - 1);

    void TurnTo(int page)
    {
        // The wait starts anew with each turn, also one that follows a drag.
        turned = App.Time.RealNow;
        area.ScrollTo(new Vector2(page * Step, 0), Turns);
    }

    void Turned()
    {
        for (var i = 0; i < dots.Count; i++) dots[i].Color = i == Page ? Here : Elsewhere;
    }

    protected override void Update()
    {
        // Whoever comes back from the shop finds the pack that they went for.
        if (area.IsDragged || turned == 0 || Core.windowManager.currentActiveWindow is not { } window || !Object.IsUnder(window)) turned = App.Time.RealNow;
        else if (App.Time.RealNow - turned < TurnsAfter) return;
        else if (IsPointerOver) turned = App.Time.RealNow;
        else TurnTo((Page + 1) % BoosterShop.OFFER_COUNT);
    }

    // A press must pay for the pack that it was meant for. Packs that come in under a resting pointer aren't told of it.
    bool IsPointerOver => App.Input.Hit(App.Input.Pointer)?.IsUnder(Object) == true;
}
