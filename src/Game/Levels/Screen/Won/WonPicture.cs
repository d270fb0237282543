/*
 * Builds and runs the closing picture of a won level. Create stores the result and calls Build,
 * which lays out garden, counters, stars or prizes and buttons; Start then fades it in and starts
 * the fireworks and rockets. The player's way on, by button or back key, only sets isDone, and the
 * picture does not remove itself. The counters rest on left and paid, shared with the code for
 * rockets and for doubling the coins.
 */
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>What a won level has brought. Prizes take the place of the stars.</summary>
public sealed record WonLevel(int Stars, LevelPay Pay, int MovesLeft, int Score)
{
    /// <summary>
    /// Null means stars. An empty list still counts as prizes and shows the band without stars.
    /// </summary>
    public IReadOnlyList<RegularData>? Prizes { get; init; }
}

/// <summary>
/// The end of a won level: stars over the house at night, and fireworks. Moves that are still left leave as rockets and come back as coins;
/// a press counts them all at once.
/// </summary>
public sealed partial class WonPicture : Component, IButtonListener
{
    /// <summary>
    /// Also the delay before stars or prizes begin, so that they do not start while the picture is
    /// still fading in.
    /// </summary>
    const float FadeIn = .3f, HighSize = 1.6f;

    WonLevel won = null!;
    NightGarden garden = null!;
    Ui ui, sky;
    Label moves = null!;
    Label? coins;
    SceneObject ribbon = null!, rays = null!;
    /// <summary>
    /// Null when the level pays nothing. Rockets need it as the target of their coins, and they fly
    /// only if there are coins to pay.
    /// </summary>
    SceneObject? purse;

    /// <summary>It covers what lies behind it.</summary>
    public bool isOpaque => Object.Opacity == 1;

    /// <summary>The player wants to go on.</summary>
    public bool isDone { get; private set; }

    public static WonPicture Create(Ui ui, WonLevel won)
    {
        var made = ui.Add<WonPicture>("Level won", 0, 0, ScreenSpace.BaseWidth, ScreenSpace.BaseHeight);
        made.Object.Rect = UiRect.Fill();
        // Build reads won and ui, so both must be set before it runs.
        made.won = won;
        made.ui = new Ui(made.Object);
        made.Build();
        return made;
    }

    void Build()
    {
        Object.Add<HitArea>();
        garden = NightGarden.Create(ui);
        sky = new Ui(Object.AddChild(new SceneObject("Rockets") { Rect = UiRect.Fill() })).At(.5f, 0);
        var isPaidInGems = won.Pay.Gems > 0;
        left = won.Pay.Coins > 0 ? won.MovesLeft : 0;
        // Holds back one coin for each move that will fly: 50 coins with 5 moves left start at 45
        // and reach 50 with the last coin. Gems are shown in full from the start.
        paid = isPaidInGems ? won.Pay.Gems : won.Pay.Coins - left;

        var foot = ui.At(.5f, 0);
        moves = Count(foot, 300, left > 0 ? Phrases.Of("ui_moves_left", "Moves left") : Phrases.Of("ui_score", "Score"), 300, left > 0 ? 112 : 70);
        moves.Object.Name = "won moves";
        if (won.Pay.Coins + won.Pay.Gems > 0)
        {
            coins = Count(foot, 1620, isPaidInGems ? Phrases.Of("ui_gems", "Gems") : Phrases.Of("ui_coins", "Coins"), 1664, 76);
            coins.Object.Name = "won coins";
            // Origin and size repeat those of the panel made in Count, 1620 - 165 = 1455 and 732,
            // so that the picture can be placed in the drawing's coordinates. Change them
            // together.
            purse = new Ui(coins.Object.Parent!, new(1455, 732), new(330, 236)).Picture(isPaidInGems ? "gem" : "money", 1528, 862, 88).Object;
        }
        ShowCounts();
        OfferToDouble(foot);

        rays = garden.air.At(.5f, 1).Picture("fx_rays", 960, 180, 980).Object;
        rays.RotateBy(-360, 60).WithEase(Ease.Linear).Loop();
        ribbon = won.Prizes is { } prizes ? ShowPrizes(prizes) : ShowStars();
        // Needs both rays and ribbon, so it can only come after they are made.
        Fit();

        foot.Picture("cat_glad", 960, 826, 240).Object.Name = "Cat";
        var go = foot.BigButton("continue", Phrases.Of("ui_continue", "Continue"), 960, 976, width: 400, height: 182);
        go.Caption!.Style = Theme.OnButton(58, Theme.Green);
        StartTask(Calm.DropStrayTaps(go.Object));
        foreach (var x in (ReadOnlySpan<float>)[888, 1032]) foot.Picture("cat_paw", x, 916, 66);
    }

