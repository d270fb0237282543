using System.Collections;
using Parlour.Game.Decor;
using Parlour.Game.Dialogue;
using Parlour.Game.Levels;
using Parlour.Game.Shell;

namespace Parlour.Game.Boosters;

/// <summary>Names the level and what it wants, offers boosters for its start, and starts it from the room.</summary>
public sealed class WHeadStartBooster : WindowBase
{
    HeadStartPicker picker = null!;
    WindowSides? sides;
    bool isPlaying, isLeaving;

    public static void Register(GameApp app)
    {
        Register<WHeadStartBooster>(app, "Decor/WHeadStartBooster", Build);
        // The goals are pieces of the board, whose pictures are large and needed next anyway.
        app.Single<Hub>().StartSteps.Add(_ => app.Platform.Prepare(app.Sprites.PagesOf(["board"])));
    }

    static void Build(WHeadStartBooster w, Ui ui)
    {
        var kind = LevelData.Instance.Kind;
        var panel = ui.Panel("Panel", 610, 150, 700, 770, "window_medium");
        var title = panel.Ribbon(kind.Title(), kind.IsHard ? Theme.Purple : Theme.Teal, 500, 50);
        panel.CloseButton();
        var goals = panel.Box("Goals", 660, 240, 600, 150);
        goals.GoalItems(LevelData.Instance.PreviewGoals(), 960, 312, 600);
        panel.Text(Phrases.Of("ui_head_start", "Take a head start"), 960, 456, Theme.Strong with { Size = 32 }, width: 560).MinSize = 18;
        w.picker = HeadStartPicker.Create(panel.Well("Boosters", 660, 496, 600, 208), 960, 600);
        panel.BigButton("play", Phrases.Of("ui_play", "Play"), 960, 810, kind.IsHard, "icon_play", 330);
        w.sides = kind.Sides(ui, () =>
        {
            title.Text = LevelData.Instance.Kind.Title();
            foreach (var goal in goals.Object.Children.ToArray()) goal.Destroy();
            goals.GoalItems(LevelData.Instance.PreviewGoals(), 960, 312, 600);
        });
    }

    // One new thing at a time.
    public override void OnWindowOpen()
    {
        if (isLeaving) return;
        sides?.ComeIn();
        var story = DialogueManager.Instance;
        foreach (var id in (ReadOnlySpan<DialogueID>)[DialogueID.DoubleDrill_Tutorial, DialogueID.DoubleBomb_Tutorial, DialogueID.DoubleBattery_Tutorial])
        {
            if (story.IsDialogueShown(id)) continue;
            story.ShowDialogueIfMetRequirement(id);
            return;
        }
    }

    // "Play" lies behind the price of more boosters.
    public override void OnWindowReactivated() => StartTask(Calm.DropStrayTaps());

    protected override bool ClosesByItself => false;

    public override bool OnBackPressed()
    {
        Leave();
        return true;
    }

    protected override void OnButton(string name)
    {
        if (isLeaving) return;
        isPlaying = name == "play";
        Leave();
    }

    /// <summary>What stands beside it goes first; then the window closes.</summary>
    void Leave()
    {
        if (isLeaving) return;
        isLeaving = true;
        StartTask(LeaveAfterSides());
    }

    IEnumerator LeaveAfterSides()
    {
        if (sides?.Leave() is > 0 and var seconds) yield return Wait.RealSeconds(seconds);
        Close();
    }

    public override void OnWindowClosed()
    {
        TooltipManager.Instance.HideTooltipImmediately();
        if (App.IsQuitting) return;
        var kind = LevelData.Instance.Kind;
        if (!isPlaying)
        {
            LevelData.Instance.Kind = null;
            kind.Decline();
            return;
        }
        // An event or endless lives may have ended while the player was choosing.
        if (!kind.CanEnter())
        {
            DecorSceneController.Current?.Open(kind.Refill);
            return;
        }
        picker.Queue();
        if (kind.Start is { } start) start();
        else DecorSceneController.Current?.PlayM3(kind);
    }
}
