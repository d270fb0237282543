using System.Collections;
using System.Numerics;
using Parlour.Game.Levels;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>
/// The way from the room into a level: the room goes out of focus, the level is named, and its board comes in before the same picture.
/// It stands over all scenes, since the room's own ends on the way.
/// </summary>
public sealed class LevelLaunch : Component
{
    const float Blurs = .35f, DropsAfter = .1f, Drops = .45f, Reads = .35f, Clears = .3f, LongestWait = 3;

    DecorSceneController hub = null!;
    SceneObject card = null!;

    public static void Begin(DecorSceneController hub)
    {
        var cover = new SceneObject("Level launch") { Rect = UiRect.Fill() };
        cover.Add<LevelLaunch>(l => l.hub = hub);
        Core.topLayerCanvas.AddChild(cover);
    }

    protected override void Created() => StartTask(Launch());

    IEnumerator Launch()
    {
        Core.BlockInput(this, true);
        var isAccepted = false;
        try
        {
            var appears = App.Time.RealNow + DropsAfter + Drops + Reads;
            ClearRoom();
            SoftPicture.Take(hub);
            Cover();
            yield return Covered();
            isAccepted = Load(appears);
            if (isAccepted) yield return Wait.While(() => Core.isLoadingScene);
            yield return Uncover();
        }
        finally
        {
            Core.BlockInput(this, false);
            if (!isAccepted && hub.IsAlive) hub.EndLaunch();
            Object.Destroy();
        }
    }

    void ClearRoom()
    {
        Core.windowManager.CloseActiveWindow();
        hub.TweenOutAllUI();
        TooltipManager.Instance.HideTooltipImmediately();
        TooltipManager.Instance.KillAllTweenAndDeactivate();
    }

    /// <summary>Whatever stands around the room has gone out of focus with it. Meanwhile the level's pictures are fetched.</summary>
    IEnumerator Covered()
    {
        var pages = App.Sprites.PagesOf(App.Scenes.Find((int)SceneID.Match3Scene)!.SpriteGroups);
        double now = App.Time.RealNow, covered = now + Blurs, end = now + LongestWait;
        yield return Wait.Until(() =>
        {
            App.Platform.Prepare(pages);
            return App.Time.RealNow > end || App.Time.RealNow >= covered && Core.windowManager.currentActiveWindow == null;
        });
    }

    void Cover()
    {
        var back = Object.AddChild("Room out of focus");
        back.Rect = UiRect.Fill();
        back.Opacity = 0;
        Backdrop.Fill(back, DecorManager.CurrentRoom);
        back.FadeTo(1, Blurs).InRealTime().Surviving();
        card = new Ui(Object).Box("Card", 660, 430, 600, 200).Object;
        var ui = new Ui(card, new(660, 430), new(600, 200));
        ui.Stretched(Theme.Ribbon(Theme.Teal), 660, 470, 600);
        ui.Text(LevelData.Instance.Kind.Title(), 960, 526, Theme.OnColor(66, Theme.Teal.Lip), width: 430).MinSize = 30;
        var rest = card.Rect!.AnchoredPosition;
        card.Rect.AnchoredPosition = rest + new Vector2(0, App.Screen.CanvasSize.Y / 2 + 200);
        card.MoveAnchoredTo(rest, Drops).After(DropsAfter).WithEase(Ease.OutBack).InRealTime().Surviving();
    }

    /// <summary>A level costs something only when it is really on its way.</summary>
    bool Load(double appears)
    {
        if (Core.isLoadingScene || !hub.IsAlive) return false;
        Core.LoadScene(SceneID.Match3Scene, () => App.Time.RealNow >= appears);
        if (!Core.isLoadingScene) return false;
        LevelData.Instance.Kind.Enter();
        return true;
    }

    IEnumerator Uncover()
    {
        card.MoveAnchoredYTo(App.Screen.CanvasSize.Y / 2 + 200, Clears).WithEase(Ease.InCubic).InRealTime().Surviving();
        yield return Object.Children[0].FadeTo(0, Clears).InRealTime().Surviving();
    }
}
