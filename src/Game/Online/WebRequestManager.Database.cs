using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;

namespace Parlour.Game.Online;

// The database. It takes the token in the address, which is why addresses are logged without their query.
public sealed partial class WebRequestManager
{
    /// <summary>Reads what stands under a key such as "team/info/5".</summary>
    /// <param name="queryString">More of the query, such as "limitToLast=20".</param>
    public Reply<WebRequestResponse<T>> FetchFromDatabase<T>(string key, JsonTypeInfo<T> type, IReadOnlyList<string>? queryString = null, float timeout = Short)
    {
        var node = NodeAt(key.TrimEnd('/'));
        return Ask(Addresses.Database, true, timeout, token => Request("GET", node, token, timeout, queryString).With("Content-Type", "application/json"), answer =>
        {
            LogAnswer($"{node} : {(answer.Status >= 400 ? $"{answer.Status} : " : "")}", answer);
            ThrowRefusal(answer);
            return new WebRequestResponse<T>(true, "success", JsonSerializer.Deserialize(JsonOf(answer), type));
        });
    }

    /// <summary>Writes some children of a node and leaves the others as they are.</summary>
    public Reply<WebRequestResponse<JsonNode>> UpdateChildDataToDatabase(string key, JsonObject data, float timeout = Short)
    {
        var node = NodeAt(key);
        return Ask(Addresses.Database, true, timeout, token => Request("PATCH", node, token, timeout).WithText(data.ToJsonString()), answer =>
        {
            ThrowRefusal(answer);
            return new WebRequestResponse<JsonNode>(true, "update success");
        });
    }

    string NodeAt(string key) => At(Addresses.Database, string.Join('/', key.Split('/').Select(Escape)) + ".json");

    static WebRequest Request(string method, string node, string token, float seconds, IReadOnlyList<string>? query = null)
    {
        var more = string.Concat((query ?? []).Select(item => item.Split('=', 2)).Select(item => "&" + string.Join('=', item.Select(Escape))));
        return new WebRequest($"{node}?auth={Escape(token)}{more}", method) { TimeLimit = seconds, SizeLimit = LargestAnswer };
    }

    static void ThrowRefusal(WebAnswer answer)
    {
        if (answer.Status < 400) return;
        throw new ServerFault(new(Object(answer)["error"]?.GetValue<string>() ?? throw new JsonException("The answer names no error"), answer.Status));
    }
}
