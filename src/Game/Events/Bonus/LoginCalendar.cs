/*
 * Lays out a page of seven day cells with rays behind the waiting present and a button to claim
 * it. WBonus calls Show when it opens or a day begins, and UpdateView after that and after each
 * button. Both read the state from LoginBonus; the page chosen by Show is kept, and Claim needs it
 * to find the cell.
 */
using System.Globalization;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>A page of the login bonus: seven days, the last one over two places.</summary>
sealed class LoginCalendar : Component
{
    const float Left = 431, Top = 256, AcrossTo = 292, DownTo = 272, Rim = 22;

    readonly List<DayCell> cells = [];
    Label days = null!;
    Image rays = null!;
    Button claim = null!;
    /// <summary>
    /// Index of the first row on show, a multiple of PageLength.
    /// </summary>
    int page;

    static LoginBonus Bonus => LoginBonus.Instance;

    public static LoginCalendar Create(Ui panel)
    {
        var box = panel.Box("Calendar", panel.Corner.X, panel.Corner.Y, panel.Size.X, panel.Size.Y);
        var calendar = box.Object.Add<LoginCalendar>();
        calendar.days = box.Text("", 1005, 216, Theme.Strong with { Size = 34 }, width: 1000);
        // They end where the panel's rim begins.
        var well = box.Box("Light", box.Corner.X + Rim, box.Corner.Y + Rim, box.Size.X - 2 * Rim, box.Size.Y - 2 * Rim);
        well.Object.Add<ClipArea>();
        calendar.rays = well.Picture("light-star", 0, 0, 560);
        calendar.rays.Object.RotateBy(-360, 40).WithEase(Ease.Linear).Loop();
        // Four cells to a row. The last, i = 6, starts at 431 + 2 * 292 = 1015 and, being 564
        // wide, ends at 1579 like the fourth cell above it.
        for (var i = 0; i < LoginBonus.PageLength; i++) calendar.cells.Add(new(box, Left + i % 4 * AcrossTo, Top + i / 4 * DownTo, i == LoginBonus.PageLength - 1));
        calendar.claim = box.BigButton("claim", Phrases.Of("claim", "Claim"), 1005, 860, width: 350, height: 106);
        return calendar;
    }

    /// <summary>Shows the page with the next present.</summary>
    public void Show()
    {
        var data = SaveManager.playerData.privateData;
        // Integer division rounds down to the start of a page: Next = 9 gives 7, so rows 7 to 13
        // are read and must exist.
        page = Bonus.Next / LoginBonus.PageLength * LoginBonus.PageLength;
        days.Text = Phrases.Of("total_login_days", "Days you’ve been here: {0}").Replace("{0}", data.totalLoginDays.ToString(CultureInfo.InvariantCulture));
        for (var i = 0; i < cells.Count; i++)
        {
            var row = page + i;
            var day = Bonus.DayOf(row);
            // A next present that isn't due yet counts as Later.
            cells[i].Show(Bonus.Rows[row], day, day <= data.lastDayLoginBonusClaimed ? DayState.Claimed : row == Bonus.Next && Bonus.IsDue ? DayState.Today : DayState.Later);
        }
        if (!Bonus.IsDue) return;
        var today = cells[Bonus.Next - page];
        rays.Object.LocalPosition = today.Object.LocalPosition;
        today.Breathe();
    }

    public void UpdateView() => claim.Object.Active = rays.Object.Active = Bonus.IsDue;

    public void Claim()
    {
        if (!Bonus.IsDue) return;
        // Found before Take, which moves Next on: after the seventh present of a page the index
        // would be 7, past the last cell.
        var cell = cells[Bonus.Next - page];
        Utilities.AddRegular(Bonus.Take(), [cell.Icon]);
        cell.Claim();
        App.Audio.Play("win_prize");
        WrapperClass.LogEvent("Claim Login Bonus");
    }
}
