using Parlour.Game.Boosters;
using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>A lost level can be tried again, with boosters for its start. Those of the last attempt are chosen already, and one that an opener may pass.</summary>
public sealed class WRetryLevel : WindowBase
{
    HeadStartPicker picker = null!;
    WindowSides? sides;
    bool isPlaying;

    public static void Register(GameApp app) => Register<WRetryLevel>(app, "Game/WRetryLevel", (w, ui) =>
    {
        var kind = LevelData.Instance.Kind;
        // In a high window the panel moves up to make room below, and the lives with it.
        if (kind.IsNormal) ui.Lives(560, app.Screen.IsHigh ? 140 : 64, plus: false);
        var panel = ui.Panel("Panel", 600, 180, 720, 740, "window_medium");
        panel.Ribbon(kind.Title(), Theme.Coral, 520, 50);
        if (kind.Tries > 0) ShowTries(panel, kind);
        else panel.Picture(kind.Loses().Icon, 960, 362, 190, 190).KeepAspect = true;
        panel.Text(Phrases.Of("ui_head_start", "Take a head start"), 960, 484, Theme.Strong with { Size = 32 }, width: 580).MinSize = 18;
        w.picker = HeadStartPicker.Create(panel.Well("Boosters", 660, 520, 600, 208), 960, 624);
        foreach (var booster in LevelData.Instance.ChosenBoosters) w.picker.Select(booster);
        panel.Button("quit", Phrases.Of("ui_home", "Back home"), 782, 822, 250, Theme.Coral);
        panel.BigButton("play", Phrases.Of("ui_play", "Play"), 1094, 820, icon: "icon_play", width: 310);
        if (kind.IsNormal) w.sides = WindowSides.Create(ui, [], GameApp.Current.Single<LostSides>().Sources);
    });

    // The try that was lost last is crossed out before the player's eyes.
    static void ShowTries(Ui panel, LevelKind kind)
    {
        const float size = 140, apart = 160, large = 1.6f, waits = .8f, appears = .5f, stays = .4f, lands = .5f;
        for (var i = 0; i < kind.Tries; i++)
        {
            var x = 960 + (i - (kind.Tries - 1) / 2f) * apart;
            var isNew = i == kind.Losses() - 1;
            panel.Picture(i < kind.Losses() && !isNew ? "lose_icon" : "lose_empty_icon", x, 362, size);
            if (!isNew) continue;
            var mark = panel.Picture("lose_icon", x, 362, size).Object;
            (mark.Opacity, mark.LocalScale) = (0, new(large));
            mark.FadeTo(1, appears).After(waits).InRealTime();
            mark.ScaleTo(1, lands).After(waits + appears + stays).WithEase(Ease.OutBounce).InRealTime();
        }
    }

    public override void InitWithData(object data) => picker.Select((BoosterDataRow)data);

    public override void OnWindowActivated() => StartTask(Calm.DropStrayTaps());

    public override void OnWindowOpen() => sides?.ComeIn();

    protected override void OnButton(string name)
    {
        sides?.Leave();
        isPlaying = name == "play";
        Close();
    }

    // However it closes, nothing is left on the board to come back to.
    public override void OnWindowClosed()
    {
        TooltipManager.Instance.HideTooltipImmediately();
        if (App.IsQuitting || SessionController.main is not { } session) return;
        if (!isPlaying) session.Quit();
        // Endless lives may have ended while the player was choosing.
        else if (!LevelLost.CanTryAgain) LevelLost.TryAgain();
        else
        {
            picker.Queue();
            session.RestartLevel();
        }
    }
}
