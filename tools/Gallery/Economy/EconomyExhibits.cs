/*
 * Lists windows and animations around lives, stars, rewards and advertisements, nearly all of them
 * over a picture of a room instead of in the decor scene. Window opens one by its path, and Room
 * supplies the save, with an optional change, and the scene behind it. The change belongs to the
 * start, so the values are there before the window opens.
 */
using Parlour.Engine;
using Parlour.Game.Economy;
using Parlour.Game.Foundation;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Gallery.Economy;

/// <summary>Lives, stars, presents and advertisements.</summary>
static class EconomyExhibits
{
    public static readonly IReadOnlyList<Exhibit> All =
    [
        Window("lives", "Decor/WMoreLives", r => (r.lives, r.totalGems, r.lastTimeLivesChanged) = (2, 25, new(2026, 3, 14, 9, 42, 0))),
        Window("lives-none", "Decor/WMoreLives", r => (r.lives, r.totalGems) = (0, 3)),
        Window("lives-endless", "Decor/WMoreLives", r => r.infiniteLife = new(2026, 3, 14, 12, 30, 0)),
        Exhibit.OfUi("lives-counter", ui => ui.Lives(960, 540), 320, 120),
        new("star-earned", game => LevelStar.Instance.ShowStarAnim(game.App.Root.FindDeep("Canvas")!, new(1624, 986), new(1680, 92), () => { }))
            { Start = Room(), Times = Exhibit.Every(12, 12) },
        Window("star-box-info", "Decor/WStarBoxInfo", r => (r.starBoxProgress, r.boxTargetLevel) = (2, 3)),
        Window("star-box-open", "Decor/WOpenStarBox", r => r.boxTargetLevel = 4) with { Times = Exhibit.Every(18, 12) },
        new("ad-question", game =>
        {
            Core.windowManager.ShowWindow("AllScene/WAdsConfirmation", new WConfirmationData(Phrases.Of("star_box", ""), Phrases.Of("ads_free_item", "")));
            game.Seconds(.6);
        }) { Start = Room() },
        new("reward", game =>
        {
            Core.windowManager.ShowWindow("AllScene/WClaimReward", new WClaimRewardData("Well done!", Utilities.ParseRegular(["100 money", "5 gem", "30 infinite_life"])));
            game.Seconds(.6);
        }) { Start = Room() },
        new("advertisement", game =>
        {
            // The pictures start half a second in and stand 0.4 s apart, so the twelfth shows the
            // advertisement at 4.9 s.
            Advertisements.Instance.ShowAd(AdsTarget.None, () => { });
            game.Seconds(.5);
        }) { Start = Room(), Times = Exhibit.Every(24, 12) },
    ];

    /// <summary>
    /// The 0.6 s pass before Times begin to count: star-box-open is filmed from 0.6 s to 3.9 s
    /// after it opens.
    /// </summary>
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
            // The name matters, as star-earned looks for Canvas to put its animation in.
            var canvas = scene.AddChild("Canvas");
            canvas.Add<Canvas>(c => c.SortingLayer = "UI Canvas");
            new Ui(canvas).Stretched("client_bg_0", 0, 0, 1920, 1080).Object.Add<CoverScreen>();
        },
    };
}
