/*
 * Turns a picture's four-byte pixels into the bytes of a PNG file in memory. Encode writes the
 * signature, then lets Chunk frame three pieces in the order the format demands: the head, the
 * packed output of Rows, and an empty end. Chunk closes each piece with the value that Checksum
 * computes.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace Parlour.Engine.Desktop;

/// <summary>Writes pictures as PNG files, without their opacity: what was on a screen has none.</summary>
static class Png
{
    public static byte[] Encode(Picture picture)
    {
        var file = new MemoryStream();
        file.Write([0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10]);
        // The last three bytes stay zero: standard packing, standard filters, no interlacing.
        var head = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(head, picture.Width);
        BinaryPrimitives.WriteInt32BigEndian(head.AsSpan(4), picture.Height);
        (head[8], head[9]) = (8, 2);    // eight bits for each of red, green and blue
        Chunk(file, "IHDR", head);
        var body = new MemoryStream();
        // The packing stream has to be closed before the body is read, or its last block and
        // trailer would be missing.
        using (var packed = new ZLibStream(body, CompressionLevel.Fastest, leaveOpen: true)) packed.Write(Rows(picture));
        Chunk(file, "IDAT", body.ToArray());
        Chunk(file, "IEND", []);
        return file.ToArray();
    }

    // Each row begins with its filter: 1 writes every pixel as the difference to the one before.
    static byte[] Rows(Picture p)
    {
        var rows = new byte[(p.Width * 3 + 1) * p.Height];
        for (int y = 0, to = 0; y < p.Height; y++)
        {
            rows[to++] = 1;
            // Differences wrap around in a byte: 10 after 250 gives -240, stored as 16, and a
            // reader gets 250 + 16 = 266, which is 10 again.
            for (int x = 0, from = y * p.Width * 4; x < p.Width; x++, from += 4)
                for (var c = 0; c < 3; c++) rows[to++] = (byte)(p.Pixels[from + c] - (x == 0 ? 0 : p.Pixels[from + c - 4]));
        }
        return rows;
    }

    static void Chunk(MemoryStream file, string name, byte[] data)
    {
        Span<byte> number = stackalloc byte[4];
        // The length counts the data alone, while the checksum covers the name as well.
        BinaryPrimitives.WriteInt32BigEndian(number, data.Length);
        file.Write(number);
        byte[] content = [.. Encoding.ASCII.GetBytes(name), .. data];
        file.Write(content);
        BinaryPrimitives.WriteUInt32BigEndian(number, Checksum(content));
        file.Write(number);
    }

    static uint Checksum(ReadOnlySpan<byte> data)
    {
        var sum = uint.MaxValue;
        foreach (var b in data)
        {
            sum ^= b;
            for (var i = 0; i < 8; i++) sum = (sum & 1) != 0 ? sum >> 1 ^ 0xEDB88320 : sum >> 1;
        }
        return ~sum;
    }
}
