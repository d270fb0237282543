/*
 * Sends HTTP requests and hands each outcome back to the game as a WebAnswer posted through the
 * app. Send marks the request as sent and starts Ask, which awaits Fetch; Fetch builds the
 * message, reads the body in pieces and turns exceptions into a Failure. The posted step then
 * fills in the request and calls the callback, so a frame task that yielded the request can go on.
 */
using System.Net.Http.Headers;

namespace Parlour.Engine;

/// <summary>Asks servers. Each request is answered exactly once, in a frame of the game, whatever happens; being offline is normal.</summary>
public sealed class WebClient : IDisposable
{
    readonly GameApp app;
    readonly HttpClient? http;

    internal WebClient(GameApp app)
    {
        this.app = app;
        if (app.Platform.Network is not { } network) return;
        // Fetch sets a limit for each request; the client's own default of 100 seconds would cut
        // in on longer ones.
        http = new(network) { Timeout = Timeout.InfiniteTimeSpan };
        http.DefaultRequestHeaders.UserAgent.TryParseAdd(app.Options.UserAgent);
    }

    /// <summary>Sends a request and returns it, so that a task can wait for it.</summary>
    public WebRequest Send(WebRequest request, Action<WebAnswer>? answered = null)
    {
        if (request.IsSent) throw new InvalidOperationException("A request can be sent once; make a new one");
        request.IsSent = true;
        // This failure is posted as well, so the callback doesn't run inside Send.
        if (http == null) Answer(new() { Failure = "There is no network" });
        else if (app.Platform.HasWorkers) Task.Run(Ask);
        else _ = Ask();
        return request;

        async Task Ask() => Answer(await Fetch(http!, request).ConfigureAwait(false));

        // The request gets its answer before the callback runs, which can therefore read it there;
        // setting it also ends the wait of a frame task.
        void Answer(WebAnswer answer) => app.Post(() =>
        {
            request.Answer = answer;
            answered?.Invoke(answer);
        });
    }

    async Task<WebAnswer> Fetch(HttpClient client, WebRequest request)
    {
        try
        {
            // One token covers both headers and body. A TimeLimit of 0 or less becomes a
            // millisecond, one of 7200 an hour.
            using var limit = new CancellationTokenSource(TimeSpan.FromSeconds(Math.Clamp(request.TimeLimit, .001, 3600)));
            using var message = Message(request);
            // Returning at the headers lets Read refuse a declared length and report progress
            // before the body is in.
            using var response = await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, limit.Token).ConfigureAwait(false);
            var bytes = await Read(response, request, limit.Token).ConfigureAwait(false);
            return new()
            {
                Status = (int)response.StatusCode,
                Bytes = bytes,
                Headers = response.Headers.Concat(response.Content.Headers).ToDictionary(h => h.Key, h => string.Join(", ", h.Value), StringComparer.OrdinalIgnoreCase),
                Picture = request.WantsPicture && response.IsSuccessStatusCode ? app.Platform.ReadPicture(bytes) : null,
            };
        }
        catch (OperationCanceledException)
        {
            return new() { Failure = $"No answer within {request.TimeLimit} s" };
        }
        catch (Exception e)
        {
            return new() { Failure = e.Message };
        }
    }

    static HttpRequestMessage Message(WebRequest request)
    {
        var message = new HttpRequestMessage(new HttpMethod(request.Method), request.Address);
        if (request.Body != null)
        {
            message.Content = new ByteArrayContent(request.Body);
            message.Content.Headers.ContentType = MediaTypeHeaderValue.Parse(request.BodyType);
        }
        // What is said of the content needs one, even if it is empty.
        foreach (var (name, value) in request.Headers)
            if (!message.Headers.TryAddWithoutValidation(name, value)) (message.Content ??= new ByteArrayContent([])).Headers.TryAddWithoutValidation(name, value);
        return message;
    }

    static async Task<byte[]> Read(HttpResponseMessage response, WebRequest request, CancellationToken limit)
    {
        // Without a declared length this is 0: the first check passes, Progress isn't touched, and
        // the count of bytes read alone enforces SizeLimit.
        var length = response.Content.Headers.ContentLength ?? 0;
        Check(length);
        using var all = new MemoryStream();
        await using var from = await response.Content.ReadAsStreamAsync(limit).ConfigureAwait(false);
        var part = new byte[65536];
        for (int n; (n = await from.ReadAsync(part, limit).ConfigureAwait(false)) > 0;)
        {
            all.Write(part, 0, n);
            Check(all.Length);
            if (length > 0) request.Progress = Math.Min(1, all.Length / (float)length);
        }
        return all.ToArray();

        void Check(long size)
        {
            // Fetch turns this into a Failure, so what was read so far is dropped. Exactly
            // SizeLimit bytes still pass.
            if (size > request.SizeLimit) throw new InvalidDataException($"The answer has more than {request.SizeLimit} bytes");
        }
    }

    public void Dispose() => http?.Dispose();
}
