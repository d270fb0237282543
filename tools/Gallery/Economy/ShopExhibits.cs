/*
 * Shows what the player sees around a purchase, over a picture of a room. One exhibit buys through
 * IAPManager, while the others call Delivery.Thank themselves, on time or late, with no purchase
 * before it. InRoom runs the action and gives it 0.8 s.
 */
using Parlour.Engine;
using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Gallery.Economy;

/// <summary>The shop, its offers, and what follows a purchase.</summary>
static class ShopExhibits
{
    public static readonly IReadOnlyList<Exhibit> All =
    [
        InRoom("purchase-test", _ => IAPManager.Instance.BuyIAP("m_gems_2")),
        InRoom("purchase-thanks", _ => Delivery.Thank(ShopData.Instance.Find("xl_bundle")!, isLate: false)),
        InRoom("purchase-late", _ => Delivery.Thank(ShopData.Instance.Find("xl_gems_2")!, isLate: true)),
    ];

    static Exhibit InRoom(string name, Action<TestGame> show, Action<PlayerData>? change = null, DateTimeOffset? now = null) => new(name, game =>
    {
        show(game);
        game.Seconds(.8);
    })
    {
        // With no time given the clock keeps the default of TestOptions, and with no change the
        // save stays as Players.Ada makes it.
        Start = new()
        {
            Now = now ?? new TestOptions().Now,
            Save = Players.Ada(a => change?.Invoke(a)),
            Scene = scene =>
            {
                var canvas = scene.AddChild("Canvas");
                canvas.Add<Canvas>(c => c.SortingLayer = "UI Canvas");
                new Ui(canvas).Stretched("client_bg_0", 0, 0, 1920, 1080).Object.Add<CoverScreen>();
            },
        },
    };
}
