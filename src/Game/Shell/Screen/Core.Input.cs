namespace Parlour.Game.Shell;

// While input is blocked, only chosen things can be pressed. It is asked at each press, so nothing has to be put back afterwards.
public sealed partial class Core
{
    /// <summary>Name of a layer whose objects can be pressed in spite of a block.</summary>
    internal const string Unblockable = "Unblockable";

    readonly HashSet<SceneObject> unblockable = [];

    readonly HashSet<object> blockers = [];

    public static bool blockInput => GameApp.Current.Input.IsBlocked;

    /// <summary>Blocks input until the end of a <c>using</c>, whatever ends it.</summary>
    public static IDisposable BlockInput(object blocker)
    {
        BlockInput(blocker, true);
        return new Blocked(blocker);
    }

    /// <summary>Each blocker frees only itself: input comes back when nobody blocks it any more.</summary>
    public static void BlockInput(object blocker, bool block)
    {
        var (core, input) = (Instance, GameApp.Current.Input);
        if (block) core.blockers.Add(blocker);
        else core.blockers.Remove(blocker);
        input.Passes = core.Passes;
        input.IsBlocked = core.blockers.Count > 0;
    }

    sealed class Blocked(object blocker) : IDisposable
    {
        public void Dispose() => BlockInput(blocker, false);
    }

    /// <summary>Lets an object, of the world or the interface, be pressed in spite of the block, with all below it.</summary>
    public static void SetUnblockableObject(SceneObject o) => Instance.unblockable.Add(o);

    public static void RemoveUnblockableObject(SceneObject o) => Instance.unblockable.Remove(o);

    public static void ClearUnblockableObjects() => Instance.unblockable.Clear();

    // Conversations go on during a block, and the dimmer still keeps the pointer from what lies behind a window.
    bool Passes(SceneObject o) => o.Layer == Unblockable || o.Name is "DialogueManager" or "Black BG" || unblockable.Contains(o);
}
