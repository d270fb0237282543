namespace Parlour.Game.Levels;

/// <summary>What comes in over a won level, such as a jar that the moves go into. Each source builds its own, or nothing if it has nothing to tell.</summary>
public sealed class WonSides
{
    public List<Func<Ui, IEnumerable<HeadStartSide>>> Sources { get; } = [];

    public static void Show(Ui over)
    {
        foreach (var side in over.Object.App!.Single<WonSides>().Sources.SelectMany(build => build(over)).ToList())
        {
            side.Hide();
            side.ComeIn();
        }
    }
}
