using System.Globalization;
using System.Numerics;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>The points that a won level brings in a tournament: a bonus jumps onto the panel's upper edge, and the number counts up.</summary>
public sealed class BonusPoints : Component
{
    const float Width = 300, Height = 120, BonusHeight = 56, Dips = 15, Moves = .25f, Counts = .5f;

    SceneObject panel = null!, bonus = null!;
    Label amount = null!;
    int points;

    /// <summary>Around a point, with the points that the level has brought without its bonus.</summary>
    public static BonusPoints Create(Ui ui, string icon, int points, string bonus, float x, float y)
    {
        var box = ui.BoxAround("Tournament points", x, y, Width, Height);
        return box.Object.Add<BonusPoints>(p =>
        {
            var label = box.Pill(Theme.GreenPill, bonus, x - 90, y - BonusHeight / 2, 180);
            p.bonus = label.Object.Parent!;
            var panel = box.Panel("Points", x - Width / 2, y - Height / 2, Width, Height, "window_small");
            p.panel = panel.Object;
            panel.Picture(icon, x - 86, y, 76, 76).KeepAspect = true;
            p.amount = panel.Text("", x + 40, y, Theme.Strong with { Size = 48 }, width: 150);
            p.Show(points);
        });
    }

    /// <summary>Adds the bonus: up to this many points.</summary>
    public Sequence PlayAddBonusPointAnimation(int total)
    {
        var shown = points;
        // Until then it is hidden behind the panel.
        var edge = bonus.Rect!.AnchoredPosition + new Vector2(0, (Height + BonusHeight) / 2);
        return new Sequence()
            .Then(bonus.MoveAnchoredYTo(edge.Y - (Height + BonusHeight) / 2 - Dips, Moves))
            .Then(bonus.MoveAnchoredYTo(edge.Y, Moves).WithEase(Ease.OutBack))
            .Then(Object.Count(points, total, Counts, now =>
            {
                if (now != shown) App.Audio.Play("prize_tween");
                Show(shown = now);
            }).WithEase(Ease.Linear))
            .With(panel.HeightTo(Height + BonusHeight / 2, Moves))
            .Then(amount.Object.PunchScale(.2f, Counts, vibrato: 3));
    }

    void Show(int now)
    {
        points = now;
        amount.Text = now.ToString(CultureInfo.InvariantCulture);
    }
}
