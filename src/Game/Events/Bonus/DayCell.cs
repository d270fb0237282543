/*
 * Draws one place of the login calendar. LoginCalendar builds its cells once and refills them with
 * Show, which sets texts and pictures and leaves colours and check mark to Look. Look also ends a
 * running Breathe, so Breathe has to come after Show. Claim passes through Look as well, then
 * animates the change.
 */
using System.Globalization;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

enum DayState { Claimed, Today, Later }

/// <summary>A day of the calendar with its present.</summary>
sealed class DayCell
{
    const float Width = 272, WidthOfBig = 564, Height = 252, Pop = 1.28f, Pops = .12f, CheckFalls = .2f;

    static readonly Color LaterColor = "#F7D28C", ClaimedColor = "#D4C8C4";

    readonly bool isBig;
    readonly Image face, check;
    readonly Label day, amount;
    readonly List<Image> pictures = [];
    Tween? breath;

    public DayCell(Ui ui, float left, float top, bool isBig)
    {
        this.isBig = isBig;
        var width = isBig ? WidthOfBig : Width;
        var middle = left + width / 2;
        var box = ui.Box("Day", left, top, width, Height);
        Object = box.Object;
        face = Object.Add<Image>();
        face.BorderScale = 1.2f;
        day = box.Text("", middle, top + 40, Theme.Strong with { Size = 31 }, width: width - 70);
        amount = box.Text("", middle, top + 204, Theme.Strong with { Size = 36 }, width: width - 40);
        if (isBig)
            foreach (var aside in (ReadOnlySpan<float>)[-116, 116]) pictures.Add(Add(middle + aside, top + 136, 92));
        // The middle picture is added last because Icon takes pictures[^1]; a big cell has two
        // smaller ones before it.
        pictures.Add(Add(middle, top + (isBig ? 124 : 126), isBig ? 132 : 118));
        check = box.Picture("notif_check", left + width - 28, top + 26, 66);

        Image Add(float x, float y, float size)
        {
            var picture = box.Picture("gem", x, y, size, size);
            picture.KeepAspect = true;
            return picture;
        }
    }

    public SceneObject Object { get; }

    public SceneObject Icon => pictures[^1].Object;

    public void Show(LoginBonusDataRow row, int number, DayState state)
    {
        // The first item alone is pictured, so a row must parse to at least one.
        var prize = Utilities.ParseRegular(row.Prize)[0];
        day.Text = Phrases.Of("day_txt", "Day {0}").Replace("{0}", number.ToString(CultureInfo.InvariantCulture));
        amount.Text = prize.HowMuch;
        foreach (var picture in pictures) picture.SpriteName = prize.texture;
        Look(state);
    }

    void Look(DayState state)
    {
        face.SpriteName = state == DayState.Today ? "card_gold" : !isBig ? "day_cell" : state == DayState.Later ? "day_big_later" : "day_big_claimed";
        // The tints are for the small "day_cell" sprite; the gold card and the big faces keep
        // their own colours under white.
        face.Color = isBig || state == DayState.Today ? Color.White : state == DayState.Later ? LaterColor : ClaimedColor;
        foreach (var picture in pictures) picture.Color = Color.White.WithAlpha(state == DayState.Claimed ? .6f : 1);
        check.Object.Active = state == DayState.Claimed;
        // Stopped before the scale is reset, since a breath cut off midway leaves the cell as
        // large as 1.03.
        breath?.Stop();
        Object.LocalScale = new(1);
    }

    public void Breathe() => breath = Object.ScaleTo(1.03f, .9f).WithEase(Ease.InOutSine).Loop(backAndForth: true);

    /// <summary>The present leaves, and a check mark falls onto the corner.</summary>
    public void Claim()
    {
        // Look makes the check mark active before it is animated. The present jumps to 1.28, waits
        // .12 s and shrinks back in .24 s.
        Look(DayState.Claimed);
        Icon.LocalScale = new(Pop);
        Icon.ScaleTo(1, Pops * 2).WithEase(Ease.InQuad).After(Pops);
        check.Object.LocalScale = new(2);
        check.Object.ScaleTo(1, CheckFalls).WithEase(Ease.InQuad);
    }
}
