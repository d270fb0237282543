/*
 * Fills a panel with up to three columns, one for each of the first prizes, from left to right: a
 * ribbon with the place, a medal, and the rewards below. Build adds to the panel and removes
 * nothing, so a second call on the same panel would draw over the first.
 */
using Parlour.Game.Shell;

namespace Parlour.Game.Tournaments;

/// <summary>What the first three receive, side by side, each with its medal.</summary>
static class GrandPrizes
{
    static readonly (string Color, ButtonKind Kind, string Medal, string Key, string Words)[] Places =
    [
        ("red", Theme.Coral, "gold_medal", "first_prize", "1st prize"),
        ("blue", Theme.Blue, "silver_medal", "second_prize", "2nd prize"),
        ("green", Theme.Green, "bronze_medal", "third_prize", "3rd prize"),
    ];

    public static void Build(Ui panel, IReadOnlyList<TournamentPrize> prizes)
    {
        var shown = Math.Min(prizes.Count, Places.Length);
        for (var i = 0; i < shown; i++)
        {
            var (color, kind, medal, key, words) = Places[i];
            // Centres the columns for any number shown: three stand at -238, 0 and 238 from the
            // panel's middle, two at -119 and 119.
            float x = panel.Corner.X + panel.Size.X / 2 + (i - (shown - 1) / 2f) * 238, top = panel.Corner.Y;
            var rewards = prizes[i].Rewards;
            for (var r = 0; r < rewards.Count; r++)
            {
                // Wells of 66 follow each other every 72, which leaves 6 between them.
                var well = panel.Well("Prize", x - 92, top + 124 + r * 72, 184, 66, "light");
                well.Picture(rewards[r].texture, x - 56, top + 156 + r * 72, 52, 52).KeepAspect = true;
                well.Text(rewards[r].HowMuch, x + 26, top + 156 + r * 72, new(25, Theme.Cocoa), width: 100).MinSize = 12;
            }
            panel.Picture(medal, x, top + 88, 66);
            panel.Picture("reward_ribbon_" + color, x, top + 30, 236);
            panel.Text(Phrases.Of(key, words), x, top + 23, Theme.OnColor(25, kind.Lip), width: 150).MinSize = 13;
        }
    }
}
