using System.Collections;
using System.Numerics;
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Boosters;
using Parlour.Game.Levels;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>
/// The way from the room into a level: the room goes out of focus, the level is named, and its board comes in before the same picture.
/// It stands over all scenes, since the room's own ends on the way.
/// </summary>
public sealed class LevelLaunch : Component
{
    const float Blurs = .35f, Drops = .45f, Reads = .4f, Clears = .3f, LongestWait = 3;

    /// <summary>Pixels across; as few as the softness of the ready-made pictures behind a board leaves.</summary>
    const int SoftWidth = 240;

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
            yield return ClearRoom();
            yield return Wait.EndOfFrame;
            TakePicture();
            Cover();
            isAccepted = Load(appears: App.Time.RealNow + Blurs + Drops + Reads);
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

    /// <summary>Nothing but the room is left.</summary>
    IEnumerator ClearRoom()
    {
        Core.windowManager.CloseActiveWindow();
        hub.TweenOutAllUI();
        var end = App.Time.RealNow + LongestWait;
        yield return null;
        yield return Wait.Until(() => App.Time.RealNow > end || !hub.IsMoving && Core.windowManager.currentActiveWindow == null);
        TooltipManager.Instance.HideTooltipImmediately();
        TooltipManager.Instance.KillAllTweenAndDeactivate();
    }

    // Without a screen there is nothing to take; then a picture of the furnished room stands in.
    void TakePicture()
    {
        if (App.Platform.Capture(SoftWidth) is { } room) App.Sprites.Add(Backdrop.RoomPicture, SoftPicture.Of(room));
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
        card.MoveAnchoredTo(rest, Drops).After(Blurs / 2).WithEase(Ease.OutBack).InRealTime().Surviving();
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
