/*
 * Shows the prizes of a won level in a row under a turning light, with the band of StarRibbon and
 * a line of words below. Create builds it all at full size; Reveal then shrinks light and prizes
 * to nothing and lets them grow in turn, so call it before the picture is seen.
 */
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>The prizes of a won level, in the place where others have their stars, and in one line below.</summary>
public sealed class CustomResult : Component
{
    const float Apart = 196, Size = 172, Grows = .3f;

    readonly List<SceneObject> prizes = [];
    SceneObject light = null!;

    /// <summary>Stands where the <see cref="StarRibbon"/> would.</summary>
    public static CustomResult Create(Ui ui, IReadOnlyList<RegularData> rewards)
    {
        var box = ui.Box("Custom result", 460, 0, 1000, 430);
        return box.Object.Add<CustomResult>(r => r.Build(box, rewards));
    }

    void Build(Ui ui, IReadOnlyList<RegularData> rewards)
    {
        light = ui.Picture("light-star", 960, 166, 560).Object;
        // Up to four prizes stand 196 apart; five get 860 / 5 = 172, just their own width, and
        // more than five overlap. Max keeps an empty list from dividing by zero.
        var apart = Math.Min(Apart, 860f / Math.Max(1, rewards.Count));
        for (var i = 0; i < rewards.Count; i++)
        {
            // Centres the row on 960: two prizes stand at 862 and 1058, three at 764, 960 and
            // 1156.
            var prize = ui.Picture(rewards[i].texture, 960 + apart * (i - (rewards.Count - 1) / 2f), 160, Size, Size);
            prize.KeepAspect = true;
            prize.Object.Name = "won prize";
            prizes.Add(prize.Object);
        }
        StarRibbon.AddBand(ui, Phrases.Of("awesome", "Awesome"));
        if (rewards.Count == 0) return;
        var line = ui.Pill(Theme.GoldPill, string.Join(" + ", rewards.Select(r => r.Words)), 960 - 260, 420, 520);
        (line.Object.Name, line.Style) = ("won prizes", line.Style with { Size = 31 });
    }

    /// <summary>The light first, then one prize after the other.</summary>
    public void Reveal(float after)
    {
        light.LocalScale = default;
        light.ScaleTo(1.3f, Grows).After(after);
        light.RotateBy(-360, 40).WithEase(Ease.Linear).Loop();
        for (var i = 0; i < prizes.Count; i++)
        {
            prizes[i].LocalScale = default;
            // With after at .3, the light starts at .3, the first prize at .6 and the second at
            // .9. The sound hangs on the start of each tween, so it keeps to that delay.
            prizes[i].ScaleTo(1, Grows).WithEase(Ease.OutBack).After(after + Grows * (i + 1)).OnStart(() => App.Audio.Play("prize_tween"));
        }
    }
}
