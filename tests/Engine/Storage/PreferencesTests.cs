/*
 * Checks that Preferences stores typed values under names, gives fallbacks and survives bad files.
 * Setters change only the copy in memory; Flush writes it to the IFiles and tells by its result
 * whether that worked. Tests therefore read back through a second Preferences on the same files,
 * which sees only what was stored.
 */
using System.Globalization;
using System.Text;
using Parlour.Engine;

namespace Parlour.Tests.Engine.Storage;

public sealed class PreferencesTests
{
    [Theory]
    [InlineData("en-US")]
    [InlineData("ar-SA")]
    [InlineData("de-DE")]
    public void Values_come_back_whatever_the_devices_language(string culture)
    {
        var before = CultureInfo.CurrentCulture;
        var files = new MemoryFiles();
        var date = new DateTime(2026, 2, 3, 4, 5, 6, 789, DateTimeKind.Utc);
        try
        {
            CultureInfo.CurrentCulture = new CultureInfo(culture);
            var preferences = new Preferences(files);
            // The text ends in half a surrogate pair, which UTF-8 cannot represent, so only the
            // part before it is compared later.
            preferences.SetText("name", "Zoë \"the\" cat 🐈 \ud83d");
            preferences.SetInt("age", -1234567);
            preferences.SetFloat("volume", 0.1f);
            preferences.SetBool("muted", true);
            preferences.SetDate("seen", date);
            Assert.True(preferences.Flush());
        }
        finally
        {
            // Restored before reading, so values written under one culture are read under another,
            // and later tests are not affected.
            CultureInfo.CurrentCulture = before;
        }

        var read = new Preferences(files);
        Assert.StartsWith("Zoë \"the\" cat 🐈", read.GetText("name"));
        Assert.Equal(-1234567, read.GetInt("age"));
        Assert.Equal(0.1f, read.GetFloat("volume"));
        Assert.True(read.GetBool("muted"));
        Assert.Equal(date, read.GetDate("seen"));
        Assert.Equal(DateTimeKind.Utc, read.GetDate("seen")!.Value.Kind);
    }

    [Fact]
    public void Missing_and_unfitting_values_give_the_fallback()
    {
        var preferences = new Preferences(new MemoryFiles());
        // Looks like a date but leaves day and month open, so GetDate must give null and not
        // guess.
        preferences.SetText("word", "03/02/26");
        Assert.Equal(7, preferences.GetInt("word", 7));
        Assert.Equal(0.5f, preferences.GetFloat("none", 0.5f));
        Assert.True(preferences.GetBool("word", true));
        Assert.Null(preferences.GetDate("word"));
    }

    [Fact]
    public void Only_flushed_changes_are_kept_and_deleting_leaves_nothing()
    {
        var files = new MemoryFiles();
        var preferences = new Preferences(files);
        preferences.SetInt("a", 1);
        preferences.SetInt("b", 2);
        preferences.Flush();
        preferences.Delete("a");
        // The deletion is not flushed yet, so a new reader still finds the value.
        Assert.True(new Preferences(files).Has("a"));

        preferences.Flush();
        Assert.False(new Preferences(files).Has("a"));
        Assert.True(new Preferences(files).Has("b"));

        preferences.DeleteAll();
        preferences.Flush();
        Assert.False(new Preferences(files).Has("b"));
    }

    [Fact]
    public void A_damaged_file_or_a_full_disk_never_stops_the_game()
    {
        var files = new FailingFiles();
        // JSON that breaks off after a key. The constructor must not throw, and it keeps the
        // damaged content under another name.
        files.Write("preferences.json", Encoding.UTF8.GetBytes("{\"a\": "));
        var said = new List<string>();
        var preferences = new Preferences(files, said.Add);
        Assert.True(files.Exists("preferences.json.damaged-1"));

        files.Refuses = true;
        preferences.SetInt("a", 3);
        // A refused write gives false instead of an exception, and the value stays in memory.
        Assert.False(preferences.Flush());
        Assert.Equal(3, preferences.GetInt("a"));

        files.Refuses = false;
        // Nothing was set since the failure, so the failed Flush must have left the change pending
        // for this one to write.
        Assert.True(preferences.Flush());
        Assert.Equal(3, new Preferences(files).GetInt("a"));
    }
}
