namespace Parlour.Game.Shell;

/// <summary>Darkens everything behind the top window and keeps the pointer from it.</summary>
sealed class Dimmer : Drawable
{
    const float Seconds = .15f;

    public Dimmer()
    {
        CatchesPointer = true;
        Color = ((Color)"#381A2C").WithAlpha(.64f);
    }

    public override void Draw(DrawContext to) => to.Fill(Object.Rect!.Min, Object.Rect.Max, Color);

    protected override void Enabled()
    {
        Object.Opacity = 0;
        Object.FadeTo(1, Seconds).InRealTime().Surviving();
    }
}
