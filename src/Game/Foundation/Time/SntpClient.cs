using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;

namespace Parlour.Game.Foundation;

/// <summary>Asks a time server for the time with the Simple Network Time Protocol (RFC 4330), for <see cref="TrueTime"/>; the game runs without it.</summary>
public static class SntpClient
{
    const int PacketLength = 48, OriginateStamp = 24, TransmitStamp = 40, StampLength = 8;
    const byte ClientRequest = 0x1B, ModeMask = 7, ServerMode = 4;

    static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(3);
    static readonly DateTime FirstEra = new(1900, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    public static async Task<DateTime> Ask(string server, int port = 123)
    {
        using var timeout = new CancellationTokenSource(LongestWait);
        var addresses = await Dns.GetHostAddressesAsync(server, timeout.Token).ConfigureAwait(false);
        // Many networks still have no way out for IPv6.
        var address = addresses.MinBy(a => a.AddressFamily != AddressFamily.InterNetwork)
            ?? throw new SocketException((int)SocketError.HostNotFound);
        using var socket = new Socket(address.AddressFamily, SocketType.Dgram, ProtocolType.Udp);
        await socket.ConnectAsync(new IPEndPoint(address, port), timeout.Token).ConfigureAwait(false);
        var request = new byte[PacketLength];
        request[0] = ClientRequest;
        // The server sends this back, which tells its answer from any other packet.
        RandomNumberGenerator.Fill(request.AsSpan(TransmitStamp, StampLength));
        await socket.SendAsync(request, timeout.Token).ConfigureAwait(false);
        var answer = new byte[PacketLength];
        var length = await socket.ReceiveAsync(answer, timeout.Token).ConfigureAwait(false);
        return Read(answer.AsSpan(0, length), request.AsSpan(TransmitStamp, StampLength));
    }

    static DateTime Read(ReadOnlySpan<byte> answer, ReadOnlySpan<byte> asked)
    {
        if (answer.Length < PacketLength || (answer[0] & ModeMask) != ServerMode || !answer.Slice(OriginateStamp, StampLength).SequenceEqual(asked))
            throw new InvalidDataException("the answer is not one to the question");
        var seconds = BinaryPrimitives.ReadUInt32BigEndian(answer[TransmitStamp..]);
        var fraction = BinaryPrimitives.ReadUInt32BigEndian(answer[(TransmitStamp + 4)..]);
        if (seconds == 0) throw new InvalidDataException("the server does not know the time");
        // The seconds start again from 0 in the year 2036.
        var era = seconds < 0x8000_0000 ? 1L << 32 : 0;
        return FirstEra.AddMilliseconds((era + seconds) * 1000 + (fraction * 1000L >> 32));
    }
}
