namespace Parlour.Game.Events;

/// <summary>The collector's jar: a heap of buttons that rises from its floor.</summary>
sealed class ButtonJar : Component
{
    // Of the drawing, whose width is 300.
    const float Width = 300, Height = 340, HeapLeft = 20, HeapTop = 36, HeapWidth = 260, HeapHeight = 280, Falls = 226;

    SceneObject heap = null!;
    float k, full;
    Tween? rocking;

    public static ButtonJar Create(Ui over, float x, float y, float width)
    {
        var k = width / Width;
        var ui = over.BoxAround("Jar", x, y, width, Height * k);
        var (left, top) = (x - width / 2, y - Height * k / 2);
        ui.Picture("collector_jar_back", x, y, width);
        var view = ui.Box("Buttons", left + 28 * k, top + 76 * k, 244 * k, 238 * k);
        view.Object.Add<ClipArea>();
        var heap = view.Picture("collector_buttons", left + (HeapLeft + HeapWidth / 2) * k, top + (HeapTop + HeapHeight / 2) * k, HeapWidth * k).Object;
        ui.Picture("collector_jar_front", x, y, width);
        return ui.Object.Add<ButtonJar>(j => (j.heap, j.k, j.full) = (heap, k, heap.Rect!.AnchoredPosition.Y));
    }

    /// <summary>How full it is, from 0 to 1.</summary>
    public float Part { set => heap.Rect!.AnchoredPosition = new(heap.Rect.AnchoredPosition.X, full - Falls * (1 - value) * k); }

    /// <summary>It is full, and somebody should take what it brings.</summary>
    public bool Rocks
    {
        set
        {
            if (value == (rocking != null)) return;
            rocking?.Stop();
            rocking = value ? Object.PunchRotation(5, .8f, 5).Loop(-1, backAndForth: true).InRealTime() : null;
        }
    }
}
