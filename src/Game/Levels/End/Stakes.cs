using System.Collections;
using System.Numerics;
using Parlour.Game.Board;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>What a player loses in an event with this level: a picture and what stands there now and afterwards.</summary>
public sealed record Stake(string Icon, string Before, string After)
{
    /// <summary>Draw what goes with each number, around a place below it; null where it says it all.</summary>
    public Action<Ui, Vector2>? BelowBefore { get; init; }
    public Action<Ui, Vector2>? BelowAfter { get; init; }
}

/// <summary>Events in which a lost level costs progress say so here; the player is reminded before giving a level up.</summary>
public sealed class Stakes
{
    /// <summary>Each answers what is at stake in a level, or null.</summary>
    public List<Func<Level, Stake?>> Sources { get; } = [];

    /// <summary>Shows the reminder and waits for its end, if anything is at stake.</summary>
    public static IEnumerator Show(Level level)
    {
        var stakes = level.App.Single<Stakes>().Sources.Select(source => source(level)).OfType<Stake>().ToList();
        if (stakes.Count == 0) yield break;
        var window = Core.windowManager.ShowWindow("Game/WProgressLoseInfo", stakes);
        yield return Wait.While(() => window.IsAlive);
    }
}

/// <summary>Shows what a player loses with a level.</summary>
public sealed class WProgressLoseInfo : WindowBase
{
    const float RowHeight = 130, Before = 902, After = 1130;

    Ui ui;

    public static void Register(GameApp app) => Register<WProgressLoseInfo>(app, "Game/WProgressLoseInfo", (w, ui) => w.ui = ui);

    public override void InitWithData(object data)
    {
        var stakes = (List<Stake>)data;
        float height = 400 + RowHeight * stakes.Count, top = 540 - height / 2;
        var panel = ui.Panel("Panel", 620, top, 680, height, "window_medium");
        panel.Ribbon(Phrases.Of("ui_stake_title", "Before you go"), Theme.Coral, 520, 46);
        panel.TextBox(Phrases.Of("ui_stake", "If you give up now, this goes:"), 680, top + 100, 560, 80, Theme.Strong with { Size = 32 });
        for (var i = 0; i < stakes.Count; i++)
        {
            var y = top + 195 + RowHeight * i + (RowHeight - 16) / 2;
            var row = panel.ListRow("Stake", 680, y - 57, 560, RowHeight - 16);
            row.Picture(stakes[i].Icon, 756, y - 4, 96, 96).KeepAspect = true;
            row.Picture("icon_play", (Before + After) / 2, y - 4, 40).Color = Theme.Sand;
            Number(row, stakes[i].Before, new(Before, y), Theme.Strong, stakes[i].BelowBefore);
            Number(row, stakes[i].After, new(After, y), Theme.Strong with { Color = Theme.Warning }, stakes[i].BelowAfter);
        }
        // Who is out of moves may still go on; only from the pause it leads away.
        if (SessionController.main is { paused: false }) panel.Button("continue", Phrases.Of("ok", "OK"), 960, top + height - 90, 360, size: 40, height: 104);
        else panel.Button("continue", Phrases.Of("ui_stake_leave", "Leave anyway"), 960, top + height - 90, 360, Theme.Coral, 40, height: 104);
    }

    static void Number(Ui row, string text, Vector2 at, TextStyle style, Action<Ui, Vector2>? drawBelow)
    {
        var (y, size) = drawBelow == null ? (at.Y - 4, 46) : (at.Y - 28, 40);
        row.Text(text, at.X, y, style with { Size = size }, width: 140).MinSize = 20;
        drawBelow?.Invoke(row, at + new Vector2(0, 22));
    }

    // It may come right after the last move.
    public override void OnWindowActivated() => StartTask(Calm.GuardDecision());

    protected override void OnButton(string name) => Close();
}
