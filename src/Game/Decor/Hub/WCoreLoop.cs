using System.Collections;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>
/// Shows a player who lacks coins how the house gets furnished: won levels, coins, furniture; or how the room of the season does, with coupons
/// from events. Its button starts the next level, or leads to that room.
/// </summary>
public sealed class WCoreLoop : WindowBase
{
    const float Top = 446, Side = 280, Step = 372;

    /// <summary>Three steps: the words under each, and its pictures with their places around its middle and their sizes.</summary>
    sealed record Loop(string Text, string Title, string[] Fallbacks, (string Sprite, float X, float Y, float Size)[][] Pictures);

    static readonly Loop
        House = new("ui_core_loop", "How a house gets furnished", ["Win levels", "Earn coins", "Buy furniture"],
        [
            [("red_tile", -56, -42, 112), ("purple_tile", 56, -42, 112), ("star", 0, 34, 128)],
            [("money", -58, 16, 116), ("money", 58, 16, 116), ("money", 0, -40, 132)],
            [("icon_furniture", 0, -6, 212)],
        ]),
        Season = new("ui_season_loop", "How to get coupons", ["Play the events", "Collect coupons", "Furnish the room of the season"],
        [
            [("icon_weekend", -56, -42, 112), ("icon_day", 56, -42, 112), ("star_box", 0, 34, 128)],
            [("seasonal_coupon", -54, 20, 122), ("seasonal_coupon", 54, 20, 122), ("seasonal_coupon", 0, -36, 136)],
            [("icon_furniture", 0, -6, 212)],
        ]);

    readonly List<SceneObject> steps = [];
    SceneObject play = null!;

    /// <summary>The pictures are still on their way in; the button waits for them.</summary>
    public bool isAnimating { get; private set; } = true;

    public static void Register(GameApp app)
    {
        Register<WCoreLoop>(app, "Decor/WCoreLoop", (window, ui) => window.Build(ui, House));
        Register<WCoreLoop>(app, "Decor/WSeasonLoop", (window, ui) => window.Build(ui, Season));
    }

    void Build(Ui ui, Loop loop)
    {
        var panel = ui.Panel("Panel", 370, 210, 1180, 660, "window_large");
        panel.Ribbon(Phrases.Of(loop.Text + "_title", loop.Title), Theme.Teal, 760, 46);
        panel.CloseButton();
        for (var i = 0; i < 3; i++)
        {
            var x = 960 + (i - 1) * Step;
            if (i > 0) steps.Add(panel.Picture("arrow_point_right", x - Step / 2, Top + 10, 84).Object);
            steps.Add(AddStep(panel, loop, i, x));
        }
        // Coupons count in the room of the season, so whoever isn't there is shown where it is.
        play = (loop == Season && !ClientRoomData.Instance.isSeasonalRoom ? panel.BigButton("go", Phrases.Of("ui_go", "Let’s go"), 960, 770)
            : panel.BigButton("play", Phrases.Of("ui_play", "Play"), 960, 770, icon: "icon_play")).Object;
    }

    static SceneObject AddStep(Ui panel, Loop loop, int number, float x)
    {
        var step = panel.Card($"Step {number + 1}", x - Side / 2, Top - Side / 2, Side, Side + 50, number == 2 ? "gold" : "");
        foreach (var (sprite, dx, dy, size) in loop.Pictures[number]) step.Picture(sprite, x + dx, Top + dy, size);
        step.TextBox(Phrases.Of($"{loop.Text}_{number + 1}", loop.Fallbacks[number]), x - Side / 2 + 12, Top + Side / 2 - 48, Side - 24, 76, Theme.Strong with { Size = 28 });
        return step.Object;
    }

    protected override void Created()
    {
        foreach (var step in steps) step.LocalScale = default;
        play.LocalScale = default;
        StartTask(CoreLoopAnim());
    }

    IEnumerator CoreLoopAnim()
    {
        const float apart = .2f;
        yield return Wait.RealSeconds(apart);
        foreach (var step in steps)
        {
            step.ScaleTo(1, .3f).WithEase(Ease.OutBack).InRealTime();
            yield return Wait.RealSeconds(apart);
        }
        yield return play.ScaleTo(1, .3f).WithEase(Ease.OutBack).InRealTime();
        isAnimating = false;
    }

    // The way into a level goes through the room, whose shop may still be open.
    protected override void OnButton(string name)
    {
        if (isAnimating) return;
        Close(() =>
        {
            if (DecorSceneController.Current is not { } hub) return;
            hub.decorShopManager?.HideDecorSelection();
            if (name == "go") WChangeRoom.Open(hub, WChangeRoom.SeasonTab);
            else hub.OnButtonClicked(name);
            // What it opens may have its own button in the place of this one.
            Core.windowManager.StartTask(Calm.DropStrayTaps());
        });
    }
}
