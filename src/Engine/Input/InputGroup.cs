namespace Parlour.Engine;

/// <summary>Decides for everything on its object and below it whether the pointer finds it, and whether it answers to presses.</summary>
public sealed class InputGroup : Component
{
    int holds;

    /// <summary>False lets the pointer through to what lies behind.</summary>
    public bool CatchesPointer { get; set; } = true;

    /// <summary>False leaves presses unanswered, yet keeps them from what lies behind.</summary>
    public bool Usable { get => field && holds == 0; set; } = true;

    /// <summary>Leaves presses unanswered until the end of a <c>using</c>, and until everybody else who holds it has let go.</summary>
    public IDisposable Hold()
    {
        holds++;
        return new Held(this);
    }

    internal static bool Catches(SceneObject hit) => All(hit, static g => g.CatchesPointer);
    internal static bool Answers(SceneObject hit) => All(hit, static g => g.Usable);

    static bool All(SceneObject hit, Predicate<InputGroup> test)
    {
        for (var o = hit; o != null; o = o.Parent) if (o.Get<InputGroup>() is { IsOn: true } g && !test(g)) return false;
        return true;
    }

    sealed class Held(InputGroup group) : IDisposable
    {
        public void Dispose() => group.holds--;
    }
}
