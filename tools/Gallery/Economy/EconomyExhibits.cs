using Parlour.Engine;
using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Gallery.Economy;

/// <summary>Lives, stars, presents and advertisements.</summary>
static class EconomyExhibits
{
    public static readonly IReadOnlyList<Exhibit> All =
    [
        Window("lives", "Decor/WMoreLives", r => (r.lives, r.totalGems) = (2, 25)),
        Window("lives-none", "Decor/WMoreLives", r => (r.lives, r.totalGems) = (0, 3)),
        Window("lives-endless", "Decor/WMoreLives", r => r.infiniteLife = new(2026, 3, 14, 12, 30, 0)),
        Exhibit.OfUi("lives-counter", ui => ui.Lives(960, 540), 320, 120),
        new("star-earned", game => LevelStar.Instance.ShowStarAnim(game.App.Root.FindDeep("Canvas")!, new(1624, 986), new(1680, 92), () => { }))
            { Start = Room(), Times = Exhibit.Every(12, 12) },
        new("advertisement", game =>
        {
            Advertisements.Instance.ShowAd(AdsTarget.None, () => { });
            game.Seconds(2);
        }) { Start = Room() },
    ];

    static Ui Canvas(TestGame game) => new Ui(game.App.Root.FindDeep("Canvas")!).At(.5f, 1);

    static Exhibit Window(string name, string path, Action<PrivateData>? change = null) => new(name, game =>
    {
        Core.windowManager.ShowWindow(path);
        game.Seconds(.6);
    }) { Start = Room(change) };

    static TestOptions Room(Action<PrivateData>? change = null) => new()
    {
        Save = Players.Ada(a => change?.Invoke(a.privateData)),
        Scene = scene =>
        {
            var canvas = scene.AddChild("Canvas");
            canvas.Add<Canvas>(c => c.SortingLayer = "UI Canvas");
            new Ui(canvas).Stretched("client_bg_0", 0, 0, 1920, 1080).Object.Add<CoverScreen>();
        },
    };
}
