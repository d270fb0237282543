namespace Parlour.Game.Foundation;

/// <summary>Reads the time from the Date header that every web server sends.</summary>
static class WebTime
{
    static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(10);

    public static async Task<DateTime> Ask(Uri address)
    {
        using var client = new HttpClient { Timeout = LongestWait };
        using var response = await client.GetAsync(address, HttpCompletionOption.ResponseHeadersRead).ConfigureAwait(false);
        return response.Headers.Date?.UtcDateTime ?? throw new FormatException("the answer has no readable date");
    }
}
