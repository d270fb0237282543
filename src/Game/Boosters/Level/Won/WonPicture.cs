/*
 * Shows the pay of a won level as a count that a press can cut short. Create hands over the result
 * and calls Build, which lays out panels, ribbon and button; Start fades the picture in and begins
 * two tasks, endless fireworks and the rockets. A rocket lowers left when it starts and raises
 * paid when its coin reaches the purse, so the counts are final only after the last coin. Hurry
 * jumps to that end, and isHurried silences what still flies. Leaving only sets isDone; the
 * picture doesn't remove itself.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Foundation;
using Parlour.Game.Shell;

namespace Parlour.Game.Boosters;

/// <summary>What a won level has brought.</summary>
public sealed record WonLevel(int Stars, LevelPay Pay, int MovesLeft, int Score);

/// <summary>
/// The end of a won level: stars over the house at night, and fireworks. Moves that are still left leave as rockets and come back as coins;
/// a press counts them all at once.
/// </summary>
public sealed class WonPicture : Component, IButtonListener
{
    const float FadeIn = .3f, FirstRocket = .7f, BetweenRockets = .16f, Rises = .5f, Height = 500, HighSize = 1.6f;

    static readonly ItemColor[] Colors = [ItemColor.Purple, ItemColor.Cyan, ItemColor.Yellow, ItemColor.Red, ItemColor.Blue, ItemColor.Green];

    WonLevel won = null!;
    NightGarden garden = null!;
    Ui ui, sky;
    Label moves = null!, coins = null!;
    SceneObject purse = null!, ribbon = null!, rays = null!;
    int left, paid;
    bool isHurried;

    /// <summary>It covers what lies behind it.</summary>
    public bool isOpaque => Object.Opacity == 1;

    /// <summary>The player wants to go on.</summary>
    public bool isDone { get; private set; }

    public static WonPicture Create(Ui ui, WonLevel won)
    {
        var made = ui.Add<WonPicture>("Level won", 0, 0, ScreenSpace.BaseWidth, ScreenSpace.BaseHeight);
        made.Object.Rect = UiRect.Fill();
        made.won = won;
        made.ui = new Ui(made.Object);
        // Build reads won and ui, so both must be set by now.
        made.Build();
        return made;
    }

    void Build()
    {
        Object.Add<HitArea>();
        garden = NightGarden.Create(ui);
        sky = new Ui(Object.AddChild(new SceneObject("Rockets") { Rect = UiRect.Fill() })).At(.5f, 0);
        var isPaidInGems = won.Pay.Gems > 0;
        left = isPaidInGems ? 0 : won.MovesLeft;
        // Pay.Coins already includes one coin for each move left, and that part is held back: 50
        // coins with 5 moves left start at 45 and reach 50 as the coins land. Pay in gems is shown
        // whole and sends no rockets.
        paid = isPaidInGems ? won.Pay.Gems : won.Pay.Coins - left;

        var foot = ui.At(.5f, 0);
        moves = Count(foot, 300, left > 0 ? Phrases.Of("ui_moves_left", "Moves left") : Phrases.Of("ui_score", "Score"), 300, left > 0 ? 112 : 70);
        coins = Count(foot, 1620, isPaidInGems ? Phrases.Of("gems", "Gems") : Phrases.Of("coins", "Coins"), 1664, 76);
        (moves.Object.Name, coins.Object.Name) = ("won moves", "won coins");
        // Repeats the origin and size of the panel that Count made (1620 - 165 = 1455), so the
        // purse shares its coordinates. Change both together.
        purse = new Ui(coins.Object.Parent!, new(1455, 732), new(330, 236)).Picture(isPaidInGems ? "gem" : "money", 1528, 862, 88).Object;
        ShowCounts();

        rays = garden.air.At(.5f, 1).Picture("fx_rays", 960, 180, 980).Object;
        rays.RotateBy(-360, 60).WithEase(Ease.Linear).Loop();
        ribbon = StarRibbon.Create(ui.At(.5f, 1), won.Stars).Object;
        Fit();

        foot.Picture("cat_glad", 960, 826, 240).Object.Name = "Cat";
        foot.BigButton("continue", Phrases.Of("ui_continue", "Continue"), 960, 976, width: 400, height: 182).Caption!.Style = Theme.OnButton(58, Theme.Green);
        foreach (var x in (ReadOnlySpan<float>)[888, 1032]) foot.Picture("cat_paw", x, 916, 66);
    }

    // A high window has room above the house for larger stars.
    void Fit()
    {
        var height = App.Screen.CanvasSize.Y;
        var size = LevelScreen.IsHigh(App.Screen) ? HighSize : 1;
        // Distance from the upper edge: a high canvas of 2000 gives 400; otherwise half the
        // ribbon's height, so that it touches the edge.
        var middle = size > 1 ? height * .2f : ribbon.Rect!.Height / 2;
        ribbon.Rect!.AnchoredPosition = new(0, -middle);
        rays.Rect!.AnchoredPosition = new(0, -middle + 35 * size);
        ribbon.LocalScale = rays.LocalScale = new(size);
    }

    static Label Count(Ui ui, float middle, string title, float x, float size)
    {
        var panel = ui.Panel("Panel", middle - 165, 732, 330, 236, "window_small");
        panel.Text(title, middle, 794, Theme.Note with { Size = 28 }, width: 260).MinSize = 16;
        // A number beside the panel's middle, as for the coins, is narrower and leaves room for
        // the purse.
        var number = panel.Text("", x, 864, new(size, Theme.Cocoa), width: x == middle ? 280 : 190);
        number.MinSize = 30;
        return number;
    }

    void ShowCounts()
    {
        // Tests the moves at the end of the level, not left, so the panel finishes at 0 and
        // doesn't jump to the score under the wrong title.
        moves.Text = won.MovesLeft > 0 && won.Pay.Gems == 0 ? left.ToString(CultureInfo.InvariantCulture) : Utilities.AddCommas(won.Score);
        coins.Text = $"+{paid.ToString(CultureInfo.InvariantCulture)}";
    }

    protected override void Created()
    {
        App.Input.BackHandlers.Add(Back);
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

    protected override void Destroyed()
    {
        // These lists belong to the app, so a handler that stayed would still be called for a
        // destroyed picture.
        App.Input.BackHandlers.Remove(Back);
        App.Input.AnyPress.Remove(Hurry);
        App.Screen.Resized.Remove(Fit);
    }

    // Fireworks in the sky for as long as the player looks.
    IEnumerator Celebrate()
    {
        for (var i = 0; ; i++)
        {
            // Even rounds go left, odd ones right. At least 330 from the middle at 960, the
            // centres stay out of 631 to 1289, where the ribbon is.
            var aside = (i % 2 == 0 ? -1 : 1) * App.Random.Next(330, 820);
            Burst(garden.sky.At(.5f, 1), 960 + aside, App.Random.Next(110, 330), App.Random.Next(130, 255));
            yield return Wait.Seconds(.25f + .35f * App.Random.NextSingle());
        }
    }

    void Burst(Ui sky, float x, float y, float radius)
    {
        var color = App.Random.Next(Colors.Length);
        // The step of 1 to 5 through six colors never comes back to the first, so the two always
        // differ: 4 + 3 gives 7 % 6 = 1.
        Firework.Create(sky, x, y, Colors[color], Colors[(color + App.Random.Next(1, Colors.Length)) % Colors.Length], radius, radius > 180 ? 20 : 14);
    }

    IEnumerator SendRockets()
    {
        yield return Wait.Seconds(FirstRocket);
        while (left > 0 && !isHurried)
        {
            left--;
            ShowCounts();
            moves.Object.PunchScale(.12f, .15f);
            App.Audio.Play("bonus_move");
            MoveRocket.Launch(sky, 300 + App.Random.Next(-60, 60), 740, App.Random.Next(58, 104), Height, Rises, Land);
            yield return Wait.Seconds(BetweenRockets);
        }
    }

    void Land(Vector2 screenPoint)
    {
        // Hurry has already counted this coin. The same test follows when the icon arrives, since
        // the press may come during either flight; without both, paid would exceed the pay.
        if (isHurried) return;
        FlyingIcon.Fly("money", screenPoint, () => purse.ScreenPoint, 0, () =>
        {
            if (isHurried) return;
            paid++;
            purse.PunchScale(.28f, .19f);
            ShowCounts();
        });
    }

    void Hurry(PointerPress press)
    {
        // With no move left and all coins in, there is nothing to hurry. While the last coins fly,
        // left is 0 but paid is still short, so a press counts.
        if (isHurried || left == 0 && paid == won.Pay.Coins) return;
        isHurried = true;
        (left, paid) = (0, won.Pay.Gems > 0 ? won.Pay.Gems : won.Pay.Coins);
        ShowCounts();
    }

    bool Back()
    {
        // While input is blocked or a window is open, the press isn't used here and isDone stays
        // as it is.
        if (Core.blockInput || Core.windowManager.currentActiveWindow != null) return false;
        isDone = true;
        return true;
    }

    void IButtonListener.ButtonPressed(string name) => isDone = true;
}
