/*
 * Checks where a phrase comes from and when a change of language reaches the screen. Phrases are
 * looked up in the current language, then in English, and last in the words the caller brings. The
 * tests change the language of a running game or let a first start take it from the platform.
 */
using Parlour.Engine;
using Parlour.Game.Economy;
using Parlour.Game.Foundation;
using Parlour.Game.FreeDecor;
using Parlour.Game.Shell;
using Parlour.Tests.Game.FreeDecor;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Shell;

public class LocalizerTests
{
    sealed class German : Platform
    {
        public override string Language => "de";
    }

    [Fact]
    public void Phrases_fall_back_to_English_and_then_to_the_words_of_the_caller()
    {
        using var game = TestGame.Start();
        var texts = Localizer.Instance;
        texts.CurrentLanguage = "DE";
        // Only the first " = " parts key from text, and only the last " // " starts a remark. The
        // empty line and the one without a sign are passed over.
        texts.Load("EN", "only_english = Tea = good // remark // for translators\r\n\r\nno phrase here\n");
        // In a verbatim string \n is two characters, which the loader has to turn into a line
        // break.
        texts.LoadBundleText("de_localization_data", @"two_lines = Eins\nZwei");
        Assert.Equal("Tea = good // remark", Phrases.Of("only_english", "?"));
        Assert.Equal("Eins\nZwei", Phrases.Of("two_lines", "?"));
        Assert.Equal("words", Phrases.Of("no phrase here", "words"));
        Assert.Equal(("Hallo, Ada!", "12.450"), (game.Text("hello"), Utilities.AddCommas(12450)));
    }

    /// <summary>
    /// The coins label exists already and must be rewritten, while the tools are opened after the
    /// change.
    /// </summary>
    [Fact]
    public void Tools_and_counters_of_a_room_follow_the_player_into_another_language()
    {
        using var game = FreeRoomTests.Furnished(1);
        CoinsManager.Instance.Add(11950);
        game.Seconds(2);
        Localizer.Instance.CurrentLanguage = "DE";
        Assert.Equal("12.450", game.Text("coins"));
        FreeDecorSceneController.Current!.SelectItem(FreeDecorSceneController.Current.decorItemList[0]);
        game.Seconds(1);
        Assert.Equal("Größe", game.Text("scale"));
    }

    [Fact]
    public void A_new_player_is_met_in_the_language_of_the_system()
    {
        using var game = TestGame.Start(new TestOptions { FirstStart = true, Platform = () => new German() });
        Assert.Equal("DE", Localizer.Instance.CurrentLanguage);
        Assert.Equal("Spielen", game.Text("play"));
    }
}
