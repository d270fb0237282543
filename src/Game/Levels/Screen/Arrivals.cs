namespace Parlour.Game.Levels;

static class Arrivals
{
    const string Id = "arrival";

    /// <summary>A counter's picture jumps as something arrives. The next one begins that anew, or many at once would make a giant of it.</summary>
    public static void Jump(this SceneObject picture)
    {
        GameApp.Current.Tweens.StopAll(t => t.Target == picture && t.Id == Id);
        picture.PunchScale(.28f, .19f).WithId(Id);
    }
}
