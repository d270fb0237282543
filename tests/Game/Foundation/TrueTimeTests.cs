/*
 * Checks SntpClient, which asks a time server over UDP, and TrueTime, which keeps the time and
 * runs scheduled tasks. Ask plays the server on the loopback address and lets each test alter the
 * answer before it is sent. The scheduling test needs no network: it sets the time by hand and
 * reads the order of calls from its Probe objects.
 */
using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using Parlour.Game.Foundation;

namespace Parlour.Tests.Game.Foundation;

public class TrueTimeTests
{
    sealed class Probe(string id) : IScheduledTask
    {
        public readonly List<string> Calls = [];
        public bool StopsItself;
        public string uniqueID => id;
        public void Initialize(DateTime now) => Calls.Add("start");
        public void Update(DateTime now)
        {
            Calls.Add("update");
            // Leaves the schedule from inside its own update, while TrueTime is still running its
            // tasks.
            if (StopsItself) TrueTime.Unschedule(this);
        }
    }

    static readonly DateTime Noon = PlainGame.Date("2026-03-10 12:00");

    /// <summary>A time server that changes its answer before it sends it.</summary>
    static async Task<DateTime> Ask(uint seconds, Func<byte[], byte[]> change)
    {
        using var server = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0));
        var asking = SntpClient.Ask("localhost", ((IPEndPoint)server.Client.LocalEndPoint!).Port);
        var request = await server.ReceiveAsync();
        // An SNTP request has 48 bytes, and 0x1B in the first means version 3, sent by a client;
        // the answer's 0x1C means version 3, sent by a server.
        Assert.Equal((48, 0x1B), (request.Buffer.Length, request.Buffer[0]));
        var answer = new byte[48];
        answer[0] = 0x1C;
        // The client's send time goes back in bytes 24 to 31, by which the client knows the answer
        // belongs to its request.
        request.Buffer.AsSpan(40, 8).CopyTo(answer.AsSpan(24));
        BinaryPrimitives.WriteUInt32BigEndian(answer.AsSpan(40), seconds);
        // The fraction counts in 2^-32 s, so this is half a second, the 500 ms at the end of the
        // expected time.
        BinaryPrimitives.WriteUInt32BigEndian(answer.AsSpan(44), 0x8000_0000);
        await server.SendAsync(change(answer), request.RemoteEndPoint);
        return await asking;
    }

    [Fact]
    public async Task A_time_server_tells_the_time()
    {
        Assert.Equal(new DateTime(1900, 1, 1).AddMilliseconds(3_913_056_000_500), await Ask(3_913_056_000, answer => answer));
        // Seconds since 1900 overflow 32 bits in February 2036, so a small number is read as lying
        // after that.
        Assert.Equal(2036, (await Ask(1, answer => answer)).Year);
    }

    [Fact]
    public async Task What_is_no_answer_is_not_believed()
    {
        // In turn: no send time, an answer cut short, one marked as a client's, and one that
        // doesn't repeat the request's send time.
        await Assert.ThrowsAsync<InvalidDataException>(() => Ask(0, answer => answer));
        await Assert.ThrowsAsync<InvalidDataException>(() => Ask(3_913_056_000, answer => answer[..20]));
        await Assert.ThrowsAsync<InvalidDataException>(() => Ask(3_913_056_000, answer => [0x1B, .. answer[1..]]));
        await Assert.ThrowsAsync<InvalidDataException>(() => Ask(3_913_056_000, answer => [.. answer[..24], .. new byte[8], .. answer[32..]]));
    }

    [Fact]
    public void Tasks_wait_until_the_time_is_known()
    {
        using var game = new PlainGame("2026-03-10");
        // The first two share an id, so scheduling life puts it in the place of replaced.
        Probe replaced = new("Life"), life = new("Life") { StopsItself = true }, other = new("");
        TrueTime.Schedule(replaced);
        TrueTime.Schedule(life);
        TrueTime.Schedule(other);
        game.Pass(TimeSpan.Zero);
        Assert.Throws<InvalidOperationException>(() => TrueTime.Now);
        Assert.Empty(life.Calls);
        TrueTime.Instance.SetTime(Noon);
        game.Pass(TimeSpan.FromSeconds(1));
        game.Pass(TimeSpan.FromSeconds(1));
        Assert.Equal(Noon.AddSeconds(2), TrueTime.Now);
        Assert.Empty(replaced.Calls);
        // The first pass starts and updates it, and that update unschedules it, so the second pass
        // reaches only other.
        Assert.Equal(["start", "update"], life.Calls);
        Assert.Equal(["start", "update", "update"], other.Calls);
    }
}
