using System.Collections;
using System.Numerics;
using Parlour.Game.Decor;
using Parlour.Game.Dialogue;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>The owner of the season's room says how it works, one thing after the other; a tap anywhere goes on.</summary>
public sealed class WSeasonalInfo : WindowBase, IPressable
{
    const float Rises = .35f, Pops = .22f, Depth = 500, Nods = 14;

    // The speech is as high as its words, around the same middle. They stand a little lower than that, below the name.
    const float Middle = 640, Beside = 52, Above = 68, Below = 50;

    static readonly string[] Fallbacks =
    [
        "Welcome to our Special Event Decor Room!", "This special room is open for a limited time only.",
        "Furniture in this special room is bought with coupons.", "Remember to keep playing every day! Good luck.",
    ];

    Label text = null!;
    Image owner = null!;
    SceneObject speech = null!;
    int counter;
    double newUntil = double.MaxValue;

    /// <summary>The player, who stands in the season's room, hasn't heard it in this season and has something left to buy.</summary>
    public static bool IsNew => SeasonalManager.isActive && SaveManager.playerData.privateData.lastEnterSeasonDecorRoom != (int)Season.Instance.currentSeasonType
        && !PrestigeManager.Instance.CheckBoughtAllDecorVariant(DecorManager.CurrentRoom);

    public static void Register(GameApp app) => Register<WSeasonalInfo>(app, "Decor/WSeasonalInfo", (w, ui) => w.Build(ui));

    void Build(Ui ui)
    {
        var row = ClientRoomData.Instance.Rows.First(r => r.Type == RoomType.SEASONAL);
        ui.Object.Add<HitArea>();
        var screen = ui.AroundWindow();
        screen.Picture($"client_bg_{row.RoomIdx}#soft", 960, 540, 1932).Object.Add<CoverScreen>();
        var veil = screen.Stretched("white", 0, 0, 1920, 1080);
        (veil.Object.Rect, veil.Color) = (UiRect.Fill(), ((Color)"#281A38").WithAlpha(.3f));
        var low = new Ui(screen.Object.AddChild("Stage").Add<LargerWhenHigh>().Object).At(.5f, 0);
        owner = low.Picture(row.ClientSprite, 420, 1128 - 400, 0, 800);
        var panel = low.Speech(Phrases.Of(row.ClientName, row.ClientName), 700, Middle - 109, 920, 218);
        speech = panel.Object;
        text = panel.TextBox("", 0, 0, 100, 100, Theme.Body with { Size = 38 }, Align.Start);
        var room = text.Object.Rect!;
        (room.AnchorMin, room.AnchorMax) = (Vector2.Zero, Vector2.One);
        (room.SizeDelta, room.AnchoredPosition) = (new(-2 * Beside, -Above - Below), new(0, (Below - Above) / 2));
        panel.At(1, 0).Picture("arrow_point_down", 1582, Middle + 91, 50).Object.Add<Pulsing>(p => p.Nods = true);
        owner.Object.Opacity = speech.Opacity = 0;
    }

    protected override void Created() => App.Screen.Resized.Add(Fit);

    protected override void Destroyed() => App.Screen.Resized.Remove(Fit);

    public override void OnWindowOpen() => StartTask(Enter());

    IEnumerator Enter()
    {
        NextDialogue();
        var home = owner.Object.Rect!.AnchoredPosition;
        owner.Object.Rect.AnchoredPosition = home - new Vector2(0, Depth);
        owner.Object.Opacity = 1;
        yield return owner.Object.MoveAnchoredTo(home, Rises).WithEase(Ease.OutBack).InRealTime();
        Speak();
        speech.Opacity = 1;
        speech.LocalScale = new(.85f);
        speech.ScaleTo(1, Pops).WithEase(Ease.OutBack).InRealTime();
    }

    void NextDialogue()
    {
        if (counter == Fallbacks.Length)
        {
            Close();
            return;
        }
        text.Text = Phrases.Of(FormattableString.Invariant($"seasonal_decor_window_{counter + 1}"), Fallbacks[counter]);
        // He is glad at the beginning and at the end.
        owner.SpriteName = counter == 0 || counter == Fallbacks.Length - 1 ? "felix_happy_pose" : "felix_smile_pose";
        Fit();
        if (counter++ == 0) return;
        Speak();
        owner.Object.PunchPosition(new(0, -Nods), .3f, 4);
    }

    void Speak()
    {
        App.Audio.Play("say_felix");
        newUntil = App.Time.RealNow + Spoken.Least;
    }

    // In a high window all is larger, so the two stand closer together and the lines are shorter.
    void Fit()
    {
        var (ownerX, speechX, width) = App.Screen.IsHigh ? (-385, 280, 690) : (-540, 200, 920);
        owner.Object.Rect!.AnchoredPosition = new(ownerX, 1080 - 728);
        speech.Rect!.AnchoredPosition = new(speechX, 1080 - Middle);
        speech.Rect.Size = new(width, text.Measure(width - 2 * Beside).Y + Above + Below);
    }

    void IPressable.Pressed(PointerPress press) { }

    void IPressable.Released(PointerPress press, bool click)
    {
        if (click && App.Time.RealNow >= newUntil && !WindowController.isClosing) NextDialogue();
    }

    // Who leaves early has seen enough of it.
    public override void OnWindowClosed()
    {
        var record = SaveManager.playerData.privateData;
        (record.lastEnterSeasonDecorRoom, record.hasBuySeasonalFirstPack) = ((int)Season.Instance.currentSeasonType, false);
        // Nor is anybody invited to where they have been.
        Season.Instance.SetTold();
    }
}
