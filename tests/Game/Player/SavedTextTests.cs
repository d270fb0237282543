/*
 * Checks SavedText, which packs a save's bytes into Base64 text and unpacks them. Inside the
 * Base64 stand two four-byte lengths, lowest byte first, and then the data. Short text is stored
 * as it is and long text compressed, and lengths that do not match the data are refused with an
 * InvalidDataException.
 */
using System.Text;
using Parlour.Game.Player;

namespace Parlour.Tests.Game.Player;

public sealed class SavedTextTests
{
    [Theory]
    [InlineData("abc", "AwAAAAMAAABhYmM=")]
    [InlineData("", "AAAAAAAAAAA=")]
    public void Short_text_is_stored_as_it_is(string text, string encoded)
    {
        Assert.Equal(encoded, Encoding.UTF8.GetString(SavedText.CompressAndEncode(Encoding.UTF8.GetBytes(text))));
        Assert.Equal(text, Encoding.UTF8.GetString(SavedText.DecodeAndUncompress(Encoding.UTF8.GetBytes(encoded))));
    }

    [Fact]
    public void Long_text_is_compressed()
    {
        var text = Encoding.UTF8.GetBytes(string.Concat(Enumerable.Range(0, 5000).Select(number => $"[{number},false]")));
        var encoded = SavedText.CompressAndEncode(text);
        // At most half the size although Base64 adds a third, so the data itself must have shrunk
        // well.
        Assert.InRange(encoded.Length, 100, text.Length / 2);
        Assert.Equal(text, SavedText.DecodeAndUncompress(encoded));
    }

    /// <summary>
    /// The first row is too short to hold the lengths. In the others one length disagrees with the
    /// three data bytes, up to FF FF FF 03, which claims 67,108,863.
    /// </summary>
    [Theory]
    [InlineData("00 00 00", "inputBuffer size is invalid")]
    [InlineData("03 00 00 00 04 00 00 00 61 62 63", "inputBuffer size is invalid or has been corrupted")]
    [InlineData("03 00 00 00 02 00 00 00 61 62 63", "inputBuffer size is invalid or has been corrupted")]
    [InlineData("02 00 00 00 03 00 00 00 61 62 63", "inputBuffer size is invalid or has been corrupted")]
    [InlineData("FF FF FF FF 03 00 00 00 61 62 63", "inputBuffer size is invalid or has been corrupted")]
    [InlineData("FF FF FF 03 03 00 00 00 61 62 63", "inputBuffer size is invalid or has been corrupted")]
    public void Wrong_lengths_are_refused(string bytes, string message)
    {
        var encoded = Encoding.UTF8.GetBytes(Convert.ToBase64String(Convert.FromHexString(bytes.Replace(" ", ""))));
        Assert.Equal(message, Assert.Throws<InvalidDataException>(() => SavedText.DecodeAndUncompress(encoded)).Message);
    }
}
