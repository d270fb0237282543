/*
 * Draws the way of levels and lets its bar catch up with the levels won. The field shown holds how
 * far the picture has come, while Weekend.Level holds the truth. Create builds the lawn, AddNotes
 * must follow before Show, which needs a note and extras for each chest, and Fill then moves shown
 * up to the level. Fill touches only bar and dots, so a chest that it reaches looks open only
 * after another Show.
 */
using System.Numerics;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>The picnic lawn with the way of the weekend: its levels, chests and flags.</summary>
sealed class WeekendWay : Component
{
    const float Left = 340, Length = 1220, Bar = 424, Feet = 400, FillsIn = .8f;

    readonly List<Button> chests = [];
    readonly List<SceneObject> notes = [], extras = [];
    readonly List<Label> dots = [];
    readonly List<Image> flags = [];
    ProgressBar bar = null!;
    Ui way;
    /// <summary>
    /// Levels that the bar has passed, with fractions while Fill runs. Build caps it at
    /// Weekend.Level, because a fall back to a flag can leave ShownLevel higher than the levels
    /// won.
    /// </summary>
    float shown;

    static WeekendEvent Weekend => WeekendEvent.Instance;

    /// <summary>
    /// On a way of 10 levels, level 3 stands at 340 + 1220 * 3 / 10 = 706; level 0 is at Left and
    /// the last one at 1560.
    /// </summary>
    static float PlaceOf(int level) => Left + Length * level / Weekend.LevelCount;

    public static WeekendWay Create(Ui panel)
    {
        var ui = panel.Box("Way", 260, 156, 1400, 330);
        return ui.Object.Add<WeekendWay>(w => w.Build(ui));
    }

    void Build(Ui ui)
    {
        way = ui;
        // What the player saw last; the rest fills up before their eyes.
        shown = Math.Min(Weekend.ShownLevel, Weekend.Level);
        ui.Picture("weekend_meadow", 960, 321, 1400);
        for (var i = 0; i < Chests.All.Count; i++)
        {
            // The tooltip needs its own copy: the loop's i is shared and would be past the last
            // chest by the time of a press.
            var (chest, x) = (i, PlaceOf(Chests.All[i].target));
            var button = ui.FaceButton($"chest {i}", Chests.NameOf(i), x, Feet - 95, 230, 230);
            button.Does(() => TooltipManager.Instance.ShowTooltip(button.Object, Title(chest), Chests.Contents(chest), width: 340));
            chests.Add(button);
        }
        foreach (var flag in WeekendEvent.Flags) flags.Add(ui.Picture("next_checkpoint", PlaceOf(flag) - 112, 360, 74));
        bar = ui.Bar(Left, Bar - 32, Length + 40, "gold");
        for (var i = 1; i <= Weekend.LevelCount; i++) dots.Add(ui.Badge(Theme.Level, $"{i}", PlaceOf(i), Bar, 58));
        foreach (var chest in Chests.All) ui.Pill(Theme.DarkPill, $"{Phrases.Of("stage", "Level")} {chest.target}", PlaceOf(chest.target) - 66, Bar + 26, 132);
    }

    static string Title(int chest) => Phrases.Of(Chests.NameOf(chest), Utilities.ToTitleCase(Chests.NameOf(chest).Replace('_', ' ')));

    /// <summary>What the closed chests promise; over all that stands on the lawn.</summary>
    public void AddNotes(Ui panel)
    {
        for (var i = 0; i < chests.Count; i++)
        {
            float x = PlaceOf(Chests.All[i].target), top = i == chests.Count - 1 ? 130 : 146;
            var note = panel.Backed("Note", "tooltip_white", x - 98, top, 196, 82);
            // The note overlaps the top of the chest's button, which must still get the press.
            note.Object.Get<Image>()!.CatchesPointer = false;
            note.Picture("tooltip_arrow_white", x, top + 84, 40);
            note.Text(Title(i), x, top + 22, new(23, Theme.Warning), width: 172).MinSize = 12;
            note.Text(Chests.Promise(i), x, top + 52, new(23, Theme.Cocoa), width: 172).MinSize = 12;
            var inside = way.Inside(chests[i]).BoxAround("Extras", x, Feet - 95, 230, 230);
            extras.Add(inside.Object);
            foreach (var extra in PrizeExtras.Of(Weekend.Name, i))
            {
                inside.Picture(extra.texture, x + 44, Feet - 66, 60);
                inside.Text(extra.HowMuch, x + 46, Feet - 36, Theme.OnColor(24, Theme.Cocoa), width: 70);
            }
            notes.Add(note.Object);
        }
    }

    public void Show()
    {
        for (var i = 0; i < chests.Count; i++)
        {
            // Open if the bar has passed it, or if it was reached before a fall back. With a
            // target of 5 and a fall to level 3 it stays open; with level 5 just won and shown at
            // 4 it stays closed, so that the bar gets there first.
            var isOpen = Chests.All[i].target <= shown || Chests.IsReached(i) && Chests.All[i].target > Weekend.Level;
            chests[i].Look = Chests.NameOf(i) + (isOpen ? "_open" : "");
            notes[i].Active = extras[i].Active = !isOpen;
        }
        for (var i = 0; i < flags.Count; i++)
        {
            // At level 4 flag 3 is the current one and 7 the next. At level 8 flag 3 disappears,
            // and below level 3 CheckPoint is 0, so both are still ahead.
            flags[i].SpriteName = WeekendEvent.Flags[i] == Weekend.CheckPoint ? "current_checkpoint" : "next_checkpoint";
            flags[i].Object.Active = WeekendEvent.Flags[i] >= Weekend.CheckPoint;
        }
        ShowLevels();
    }

    void ShowLevels()
    {
        // Zero is set apart, or the added 6 would leave a bit of gold on an empty bar. Half of the
        // way gives 616 / 1239, about .497.
        bar.Value = shown <= 0 ? 0 : (Length * shown / Weekend.LevelCount + 6) / (Length + 19);
        // Dot i stands for level i + 1. The limit lies just below the whole number, so a rounding
        // error at the end of the tween can't leave the last dot undone.
        for (var i = 0; i < dots.Count; i++) dots[i].Object.Parent!.Get<Image>()!.SpriteName = shown > i + .99f ? "level_dot_done" : "level_dot";
    }

    /// <summary>Fills the bar up to the last win; the chest that is reached hops.</summary>
    public void Fill(Action done)
    {
        var from = shown;
        // Noted before the bar moves, so a way that is built anew meanwhile doesn't fill a second
        // time.
        Weekend.ShownLevel = Weekend.Level;
        if (from >= Weekend.Level)
        {
            done();
            return;
        }
        App.Tweens.Run(Object, FillsIn, t =>
        {
            shown = from + (Weekend.Level - from) * t;
            ShowLevels();
        }).WithEase(Ease.InOutQuad).InRealTime().OnDone(() =>
        {
            var reached = Chests.All.ToList().FindIndex(c => c.target > from && c.target <= Weekend.Level);
            // A chest right at the old place doesn't count, as it was reached before; of several
            // new ones the first hops. The caller's done waits for the hop.
            if (reached >= 0) chests[reached].Object.MoveBy(new Vector2(0, 26), .16f).WithEase(Ease.OutQuad).Loop(2, backAndForth: true).InRealTime().OnDone(done);
            else done();
        });
    }
}
