using System.Collections;
using System.Numerics;
using Parlour.Game.Board;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

// Reached goals, the bonus, and what follows a won or lost level.
public sealed partial class LevelInterface
{
    const float BehindJingle = .25f, StaysInSight = .9f;

    int coins, coinsFlying;

    public override IEnumerator? CelebrateGoals(Level level)
    {
        App.Audio.Music.Volume = BehindJingle;
        App.Audio.Play("level_complete");
        if (Session.Result!.Pay.Coins > 0)
        {
            screen.goals.ShowCoins(coins = LevelRule.defaultBonusCoins);
            level.Project.onBonusCoin.Add(PayCoin);
        }
        // The picture of the won level is large, so it is fetched while the player looks at the ribbon.
        var pages = App.Sprites.PagesOf(["won", "events"]);
        App.Platform.Prepare(pages);
        var show = screen.Object.AddChild(new SceneObject("Celebration") { Rect = UiRect.Fill() });
        show.Add<Dimmer>();
        var ui = new Ui(show);
        ui.Picture("fx_rays", 960, 430, 980).Object.RotateBy(-90, 15).WithEase(Ease.Linear);
        // The stars are kept for the last picture.
        var ribbon = StarRibbon.Create(ui);
        ribbon.Object.Rect!.AnchoredPosition -= new Vector2(0, 170);
        ribbon.RollIn();
        yield return Glance.For(StaysInSight);
        ribbon.Object.ScaleTo(.6f, .14f).WithEase(Ease.InQuad);
        yield return show.FadeTo(0, .14f);
        show.Destroy();
        yield return Wait.Until(() => App.Platform.Prepare(pages));
    }

    public override void OfferToSkipBonus(Level level) => ShowPage("SkipBonus");

    void PayCoin(Vector2 place)
    {
        coinsFlying++;
        FlyTo.Place("money", camera.Object.Get<Camera>()!.WorldToScreen(place), () => screen.goals.purse!.ScreenPoint, 0, () =>
        {
            coinsFlying--;
            screen.goals.ShowCoins(++coins);
            screen.goals.purse!.Jump();
        });
    }

    public override IEnumerator? Win(Level level)
    {
        yield return Wait.Until(() => coinsFlying == 0);
        screen.pages.HideAll();
        if (Session.Kind.IsNormal) yield return WonShows.Play(screen.Object);
        var won = new WonLevel(StarsOf(level), Session.Result!.Pay, level.Session.GetMovesCount(), level.Session.score) { Prizes = Session.Kind.Prizes() };
        var picture = WonPicture.Create(screen.ui, won);
        yield return Wait.Until(() => picture.isOpaque);
        level.Stage!.Active = false;
        if (Session.Kind.IsNormal) WonSides.Show(new Ui(picture.Object));
        yield return Wait.Until(() => picture.isDone);
        Session.Quit();
    }

    // Whoever reaches the goals has earned a star, whatever the score.
    static int StarsOf(Level level) => Math.Max(1, level.Session.GetStarCount());

    public override IEnumerator? OfferMoves(Level level)
    {
        App.Audio.Music.Volume = BehindJingle;
        yield return LevelLost.OfferMoves(level);
        // After a loss it stays soft until another track comes.
        if (!level.Session.OutOfLimit()) App.Audio.Music.Volume = 1;
    }

    public override void Lose(Level level)
    {
        if (level.Rule.isStuck) TellStuck();
        else Session.Kind.TryAgain();
    }

    // No offer of more moves has said that the level is lost, and some seem to be left.
    void TellStuck()
    {
        App.Audio.Music.Volume = BehindJingle;
        App.Audio.Play("level_failed");
        Core.windowManager.ShowInfo(new(Phrases.Of("ui_stuck_title", "Nothing matches!"), Phrases.Of("ui_stuck", "Nothing on this board goes together any more, and shuffling doesn’t help."), Plate.Oops),
            () => { if (!App.IsQuitting) Session.Kind.TryAgain(); });
        Session.StartTask(Calm.DropStrayTaps());
    }
}
