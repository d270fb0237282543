using System.Globalization;

namespace Parlour.Game.Player;

public sealed partial class CurrentUser
{
    /// <summary>
    /// Brings a profile's lives back one by one, up to its slots, and ends endless ones. The game runs without it: the player's lives are those
    /// of <c>LifeManager</c>.
    /// </summary>
    public sealed class LifeSystemTask(CurrentUser user) : ScheduledTask
    {
        public TimeSpan cooldownTime { get; set; } = TimeSpan.FromMinutes(30);

        /// <summary>When the next life comes; none while all are there.</summary>
        public DateTime? nextLifeTime { get; set; }
        public DateTime? unlimitedLivesEnd { get; set; }

        public override string uniqueID => "Life";

        bool HasRoom => user[ItemID.life] < user[ItemID.lifeslot];

        protected override NextCall OnStart(DateTime now)
        {
            if (!HasRoom) return new(now.AddSeconds(1), Update);
            if (unlimitedLivesEnd == null) nextLifeTime ??= now + cooldownTime;
            return new(unlimitedLivesEnd ?? nextLifeTime!.Value, Update);
        }

        public void Update()
        {
            if (main != user)
            {
                TrueTime.Unschedule(this);
                return;
            }
            if (unlimitedLivesEnd is { } end)
            {
                if (end <= TrueTime.Now) unlimitedLivesEnd = null;
                if (unlimitedLivesEnd != null) SetNextCall(end, Update);
                else SetNextCall(1, Update);
                return;
            }
            if (!HasRoom) nextLifeTime = null;
            else if (nextLifeTime == null) nextLifeTime = TrueTime.Now + cooldownTime;
            else Refill();
            if (nextLifeTime is { } next) SetNextCall(next, Update);
            else SetNextCall(1, Update);
        }

        void Refill()
        {
            for (; nextLifeTime < TrueTime.Now && HasRoom; nextLifeTime += cooldownTime) user[ItemID.life]++;
            if (!HasRoom) nextLifeTime = null;
        }

        public bool IsFull() => nextLifeTime == null;
        public bool HasLife() => GetUnlimitedHours() > 0 || user[ItemID.life] > 0;

        /// <summary>Hours that lives stay endless; negative when that is over.</summary>
        public float GetUnlimitedHours() => TrueTime.IsKnown && unlimitedLivesEnd is { } end ? (float)(end - TrueTime.Now).TotalHours : 0;

        /// <summary>How much of the next life is there, 0 to 1.</summary>
        public float GetLifeProgression()
        {
            if (!TrueTime.IsKnown) return 0;
            return HasRoom && nextLifeTime > TrueTime.Now ? 1 - (float)((nextLifeTime.Value - TrueTime.Now) / cooldownTime) : 1;
        }

        /// <summary>Time to the end of endless lives or to the next life, such as 01:05:09.</summary>
        public string GetTimer()
        {
            if (!TrueTime.IsKnown) return "...";
            var until = unlimitedLivesEnd > TrueTime.Now ? unlimitedLivesEnd : HasRoom && nextLifeTime > TrueTime.Now ? nextLifeTime : null;
            return until is { } time && time - TrueTime.Now is var left
                ? string.Format(CultureInfo.InvariantCulture, "{0:00}:{1:00}:{2:00}", Math.Floor(left.TotalHours), left.Minutes, left.Seconds) : "...";
        }

        public void SetUnlimitedLives(int hours)
        {
            unlimitedLivesEnd = TrueTime.Now.AddHours(hours);
            Refuel();
        }

        /// <summary>Brings all lives at once.</summary>
        public void Refuel()
        {
            if (HasRoom) user[ItemID.life] = user[ItemID.lifeslot];
            nextLifeTime = null;
            Update();
        }

        public void BurnLife()
        {
            if (!(TrueTime.IsKnown && unlimitedLivesEnd != null) && user[ItemID.life] > 0) user[ItemID.life]--;
        }
    }
}
