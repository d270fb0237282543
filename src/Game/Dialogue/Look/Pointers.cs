using System.Collections;
using System.Numerics;
using Parlour.Game.Shell;

namespace Parlour.Game.Dialogue;

/// <summary>
/// What a tutorial points at: arrows, light, and the few things that can be pressed. They are looked for again and again, since some come
/// later than the row, and followed as they move.
/// </summary>
sealed class Pointers : Component
{
    const float LookAgain = .25f, Patience = 1.5f, Beat = .75f;

    // Cells lie side by side and become one shape; the line around a button keeps a distance.
    const float AroundCell = 2, AroundButton = 10;

    const float Deep = .77f, Slight = .38f;
    const int MostTries = 8;

    readonly List<PointingArrow> arrows = [];
    readonly List<SceneObject> lit = [], pressable = [];
    DialogueDataRow row = new();
    Spotlight light = null!;
    FrameTask? calm;
    double since, lookAt, reachedAt;

    public bool HasArrow => arrows.Count > 0;

    /// <summary>What must stay free: what is lit, and what can be pressed outside of it.</summary>
    public IEnumerable<(Vector2 Min, Vector2 Max)> Wanted => (IsLitPressable ? lit : lit.Concat(pressable)).Select(o => o.WholeBoxOn(Object)).OfType<(Vector2, Vector2)>();

    /// <summary>The player presses what is lit, not something beside it.</summary>
    bool IsLitPressable => lit.Exists(o => o.GetBelow<IPressable>(inactive: false) != null);

    /// <summary>The player should press something that is not there or lies under something else, and that not only for a moment.</summary>
    public bool IsOutOfReach => row.ForceClickObject.Count > 0 && App.Time.RealNow > reachedAt + Patience;

    protected override void Created() => light = Object.AddChild("Light").Add<Spotlight>(l => l.Object.Rect = UiRect.Fill());

    public void Show(DialogueDataRow now)
    {
        Clear();
        (row, since, reachedAt) = (now, App.Time.RealNow, App.Time.RealNow);
        calm = now.ForceClickObject.Count > 0 ? StartTask(SetFree()) : null;
        Look();
    }

    public void Clear()
    {
        calm?.Stop();
        row = new();
        HideArrows();
        lit.Clear();
        pressable.Clear();
        light.Show([]);
        Core.ClearUnblockableObjects();
    }

    public void HideArrows()
    {
        foreach (var arrow in arrows) arrow.Object.DestroyNow();
        arrows.Clear();
    }

    public void ShowLight(bool visible) => light.Object.Active = visible;

    void Look()
    {
        lookAt = App.Time.RealNow + LookAgain;
        if (Refresh(lit, row.Highlight)) ShowLight(true);
        if (Refresh(pressable, row.ForceClickObject) && calm is { IsDone: true }) LetPress();
        if (pressable.Exists(IsInReach)) reachedAt = App.Time.RealNow;
        if (arrows.Exists(a => !a.IsAlive) || arrows.Count == 0 && row.Arrow.Count > 0)
        {
            HideArrows();
            foreach (var target in ToPointAt()) arrows.Add(PointingArrow.Create(Object, target, row));
        }
    }

    // A tap too many on the sentence before would make the move that is asked for now.
    IEnumerator SetFree()
    {
        yield return Calm.DropStrayTaps();
        LetPress();
        lookAt = 0;
    }

    void LetPress()
    {
        Core.ClearUnblockableObjects();
        foreach (var o in pressable) Core.SetUnblockableObject(o);
    }

    /// <summary>Something answers where the thing is: the thing itself, or whatever the player has to do first.</summary>
    bool IsInReach(SceneObject target)
    {
        foreach (var o in target.GetAllBelow<IPressable>(inactive: false).OfType<Component>().Select(c => c.Object).Take(MostTries))
            if (o.BoxOn(Object) is var (min, max) && App.Input.Hit(Object.OnScreen((min + max) / 2))?.GetAbove<IPressable>() is not (null or Button { Usable: false })) return true;
        return false;
    }

    // The first name has one arrow however many things it stands for.
    IEnumerable<SceneObject> ToPointAt()
        => row.Arrow.SelectMany((name, i) => Find(name) is var found && i == 0 ? found.OrderBy(o => PointingArrow.HasRoom(Object, o, row)).TakeLast(1) : found);

    bool Refresh(List<SceneObject> known, IReadOnlyList<string> names)
    {
        var found = names.SelectMany(Find).ToList();
        if (found.SequenceEqual(known)) return false;
        known.Clear();
        known.AddRange(found);
        return true;
    }

    List<SceneObject> Find(string name)
    {
        var found = name.Length > 0 ? Targets.Find(App.Root, name) : [];
        if (found.Count == 0 && name.Length > 0 && App.Time.RealNow > since + Patience) App.Log.Once($"A tutorial can't find '{name}' to point at");
        return found;
    }

    protected override void Update()
    {
        if (row.Arrow.Count + row.Highlight.Count + row.ForceClickObject.Count == 0) return;
        if (App.Time.RealNow >= lookAt) Look();
        light.Show([.. lit.Select(Lit).OfType<(Vector2, Vector2)>()]);
        // Where the player looks for a move beside what is lit, the rest has to stay readable.
        light.Darkness = row.ForceClickObject.Count == 0 || IsLitPressable ? Deep : Slight;
        light.Light = row.IsAsserted ? .5f - .5f * MathF.Cos((float)(App.Time.RealNow % (2 * Beat) / Beat) * MathF.PI) : .4f;
    }

    (Vector2 Min, Vector2 Max)? Lit(SceneObject o)
    {
        if (!o.ActiveInTree || o.WholeBoxOn(Object) is not var (min, max)) return null;
        var margin = new Vector2(o.Rect != null ? AroundButton : AroundCell);
        return (min - margin, max + margin);
    }
}
