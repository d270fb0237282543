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
            if (!answer.IsOk) throw new JsonException($"the server answered with status {answer.Status}");
            return JsonSerializer.Deserialize(JsonOf(answer), OnlineJson.Default.DictionaryStringString) ?? throw new JsonException("there are none");
        });
    }
}
