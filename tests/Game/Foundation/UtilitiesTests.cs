/*
 * Checks the text, number, bit and time helpers in Utilities. What depends on letters or number
 * formats runs inside Cultures.Each, because casing and decimal signs differ between cultures
 * while names and saved values must not. A GameApp or PlainGame is started only where a test needs
 * a running game.
 */
using System.Numerics;
using Parlour.Engine;
using Parlour.Game.Foundation;

namespace Parlour.Tests.Game.Foundation;

public class UtilitiesTests
{
    [Fact]
    public void Names_change_their_form_alike_in_every_culture() => Cultures.Each(() =>
    {
        Assert.Equal("infinite_life", Utilities.TitleCaseToSnakeCase("INFINITE LIFE"));
        Assert.Equal("level_index", Utilities.PascalCaseToSnakeCase("LevelIndex"));
        Assert.Equal("LevelIndex", Utilities.SnakeCaseToPascalCase("level_index"));
        Assert.Equal("Monthly Pass", Utilities.AddSpacesToSentence("MonthlyPass"));
        Assert.Equal("Monthly Pass", Utilities.AddSpacesToSentence("Monthly Pass"));
        Assert.Equal("Infinite Life", Utilities.ToTitleCase("infinite life"));
        Assert.Equal("Seasonal Icon", Utilities.ToTitleCaseWithSpaces("seasonal_icon"));
        // Unlike in seasonal_icon, the underscore stays between these single letters.
        Assert.Equal("A_b", Utilities.ToTitleCaseWithSpaces("a_b"));
        Assert.Equal("MrsOHara", Utilities.RemoveSpacesAndApostrophes("Mrs O'Hara"));
    });

    [Fact]
    public void Numbers_are_written_and_read_alike_in_every_culture() => Cultures.Each(() =>
    {
        using var game = new PlainGame("2026-03-14");
        Assert.Equal("1,234,567", Utilities.AddCommas(1234567));
        Assert.Equal("-1.5,2", Utilities.Vector2ToString(new Vector2(-1.5f, 2)));
        Assert.Equal(new Vector2(-1.5f, 2), Utilities.ToVector2("-1.5,2"));
        // A part that can't be read counts as 0 and the other is kept, but a wrong number of parts
        // gives the zero vector.
        Assert.Equal(new Vector2(0, 2), Utilities.ToVector2("x,2"));
        Assert.Equal(Vector2.Zero, Utilities.ToVector2("1,2,3"));
        Assert.Equal(Side.TopRight, Utilities.ParseEnum<Side>("TOPRIGHT"));
    });

    [Fact]
    public void Bits_of_a_number_stand_for_items()
    {
        Assert.True(Utilities.TestBinaryIntValue(5, 2));
        // C# takes the shift count of an int modulo 32, so 34 means bit 2, which is set in 5
        // (binary 101).
        Assert.True(Utilities.TestBinaryIntValue(5, 34));
        // Bit 31 is set in -1, yet the answer is no; BitCount below likewise finds nothing in a
        // negative number.
        Assert.False(Utilities.TestBinaryIntValue(-1, 31));
        Assert.Equal(7, Utilities.SetBinaryIntValue(5, 1));
        Assert.Equal((3, 0), (Utilities.BitCount(7), Utilities.BitCount(-1)));
    }

    [Fact]
    public void Time_stamps_count_milliseconds_whatever_the_zone()
    {
        // The local time is taken as it stands, with no shift to UTC, so one second past the epoch
        // is 1000 ms anywhere.
        Assert.Equal(1000, Utilities.ToUnixTimeStamp(new DateTime(1970, 1, 1, 0, 0, 1, DateTimeKind.Local)));
        Assert.Equal(DateTime.UnixEpoch, Utilities.UnixTimeStampToDateTime(0));
        Assert.Equal(DateTimeKind.Utc, Utilities.UnixTimeStampToDateTime(0).Kind);
    }

    [Theory]
    [InlineData(2 * 3600 + 5 * 60, "2h 5m ago")]
    [InlineData(-3 * 86400, "3d")]
    [InlineData(0.4, "1s ago")]
    [InlineData(-240, "4m")]
    [InlineData(0, "current")]
    public void An_elapsed_time_shows_its_largest_part(double seconds, string text)
    {
        var to = new DateTime(2026, 1, 1);
        // When the first time is the later one the text ends in "ago", otherwise it has no ending.
        // Parts of a second count as a whole one, so 0.4 s shows 1s.
        Assert.Equal(text, Utilities.TimeFrom(to.AddSeconds(seconds), to));
    }

    [Fact]
    public void An_amount_may_be_a_range()
    {
        using var app = new GameApp(new AppOptions { Seed = 1 });
        Assert.Equal(7, Utilities.GetAmountFromRange("7"));
        // Both ends can be drawn; a hundred draws are plenty to meet all three values.
        Assert.Equal([2, 3, 4], Enumerable.Range(0, 100).Select(_ => Utilities.GetAmountFromRange("2-4")).Distinct().Order());
    }
}
