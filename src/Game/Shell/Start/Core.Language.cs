using Parlour.Game.Player;

namespace Parlour.Game.Shell;

public sealed partial class Core
{
    /// <summary>Languages that the game speaks, by those of the system.</summary>
    static readonly Dictionary<string, string> Languages = new()
    {
        ["en"] = "EN", ["fr"] = "FR", ["de"] = "DE", ["id"] = "ID", ["it"] = "IT", ["ja"] = "JP", ["pt"] = "PT", ["es"] = "ES",
    };

    /// <summary>The player's language, or the system's on the first start.</summary>
    void ChooseLanguage()
    {
        var record = SaveManager.playerData;
        if (string.IsNullOrEmpty(record.currentLanguage)) record.currentLanguage = Languages.GetValueOrDefault(App.Platform.Language, "EN");
        App.Preferences.SetText("language", record.currentLanguage);
    }
}
