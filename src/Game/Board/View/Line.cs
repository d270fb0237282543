using System.Numerics;

namespace Parlour.Game.Board;

/// <summary>
/// Draws a line through points, in the space of its object, with the <see cref="MeshRenderer"/> beside it. However often it changes in a
/// frame, it is built anew once, in the next one.
/// </summary>
public sealed class Line : Component
{
    /// <summary>One band with its drawing along the whole of it, a piece for each segment, or a piece for every second one.</summary>
    public enum ConnectionType { Thread, Chain, Brick }

    readonly List<Vector2> points = [];
    bool changed = true;
    float _thickness = 1;
    bool _loop;

    public ConnectionType type { get; set; }

    /// <summary>Steps of a segment of a thread with rounded corners; 1 and less leaves them sharp.</summary>
    public int smooth { get; set; }

    /// <summary>How far a corner reaches into its segments, as a part of their length.</summary>
    public float smoothPower { get; set; } = .33f;

    /// <summary>The drawing, which runs upwards along the line.</summary>
    public string spriteName { get; set; } = "white";

    public float thickness
    {
        get => _thickness;
        set => (changed, _thickness) = (changed || value != _thickness, value);
    }

    /// <summary>The last point leads back to the first.</summary>
    public bool loop
    {
        get => _loop;
        set => (changed, _loop) = (changed || value != _loop, value);
    }

    public void AddPoint(Vector2 point)
    {
        points.Add(point);
        changed = true;
    }

    public void ChangePoint(int index, Vector2 point)
    {
        if (index < 0 || index >= points.Count || points[index] == point) return;
        points[index] = point;
        changed = true;
    }

    public void Clear()
    {
        points.Clear();
        changed = true;
    }

    protected override void Update()
    {
        if (changed) Refresh();
        changed = false;
    }

    /// <summary>Builds it now.</summary>
    public void Refresh()
    {
        var mesh = Object.Get<MeshRenderer>()!;
        mesh.Clear();
        if (type == ConnectionType.Thread) AddThread(mesh, LinePath.Smooth(points, smooth, smoothPower));
        else AddPieces(mesh);
    }

    void AddThread(MeshRenderer mesh, IReadOnlyList<Vector2> path)
    {
        var segments = loop ? path.Count : path.Count - 1;
        var length = 0f;
        for (var i = 0; i < segments; i++) length += Vector2.Distance(path[i], path[(i + 1) % path.Count]);
        if (length == 0) return;
        var done = 0f;
        for (var i = 0; i < segments; i++)
        {
            var next = (i + 1) % path.Count;
            var from = done / length;
            done += Vector2.Distance(path[i], path[next]);
            Add(mesh, path[i], LinePath.EdgeAt(i, path, loop, thickness), path[next], LinePath.EdgeAt(next, path, loop, thickness), from, done / length);
        }
    }

    void AddPieces(MeshRenderer mesh)
    {
        for (var i = type == ConnectionType.Chain && loop ? -1 : 0; i + 1 < points.Count; i += type == ConnectionType.Brick ? 2 : 1)
        {
            Vector2 a = LinePath.GetPoint(i, points, loop), b = points[i + 1];
            var edge = -LinePath.Turned(LinePath.Unit(b - a)) * thickness / 2;
            Add(mesh, a, edge, b, edge, 0, 1);
        }
    }

    void Add(MeshRenderer mesh, Vector2 a, Vector2 edgeA, Vector2 b, Vector2 edgeB, float from, float to)
        => mesh.Add(App.Sprites.Get(spriteName), [a - edgeA, b - edgeB, b + edgeB, a + edgeA], [new(0, from), new(0, to), new(1, to), new(1, from)]);
}
