using Parlour.Game.FreeDecor;
using Parlour.Game.Player;
using Parlour.Game.Schedule;

namespace Parlour.Game.Events;

/// <summary>Knows what there is to tell today, and whether the player has heard it and taken the present.</summary>
public sealed class AnnouncementManager : TimedEvent
{
    readonly Lazy<IReadOnlyList<AnnouncementData>> all = new(AnnouncementData.Load);

    public static AnnouncementManager Instance => GameApp.Current.Single<AnnouncementManager>();

    public override string Name => "announcement";

    /// <summary>Today's, or null.</summary>
    public AnnouncementData? announcementData { get; private set; }

    static AnnouncementProgress Progress => SaveManager.playerData.privateData.announcementProgress ??= new();

    protected override Period? PeriodAt(DateTime now)
    {
        announcementData = all.Value.FirstOrDefault(a => a.days.At(now) != null && Utilities.CheckRequirements(SaveManager.playerData.publicData.currentRoom, a.requirement));
        return announcementData?.days.At(now);
    }

    protected override void Collect(PeriodFields fields)
    {
        var progress = Progress;
        fields.Add(ref progress.alreadyShow, false);
        fields.Add(ref progress.hasClaimed, IsPaid());
        fields.Add(ref progress.lastShow, default);
    }

    protected override bool IsCollecting(Period period) => period.Contains(Progress.lastShow);

    /// <summary>It has not been shown by itself yet.</summary>
    public bool IsNew => IsOpen && !Progress.alreadyShow;

    /// <summary>Its present was taken; the rest can be done again.</summary>
    public bool HasClaimed => Progress.hasClaimed;

    public void SetShown()
    {
        (Progress.alreadyShow, Progress.lastShow) = (true, TimeManager.Now);
        SaveManager.SaveGame();
    }

    /// <summary>Hands the present over, once.</summary>
    public void Claim(AnnouncementData data)
    {
        if (HasClaimed) return;
        Progress.hasClaimed = true;
        SetPaid();
        var presents = data.buttonTaskParameter.Split('|', StringSplitOptions.TrimEntries).ToLookup(p => p.StartsWith("free_decor:", StringComparison.Ordinal));
        Utilities.AddRegular(Utilities.ParseRegular(presents[false]), useAnim: true);
        FreeDecorInventory.AddFreeDecorItem([.. presents[true]], useRewardWindow: true);
        SaveManager.SaveGame();
    }
}
