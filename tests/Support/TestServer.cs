using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Parlour.Tests.Support;

/// <summary>What a <see cref="TestServer"/> was asked. Header names count in any case.</summary>
/// <param name="Path">With the query.</param>
public sealed record TestRequest(string Method, string Path, IReadOnlyDictionary<string, string> Headers, string Body)
{
    public string Header(string name) => Headers.GetValueOrDefault(name, "");
}

/// <summary>What it answers; JSON if nothing else is said.</summary>
public sealed record TestAnswer(byte[] Body, int Status = 200, string Type = "application/json")
{
    public TestAnswer(string body, int status = 200) : this(Encoding.UTF8.GetBytes(body), status) { }

    /// <summary>Real seconds until it comes.</summary>
    public double After { get; init; }

    /// <summary>Bytes after which the line is cut.</summary>
    public int CutAt { get; init; } = int.MaxValue;

    /// <summary>Further lines of its head, such as "Age: 30".</summary>
    public IReadOnlyList<string> Headers { get; init; } = [];
}

/// <summary>
/// A web server on this machine, for whatever talks to one. Give its <see cref="Address"/> to the game's addresses and a
/// <see cref="LoopbackPlatform"/> to the game.
/// </summary>
public sealed class TestServer : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly CancellationTokenSource end = new();
    readonly List<TestRequest> requests = [];

    public TestServer()
    {
        listener.Start();
        _ = Task.Run(Listen);
    }

    public string Address => $"http://127.0.0.1:{((IPEndPoint)listener.LocalEndpoint).Port}/";

    /// <summary>Answers every request, on any thread; at first there is nothing anywhere.</summary>
    public Func<TestRequest, TestAnswer> Answer { get; set; } = _ => new("{}", 404);

    /// <summary>All that was asked, in order.</summary>
    public IReadOnlyList<TestRequest> Requests { get { lock (requests) return [.. requests]; } }

    async Task Listen()
    {
        try
        {
            while (true) _ = Serve(await listener.AcceptTcpClientAsync(end.Token));
        }
        catch (Exception e) when (e is OperationCanceledException or SocketException or ObjectDisposedException) { }
    }

    async Task Serve(TcpClient client)
    {
        try
        {
            using (client)
            {
                var stream = client.GetStream();
                if (await Read(stream) is not { } request) return;
                lock (requests) requests.Add(request);
                var answer = Answer(request);
                await Task.Delay(TimeSpan.FromSeconds(answer.After), end.Token);
                var more = string.Concat(answer.Headers.Select(h => h + "\r\n"));
                var head = string.Create(CultureInfo.InvariantCulture, $"HTTP/1.1 {answer.Status} Test\r\nContent-Type: {answer.Type}\r\nContent-Length: {answer.Body.Length}\r\nConnection: close\r\n{more}\r\n");
                await stream.WriteAsync(Encoding.ASCII.GetBytes(head), end.Token);
                await stream.WriteAsync(answer.Body.AsMemory(0, Math.Min(answer.CutAt, answer.Body.Length)), end.Token);
            }
        }
        catch (Exception e) when (e is OperationCanceledException or IOException or SocketException) { /* whoever asked has left */ }
    }

    async Task<TestRequest?> Read(NetworkStream stream)
    {
        var bytes = new List<byte>();
        var part = new byte[8192];
        int start;
        while ((start = Encoding.Latin1.GetString([.. bytes]).IndexOf("\r\n\r\n", StringComparison.Ordinal)) < 0)
            if (!await More()) return null;
        var lines = Encoding.Latin1.GetString([.. bytes], 0, start).Split("\r\n");
        var headers = lines.Skip(1).Select(l => l.Split(':', 2)).ToDictionary(h => h[0], h => h[1].Trim(), StringComparer.OrdinalIgnoreCase);
        var length = start + 4 + int.Parse(headers.GetValueOrDefault("Content-Length", "0"), CultureInfo.InvariantCulture);
        while (bytes.Count < length)
            if (!await More()) return null;
        var first = lines[0].Split(' ');
        return new(first[0], first[1], headers, Encoding.UTF8.GetString([.. bytes], start + 4, length - start - 4));

        async Task<bool> More()
        {
            var count = await stream.ReadAsync(part, end.Token);
            bytes.AddRange(part.AsSpan(0, count));
            return count > 0;
        }
    }

    public void Dispose()
    {
        end.Cancel();
        listener.Dispose();
    }
}
