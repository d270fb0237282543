using Parlour.Game.Player;

namespace Parlour.Game.Shell;

public sealed partial class Core
{
    /// <summary>The player's language, or the system's on the first start.</summary>
    void ChooseLanguage()
    {
        var record = SaveManager.playerData;
        if (!Localizer.IsKnown(record.currentLanguage)) record.currentLanguage = Localizer.OfSystem;
        App.Preferences.SetText("language", record.currentLanguage);
        Localizer.Instance.CurrentLanguage = record.currentLanguage;
    }
}
