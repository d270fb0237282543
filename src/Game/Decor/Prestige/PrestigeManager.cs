using System.Numerics;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>
/// A room's prestige: the kinds of furniture of which a variant was bought. It pays rewards on the way, and one more for every variant there is.
/// </summary>
public sealed class PrestigeManager() : GlobalPanelBase<PrestigeManager>(GlobalPanelType.Prestige)
{
    static PrivateData Record => SaveManager.playerData.privateData;
    static DecorManager Decor => DecorManager.Instance;

    protected override void Created()
    {
        InitReward();
        App.Scenes.Leaving.Add(InitReward);
    }

    protected override void Destroyed() => App.Scenes.Leaving.Remove(InitReward);

    /// <summary>Counts every room anew, for a record whose furniture came from elsewhere or a table that changed.</summary>
    public void InitReward()
    {
        for (var room = 0; room < Record.prestigePoint.Count; room++) Record.prestigePoint[room] = Decor.GetCategoryDecorBoughtCount(room);
    }

    public int GetValue(int room) => Record.prestigePoint[room];

    public override void Add(double amount, bool useAnimation = false, Vector2 fromPosition = default, string freeCollectionType = "", string actionType = "")
    {
        if (useAnimation) App.Audio.Play("collect_exp");
        base.Add(amount, useAnimation, fromPosition);
    }

    public bool IsClaimed(PrestigeRewardDataRow reward) => Record.prestigeRewardClaimed[reward.Room][reward.No - 1];

    public bool CanClaim(PrestigeRewardDataRow reward) => !IsClaimed(reward) && GetValue(reward.Room) >= reward.Prestige;

    /// <summary>Pays a reward, once, which flies from its pictures. False if it isn't due.</summary>
    public bool Claim(PrestigeRewardDataRow reward, params IReadOnlyList<SceneObject> pictures)
    {
        if (!CanClaim(reward)) return false;
        Record.prestigeRewardClaimed[reward.Room][reward.No - 1] = true;
        Utilities.AddRegular(Utilities.ParseRegular(reward.Reward), pictures);
        SaveManager.SaveGame();
        WrapperClass.LogEvent("Claim Prestige Reward", ("Room", reward.Room));
        return true;
    }

    /// <summary>Texts of the reward for every variant of a room; none if there is no such reward.</summary>
    public IReadOnlyList<string> AllDecorReward(int room) => PrestigeRewardData.Instance[room] is [var first, ..] ? first.RewardAllDecorVariant : [];

    public bool IsAllDecorClaimed(int room) => Record.allDecorPrestigeClaimed[room];

    public bool CheckBoughtAllDecorVariant(int room) => Decor.CountVariants(room) is var (bought, all) && bought == all;

    public bool CanClaimAllDecor(int room) => AllDecorReward(room).Count > 0 && !IsAllDecorClaimed(room) && CheckBoughtAllDecorVariant(room);

    public bool ClaimAllDecor(int room, params IReadOnlyList<SceneObject> pictures)
    {
        if (!CanClaimAllDecor(room)) return false;
        Record.allDecorPrestigeClaimed[room] = true;
        Utilities.AddRegular(Utilities.ParseRegular(AllDecorReward(room)), pictures);
        SaveManager.SaveGame();
        if (ClientRoomData.Instance.isSeasonalRoom) WrapperClass.LogEvent("Claim Seasonal Alldecor Reward");
        else WrapperClass.LogEvent("Claim Alldecor Reward", ("Room", room));
        return true;
    }

    /// <summary>How many rewards wait to be claimed in the current room.</summary>
    public int DueRewards => PrestigeRewardData.Instance[DecorManager.CurrentRoom].Count(CanClaim) + (CanClaimAllDecor(DecorManager.CurrentRoom) ? 1 : 0);

    public bool CanClaimReward => DueRewards > 0;
}
