using Parlour.Game.Player;

namespace Parlour.Game.Foundation;

/// <summary>
/// The keywords that requirement texts may begin with. Each feature registers the test of its own; a test that fails on a malformed value
/// is logged, and the requirement doesn't pass.
/// </summary>
public sealed class Requirements
{
    readonly Dictionary<string, Func<Requirement, bool>> tests = new()
    {
        ["min_game_version"] = r => Utilities.IsCurrentVersionEnough(r.Value),
        ["timestamp"] = r => r.Holds(Utilities.ToUnixTimeStamp(TimeManager.Now)),
        ["not_in_cooldown"] = r => !CooldownManager.Instance.IsOnCooldown((CooldownID)r.Number),
        ["game_level"] = r => r.Holds(Record.publicData.currentLevelPlayed),
        ["energy_depleted"] = r => r.HoldsOrIsParity(Record.privateData.energyDepletedCount),
        ["is_in_free_decor_room"] = r => r.Is(Record.privateData.isFreeDecorRoom.ToString()),
        ["one_of_hint_owned"] = r => Record.privateData.ownedBoosters.Exists(owned => r.Holds(owned)),
    };

    static PlayerData Record => SaveManager.playerData;

    public void Register(string keyword, Func<Requirement, bool> test) => tests.Add(keyword, test);

    public bool Pass(int room, string? text)
    {
        switch (text)
        {
            case null or "" or "ALWAYS_UNLOCKED":
                return true;
            case "CHECK_FROM_CODE" or "ALWAYS_LOCKED":
                return false;
        }
        var parts = text.Split(':');
        var log = GameApp.Current.Log;
        if (!tests.TryGetValue(parts[0].ToLowerInvariant(), out var test))
        {
            log.Once($"Requirement not registered: {text}");
            return false;
        }
        try
        {
            return test(new Requirement(parts.ElementAtOrDefault(1) ?? "", room));
        }
        catch (Exception e)
        {
            // Texts come with downloaded data: a faulty one must not take its whole list along.
            log.Once($"Requirement '{text}' can't be tested: {e.Message}", LogLevel.Error);
            return false;
        }
    }
}
