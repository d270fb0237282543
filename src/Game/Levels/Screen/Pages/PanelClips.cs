namespace Parlour.Game.Levels;

/// <summary>How the panels of a level come and go.</summary>
static class PanelClips
{
    public static readonly Clip WindowIn = In(0);
    public static readonly Clip WindowOut = new Clip("out").Scale((0, 1), (140, .8f, Ease.InQuad)).Fade((0, 1), (140, 0));
    public static readonly Clip FadeOut = new Clip("fade").Fade((0, 1), (140, 0));

    /// <summary>Comes a little too far and sits back; several begin one after the other.</summary>
    public static Clip In(float after) => new Clip("in")
        .Scale((after, .8f), (after + 180, 1.04f, Ease.OutQuad), (after + 260, 1, Ease.InOutQuad)).Fade((after, 0), (after + 120, 1));
}
