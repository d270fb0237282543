using Parlour.Game.Decor;
using Parlour.Game.Player;
using Parlour.Game.Schedule;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>Makers can put the game clock forward, and back again.</summary>
static class MakerClock
{
    const double FarthestHours = 24 * 366 * 10;

    public static void Register(MakerTools tools)
    {
        tools.Amounts.Add(("hour", "", hours => Move((long)Math.Clamp(hours, -FarthestHours, FarthestHours))));
        tools.Buttons.Add(("reset_cheat_date", "Back to today", () =>
        {
            Move(-SaveManager.playerData.addedTime);
            Calendar.Instance.BeginAnew();
        }));
    }

    static void Move(long hours)
    {
        var added = SaveManager.playerData.addedTime;
        TimeManager.Instance.MoveBy((long)Math.Clamp(added + hours, -FarthestHours, FarthestHours) - added);
        // What begins with a day or an hour does so at once.
        TimeManager.Instance.willSetLoginInfo = true;
        if (DecorSceneController.Current != null) Calendar.Instance.Update();
    }
}
