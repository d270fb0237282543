using System.Numerics;

namespace Parlour.Game.Foundation;

public static partial class Utilities
{
    static RewardKinds Kinds => GameApp.Current.Single<RewardKinds>();

    /// <summary>Reads one reward text. Decor gives no record; an unknown name is an error.</summary>
    public static List<RegularData> ParseRegular(string text, ParseRegularFormat format = ParseRegularFormat.NormalWithAmount) => ParseRegular([text], format);

    /// <summary>Reads reward texts and adds up those that name the same reward.</summary>
    public static List<RegularData> ParseRegular(IEnumerable<string> texts, ParseRegularFormat format = ParseRegularFormat.NormalWithAmount)
    {
        var reader = new RewardReader(Kinds);
        var rewards = new List<RegularData>();
        foreach (var text in texts)
        {
            if (reader.Read(text, format) is not { } reward) continue;
            var same = rewards.FindIndex(r => (r.type, r.texture, r.additionalData) == (reward.type, reward.texture, reward.additionalData));
            if (same < 0) rewards.Add(reward);
            else rewards[same] = RewardReader.Merge(rewards[same], reward);
        }
        return rewards;
    }

    /// <summary>Gives the rewards to the player; with <paramref name="useAnim"/>, they fly from a place in the world to their counters, and a text says what they are.</summary>
    public static void AddRegular(IEnumerable<RegularData> rewards, bool useAnim = false, Vector2 position = default) => Kinds.Grant(rewards, useAnim, position);

    /// <summary>Gives the rewards to the player. Each flies from its own picture, in the same order, to where it belongs; the window may close meanwhile.</summary>
    public static void AddRegular(IReadOnlyList<RegularData> rewards, IReadOnlyList<SceneObject> pictures) => Kinds.Grant(rewards, pictures);

    public static void AddRegular(RegularData reward, bool useAnim = false) => AddRegular([reward], useAnim);

    public static void SubtractRegular(IEnumerable<RegularData> rewards, string? actionType = null)
    {
        foreach (var reward in rewards) SubtractRegular(reward, actionType);
    }

    public static void SubtractRegular(RegularData reward, string? actionType = null) => Kinds.Take(reward, actionType);

    /// <summary>How much the player has of the record's kind; -1 for kinds that can't be counted.</summary>
    public static double GetRegularOwned(RegularData reward) => Kinds.Owned(reward);
}
