using System.Collections;
using Parlour.Game.Decor;
using Parlour.Game.Economy;
using Parlour.Game.Levels;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>What the quests of the week show beside the windows before a level and after a lost one, and over a won one.</summary>
static class QuestSide
{
    const float Middle = 1612, Beside = 420, StaysInSight = .7f;

    static DayQuests Quests => DayQuests.Instance;

    /// <summary>The quest of the day, if there is one; for who can't take part yet, in grey.</summary>
    public static IEnumerable<HeadStartSide> Create(Ui window) => Quests.Today is { } quest ? quest.CreateSides(window.At(1, .5f), isExplained: true).Select(side => side with { IsOver = () => quest.Current == null }) : [];

    /// <summary>After a loss it may show the step that it has cost.</summary>
    public static IEnumerable<HeadStartSide> CreateLost(Ui window)
        => Quests.Today is { IsOpen: true, ShowsAfterLoss: true } quest ? quest.CreateSides(window.At(1, .5f), isExplained: false) : [];

    public static WonShow Won { get; } = new(WonMoment.Quest, () => Quests.Today is { HasNews: true }, ShowWon);

    static IEnumerator ShowWon(Ui stage)
    {
        if (Quests.Today is not { } quest) yield break;
        // It is drawn for the right edge.
        var middle = stage with { Corner = new(Middle - ScreenSpace.BaseWidth / 2f, 0) };
        foreach (var side in quest.CreateSides(middle, isExplained: false))
        {
            side.Hide();
            side.ComeIn();
        }
        yield return Wait.Until(() => stage.Object.GetBelow<QuestView>() is not { IsDone: false });
        foreach (var extra in quest.Extras)
        {
            var tile = middle.Reward(extra, Middle + Beside, 540, 210).Object;
            tile.LocalScale = default;
            GameApp.Current.Audio.Play("prize_tween");
            yield return tile.ScaleTo(1, .3f).WithEase(Ease.OutBack);
        }
        yield return Wait.Seconds(StaysInSight);
    }

    /// <summary>A pill that counts the time down.</summary>
    public static void TimePill(this Ui ui, DayQuest quest, float left, float top, float width)
    {
        var time = ui.Pill(Theme.TimePill, quest.TimeLeftText, left, top, width);
        GameApp.Current.Delays.Every(time, "time", 1, 1, () => time.Text = quest.TimeLeftText);
    }

    /// <summary>The help button; its note lasts long enough to be read.</summary>
    public static void HelpButton(this Ui ui, DayQuest quest, float x, float y)
    {
        var button = ui.PictureButton("quest_help", "btn_help", x, y, 66);
        button.SetHandler(() => TooltipManager.Instance.ShowTooltip(button.Object, "", quest.Help, 10, 370, TooltipTheme.White));
        button.Argument = null;
    }

    /// <summary>Greys out what is under an object, and says when it opens.</summary>
    public static void Lock(this Ui ui, SceneObject what, DayQuest quest, float x, float y)
    {
        foreach (var picture in what.GetAllBelow<Image>(inactive: true)) picture.Grey = true;
        ui.Picture("lock", x, y, 120);
        var button = ui.BoxAround("quest_lock", x, y, 360, 360);
        button.Object.Add<HitArea>();
        button.Object.Add<Button>().SetHandler(() => TooltipManager.Instance.ShowTooltip(button.Object, "", HubButton.UnlockAt(quest.FromLevel), width: 350));
    }
}
