/*
 * Builds a window with one button for each language and switches the game to the one pressed. Each
 * button is named by its language code, which is how OnButton receives it. The choice is stored
 * first and then given to Localizer, whose Changed signal makes translated labels ask for their
 * words again.
 */
using Parlour.Game.Player;

namespace Parlour.Game.Shell;

/// <summary>All languages; the chosen one is green.</summary>
public sealed class WChangeLanguage : WindowBase
{
    const float Left = 560, Width = 800, Ends = 156, RowHeight = 116;

    public static void Register(GameApp app) => Register<WChangeLanguage>(app, "Title/WChangeLanguage", (_, ui) =>
    {
        // Adding one before halving gives an odd last language its own row. Eight languages make 4
        // rows and a height of 620.
        var height = Ends + (Localizer.Languages.Count + 1) / 2 * RowHeight;
        var top = (ScreenSpace.BaseHeight - height) / 2;
        var panel = ui.Panel("Panel", Left, top, Width, height);
        panel.Ribbon(Phrases.Of("ui_language", "Language"));
        panel.CloseButton();
        var texts = Localizer.Instance;
        for (var i = 0; i < Localizer.Languages.Count; i++)
        {
            var language = Localizer.Languages[i];
            float x = Left + 215 + i % 2 * 370, y = top + 160 + i / 2 * RowHeight;
            var button = panel.Button(language, texts.NameOf(language), x, y, 340, language == texts.CurrentLanguage ? Theme.Green : Theme.Yellow, 32);
            var face = panel.Inside(button);
            face.Picture("flag_" + language.ToLowerInvariant(), x - 118, y - 4, 64);
            // Words and flag stand in the middle together.
            button.Caption!.Object.Rect!.AnchoredPosition += new System.Numerics.Vector2(38, 0);
            button.Caption.Object.Rect.Width = 220;
            // Marks a language whose letters no font can show; NameOf has then given the bare code
            // as its caption.
            if (!texts.IsReadable(language)) face.Badge(Theme.Alert, "", x + 150, y - 34).Object.Parent!.Name = "download";
        }
    });

    // It comes in the place of the button that opens it, and who can't read a language hardly finds the way back.
    public override void OnWindowActivated() => StartTask(Calm.GuardDecision());

    protected override void OnButton(string name)
    {
        // Pressing the current language changes nothing and leaves the window open.
        if (name == Localizer.Instance.CurrentLanguage) return;
        SaveManager.playerData.currentLanguage = name;
        // Localizer reads this preference when it is constructed, so the choice holds at the next
        // start.
        App.Preferences.SetText("language", name);
        SaveManager.SaveGame();
        WrapperClass.LogEvent("Change Language", ("Value", name));
        Localizer.Instance.CurrentLanguage = name;
        Close();
    }
}
