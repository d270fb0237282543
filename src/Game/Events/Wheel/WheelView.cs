using System.Collections;
using System.Numerics;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>The wheel with its prizes: how it speeds up, slows down and stops where it must.</summary>
sealed class WheelView
{
    const float Body = 732, FrameSize = 780.8f, Hub = 183, Pointer = 134.2f, PrizesAt = 239.12f, AmountsAt = 161.04f;

    // Degrees and seconds.
    const float Fastest = 500, SpeedsUp = 500, FullSpeed = 2, Slows = 3, Kick = 24, KickEnds = .16f;

    readonly Image[] parts;
    readonly SceneObject body, pointer;
    readonly List<Image> pictures = [];
    readonly List<Label> amounts = [];
    float angle;
    bool isGrey;
    Image? won;

    public WheelView(Ui ui, float x, float y)
    {
        var box = ui.BoxAround("Wheel", x, y, FrameSize, FrameSize);
        Object = box.Object;
        var turning = box.BoxAround("Turning", x, y, Body, Body);
        body = turning.Object;
        var face = turning.Picture("wheel_body", x, y, Body);
        for (var i = 0; i < FortuneWheel.Instance.Rows.Count; i++)
        {
            var turned = -i * Field;
            var way = Vector2.Transform(Vector2.UnitY, Matrix3x2.CreateRotation(turned * MathF.PI / 180));
            pictures.Add(turning.Picture("gem", x + way.X * PrizesAt, y - way.Y * PrizesAt, 82, 82));
            amounts.Add(turning.Text("", x + way.X * AmountsAt, y - way.Y * AmountsAt, Theme.Strong with { Size = 25 }, width: 90));
            pictures[i].KeepAspect = true;
            pictures[i].Object.LocalRotation = amounts[i].Object.LocalRotation = turned;
        }
        // Its shadow below is no part of the round.
        var rim = box.Stretched("wheel_frame", x - FrameSize / 2, y - FrameSize / 2, FrameSize, FrameSize * 654 / 640);
        var hub = box.Picture("wheel_hub", x, y, Hub);
        var needle = box.Picture("wheel_pointer", x, y - 351.36f, Pointer);
        pointer = needle.Object;
        var (rect, pivot) = (pointer.Rect!, needle.Sprite!.Pivot);
        rect.AnchoredPosition += (pivot - rect.Pivot) * rect.Size;
        rect.Pivot = pivot;
        parts = [face, rim, hub, needle];
    }

    public SceneObject Object { get; }

    /// <summary>What stands on it, clockwise from the top of the wheel at rest.</summary>
    public IReadOnlyList<RegularData> Prizes { get; private set; } = [];

    /// <summary>It needn't go on at full speed.</summary>
    public bool MayStop { get; set; }

    static float Field => 360f / FortuneWheel.Instance.Rows.Count;

    public bool Grey
    {
        set
        {
            if (isGrey == value) return;
            isGrey = value;
            Paint();
        }
    }

    // What was won keeps its colours until the next turn: it flies away too fast to be read.
    void Paint()
    {
        foreach (var part in parts.Concat(pictures)) part.Grey = isGrey && part != won;
    }

    public void Show(IReadOnlyList<RegularData> prizes)
    {
        // Nobody has won what a new day brings.
        if (!prizes.SequenceEqual(Prizes)) won = null;
        Prizes = prizes;
        for (var i = 0; i < pictures.Count; i++) (pictures[i].SpriteName, amounts[i].Text) = (prizes[i].texture, prizes[i].HowMuch);
        Paint();
    }

    /// <summary>Turns until a field is under the pointer.</summary>
    public IEnumerator Turn(int field)
    {
        var time = GameApp.Current.Time;
        MayStop = false;
        GameApp.Current.Audio.Play("wheel_start");
        for (var speed = 0f; speed < Fastest; speed += SpeedsUp * time.RealDelta)
        {
            TurnTo(angle - speed * time.RealDelta);
            yield return null;
        }
        for (var end = time.RealNow + FullSpeed; time.RealNow < end && !MayStop;)
        {
            TurnTo(angle - Fastest * time.RealDelta);
            yield return null;
        }
        // Two rounds and what is left of a third, out of the speed that it has.
        var from = angle;
        var way = 720 + (from - field * Field) % 360;
        if (way < 720) way += 360;
        var seconds = way * Slows / Fastest;
        for (var start = time.RealNow; time.RealNow < start + seconds;)
        {
            var left = 1 - (float)(time.RealNow - start) / seconds;
            TurnTo(from - way * (1 - MathF.Pow(left, Slows)));
            yield return null;
        }
        TurnTo(field * Field);
    }

    // Each border between two fields kicks the pointer.
    void TurnTo(float to)
    {
        if (MathF.Floor(to / Field + .5f) < MathF.Floor(angle / Field + .5f))
        {
            GameApp.Current.Audio.Play("wheel_tick");
            pointer.LocalRotation = Kick;
            pointer.RotateTo(0, KickEnds).WithEase(Ease.OutQuad).InRealTime();
        }
        angle = to;
        body.LocalRotation = to % 360;
    }

    /// <summary>The picture of a prize that was won.</summary>
    public SceneObject Win(int field)
    {
        won = pictures[field];
        won.Object.PunchScale(.3f, .5f, 4);
        return won.Object;
    }
}
