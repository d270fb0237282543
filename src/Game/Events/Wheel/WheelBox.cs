/*
 * Shows how many spins the box has and hands out its gems when it is full. The count lives in
 * FortuneWheel; here are only the looks, which the window refreshes through UpdateView each
 * second. Press opens a full box, and the open look then stays for a moment although the count is
 * already back at zero.
 */
using System.Globalization;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>The box of gems beside the wheel, which each spin fills by a fifth.</summary>
sealed class WheelBox
{
    const float StaysOpen = 1, Fills = .4f, Faint = .35f;

    readonly Image rays;
    readonly Button button;
    readonly SceneObject all;
    readonly Label note;
    readonly ProgressBar bar;
    Tween? shake;
    /// <summary>
    /// Keeps the open look and bright rays for StaysOpen seconds, and ignores presses meanwhile.
    /// </summary>
    bool isOpen;

    static FortuneWheel Rules => FortuneWheel.Instance;

    public WheelBox(Ui over, float x, float y)
    {
        var ui = over.BoxAround("Gem box", x, y, 360, 480);
        all = ui.Object;
        rays = ui.Rays(x, y, 460, 12);
        rays.SpriteName = "light-star";
        button = ui.FaceButton("box", "gem_box", x, y, 270, 270);
        var sign = ui.Backed("Sign", "tooltip_white", x - 165, y - 246, 330, 92);
        ui.Picture("tooltip_arrow_white", x, y - 152, 40);
        note = sign.TextBox("", x - 152, y - 242, 304, 76, new(25, Theme.Warning));
        note.MinSize = 14;
        bar = ui.Bar(x - 150, y + 150, 300, "gold");
        bar.Value = Share;
    }

    /// <summary>
    /// The cast matters: three of five spins give .6, where whole numbers would give 0.
    /// </summary>
    static float Share => Rules.Spins / (float)FortuneWheel.BOX_TARGET;

    public void ComeIn(float after, float seconds)
    {
        all.LocalScale = default;
        all.ScaleTo(1, seconds).WithEase(Ease.OutBack).After(after);
    }

    public void UpdateView()
    {
        var isFull = Rules.CanOpenBox;
        // The refresh comes each second, so a bar that already stands right is left alone.
        if (bar.Value != Share) bar.MoveTo(Share, Fills);
        bar.Words!.Text = string.Create(CultureInfo.InvariantCulture, $"{Rules.Spins} / {FortuneWheel.BOX_TARGET}");
        note.Text = isFull ? Phrases.Of("open", "Open") : Phrases.Of("ui_gem_box", "Five spins open this box.");
        rays.Color = Color.White.WithAlpha(isFull || isOpen ? 1 : Faint);
        // Goes on only when the box has just become full or just been emptied; otherwise each
        // refresh would start the shake again.
        if (isFull == (shake != null)) return;
        shake?.Stop();
        shake = isFull ? button.Object.PunchScale(.1f, .8f, 4, .2f).Loop(backAndForth: true) : null;
    }

    public void Press()
    {
        if (isOpen) return;
        if (!Rules.CanOpenBox)
        {
            button.Object.PunchRotation(6, .4f);
            return;
        }
        isOpen = true;
        button.Look = "gem_box_open";
        GameApp.Current.Audio.Play("starbox_open");
        // OpenBox sets the count to zero and saves before the gems are added, so the UpdateView
        // below empties the bar and ends the shake.
        Utilities.AddRegular(Rules.OpenBox(), [button.Object]);
        UpdateView();
        GameApp.Current.Delays.After(all, StaysOpen, () =>
        {
            isOpen = false;
            button.Look = "gem_box";
            UpdateView();
        });
    }
}
