using System.Text.Json;

namespace Parlour.Game.Online;

// Texts by which the publisher changes builds that are out already: one JSON object, the same for every player.
public sealed partial class WebRequestManager
{
    public Reply<Dictionary<string, string>> FetchRemoteSettings()
    {
        var address = Addresses.RemoteSettings;
        return Ask(address, false, Short, _ => new WebRequest(address) { TimeLimit = Short, SizeLimit = LargestAnswer }, answer =>
        {
            var texts = answer.IsOk ? JsonSerializer.Deserialize(answer.Bytes, OnlineJson.Default.DictionaryStringString) : null;
            return texts ?? throw new JsonException($"There are no settings: status {answer.Status}");
        });
    }
}
