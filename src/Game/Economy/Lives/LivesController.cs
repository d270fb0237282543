/*
 * Draws the player's lives as a capsule that stays in step with LifeManager. The extension method
 * builds the capsule and hands its icon and two labels to the component. While enabled, the
 * component listens to Updated and redraws from the manager's values; its one state of its own is
 * the count last drawn.
 */
using System.Globalization;
using Parlour.Game.Shell;

namespace Parlour.Game.Economy;

/// <summary>The counter of lives: how many there are on a heart, and the time to the next one beside it.</summary>
public sealed class LivesController : Component
{
    /// <summary>
    /// The count at the last drawing, kept to tell a gain from other updates.
    /// </summary>
    int shown;

    public Image icon { get; set; } = null!;
    public Label livesText { get; set; } = null!;
    public Label livesRefillTimeText { get; set; } = null!;

    static LifeManager Lives => LifeManager.Instance;

    protected override void Enabled()
    {
        // Set before the first drawing, so lives that are already there don't sound like a gain.
        shown = Lives.CurrentLives;
        Show();
        Lives.Updated.Add(Show);
    }

    protected override void Disabled() => Lives.Updated.Remove(Show);

    void Show()
    {
        var endless = Lives.IsInfiniteLife;
        icon.SpriteName = endless ? "infinite_life" : "life";
        livesText.Text = endless ? "" : Lives.CurrentLives.ToString(CultureInfo.InvariantCulture);
        // Full is asked before the next life, whose time would be -1 then. Rounding up shows 0.4
        // seconds as 1, not 0.
        livesRefillTimeText.Text = endless ? CooldownManager.GetCooldownTextFromTimeLeft(Lives.GetInfiniteLiveTimeLeft(), shortened: true)
            : Lives.IsFull ? Phrases.Of("lives_full", "Full")
            : CooldownManager.GetCooldownTextFromTimeLeft(Math.Ceiling(Lives.GetNextLiveTimeLeft()), shortened: true);
        // From 3 to 4 it sounds; a loss is only remembered below.
        if (Lives.CurrentLives > shown)
        {
            App.Audio.Play("life");
            icon.Object.PunchScale(.28f, .3f);
        }
        shown = Lives.CurrentLives;
    }
}

public static class LivesCounter
{
    /// <summary>The capsule with the player's lives; it and its press are named "lives".</summary>
    public static LivesController Lives(this Ui ui, float x = 330, float y = 36, bool plus = true)
    {
        var time = ui.Capsule("life", "", x, plus, y);
        var capsule = time.Object.Parent!;
        capsule.Name = "lives";
        if (capsule.Get<Button>() is { } button) button.Argument = "lives";
        var icon = capsule.Children[0].Get<Image>()!;
        icon.KeepAspect = true;
        var number = ui.On(capsule).On(icon.Object).Text("", x - 94, y - 6, Theme.OnColor(30, "#A50F28"), width: 60);
        return capsule.Add<LivesController>(c => (c.icon, c.livesText, c.livesRefillTimeText) = (icon, number, time));
    }
}