    SceneObject ShowStars()
    {
        var stars = StarRibbon.Create(ui.At(.5f, 1), won.Stars);
        stars.DropStars(FadeIn);
        return stars.Object;
    }

    SceneObject ShowPrizes(IReadOnlyList<RegularData> prizes)
    {
        var result = CustomResult.Create(ui.At(.5f, 1), prizes);
        result.Reveal(FadeIn);
        return result.Object;
    }

    // A high window has room above the house for larger stars.
    void Fit()
    {
        var height = App.Screen.CanvasSize.Y;
        var size = App.Screen.IsHigh ? HighSize : 1;
        // Normally half the ribbon's height, which puts its top at the screen's edge. In a high
        // window it is a fifth of the height: 400 for a canvas of 2000.
        var middle = size > 1 ? height * .2f : ribbon.Rect!.Height / 2;
        ribbon.Rect!.AnchoredPosition = new(0, -middle);
        // The rays sit a little above the ribbon's middle: 215 - 35 = 180 from the top, or 400 -
        // 56 = 344 in that high window.
        rays.Rect!.AnchoredPosition = new(0, -middle + 35 * size);
        ribbon.LocalScale = rays.LocalScale = new(size);
    }

    static Label Count(Ui ui, float middle, string title, float x, float size)
    {
        var panel = ui.Panel("Panel", middle - 165, 732, 330, 236, "window_small");
        panel.Text(title, middle, 794, Theme.Note with { Size = 28 }, width: 260).MinSize = 16;
        // A number off the middle shares its panel with the purse's picture and gets less width.
        var number = panel.Text("", x, 864, new(size, Theme.Cocoa), width: x == middle ? 280 : 190);
        number.MinSize = 30;
        return number;
    }

    protected override void Created()
    {
        App.Input.BackHandlers.Add(BackFloor.Page, Back);
        App.Input.AnyPress.Add(Hurry);
        App.Screen.Resized.Add(Fit);
    }

    protected override void Start()
    {
        Object.Opacity = 0;
        Object.FadeTo(1, FadeIn);
        App.Audio.Play("get_star");
        StartTask(Celebrate());
        StartTask(SendRockets());
    }

    /// <summary>
    /// Takes back what Created has registered. The input and screen lists belong to the app, and
    /// would otherwise go on calling a picture that is gone.
    /// </summary>
    protected override void Destroyed()
    {
        App.Input.BackHandlers.Remove(Back);
        App.Input.AnyPress.Remove(Hurry);
        App.Screen.Resized.Remove(Fit);
    }

    /// <summary>
    /// Leaves isDone alone and returns false while input is blocked or a window is open, so the
    /// back key cannot end the picture from behind a window.
    /// </summary>
    bool Back()
    {
        if (Core.blockInput || Core.windowManager.currentActiveWindow != null) return false;
        isDone = true;
        return true;
    }

    void IButtonListener.ButtonPressed(string name)
    {
        // The offer's button is the one that does not end the picture; a new button needs its own
        // case here, or it will count as going on.
        if (name == Offer) Watch();
        else isDone = true;
    }
}
