namespace Parlour.Game.Levels;

/// <summary>What comes in over a won level, such as a jar that the moves go into. Each source builds its own, or nothing if it has nothing to tell.</summary>
public sealed class WonSides
{
    const float BetweenLooks = .25f;

    public List<Func<Ui, IEnumerable<HeadStartSide>>> Sources { get; } = [];

    public static void Show(Ui over)
    {
        foreach (var side in over.Object.App!.Single<WonSides>().Sources.SelectMany(build => build(over)).ToList())
        {
            side.Hide();
            side.ComeIn();
            GameApp.Current.Delays.Every(side.Object, "ended", BetweenLooks, BetweenLooks, () => Follow(side));
        }
    }

    static void Follow(HeadStartSide side)
    {
        if (!side.IsOver()) return;
        side.Leave();
        GameApp.Current.Delays.Stop(side.Object, "ended");
        GameApp.Current.Delays.After(side.Object, HeadStartSide.Leaves, side.Object.Destroy, realTime: true);
    }
}
