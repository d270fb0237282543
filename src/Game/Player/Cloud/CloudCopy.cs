using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;

namespace Parlour.Game.Player;

/// <summary>
/// Takes the online copy of the record into the game. Each of its three parts counts whole or not at all: it is read and completed aside,
/// like a saved game, and what can't be used leaves the record as it was.
/// </summary>
public static class CloudCopy
{
    /// <summary>Whether the copy must replace the record.</summary>
    /// <param name="isAsked">The server asks for it. Else the record was begun anew, and the further one of the two counts.</param>
    public static bool Counts((string Private, string Public, string Social) copy, bool isAsked)
    {
        // A server that hasn't heard from us since the last time asks again, but much may have been earned here.
        if (isAsked) return SaveManager.playerData.takenOnlineCopy != HashOf(copy);
        try { return JsonSerializer.Deserialize(copy.Public, RecordJson.Default.PublicData)?.currentLevelPlayed > SaveManager.playerData.publicData.currentLevelPlayed; }
        catch (Exception e) when (e is JsonException or ArgumentException) { return false; }
    }

    static string HashOf((string Private, string Public, string Social) copy) => BundleManifest.HashOf(Encoding.UTF8.GetBytes(string.Join('\n', copy.Private, copy.Public, copy.Social)));

    /// <summary>False if none of the parts could be used. What the server lacks is sent to it with the next save.</summary>
    public static bool TakeIn((string Private, string Public, string Social) copy)
    {
        var any = TakeIn("private", copy.Private, RecordJson.Default.PrivateData, r => r.privateData, (r, part) => r.privateData = part)
            | TakeIn("public", copy.Public, RecordJson.Default.PublicData, r => r.publicData, (r, part) => r.publicData = part)
            | TakeIn("social", copy.Social, RecordJson.Default.SocialData, r => r.socialData, (r, part) => r.socialData = part);
        if (!any) return false;
        SaveManager.playerData.takenOnlineCopy = HashOf(copy);
        Today.Forget();
        return true;
    }

    static bool TakeIn<T>(string name, string json, JsonTypeInfo<T> type, Func<PlayerData, T> get, Action<PlayerData, T> set)
    {
        if (string.IsNullOrEmpty(json)) return true;
        var record = SaveManager.playerData;
        try
        {
            var aside = RecordJson.Read(RecordJson.Write(record));
            set(aside, Merge(get(aside), json, type));
            RecordCompletion.Complete(aside);
            SaveManager.ModifyLoadedVariables(aside);
            set(record, get(RecordJson.Read(RecordJson.Write(aside))));
            return true;
        }
        // Whatever it trips over: a stranger's text must not take the player's record along.
        catch (Exception e)
        {
            GameApp.Current.Log.Warn($"Populate {name} data Error : {e.Message}");
            WrapperClass.LogEvent($"{name} data failed");
            return false;
        }
    }

    // What the copy doesn't name stays as it is here.
    static T Merge<T>(T part, string json, JsonTypeInfo<T> type)
    {
        var merged = JsonSerializer.SerializeToNode(part, type)!.AsObject();
        foreach (var (name, value) in JsonNode.Parse(json)!.AsObject()) merged[name] = value?.DeepClone();
        return merged.Deserialize(type)!;
    }
}
