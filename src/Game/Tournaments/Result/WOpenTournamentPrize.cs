/*
 * Opens a tournament's present and lets its prizes rise out of it. InitWithData finishes the
 * tournament and builds the closed box; once the window is open, Show runs as a task that shakes
 * the box, lifts the lid, calls Rise for each prize and lets the ok button grow. A press on
 * "hurry" sets a flag that cuts the waits short. On closing, the prizes raised so far go to the
 * action in fly, and TournamentResult goes on to the league.
 */
using System.Collections;
using System.Numerics;
using Parlour.Game.Shell;

namespace Parlour.Game.Tournaments;

/// <summary>
/// The present of a tournament opens, and its prizes rise out of it. They are the player's from the moment the window opens. A press
/// hurries to the end.
/// </summary>
public sealed class WOpenTournamentPrize : WindowBase
{
    const float Middle = 960, Floor = 712, Size = 530, Apart = 268, Most = 5;

    static readonly string[] Metals = ["gold", "silver", "bronze"];

    readonly List<SceneObject> prizes = [];
    Action<IReadOnlyList<SceneObject>> fly = _ => { };
    TournamentEnd? end;
    Ui ui, box, inside;
    SceneObject lid = null!;
    Button ok = null!;
    bool hurries;

    public static void Register(GameApp app) => Register<WOpenTournamentPrize>(app, "Decor/WOpenTournamentPrize", (w, ui) => w.ui = ui, "tournament");

    public override void InitWithData(object data)
    {
        var tournament = (TournamentData)data;
        fly = FlyTo.Later(TournamentManager.PrizeAtEnd(tournament));
        end = TournamentManager.Instance.Finish(tournament);
        ui.Beside("hurry");
        // The window leaves room for the row of prizes that will rise.
        ui.BoxAround("Row", Middle, Floor, Math.Min(Most, end?.Prize.Count ?? 0) * Apart, 1);
        ui.Rays(Middle, 562, 1250, 60);
        ui.Rays(Middle, 562, 980, -60).Color = Color.White.WithAlpha(.5f);
        box = ui.BoxAround("Present", Middle, Floor, Size, Size);
        // Rank 2 gives "silver"; a missing end or a rank outside 1 to 3 gives "normal".
        var metal = end?.Rank is > 0 and <= 3 ? Metals[end.Rank - 1] : "normal";
        box.Picture(metal + "_gift_bottom_back", Middle, Floor, Size);
        // Made between the back and the front of the box, so that the prizes Rise puts in here
        // come out from behind the front.
        inside = box.BoxAround("Inside", Middle, Floor, Size, Size);
        box.Picture(metal + "_gift_bottom_front", Middle, Floor, Size);
        lid = box.Picture(metal + "_gift_top", Middle, Floor, Size).Object;
        ok = ui.Button("ok", Phrases.Of("ok", "OK"), Middle, 1012, 330, size: 54, height: 101);
        // Stays at scale zero until the end of Show.
        ok.Object.LocalScale = default;
    }

    public override void OnWindowActivated() => WindowController.closableByPressingBack = false;

    public override void OnWindowOpen() => StartTask(Show());

    // A wait that a press ends.
    Wait For(float seconds)
    {
        // The flag is never reset, so after one press the later waits end at their first check
        // too.
        var until = App.Time.RealNow + seconds;
        return Wait.Until(() => hurries || App.Time.RealNow >= until);
    }

    /// <summary>
    /// Without a press, three prizes take about 2.8 seconds until ok appears: 0.72 for the shakes,
    /// 0.3 for the lid, 0.4 for each prize and 0.6 at the end.
    /// </summary>
    IEnumerator Show()
    {
        for (var i = 1; i <= 3; i++)
        {
            box.Object.PunchRotation(1.5f * i, .22f, 4).InRealTime();
            yield return For(.24f);
        }
        App.Audio.Play("starbox_open");
        Vector2 from = lid.LocalPosition, to = from + new Vector2(-124, 137);
        App.Tweens.Run(lid, .26f, t => (lid.LocalPosition, lid.LocalRotation) = (Vector2.Lerp(from, to, t), 58 * t)).WithEase(Ease.OutBack).InRealTime();
        yield return For(.3f);
        // With no end the comparison with null is false, so nothing rises.
        for (var i = 0; i < end?.Prize.Count; i++)
        {
            Rise(i, end.Prize.Count);
            yield return For(.4f);
        }
        yield return For(.6f);
        ok.Object.ScaleTo(1, .35f).WithEase(Ease.OutBack).InRealTime();
    }

    /// <summary>
    /// Up to five prizes share one row; more are split over two rows at 0.8 of the size, the first
    /// row taking the odd one. Of seven, number 4 is the first of three in the second row: inRow is
    /// 4, row 1, column 0 and length 3, so x is 960 - 214.4 = 745.6 and y is 405.
    /// </summary>
    void Rise(int number, int count)
    {
        var rows = count > Most ? 2 : 1;
        var size = rows > 1 ? .8f : 1;
        var inRow = (count + rows - 1) / rows;
        var (row, column) = (number / inRow, number % inRow);
        var length = Math.Min(inRow, count - row * inRow);
        var x = Middle + (column - (length - 1) / 2f) * Apart * size;
        var y = 190 + row * 215;
        var prize = inside.BoxAround(end!.Prize[number].texture, x, y, 260, 260);
        prize.Picture("light-star", x, y, 260).Color = Color.White.WithAlpha(.9f);
        prize.Picture(end.Prize[number].texture, x, y - 2, 164, 164).KeepAspect = true;
        var amount = prize.Pill(Theme.GoldPill, end.Prize[number].HowMuch, x - 80, y + 88, 160);
        amount.Style = amount.Style with { Size = 34 };
        prizes.Add(prize.Object);
        App.Audio.Play("prize_tween");
        box.Object.PunchScale(.03f, .35f).InRealTime();
        // The path starts at the origin of inside and bends over a point halfway across and 120
        // above the goal.
        Vector2 to = prize.Object.LocalPosition, from = default, top = new((from.X + to.X) / 2, to.Y + 120);
        var rises = prize.Object;
        rises.LocalScale = default;
        // The flag is read when a rise starts, so one already under way keeps its 0.7 seconds.
        App.Tweens.Run(rises, hurries ? .2f : .7f, t => (rises.LocalPosition, rises.LocalScale) = (Bow.At(from, top, to, t), new(size * (.3f + .7f * t)))).WithEase(Ease.OutQuad).InRealTime();
    }

    protected override void OnButton(string name)
    {
        if (name == "hurry") hurries = true;
        else Close();
    }

    public override void OnWindowClosed()
    {
        if (App.IsQuitting) return;
        // While a scene loads, the action still runs but gets no pictures, and the league window
        // is left out.
        fly(Core.isLoadingScene ? [] : prizes);
        if (!Core.isLoadingScene) TournamentResult.ShowLeague(end);
    }
}
