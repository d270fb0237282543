using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;

namespace Parlour.Game.Online;

/// <summary>
/// The one way to the game's own servers: the database, the functions that belong to it, the server of reports and that of shared content.
/// Each question is answered exactly once, within the call if nobody can be asked. Their addresses stand in settings.json.
/// </summary>
public sealed partial class WebRequestManager
{
    /// <summary>Seconds for a short question, and for a long one.</summary>
    const float Short = 10, Long = 30;

    /// <summary>Bytes of an answer; more than any real one has, and read without losing a frame.</summary>
    const long LargestAnswer = 1_000_000, LargestPicture = 10_000_000;

    const int LongestLogged = 500, ShortestSecret = 12;

    static readonly WebRequestError NotInitialized = new("not initialized");

    readonly GameApp app = GameApp.Current;

    public static WebRequestManager Instance => GameApp.Current.Single<WebRequestManager>();

    /// <summary>Answers what proves to a server who the player is. Nobody can yet.</summary>
    public Func<Reply<string>> GetToken { get; set; } = () => Reply<string>.Failed(NotInitialized);

    Addresses Addresses => app.Single<GameOptions>().Addresses;

    /// <summary>
    /// Asks for the token and then the server. Without an address, or without a token that is needed, nothing is sent.
    /// </summary>
    /// <param name="server">The server's address; empty if there is none.</param>
    /// <param name="make">Makes the request once the token is known; "" where it may be missing.</param>
    /// <param name="read">Reads the answer; a <see cref="ServerFault"/> or what is no JSON becomes the error.</param>
    Reply<T> Ask<T>(string server, bool needsToken, float seconds, Func<string, WebRequest> make, Func<WebAnswer, T> read)
    {
        if (server == "") return Reply<T>.Failed(NotInitialized);
        if (!IsSafe(server)) return Reply<T>.Failed(new($"{server} isn't secure"));
        // The request's own limit comes first and says more.
        var reply = new Reply<T>(2 * seconds + 5);
        GetToken().Then(token =>
        {
            if (needsToken && token.Error != null) reply.Fail(token.Error);
            else Send(make(token.Value ?? ""), token.Value ?? "", read, reply);
        });
        return reply;
    }

    void Send<T>(WebRequest request, string token, Func<WebAnswer, T> read, Reply<T> reply) => app.Web.Send(request, answer =>
    {
        if (answer.Failure != null) app.Log.Info($"Network Error : {answer.Failure} : {request.Address.Split('?')[0]}");
        Read(Without(token, answer), read, reply);
    });

    static void Read<T>(WebAnswer answer, Func<WebAnswer, T> read, Reply<T> reply)
    {
        if (answer.Failure != null)
        {
            reply.Fail(new(answer.Failure));
            return;
        }
        try { reply.Answer(read(answer)); }
        catch (ServerFault fault) { reply.Fail(fault.Error); }
        // Whatever a stranger's text trips over, the caller must hear of it.
        catch (Exception e) { reply.Fail(new(e.Message, 400)); }
    }

    /// <summary>The server's own word on what went wrong.</summary>
    sealed class ServerFault(WebRequestError error) : Exception(error.message)
    {
        public WebRequestError Error => error;
    }

    // The token and what players wrote stay between them and the server; on this machine nobody listens.
    static bool IsSafe(string server) => Uri.TryCreate(server, UriKind.Absolute, out var address) && (address.Scheme == Uri.UriSchemeHttps || address.IsLoopback);

    static string At(string server, string path) => $"{server.TrimEnd('/')}/{path}";

    /// <summary>A name as one step of a path or one value of a query. Dots alone would lead up, so they are escaped twice.</summary>
    static string Escape(string name) => name.Length > 0 && name.All(c => c == '.') ? name.Replace(".", "%252E") : Uri.EscapeDataString(name);

    static WebRequest Post(string address, string token, JsonObject? body, float seconds = Short)
    {
        var request = new WebRequest(address, "POST") { TimeLimit = seconds, SizeLimit = LargestAnswer }.With("Authorization", "Bearer " + token);
        return body == null ? request.With("Content-Type", "application/json") : request.WithText(body.ToJsonString());
    }

    /// <summary>The answer in the form that all servers but the database share: whether it worked, a message, and data of some type.</summary>
    static WebRequestResponse<T> Envelope<T>(WebAnswer answer, JsonTypeInfo<T> type)
    {
        var all = Object(answer);
        if (answer.Status >= 400) throw new ServerFault(new(Text(all, "message"), all["errorCode"]?.GetValue<int>() ?? 0));
        return new(all["success"]?.GetValue<bool>() ?? false, Text(all, "message"), all["data"] is { } data ? data.Deserialize(type) : default);
    }

    // Some editors and servers put a byte order mark before a text.
    static ReadOnlySpan<byte> JsonOf(WebAnswer answer) => answer.Bytes.AsSpan(answer.Bytes.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? Encoding.UTF8.Preamble.Length : 0);

    static JsonObject Object(WebAnswer answer) => JsonNode.Parse(JsonOf(answer)) as JsonObject ?? throw new JsonException("The answer is no JSON object");

    static string Text(JsonObject from, string member) => from[member]?.GetValue<string>() ?? "";

    // A server may repeat what it was asked, the token included, and what it says may be logged. A short one is no secret, but may be part of any word.
    static WebAnswer Without(string token, WebAnswer answer)
    {
        if (token.Length < ShortestSecret || answer.Picture != null || answer.Failure != null) return answer;
        var text = answer.Text;
        var said = text.Replace(token, "(token)").Replace(Escape(token), "(token)");
        return said == text ? answer : new() { Status = answer.Status, Bytes = Encoding.UTF8.GetBytes(said) };
    }

    void LogAnswer(string what, WebAnswer answer)
    {
        var text = answer.Text;
        app.Log.Info(what + (text.Length > LongestLogged ? text[..LongestLogged] + "..." : text));
    }
}
