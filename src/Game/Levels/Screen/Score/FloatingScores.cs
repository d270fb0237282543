using System.Globalization;
using System.Numerics;
using Parlour.Game.Board;

namespace Parlour.Game.Levels;

/// <summary>Numbers that rise from the board where points are made.</summary>
public sealed class FloatingScores : Component
{
    const float Seconds = .85f, Rise = .62f, Size = 62, Least = .62f, Growth = .08f, Most = 1.5f;

    // Of those there are many at once, over what the player wants to see burst.
    const int Small = 2, UnderShards = 9;
    const float SmallSeconds = .4f, SmallSize = .5f;

    // The dark tone of each chip, in their order, and of everything without a colour.
    static readonly Color[] Tones = ["#A50F28", "#1C7426", "#123A9E", "#9A4A08", "#4B0E92", "#087A98"];
    static readonly Color Neutral = "#5A3142";

    readonly List<Label> labels = [];

    public static void Create(Level level)
    {
        var made = level.Stage!.AddChild("Scores").Add<FloatingScores>();
        level.Project.onScoreShown.Add(made.Show);
    }

    void Show(ShownScore shown)
    {
        var label = labels.Find(l => !l.Object.Active) ?? AddLabel();
        label.Text = shown.Score.ToString(CultureInfo.InvariantCulture);
        label.Style = new(Size, Color.White) { Outline = shown.Color.IsPhysicalColor() ? Tones[(int)shown.Color] : Neutral, OutlineWidth = 6 };
        var o = label.Object;
        // More points are worth a larger number.
        var isSmall = shown.Score <= Small;
        var size = shown.Scale * Math.Min(Most, Least + Growth * shown.Score) * (isSmall ? SmallSize : 1);
        (label.SortingLayer, label.Order) = isSmall ? ("SlotFront", UnderShards) : ("UI", 0);
        (o.LocalPosition, o.LocalScale, o.Opacity, o.Active) = (shown.Position, default, 1, true);
        App.Tweens.Run(o, isSmall ? SmallSeconds : Seconds, t =>
        {
            o.LocalScale = new(size * (t < .25f ? Ease.OutBack.At(t / .25f) : 1));
            o.LocalPosition = shown.Position + new Vector2(0, Rise * Ease.OutQuad.At(t));
            o.Opacity = Math.Min(1, (1 - t) * 3.5f);
        }).WithEase(Ease.Linear).OnDone(() => o.Active = false);
    }

    Label AddLabel()
    {
        var label = Object.AddChild("Score").Add<Label>();
        labels.Add(label);
        return label;
    }
}
