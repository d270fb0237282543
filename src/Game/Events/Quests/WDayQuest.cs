using Parlour.Game.Decor;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>Explains a quest of the week on its first day, and leads into the next level.</summary>
public sealed class WDayQuest : WindowBase
{
    Ui ui;
    DayQuest quest = null!;
    Label time = null!;

    public static void Register(GameApp app)
    {
        Register<WDayQuest>(app, "Decor/WMondayQuest", (w, ui) => w.Build(ui, MondayQuest.Instance), "events");
        Register<WDayQuest>(app, "Decor/WWednesdayQuest", (w, ui) => w.Build(ui, WednesdayQuest.Instance), "events");
    }

    void Build(Ui over, DayQuest shown)
    {
        (ui, quest) = (over, shown);
        time = ui.Pill(Theme.TimePill, "", 790, 914, 340);
        var panel = ui.Panel("Panel", 560, 110, 800, 810, "window_medium");
        panel.Rays(960, 370, 540, 30);
        panel.Ribbon(QuestSide.Title(quest), Theme.Teal, 620, 48);
        panel.CloseButton();
        if (quest is MondayQuest) ShowDome(panel);
        else panel.Picture("cookie_jar_open", 960, 366, 310);
        panel.TextBox(QuestSide.Help(quest), 630, 540, 660, 170, Theme.Body with { Size = 30 });
        panel.BigButton("play", Phrases.Of("ui_play", "Play"), 960, 800, icon: "icon_play", width: 330);
    }

    void ShowDome(Ui panel)
    {
        panel.Picture("jar_back", 960, 366, 330);
        panel.Picture("booster_pillow", 960, 456, 246);
        panel.HelperHeap(quest.Steps[3], 960, 400);
        panel.Picture("jar_front", 960, 366, 330);
    }

    protected override void Created() => App.Delays.Every(this, "quest", 0, 1, () => time.Text = EventWords.TimeLeft(quest, isComplete: false));

    protected override void Start() => time.SlideFrom(70);

    protected override void OnButton(string name) => Close(() => DecorSceneController.Current?.OnButtonClicked("play"));
}
