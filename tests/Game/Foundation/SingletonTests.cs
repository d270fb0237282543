/*
 * Checks how Singleton<T> finds, keeps and replaces its one instance while scenes load, a
 * duplicate appears and the app ends. Each test makes its own GameApp, and Manager.Instance is
 * read while that app lives or is being disposed.
 */
using Parlour.Engine;
using Parlour.Game.Foundation;

namespace Parlour.Tests.Game.Foundation;

public class SingletonTests
{
    sealed class Manager : Singleton<Manager>;

    [Fact]
    public void The_manager_outlives_scenes_and_the_end_of_a_duplicate()
    {
        using var app = new GameApp();
        var manager = Manager.Instance;
        var duplicate = app.Scenes.Root.AddChild("duplicate").Add<Manager>();
        app.Scenes.Load(new SceneInfo(1, "next", _ => { }));
        app.Step(1 / 60f);
        // By the end of the second frame the scene must have changed and the duplicate must be
        // gone.
        app.Step(1 / 60f);
        Assert.False(duplicate.IsAlive);
        Assert.True(manager.IsAlive);
        Assert.Same(manager, Manager.Instance);
    }

    [Fact]
    public void One_that_stands_in_the_tree_is_used()
    {
        using var app = new GameApp();
        var manager = app.Scenes.Root.AddChild("core").Add<Manager>();
        Assert.Same(manager, Manager.Instance);
    }

    [Fact]
    public void None_is_made_while_the_game_ends()
    {
        var app = new GameApp();
        var manager = Manager.Instance;
        Manager? seen = null;
        app.Scenes.Root.AddChild("late").Add<Leaver>(leaver => leaver.Leave = () => seen = Manager.Instance);
        manager.Object.DestroyNow();
        var next = Manager.Instance;
        Assert.NotSame(manager, next);
        // Disposing destroys the tree, so Leaver.Destroyed reads Instance in the middle of the
        // ending; it has to get next, not a third manager.
        app.Dispose();
        Assert.Same(next, seen);
    }

    sealed class Leaver : Component
    {
        public Action Leave = () => { };
        protected override void Destroyed() => Leave();
    }
}
