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
    ];
}
