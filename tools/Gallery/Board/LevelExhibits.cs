using Parlour.Game.Board;

namespace Parlour.Gallery.Board;

/// <summary>A level as the player sees it.</summary>
static class LevelExhibits
{
    static readonly SampleLevel Large = new("""
        .rrygbb..
        crryggbpp
        cbb4gg2pp
        pbVy4yyrr
        ppvyyHbrc
        gp1ccybBc
        gg4ccrrXg
        rrppyrtbg
        .rrrbbbt.
        """);

    public static readonly IReadOnlyList<Exhibit> All =
    [
        new("level", Large.Play),
        // A group of five: it gathers, bursts into a rocket, and the columns above fall and fill up.
        new("level-turn", game =>
        {
            Large.Play(game);
            using (game.App.Enter()) Level.Current!.Rule.Press(Level.Current.Field[1, 0]!);
        }) { Times = Exhibit.Every(3, 16), View = new(980, 980) },
    ];
}
