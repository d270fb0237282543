/*
 * Turns the record's JSON bytes into the text that SavedGame locks and writes, and back after
 * unlocking. Encoding puts the text length and the block length, four bytes each, before the block
 * and makes Base64 of it all. Decoding compares both with what arrived before it allocates the
 * result; equal lengths mark a block that was stored unpacked.
 */
using System.Buffers;
using System.Buffers.Binary;
using System.Buffers.Text;
using K4os.Compression.LZ4;

namespace Parlour.Game.Player;

/// <summary>
/// The form in which text is saved: two lengths and one LZ4 block, as Base64. The lengths are checked before they are believed.
/// </summary>
public static class SavedText
{
    const int Header = 8;
    const int Longest = 64 << 20;

    public static byte[] CompressAndEncode(ReadOnlySpan<byte> text)
    {
        var block = ArrayPool<byte>.Shared.Rent(Header + text.Length);
        try
        {
            // The target is only as long as the text, so Encode returns a negative number when
            // packing would make it longer; the raw text is stored then.
            var packed = text.Length == 0 ? 0 : LZ4Codec.Encode(text, block.AsSpan(Header, text.Length));
            if (packed <= 0 || packed >= text.Length)
            {
                text.CopyTo(block.AsSpan(Header));
                packed = text.Length;
            }

            BinaryPrimitives.WriteInt32LittleEndian(block, text.Length);
            BinaryPrimitives.WriteInt32LittleEndian(block.AsSpan(4), packed);
            // A rented array may be longer than asked for, so the slice counts: 1000 bytes packed
            // to 300 give 308 with the header, and 412 characters.
            var encoded = new byte[Base64.GetMaxEncodedToUtf8Length(Header + packed)];
            Base64.EncodeToUtf8(block.AsSpan(0, Header + packed), encoded, out _, out _);
            return encoded;
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(block);
        }
    }

    /// <summary>Throws <see cref="InvalidDataException"/> when this is no saved text.</summary>
    public static byte[] DecodeAndUncompress(ReadOnlySpan<byte> encoded)
    {
        var bytes = new byte[Base64.GetMaxDecodedFromUtf8Length(encoded.Length)];
        if (Base64.DecodeFromUtf8(encoded, bytes, out _, out var count) != OperationStatus.Done) throw new InvalidDataException("This is no Base64 text");
        if (count < Header) throw new InvalidDataException("inputBuffer size is invalid");

        var length = BinaryPrimitives.ReadUInt32LittleEndian(bytes);
        var block = bytes.AsSpan(Header, count - Header);
        // Read as unsigned, a negative length becomes a huge one and fails against Longest.
        if (BinaryPrimitives.ReadUInt32LittleEndian(bytes.AsSpan(4)) != block.Length || length < block.Length || length > Longest) throw Damaged();
        // A packed block is kept only when shorter than its text, so equal lengths can't mean LZ4.
        // Empty text, 0 and 0, ends here too.
        if (length == block.Length) return block.ToArray();

        var text = new byte[length];
        return LZ4Codec.Decode(block, text) == length ? text : throw Damaged();
    }

    static InvalidDataException Damaged() => new("inputBuffer size is invalid or has been corrupted");
}
