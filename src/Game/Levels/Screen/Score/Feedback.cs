/*
 * Turns events of the board into a short animated word with a sound. Praise comes by name through
 * onPraise, or as two mixed pieces through onBombsMixed, which NameOf turns into a name. Play
 * looks that name up in Bonuses and starts the clip, which also hides the word again at its end.
 */
using Parlour.Game.Board;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>A word of praise over the board. One at a time: while it shows, another is left out.</summary>
public sealed class Feedback : Component
{
    /// <summary>What is said after a great turn, and the sound that goes with it.</summary>
    sealed record ScoreBonus(string name, string key, string text, string clip);

    /// <summary>
    /// The names are the keys for Play. The four that end in "Mix" are what NameOf returns, so
    /// rename them in both places.
    /// </summary>
    static readonly ScoreBonus[] Bonuses =
    [
        new("BombMix", "ui_feedback_bombmix", "Boom!", "praise_1"),
        new("RocketMix", "ui_feedback_rocketmix", "Lift-off!", "praise_2"),
        new("BatteryMix", "ui_feedback_batterymix", "Electric!", "praise_3"),
        new("Mix", "ui_feedback_mix", "What a mix!", "praise_2"),
        new("Multimatch", "ui_feedback_multimatch", "On a roll!", "praise_2"),
        new("Megamatch", "ui_feedback_megamatch", "Unstoppable!", "praise_3"),
        new("LongLine1", "ui_feedback_longline1", "Long line!", "praise_1"),
        new("LongLine2", "ui_feedback_longline2", "Longer still!", "praise_2"),
        new("LongLine3", "ui_feedback_longline3", "Endless!", "praise_3"),
    ];

    /// <summary>
    /// The fades of the word and its rays both reach 0 at 1150, the end of the clip, so nothing has
    /// to be hidden afterwards.
    /// </summary>
    static readonly Clip Appear = new Clip("Appear")
        .Scale((0, 0), (170, 1.18f, Ease.OutQuad), (260, .96f, Ease.InOutQuad), (340, 1, Ease.InOutQuad), (900, 1.03f), (1150, 1.12f, Ease.InQuad))
        .Rotate((0, -7), (200, 2, Ease.OutQuad), (340, 0, Ease.InOutQuad))
        .Fade((0, 1), (900, 1), (1150, 0))
        .On("Rays").Rotate((0, 0), (1150, 40)).Scale((0, .3f), (260, 1, Ease.OutQuad), (1150, 1.1f)).Fade((0, 0), (150, .85f), (700, .6f), (1150, 0));

    ClipPlayer player = null!;
    Label text = null!;

    /// <summary>Stands in the middle of the board, whose mixes it praises.</summary>
    public static Feedback Create(Ui ui, Level level)
    {
        var box = ui.BoxAround("Feedback", 960, 500, 900, 300);
        var made = box.Object.Add<Feedback>();
        var rays = box.Picture("fx_rays", 960, 500, 820);
        // The clip's On("Rays") track needs a child of this name.
        rays.Object.Name = "Rays";
        made.text = box.Text("", 960, 500, new(150, "#FFF6D8") { Lower = Theme.Honey, Outline = Theme.Coral.Lip, OutlineWidth = 11 }, width: 880);
        made.text.MinSize = 60;
        made.player = box.Object.Add(new ClipPlayer(Appear));
        // Keeps the box unseen until the first praise; the clip sets the opacity from then on.
        box.Object.Opacity = 0;
        level.Project.onPraise.Add(made.Play);
        level.Project.onBombsMixed.Add((a, b) => made.Play(NameOf(a, b)));
        return made;
    }

    /// <summary>
    /// The first arm that fits wins, so the order counts: "Bomb" with "BatteryBomb" is a
    /// "BatteryMix", though the third arm would fit it too. Two bombs must likewise come before
    /// that arm, or they would be a "RocketMix".
    /// </summary>
    static string NameOf(string one, string two) => (one, two) switch
    {
        ("BatteryBomb" or "ColoredNodeBomb", _) or (_, "BatteryBomb" or "ColoredNodeBomb") => "BatteryMix",
        ("Bomb", "Bomb") => "BombMix",
        ("Bomb" or "VerticalRocket" or "HorizontalRocket", _) => "RocketMix",
        _ => "Mix",
    };

    /// <summary>Says what belongs to a name; an unknown one says nothing.</summary>
    public void Play(string name)
    {
        // Praise that comes during the clip is dropped, not queued, and its sound with it.
        if (player.IsPlaying() || Array.Find(Bonuses, b => b.name == name) is not { } bonus) return;
        text.Text = Phrases.Of(bonus.key, bonus.text);
        App.Audio.Play(bonus.clip);
        player.Play(Appear.Name);
    }
}
