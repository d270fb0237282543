using Parlour.Engine;

namespace Parlour.Tests.Support;

/// <summary>
/// A network that ends at this machine. It answers within the call, because game time runs ahead of real time in tests, and remembers
/// who else was asked.
/// </summary>
/// <param name="patience">Real seconds after which a request is given up.</param>
public class LoopbackPlatform(double patience = 20) : Platform
{
    readonly Handler handler = new(TimeSpan.FromSeconds(patience));

    public override HttpMessageHandler? Network => handler;

    /// <summary>Servers elsewhere that the game wanted to ask; none of them heard of it.</summary>
    public IReadOnlyCollection<string> AskedElsewhere => handler.Elsewhere;

    sealed class Handler(TimeSpan patience) : HttpMessageHandler
    {
        readonly HttpMessageInvoker net = new(new SocketsHttpHandler());

        public SortedSet<string> Elsewhere { get; } = [];

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken limit)
        {
            if (request.RequestUri is not { IsLoopback: true })
            {
                Elsewhere.Add(request.RequestUri?.Host ?? "");
                throw new HttpRequestException("There is no network");
            }
            using var end = CancellationTokenSource.CreateLinkedTokenSource(limit);
            end.CancelAfter(patience);
            var response = net.Send(request, end.Token);
            using var content = response.Content.ReadAsStream(end.Token);
            var all = new MemoryStream();
            content.CopyTo(all);
            var whole = new ByteArrayContent(all.ToArray());
            foreach (var header in response.Content.Headers) whole.Headers.TryAddWithoutValidation(header.Key, header.Value);
            response.Content = whole;
            return Task.FromResult(response);
        }

        protected override void Dispose(bool all)
        {
            if (all) net.Dispose();
            base.Dispose(all);
        }
    }
}
