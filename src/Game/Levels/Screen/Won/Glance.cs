using System.Collections;

namespace Parlour.Game.Levels;

/// <summary>Lets the player look at something, until a press says that it is enough.</summary>
static class Glance
{
    public static IEnumerator For(float seconds, Func<bool>? isOver = null)
    {
        var app = GameApp.Current;
        var pressed = false;
        void Press(PointerPress press) => pressed = true;
        app.Input.AnyPress.Add(Press);
        try
        {
            for (var t = 0f; t < seconds && !pressed && isOver?.Invoke() != true; t += app.Time.Delta) yield return null;
        }
        finally
        {
            app.Input.AnyPress.Remove(Press);
        }
    }
}
