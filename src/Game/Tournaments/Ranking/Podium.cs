/*
 * Builds three blocks that start flat and grow when Rise is called, and puts a face, name and
 * score on each when Show receives players. The blocks stay for good, while Show replaces the
 * heads each time, so an empty list clears the podium. Rise and Show run on their own delays, each
 * counted from its call.
 */
using Parlour.Game.Shell;
using Parlour.Game.Social;

namespace Parlour.Game.Tournaments;

/// <summary>The podium for the best three. Nobody stands on it until their names are known.</summary>
sealed class Podium : Component
{
    // The first stands in the middle, the second at the left.
    static readonly (float X, float Height, float Face)[] Places = [(0, 200, 108), (-210, 150, 96), (210, 118, 96)];

    /// <summary>
    /// Blocks are in the order of Places, which Rise relies on.
    /// </summary>
    readonly List<SceneObject> blocks = [], heads = [];
    Ui ui;
    float x, foot;

    public static Podium Create(Ui panel, float x, float foot)
    {
        // The box reaches 90 below the foot, where Stand writes the name at 26 and the score at
        // 62.
        var ui = panel.Box("Podium", x - 330, foot - 360, 660, 450);
        return ui.Object.Add<Podium>(p =>
        {
            (p.ui, p.x, p.foot) = (ui, x, foot);
            p.Build();
        });
    }

    void Build()
    {
        for (var i = 0; i < Places.Length; i++)
        {
            var block = ui.Picture($"podium_{i + 1}", x + Places[i].X, foot - Places[i].Height / 2, height: Places[i].Height).Object;
            // It grows out of the floor.
            block.Rect!.AnchoredPosition -= new System.Numerics.Vector2(0, Places[i].Height / 2);
            // With the pivot at the bottom, the position means the block's foot. The shift by half
            // the height makes up for that, so the block stays where it was drawn and scales
            // upwards.
            block.Rect.Pivot = new(.5f, 0);
            block.LocalScale = new(1, 0);
            blocks.Add(block);
        }
    }

    /// <summary>The third place comes first.</summary>
    public void Rise()
    {
        // The third block waits .15, the second .27 and the first .39.
        for (var i = 0; i < blocks.Count; i++) blocks[i].ScaleYTo(1, .45f).After(.15f + .12f * (blocks.Count - 1 - i)).WithEase(Ease.OutBack).InRealTime();
    }

    public void Show(IReadOnlyList<RankedPlayer> players)
    {
        foreach (var head in heads) head.Destroy();
        heads.Clear();
        for (var i = 0; i < Math.Min(players.Count, Places.Length); i++) Stand(players[i], i);
    }

    void Stand(RankedPlayer player, int place)
    {
        var (aside, height, size) = Places[place];
        // The face sinks 4 into the top of its block: for the first, the middle is 200 + 54 - 4 =
        // 250 above the foot.
        float middle = x + aside, y = foot - height - size / 2 + 4;
        var one = ui.BoxAround($"Place {place + 1}", middle, y, size, size);
        one.Portrait(middle, y, size, Portraits.Of(player.Data._id));
        if (place == 0) one.Picture("crown", middle, y - size * .57f, 64);
        var name = one.Text(Names.Of(player.Data.name), middle, foot + 26, new(27, Theme.Cocoa), width: 200);
        (name.Literal, name.MinSize, name.Object.Name) = (true, 14, "Name");
        one.Text(Utilities.WithIcon("gold_trophy", Math.Max(0, player.Data.progress)), middle, foot + 62, new(25, Theme.Sand), width: 200).Object.Name = "Score";
        heads.Add(one.Object);
        // Invisible at once, since the fade begins later: after .5 for the third, .65 for the
        // second and .8 for the first.
        one.Object.Opacity = 0;
        one.Object.FadeTo(1, .2f).After(.5f + .15f * (2 - place)).InRealTime();
        one.Object.PunchScale(.12f, .4f).After(.5f + .15f * (2 - place)).InRealTime();
    }
}
