/*
 * Sends web requests through a GameApp whose platform has a made-up network, so that no test needs
 * a real one. Ask sends a request and steps the app until the answer comes, as nothing moves on
 * here without Step. FakeNet either answers from a function, throws from it, or stays silent until
 * the request is cancelled. The tests then check what was sent, what came back and how failures
 * are told.
 */
using System.Diagnostics;
using HttpStatusCode = System.Net.HttpStatusCode;
using Parlour.Engine;

namespace Parlour.Tests.Engine;

public class WebClientTests
{
    internal sealed class FakeNet(Func<HttpRequestMessage, string, HttpResponseMessage>? answer) : Platform
    {
        sealed class Handler(Func<HttpRequestMessage, string, HttpResponseMessage>? answer) : HttpMessageHandler
        {
            protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken limit)
            {
                // Without an answer function the request hangs until its token is cancelled, which
                // throws here; the null function below is therefore not reached.
                if (answer == null) await Task.Delay(Timeout.Infinite, limit);
                return answer!(request, request.Content == null ? "" : await request.Content.ReadAsStringAsync(limit));
            }
        }
        readonly Handler handler = new(answer);
        public override HttpMessageHandler? Network => handler;
    }

    /// <summary>
    /// Checks for each request that the callback does not run within Send, that it runs once, and
    /// that it gets the same object as request.Answer.
    /// </summary>
    static WebAnswer Ask(Platform platform, WebRequest request)
    {
        using var app = new GameApp(new() { Platform = platform });
        var answers = new List<WebAnswer>();
        app.Web.Send(request, answers.Add);
        Assert.Empty(answers);
        // Real time bounds the wait at 60 seconds, so a lost answer fails the test instead of
        // hanging it. The extra step afterwards gives a second answer the chance to show up.
        for (var clock = Stopwatch.StartNew(); answers.Count == 0 && clock.Elapsed.TotalSeconds < 60; Thread.Sleep(1)) app.Step(.01f);
        app.Step(.01f);
        Assert.Same(request.Answer, Assert.Single(answers));
        return answers[0];
    }

    [Fact]
    public void Method_headers_and_body_arrive_and_the_answer_brings_status_and_headers()
    {
        var answer = Ask(new FakeNet((request, body) =>
        {
            var response = new HttpResponseMessage(HttpStatusCode.Conflict) { Content = new StringContent($"{request.Method} {request.Headers.Authorization} {body}") };
            response.Headers.Date = DateTimeOffset.UnixEpoch;
            return response;
        }), new WebRequest("http://parlour.test/a", "PATCH").With("Authorization", "Bearer ").WithForm([new("a b", "ä&")]));
        // A 409 is an answer and not a failure: IsOk is false, yet Failure stays null.
        Assert.Equal((409, false, null), (answer.Status, answer.IsOk, answer.Failure));
        // The form encoding turns the blank into + and ä& into %C3%A4%26; the blank after Bearer
        // is lost when the header is parsed.
        Assert.Equal("PATCH Bearer a+b=%C3%A4%26", answer.Text);
        Assert.StartsWith("Thu, 01 Jan 1970", answer.Headers["date"]);
    }

    /// <summary>
    /// In turn: the plain platform, a network that throws, one that stays silent until the time
    /// limit, and an address that can't be parsed although the network would answer OK.
    /// </summary>
    public static TheoryData<string, Platform> Failures => new()
    {
        { "http://parlour.test/", new Platform() },
        { "http://parlour.test/", new FakeNet((_, _) => throw new HttpRequestException("down")) },
        { "http://parlour.test/", new FakeNet(null) },
        { "not an address", new FakeNet((_, _) => new(HttpStatusCode.OK)) },
    };

    [Theory, MemberData(nameof(Failures))]
    public void Whatever_goes_wrong_there_is_one_answer_with_a_reason(string address, Platform platform)
    {
        var answer = Ask(platform, new WebRequest(address) { TimeLimit = .05f });
        Assert.False(answer.IsOk);
        Assert.Equal(0, answer.Status);
        Assert.NotEmpty(answer.Failure!);
    }
}
