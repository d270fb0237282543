using System.Text;

namespace Parlour.Engine;

/// <summary>One question to a server. It can be yielded by a frame task, which goes on when the answer is there.</summary>
public sealed class WebRequest(string address, string method = "GET") : Wait
{
    public string Address => address;
    public string Method => method;
    public Dictionary<string, string> Headers { get; } = [];
    public byte[]? Body { get; private set; }
    public string BodyType { get; private set; } = "";

    /// <summary>Seconds until it is given up, the whole answer included.</summary>
    public float TimeLimit { get; init; } = 30;

    /// <summary>Bytes that the answer may have, unpacked; a larger one is none.</summary>
    public long SizeLimit { get; init; } = 100_000_000;

    /// <summary>Reads the answer as a picture, too.</summary>
    public bool WantsPicture { get; init; }

    /// <summary>Share of the answer that has arrived, as far as the server told its length.</summary>
    public float Progress { get; internal set; }

    /// <summary>Null until it is there.</summary>
    public WebAnswer? Answer { get; internal set; }

    internal bool IsSent;
    protected internal override bool IsOver(FrameTask task) => Answer != null;

    public WebRequest With(string header, string value)
    {
        Headers[header] = value;
        return this;
    }

    public WebRequest With(byte[] body, string type)
    {
        (Body, BodyType) = (body, type);
        return this;
    }

    public WebRequest WithText(string body, string type = "application/json") => With(Encoding.UTF8.GetBytes(body), type);

    public WebRequest WithForm(IEnumerable<KeyValuePair<string, string>> fields)
        => With(Encoding.ASCII.GetBytes(string.Join('&', fields.Select(f => Escape(f.Key) + "=" + Escape(f.Value)))), "application/x-www-form-urlencoded");

    static string Escape(string text) => Uri.EscapeDataString(text).Replace("%20", "+");
}

/// <summary>What came back. A server that answers with an error status did answer; <see cref="Failure"/> tells that none did.</summary>
public sealed class WebAnswer
{
    /// <summary>Why no answer came: no network, no such server, too late; null if one came.</summary>
    public string? Failure { get; init; }

    /// <summary>The HTTP status, 0 without an answer.</summary>
    public int Status { get; init; }
    public byte[] Bytes { get; init; } = [];
    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();
    public Picture? Picture { get; init; }

    public bool IsOk => Failure == null && Status is >= 200 and < 300;
    public string Text => Encoding.UTF8.GetString(Bytes);
}
