using System.Collections;
using System.Numerics;
using Parlour.Game.Levels;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>A quest as a jar: a cookie for each win in a row, and what they bring.</summary>
sealed class CookieJar : QuestView
{
    const float Middle = 1612, JarMiddle = 1628, Opens = .25f;

    static readonly string[] Jars = ["cookie_jar", "cookie_jar_1", "cookie_jar_2", "cookie_jar_open"];

    Image jar = null!;
    CookieNote note = null!;

    static string Picture(int step) => Jars[Math.Clamp(step, 0, Jars.Length - 1)];

    /// <summary>Beside a window; after a level without the signs that explain it.</summary>
    public static IReadOnlyList<HeadStartSide> Create(DayQuest quest, Ui window, bool isExplained)
    {
        var sign = window.Box("Quest", 1344, 150, 536, 140);
        if (isExplained) sign.TimePill(quest, 1512, 214, 200);
        sign.Ribbon(quest.Title, Theme.Teal, 536, 36);
        if (isExplained) sign.HelpButton(quest, 1870, 236);
        var box = window.Box("Jar", 1348, 300, 560, 786);
        var made = box.Object.Add<CookieJar>(j => j.Quest = quest);
        made.Build(box);
        return [new(sign.Object, new Vector2(0, 420), .3f), new(box.Object, new Vector2(0, -820), .3f) { Arrived = () => made.StartTask(made.MoveOn()) }];
    }

    void Build(Ui ui)
    {
        jar = ui.Picture(Picture(Quest.ShownStep), JarMiddle, 806, 560);
        note = new(ui, Quest, Middle);
        note.Show(Quest.ShownStep);
        if (Quest.IsLocked) ui.Lock(Object, Quest, JarMiddle, 806);
        else if (Quest.Step < Quest.Steps.Count) AddExtras(ui);
    }

    // What a season adds to the third cookie.
    void AddExtras(Ui ui)
    {
        foreach (var extra in Quest.ExtrasAhead)
        {
            var words = Phrases.Of("wednesday_quest_bonusreward", "<color=#00FF00FF>Reach 3/3 to get</color>");
            // On the foot of the jar: over it stand the lid and the cookies.
            var pill = ui.Backed("Extra", "tooltip_black", JarMiddle - 200, 970, 400, 84);
            pill.Text($"{words} {extra.Words}", JarMiddle, 1007, new(32, Color.White), width: 360).MinSize = 14;
        }
    }

    /// <summary>Shows the cookies before the last level, and then what has become of them.</summary>
    IEnumerator MoveOn()
    {
        int from = Quest.ShownStep, to = Quest.Step;
        var hasNews = Quest.HasNews;
        Quest.Seen();
        Object.PunchRotation(3, .5f, 4).InRealTime();
        yield return note.Object.ScaleTo(1, Opens).WithEase(Ease.OutBack).InRealTime();
        if (from < to) yield return Cookies.DropInto(Mouth, () => Fill(to));
        if (from > to)
        {
            jar.SpriteName = Picture(to);
            yield return Cookies.HopOutOf(Mouth, from);
        }
        if (hasNews) yield return note.Count(to);
        IsDone = true;
    }

    void Fill(int step)
    {
        jar.SpriteName = Picture(step);
        note.Bake(step);
        jar.Object.PunchScale(.03f, .3f).InRealTime();
    }

    Ui Mouth => new Ui(Object, new(1348, 300), new(560, 786)).BoxAround("Cookies", JarMiddle, 640, 2, 2);
}
