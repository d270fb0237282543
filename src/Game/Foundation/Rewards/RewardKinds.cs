using System.Numerics;

namespace Parlour.Game.Foundation;

/// <summary>The kinds of reward in the running game.</summary>
public sealed class RewardKinds
{
    const float Beside = 1.2f;

    readonly Dictionary<RegularType, RewardKind> kinds = [];

    /// <summary>Raised with a text of what the player has just got and the place in the world where it belongs.</summary>
    public Signal<string, Vector2> Gained { get; } = new();

    /// <summary>Raised with what the player is about to get and the point of the screen where it is seen.</summary>
    public Signal<RegularData, Vector2> Travels { get; } = new();

    public void Register(RewardKind kind) => kinds.Add(kind.Type, kind);

    public (RegularType Type, RewardName Name)? Find(string name)
    {
        foreach (var kind in kinds.Values)
        {
            if (kind.Find(name) is { } found) return (kind.Type, found);
        }
        return null;
    }

    public void Grant(IEnumerable<RegularData> rewards, bool useAnim, Vector2 position)
    {
        var gains = new List<string>();
        foreach (var reward in rewards)
        {
            if (useAnim) Travels.Raise(reward, GameApp.Current.Camera.WorldToScreen(position + new Vector2(Beside * gains.Count, 0)));
            gains.Add(Grant(reward));
        }
        if (useAnim && gains.Exists(gain => gain != "")) Gained.Raise(string.Join('\n', gains), position);
    }

    public void Grant(IReadOnlyList<RegularData> rewards, IReadOnlyList<SceneObject> pictures)
    {
        for (var i = 0; i < rewards.Count; i++)
        {
            if (pictures.Count > 0) Travels.Raise(rewards[i], pictures[Math.Min(i, pictures.Count - 1)].ScreenPoint);
            Grant(rewards[i]);
        }
    }

    public void Take(RegularData reward, string? actionType) => Find(reward.type)?.Take(reward, actionType);

    public double Owned(RegularData reward) => kinds.GetValueOrDefault(reward.type)?.Owned(reward) ?? -1;

    string Grant(RegularData reward)
    {
        if (Find(reward.type) is not { } kind) return "";
        try
        {
            kind.Grant(reward);
            return kind.GainText(reward);
        }
        catch (Exception e)
        {
            // The player still gets the rest.
            GameApp.Current.Log.Error($"Reward {reward.type} × {reward.amount} was not granted", e);
            return "";
        }
    }

    RewardKind? Find(RegularType type)
    {
        if (kinds.TryGetValue(type, out var kind)) return kind;
        GameApp.Current.Log.Error(type == RegularType.DailyReward
            ? "A daily reward can't be granted at once: it is started, and pays day by day"
            : $"No feature has registered the reward kind {type}");
        return null;
    }
}
