/*
 * Adds two buttons to the hub, each of which hands the room a coroutine to present. One clears the
 * buttons away until a press or the back key; the other unrolls the room's plan, holds it and
 * rolls it up. Both block input meanwhile and take their own objects off the screen in a finally
 * block.
 */
using System.Collections;
using Parlour.Game.FreeDecor;
using Parlour.Game.Levels;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>Two ways to look at the room: without any buttons, and as a plan.</summary>
static class RoomViews
{
    const float PlanStays = 4;

    public static void Register(Hub hub)
    {
        hub.Buttons.Add(new("observe", HubSide.Bottom, 1, "yellow", "icon_observe") { Caption = () => Phrases.Of("ui_look", "Look"), Pressed = room => room.Present(ObserveMode(room)) });
        // Offered only outside the free room, and only where a drawing exists: room 3 needs a
        // sprite called "sketch_3".
        hub.Buttons.Add(new("sketch", HubSide.Bottom, 2, "coral", "icon_sketch")
        {
            Caption = () => Phrases.Of("ui_plan", "Plan"),
            IsShown = () => !FreeDecorSceneController.IsHere && GameApp.Current.Sprites.Find(FormattableString.Invariant($"sketch_{DecorManager.CurrentRoom}")) != null,
            Pressed = room => room.Present(RollSketch(room)),
        });
    }

    /// <summary>Nothing but the room, until the player presses anywhere. A press on a piece of the free room chooses it, too: some stand behind the buttons.</summary>
    static IEnumerator ObserveMode(DecorSceneController hub)
    {
        var isOver = false;
        void End(PointerPress press) => isOver = true;
        // The assignment is also the result, so the handler reports true and ends the view.
        bool Back() => isOver = true;
        var app = hub.App;
        using var block = Core.BlockInput(hub);
        hub.TweenOutAllUI();
        var hint = new Ui(Core.topLayerCanvas).At(.5f, 0).Text(Phrases.Of("ui_observe_hint", "Press anywhere to bring the buttons back"), 960, 1010, Theme.OnColor(36, "#3A1020"), width: 1400);
        try
        {
            hint.Object.Opacity = 0;
            hint.Object.FadeTo(1, 1).Loop(-1, backAndForth: true).InRealTime();
            // Presses count only after the time of a double click, or the second click on the
            // button would end the view at once.
            yield return Wait.RealSeconds((float)Button.DoubleClick);
            // Exempt from the block, so one press can both choose a piece and, through AnyPress,
            // end the view.
            if (hub.freeDecorSceneController is { } pieces) Core.SetUnblockableObject(pieces.Object);
            app.Input.AnyPress.Add(End);
            app.Input.BackHandlers.Add(BackFloor.Story, Back);
            yield return Wait.Until(() => isOver);
        }
        finally
        {
            app.Input.AnyPress.Remove(End);
            app.Input.BackHandlers.Remove(Back);
            hint.Object.Destroy();
            if (hub.freeDecorSceneController is { } pieces) Core.RemoveUnblockableObject(pieces.Object);
            // The hub may have been destroyed while the view ran.
            if (hub.IsAlive) hub.TweenInAllUI();
        }
    }

    static IEnumerator RollSketch(DecorSceneController hub)
    {
        DialogueEvent.Raise("sketch_button_clicked");
        using var block = Core.BlockInput(new object());
        var pages = hub.App.Sprites.PagesOf(["sketches"]);
        // PlanRoll takes its sprite as it is created, so the pages have to be ready first.
        yield return Wait.Until(() => hub.App.Platform.Prepare(pages));
        var over = new SceneObject("Sketch") { Rect = UiRect.Fill() };
        Core.topLayerCanvas.AddChild(over);
        try
        {
            var plan = PlanRoll.Create(new Ui(over), DecorManager.CurrentRoom);
            yield return plan.Unroll();
            yield return Glance.For(PlanStays, () => hub.App.Input.WentDown(Key.Escape));
            // The buttons show already while the paper leaves, so they answer.
            block.Dispose();
            yield return plan.RollUp();
        }
        finally
        {
            // The plan hangs below this object and goes with it, also when the coroutine ends
            // early.
            over.Destroy();
        }
        // Raised only once the paper has rolled up, so listeners hear nothing of a plan that was
        // cut short.
        DialogueEvent.Raise("paper_roll_anim_complete");
    }
}
