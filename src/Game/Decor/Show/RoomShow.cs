using System.Collections;
using Parlour.Game.Dialogue;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>
/// A finished room gets its moment: how it was, its plan, and then each thing in its place, in the order in which it was bought; at last a photo,
/// and the next room in the list.
/// </summary>
public sealed class RoomShow : Component
{
    const float BetweenThings = .3f, Rests = 1, Shines = 1.6f, LongestWait = 6, Travels = 1.5f;

    DecorSceneController hub = null!;

    /// <summary>One runs; the player can't do anything else meanwhile.</summary>
    public static bool IsRunning => GameApp.Current.SingleOrNone<RoomShow>() is { IsAlive: true };

    /// <summary>Begins it, unless one runs.</summary>
    public static void Begin(DecorSceneController hub)
    {
        if (IsRunning) return;
        var o = new SceneObject("Room show");
        hub.App.SetSingle(o.Add<RoomShow>(s => s.hub = hub));
        hub.Object.AddChild(o);
    }

    protected override void Created() => StartTask(Play());

    IEnumerator Play()
    {
        var room = DecorManager.CurrentRoom;
        var view = hub.decorController!;
        var stage = ShowStage.Create();
        var before = default(DecorController);
        try
        {
            yield return stage.Darken();
            hub.TweenOutAllUI();
            yield return LoadPlan(room);
            before = DecorController.CreateBefore(view);
            view.HideItems();
            stage.Say(Phrases.Of("before", "Before"));
            yield return stage.Lighten();
            yield return stage.Tap();

            var plan = PlanRoll.Create(stage.back, room);
            yield return plan.Unroll();
            stage.Say(Phrases.Of("planned", "The plan"));
            yield return stage.Tap();
            stage.Say(Phrases.Of("after", "After"));
            yield return plan.RollUp();
            plan.Object.Destroy();

            foreach (var category in OrderOf(room))
            {
                view.Appear(category, over: before);
                yield return Wait.Seconds(BetweenThings);
            }
            yield return Wait.Seconds(Rests);
            before.Object.Destroy();
            before = null;
            view.UpdateView();
            view.HideAllGlowingDecorLines();
            yield return Photograph(stage);
            yield return stage.Tap();
        }
        finally
        {
            before?.Object.Destroy();
            stage.Object.Destroy();
            if (view.IsAlive) view.UpdateView();
        }
        DialogueEvent.Raise("show_transformation_complete");
        WrapperClass.LogEvent("Room Complete", ("Room", room));
        // The story has a word to say, and perhaps a picture to show.
        yield return Wait.Until(() => !DialogueManager.Instance.IsShowing);
        yield return null;
        yield return Wait.While(() => SpecialEnding.IsRunning);
        if (NextRoom(room) is { } next) yield return ShowNext(next);
        else hub.TweenInAllUI();
        Object.Destroy();
        // The list waits with it until the next room has been shown.
        Core.windowManager.GetWindowController<WChangeRoom>()?.TellOfFreeRoom();
    }

    IEnumerator LoadPlan(int room)
    {
        var pages = App.Sprites.PagesOf(["sketches"]);
        var end = App.Time.RealNow + LongestWait;
        yield return Wait.Until(() => App.Platform.Prepare(pages) || App.Time.RealNow > end);
    }

    /// <summary>Kinds in the order in which they were bought; in that of the table where the record doesn't know all.</summary>
    static IEnumerable<int> OrderOf(int room)
    {
        var bought = SaveManager.playerData.privateData.decorBoughtOrder.ElementAtOrDefault(room)?.Where(c => c >= 0).Distinct().ToList() ?? [];
        var all = DecorData.Instance[room].Select(r => r.CategoryIdx).Distinct().ToList();
        return [.. bought, .. all.Except(bought)];
    }

    IEnumerator Photograph(ShowStage stage)
    {
        stage.Object.Active = false;
        App.Audio.Play("room_makeover");
        yield return Wait.Seconds(Shines);
        var (path, isTaken, isSeen) = ("", false, false);
        Screenshot.Instance.TakeScreenshot(where => (path, isTaken) = (where, true));
        yield return Wait.EndOfFrame;
        Flash();
        var end = App.Time.RealNow + LongestWait;
        yield return Wait.Until(() => isTaken || App.Time.RealNow > end);
        var window = Core.windowManager.ShowWindow("Decor/WScreenshotSaved", new ScreenshotData(path, Screenshot.Instance.lastScreenshotSprite, () => isSeen = true));
        Core.SetUnblockableObject(window);
        yield return Wait.Until(() => isSeen);
        Core.RemoveUnblockableObject(window);
        stage.Object.Active = true;
    }

    static void Flash()
    {
        var flash = new SceneObject("Flash") { Rect = UiRect.Fill(), Opacity = 0 };
        flash.Add<Image>(i => i.SpriteName = "white");
        Core.topLayerCanvas.AddChild(flash);
        flash.FadeTo(.8f, .1f).WithEase(Ease.OutExpo).InRealTime().OnDone(() => flash.FadeTo(0, .2f).InRealTime().OnDone(flash.Destroy));
    }

    /// <summary>The regular room that follows in the list, if the story is ready for it.</summary>
    static ClientRoomDataRow? NextRoom(int room)
    {
        var rows = ClientRoomData.Instance.Rows.Where(r => r.Type == RoomType.REGULAR && r.RoomIdx >= 0).ToList();
        var next = rows.ElementAtOrDefault(rows.FindIndex(r => r.RoomIdx == room) + 1);
        if (next == null || rows.TrueForAll(r => r.RoomIdx != room)) return null;
        return RoomAccess.HasStory(next.RoomIdx) ? next : null;
    }

    IEnumerator ShowNext(ClientRoomDataRow next)
    {
        using var _ = Core.BlockInput(this);
        hub.OpenAlone("Decor/WChangeRoom");
        yield return null;
        if (Core.windowManager.GetWindowController<WChangeRoom>() is not { } list) yield break;
        list.ShowTab(WChangeRoom.RegularTab);
        list.ScrollTo(next.RoomIdx, Travels);
        yield return Wait.RealSeconds(Travels);
        list.UnlockNewClient(next.RoomIdx);
    }
}
