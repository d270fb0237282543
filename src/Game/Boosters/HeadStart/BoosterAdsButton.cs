using System.Collections;
using Parlour.Game.Board;
using Parlour.Game.Economy;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Boosters;

/// <summary>When a level gets tight: a booster of chance for an advertisement, once a level, for players who don't pay.</summary>
public sealed class BoosterAdsButton : Component
{
    public const float Width = 330;

    const int FromLevel = 27;

    Level level = null!;
    Button button = null!;

    /// <summary>Shows the button in its place, unless there is a reason not to.</summary>
    public static void Offer(SceneObject place, Level level)
    {
        if (SaveManager.playerData.publicData.currentLevelPlayed < FromLevel || Advertisements.AreFew || !Advertisements.Instance.IsAdReady(AdsTarget.BoosterAdsHelper)
            || level.Shared<Offered>().Once) return;
        level.Shared<Offered>().Once = true;
        var ui = new Ui(place, default, place.Rect!.Size);
        var middle = ui.Size / 2;
        var made = ui.AdButton("free booster", Phrases.Of("ui_free_booster", "Free booster"), middle.X, middle.Y, Width, 30);
        made.Argument = null;
        made.Object.Add<BoosterAdsButton>(b => (b.level, b.button) = (level, made));
    }

    // One offer a level.
    sealed class Offered { public bool Once; }

    protected override void Created()
    {
        button.SetHandler(Watch);
        Object.LocalScale = default;
        Object.ScaleTo(1, .5f).WithEase(Ease.OutBounce);
        level.Project.onLevelEnd.Add(Object.Destroy);
    }

    void Watch()
    {
        // Between two moves only, when nothing else runs.
        if (level.Rule.GetMode() != PlayingMode.Wait) return;
        button.Usable = false;
        Advertisements.Instance.ShowAd(AdsTarget.BoosterAdsHelper, () => SessionController.main?.StartTask(Give()), () => button.Usable = true);
    }

    IEnumerator Give()
    {
        Object.Active = false;
        var data = LevelData.Instance;
        data.usedBoosterID = [HeadStarts.Rows[level.Random.Next(HeadStarts.Rows.Length)]];
        data.AddLevelSpendingData(LevelSpendingType.HeadstartBoosterAds, 1);
        level.Input.ChangeMode(ControlMode.Autopilot);
        yield return HeadStarts.Place(level);
        level.Input.ChangeMode(ControlMode.Regular);
        // What large groups would leave, and which bombs mix, is another board's.
        level.Rule.SetMode(PlayingMode.Matching);
        Object.Destroy();
    }
}
