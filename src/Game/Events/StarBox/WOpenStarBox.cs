using System.Collections;
using System.Numerics;
using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>A full star box opens and its presents hop out. "OK" or a press beside them takes them; closed in any other way, the box stays full.</summary>
public sealed class WOpenStarBox : WindowBase
{
    readonly List<SceneObject> tiles = [];
    List<RegularData> rewards = [];
    Ui ui;
    OpenedBox box = null!;
    Button okButton = null!, adsButton = null!;
    SceneObject beside = null!;
    bool hasWatchedAds;

    public static void Register(GameApp app) => Register<WOpenStarBox>(app, "Decor/WOpenStarBox", (w, ui) => w.Build(ui));

    void Build(Ui over)
    {
        ui = over;
        beside = ui.Beside("ok");
        beside.Active = false;
        ui.Rays(960, 690, 1150, 40);
        box = new(ui, 960, 720);
        okButton = ui.Button("ok", Phrases.Of("ok", "OK"), 960, 992, 320, size: 42, height: 108);
        adsButton = ui.AdButton("ads", "×2", 960, 720, 190, 38);
        okButton.Object.LocalScale = adsButton.Object.LocalScale = default;
        rewards = StarBoxRewards.Draw();
        // What comes on top is the last, except where that one counts twice for an advertisement.
        rewards.InsertRange(rewards.Count - (StarBoxRewards.HasAd ? 1 : 0), PrizeExtras.Of("star_box"));
    }

    public override void OnWindowActivated() => WindowController.closableByPressingBack = false;

    public override void OnWindowOpen() => StartTask(Show());

    // A press beside the presents takes them, also one too many on the message of an advertisement.
    public override void OnWindowReactivated() => StartTask(Calm.GuardDecision());

    IEnumerator Show()
    {
        yield return box.Open();
        for (var i = 0; i < rewards.Count; i++)
        {
            HopOut(i);
            yield return Wait.Seconds(PrizeHop.Between);
        }
        yield return Wait.Seconds(PrizeHop.Seconds);
        beside.Active = true;
        StartTask(Calm.GuardDecision());
        okButton.Object.ScaleTo(1, .35f).WithEase(Ease.OutBack);
        if (!StarBoxRewards.HasAd || !Advertisements.Instance.IsAdReady(AdsTarget.StarBox)) yield break;
        Utilities.AddShimmerEffect(tiles[^1], 1, .5f, 1);
        adsButton.Object.Position = tiles[^1].Position - new Vector2(0, 150) * Object.WorldScale;
        adsButton.Object.ScaleTo(1, .35f).WithEase(Ease.OutBack);
    }

    void HopOut(int number)
    {
        tiles.Add(PrizeHop.Out(box.Inside, rewards, number, 740, 320, 190));
        box.Punch();
    }

    protected override void OnButton(string name)
    {
        if (name == "ads") AskForAd();
        else Take();
    }

    void Take()
    {
        // The counters around the room are the ones to fly to as soon as the window is leaving.
        Close();
        Utilities.AddRegular(rewards, tiles);
        if (hasWatchedAds) Utilities.AddRegular(rewards[^1]);
        LevelStar.Instance.NextBox();
    }

    void AskForAd() => Advertisements.Instance.OfferAd(AdsTarget.StarBox, Phrases.Of("star_box", "Star Box"), Phrases.Of("ads_free_item", "Watch a short ad for one more present?"), AdsGranted);

    // The last present counts twice.
    void AdsGranted()
    {
        if (!IsAlive) return;
        hasWatchedAds = true;
        adsButton.Object.Active = false;
        var tile = tiles[^1];
        Utilities.RemoveShimmerEffect(tile);
        tile.Get<Image>()!.SpriteName = "check_bg";
        tile.SetAmount(rewards[^1].WithAmount(rewards[^1].amount * 2));
        tile.PunchScale(.2f, .4f);
    }
}
