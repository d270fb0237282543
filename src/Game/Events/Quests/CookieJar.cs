using System.Numerics;
using Parlour.Engine;
using Parlour.Game.Boosters;
using Parlour.Game.Foundation;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>The jar of the Wednesday Quest: a cookie for each win in a row, and what they bring.</summary>
sealed class CookieJar : Component
{
    const float Middle = 1612;

    static readonly string[] Jars = ["cookie_jar", "cookie_jar_1", "cookie_jar_2", "cookie_jar_open"];

    Image jar = null!;
    SceneObject note = null!;

    static WednesdayQuest Quest => WednesdayQuest.Instance;

    static string Picture(int step) => Jars[Math.Clamp(step, 0, Jars.Length - 1)];

    public static IEnumerable<HeadStartSide> Create(Ui window)
    {
        var sign = window.Box("Wednesday quest", 1344, 150, 536, 140);
        sign.TimePill(Quest, 1512, 214, 200);
        sign.Ribbon(QuestSide.Title(Quest), Theme.Teal, 536, 36);
        sign.HelpButton(Quest, 1870, 236);
        var box = window.Box("Jar", 1348, 300, 560, 786);
        var made = box.Object.Add<CookieJar>();
        made.Build(box);
        return [new(sign.Object, new Vector2(0, 420), .3f), new(box.Object, new Vector2(0, -820), .3f) { Arrived = made.Open }];
    }

    void Build(Ui ui)
    {
        jar = ui.Picture(Picture(Quest.ShownStep), 1628, 806, 560);
        var bubble = ui.Backed("Note", "tooltip_white", 1402, 300, 420, 236);
        bubble.Picture("tooltip_arrow_white", Middle, 540, 56);
        for (var i = 0; i < Quest.Steps.Count; i++)
        {
            var cookie = bubble.Picture("cookie", Middle + 120 * (i - (Quest.Steps.Count - 1) / 2f), 372, 112);
            if (i >= Quest.Step) (cookie.Grey, cookie.Color) = (true, Color.White.WithAlpha(.35f));
        }
        var helpers = Quest.Helpers;
        bubble.Text($"{Quest.Step} / {Quest.Steps.Count}", helpers.Count > 0 ? 1500 : Middle, 474, Theme.Strong with { Size = 38 }, width: 150).Object.Name = "cookies";
        bubble.HelperRow(helpers, 1690, 470, helpers.Count > 2 ? 66 : 78, helpers.Count > 2 ? 72 : 82);
        note = bubble.Object;
        note.LocalScale = default;
        if (Quest.IsLocked) ui.Lock(Object, Quest, 1628, 806);
        else if (Quest.Step < Quest.Steps.Count) AddExtras(ui);
    }

    // What a season adds to the third cookie.
    static void AddExtras(Ui ui)
    {
        foreach (var extra in PrizeExtras.Of(Quest.Name))
        {
            var words = Phrases.Of("wednesday_quest_bonusreward", "<color=#00FF00FF>Reach 3/3 to get</color>");
            var pill = ui.Backed("Extra", "tooltip_black", 1432, 556, 360, 80);
            pill.Text($"{words} {Utilities.GetIcon(extra.texture)}×{extra.amountString}", Middle, 590, new(24, Color.White), width: 330).MinSize = 12;
        }
    }

    void Open()
    {
        Object.PunchRotation(3, .5f, 4);
        note.ScaleTo(1, .25f).WithEase(Ease.OutBack).InRealTime();
        if (Quest.ShownStep == Quest.Step) return;
        var isWon = Quest.Step > Quest.ShownStep;
        // One falls in from above, or all hop out.
        for (var i = isWon ? Quest.Step - 1 : 0; i < (isWon ? Quest.Step : Quest.ShownStep); i++) Hop(isWon, i);
        Quest.ShownStep = Quest.Step;
    }

    void Hop(bool into, int number)
    {
        const float seconds = .7f;
        var cookie = new Ui(Object, new(1348, 300), new(560, 786)).Picture("cookie", 1628, 640, 150).Object;
        Vector2 jarMouth = cookie.LocalPosition, outside = jarMouth + new Vector2((number - 1) * 260, into ? 420 : -500), top = jarMouth + new Vector2((number - 1) * 120, 460);
        App.Tweens.Run(cookie, seconds, t => cookie.LocalPosition = into ? Bow.At(outside, top, jarMouth, t) : Bow.At(jarMouth, top, outside, t))
            .After(number * .12f * (into ? 0 : 1)).InRealTime().OnDone(() =>
            {
                cookie.Destroy();
                jar.SpriteName = Picture(Quest.Step);
            });
    }
}
