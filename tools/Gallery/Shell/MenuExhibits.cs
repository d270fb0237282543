using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Gallery.Shell;

/// <summary>The windows that the title opens, also in the languages with the longest words and the densest letters.</summary>
static class MenuExhibits
{
    static readonly (string Name, string Button)[] Windows = [("settings", "settings"), ("languages", "language"), ("name", "change_name")];

    public static readonly IReadOnlyList<Exhibit> All =
    [
        .. from language in new[] { "EN", "DE", "JP" }
           from w in Windows
           select new Exhibit(Named(w.Name, language), game => { Speak(game, language); game.Click(w.Button); game.Seconds(.5); }),
        .. from language in new[] { "EN", "DE", "JP" }
           select new Exhibit(Named("credits", language), game => { Speak(game, language); game.Click("settings"); game.Click("credits"); game.Seconds(.5); }) { Times = [0, 5, 9, 14] },
        .. from language in Localizer.Languages.Skip(1)
           select new Exhibit(Named("title", language), game => { Speak(game, language); game.Seconds(3); }),
    ];

    static string Named(string name, string language) => language == "EN" ? name : $"{name}-{language.ToLowerInvariant()}";

    // English ones are drawn in any language that is wished for.
    static void Speak(TestGame game, string language)
    {
        if (language == "EN") return;
        using (game.App.Enter()) Localizer.Instance.CurrentLanguage = language;
    }
}
