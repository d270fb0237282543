namespace Parlour.Game.Events;

/// <summary>The star box from near: it shivers, its lid flies up, and light pours out. What comes out of it stands between its two sides.</summary>
sealed class OpenedBox
{
    const float Size = 420, Shivers = .55f, Flies = .45f;

    static readonly Particles[] Light =
    [
        new("fx_flash") { Life = 700, Size = [(0, .5f), (140, 3.4f), (700, 4)], Opacity = [(0, 1), (200, 1), (700, 0)] },
        new("fx_spark") { Count = 26, Direction = 90, Spread = 110, Life = (600, 1000), Out = (200, 420), Falls = 90, Size = [(0, .6f), (200, 1.3f), (1000, 0)] },
    ];

    readonly SceneObject lid, all;
    readonly Ui ui;

    public OpenedBox(Ui over, float x, float y)
    {
        ui = over.BoxAround("Star box", x, y, Size, Size);
        all = ui.Object;
        ui.Picture("star_box_back", x, y, Size);
        Inside = ui.BoxAround("Inside", x, y, Size, Size);
        ui.Picture("star_box_front", x, y, Size);
        lid = ui.Picture("star_box_lid", x, y, Size).Object;
    }

    /// <summary>Between the far side and the near one.</summary>
    public Ui Inside { get; }

    public Wait Open() => new Sequence()
        .Then(all.PunchRotation(6, Shivers, 12))
        .Call(all, () =>
        {
            GameApp.Current.Audio.Play("starbox_open");
            Inside.BoxAround("Light", Inside.Corner.X + Size / 2, Inside.Corner.Y + Size * .45f, 1, 1).Object.Add(new ParticleEffect(Light));
        })
        .Then(lid.MoveBy(new(90, 560), Flies).WithEase(Ease.OutQuad))
        .With(lid.RotateBy(-50, Flies))
        .With(lid.FadeTo(0, Flies).WithEase(Ease.InQuad));

    /// <summary>Something leaves it.</summary>
    public void Punch()
    {
        all.PunchScale(.05f, .35f).WithEase(Ease.OutBack);
        GameApp.Current.Audio.Play("prize_tween");
    }
}
