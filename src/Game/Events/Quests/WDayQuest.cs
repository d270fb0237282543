/*
 * Builds a window for one quest with its title, drawing, help and a countdown. Register binds it
 * to the quest's own window path, Build lays it out, and Created keeps the time up to date.
 */
using Parlour.Game.Decor;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>Explains a quest of the week on its first day, and leads into the next level.</summary>
public sealed class WDayQuest : WindowBase
{
    DayQuest quest = null!;
    Label time = null!;

    public static void Register(GameApp app, DayQuest quest) => Register<WDayQuest>(app, quest.Window, (w, ui) => w.Build(ui, quest), "events");

    void Build(Ui ui, DayQuest shown)
    {
        quest = shown;
        // Empty at first; the repeating call in Created writes the text.
        time = ui.Pill(Theme.TimePill, "", 790, 914, 340);
        var panel = ui.Panel("Panel", 560, 110, 800, 810, "window_medium");
        panel.Rays(960, 370, 540, 30);
        panel.Ribbon(quest.Title, Theme.Teal, 620, 48);
        panel.CloseButton();
        quest.Draw(panel, 960, 366);
        panel.TextBox(quest.Help, 630, 540, 660, 170, Theme.Body with { Size = 30 });
        panel.BigButton("play", Phrases.Of("ui_play", "Play"), 960, 800, icon: "icon_play", width: 330);
    }

    protected override void Created() => App.Delays.Every(this, "quest", 0, 1, () => time.Text = EventWords.TimeLeft(quest, isComplete: false));

    protected override void Start() => time.SlideFrom(70);

    /// <summary>
    /// The name is not checked, so whichever button arrives here leads on to play. That waits in
    /// the callback of Close, so that it follows the closing.
    /// </summary>
    protected override void OnButton(string name) => Close(() =>
    {
        DecorSceneController.Current?.OnButtonClicked("play");
        // Another "Play" comes in the place of this one.
        Core.windowManager.StartTask(Calm.DropStrayTaps());
    });
}
