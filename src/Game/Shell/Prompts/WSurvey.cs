/*
 * Puts an opening question with two thumbs: up ends the survey, down leads through the entries of
 * Pages one by one. The field page says where the player is; Show fills the one set of controls
 * from it, and Turn slides them out, refills them and slides them in again. End records the survey
 * as done, whether it ends with the thumb up or after the last page.
 */
using System.Collections;
using System.Numerics;
using Parlour.Game.Player;

namespace Parlour.Game.Shell;

/// <summary>Asks whether the game is fun, and whoever shakes their head three questions more.</summary>
public sealed class WSurvey : WindowBase
{
    /// <summary>
    /// Holds the key rather than the finished text, so the phrase is looked up each time a page is
    /// shown and not when the static tables are made.
    /// </summary>
    readonly record struct Words(string Key, string Fallback)
    {
        public override string ToString() => Phrases.Of(Key, Fallback);
    }

    sealed record Page(Words Question, params IReadOnlyList<Words> Answers);

    static readonly Words Opening = new("did_enjoy_the_game", "Did you enjoy the game?");

    static readonly IReadOnlyList<Page> Pages =
    [
        new(new("game_hardto_understand", "Is this game too hard to understand?"), new("dont_get_it", "I don't get it"), new("its_boring", "It's boring"), new("i_like_it", "I like it")),
        new(new("too_much_talking", "Too much talking?"), new("yes_too_much", "Yes, too much"), new("no_its_alright", "No, it's alright")),
        new(new("are_levels_hard", "Are the levels too easy?"), new("too_easy", "Too easy"), new("its_alright", "It's Alright")),
    ];

    const float Left = 610, Top = 230, Width = 700, Height = 620, Row = 108, Aside = 500, Fades = .25f, Slides = .4f;
    /// <summary>
    /// So many buttons are made once and reused by every page. A page with more answers would show
    /// only the first three.
    /// </summary>
    const int MostAnswers = 3;

    readonly List<Button> answers = [];
    SceneObject content = null!, thumbs = null!;
    Label question = null!, pageText = null!;
    UiRect list = null!;
    Vector2 centre, listPlace;
    /// <summary>
    /// -1 stands for the opening question, 0 and up for an index into Pages.
    /// </summary>
    int page = -1;
    bool isAnimating;

    public static void Register(GameApp app) => Register<WSurvey>(app, "AllScene/WSurvey", (w, ui) =>
    {
        var panel = ui.Panel("Panel", Left, Top, Width, Height);
        panel.Ribbon(Phrases.Of("ui_survey_title", "Just between us"), Theme.Purple, 560);
        panel.CloseButton();
        // Clips the content to the panel's inside, so that a page sliding aside does not show
        // beyond it.
        var view = panel.Box("View", Left + 30, Top + 70, Width - 60, Height - 100);
        view.Object.Add<ClipArea>();
        var all = view.Box("Content", Left + 30, Top + 70, Width - 60, Height - 100);
        w.content = all.Object;
        w.question = all.TextBox("", Left + 70, Top + 90, Width - 140, 110, Theme.Heading);
        w.question.Object.Name = "question";
        var sides = all.Box("Thumbs", Left + 30, Top + 220, Width - 60, 300);
        w.thumbs = sides.Object;
        sides.RoundButton("thumbs_up", "green", "icon_like", 960 - 130, Top + 376, 216);
        sides.RoundButton("thumbs_down", "coral", "icon_dislike", 960 + 130, Top + 376, 216);
        var list = all.Box("Answers", Left + 30, Top + 210, Width - 60, 330);
        (w.list, w.listPlace) = (list.Object.Rect!, list.Object.Rect!.AnchoredPosition);
        for (var i = 0; i < MostAnswers; i++) w.answers.Add(list.Button(FormattableString.Invariant($"button_{i + 1}"), "", 960, Top + 264 + i * Row, 470, Theme.Teal));
        w.pageText = all.Text("", 960, Top + Height - 62, Theme.Note);
    });

    protected override void Start()
    {
        // The content's place of rest, kept before anything moves; Turn measures both of its
        // slides from here.
        centre = content.Rect!.AnchoredPosition;
        Show();
        WrapperClass.LogEvent("Survey PopUp");
    }

    /// <summary>
    /// Sets every control from page, hiding what the page does not use. With two answers the list
    /// shifts by (3 - 2) * 108 / 2 = 54; with three, or on the opening question, it stays at
    /// listPlace.
    /// </summary>
    void Show()
    {
        var asked = page < 0 ? null : Pages[page];
        thumbs.Active = asked == null;
        question.Text = (asked?.Question ?? Opening).ToString();
        pageText.Text = asked == null ? "" : FormattableString.Invariant($"{page + 1} / {Pages.Count}");
        // Few answers stand in the middle of the place for all.
        list.AnchoredPosition = listPlace - new Vector2(0, (MostAnswers - (asked?.Answers.Count ?? MostAnswers)) * Row / 2);
        for (var i = 0; i < answers.Count; i++)
        {
            // On the opening question asked is null, the comparison is false, and no answer button
            // shows.
            answers[i].Object.Active = i < asked?.Answers.Count;
            if (i < asked?.Answers.Count) answers[i].Caption!.Text = asked.Answers[i].ToString();
        }
    }

    protected override void OnButton(string name)
    {
        if (isAnimating) return;
        if (name == "thumbs_up") End("Survey Like");
        else if (name == "thumbs_down")
        {
            Next();
            WrapperClass.LogEvent("Survey Dislike");
        }
        else if (answers.FindIndex(a => a.Name == name) is var answer and >= 0)
        {
            // The opening counts as question 1, so page 0 is reported as 2: its second button
            // gives "Survey 2 opt 2". This must be read before Next raises page.
            var asked = page + 2;
            WrapperClass.LogEvent(FormattableString.Invariant($"Survey {asked} opt {answer + 1}"));
            Next();
        }
    }

    void Next()
    {
        // Leaving the last page, index 2, makes page 3, which equals Pages.Count and ends the
        // survey without another turn.
        if (++page >= Pages.Count) End("Survey Complete");
        else StartTask(Turn());
    }

    IEnumerator Turn()
    {
        isAnimating = true;
        // Not waited for: the fade takes .25 s and the slide .4 s, so the old page is gone from
        // sight before Show changes the words.
        content.FadeTo(0, Fades).InRealTime();
        yield return content.MoveAnchoredTo(centre - new Vector2(Aside, 0), Slides).InRealTime();
        Show();
        content.Rect!.AnchoredPosition = centre + new Vector2(Aside, 0);
        content.FadeTo(1, Fades).InRealTime();
        // Presses count again as soon as the new page begins to slide in, not only once it rests.
        isAnimating = false;
        yield return content.MoveAnchoredTo(centre, Slides).InRealTime();
    }

    /// <summary>
    /// Only the thumb up and the last answer lead here; the panel's close button does not set
    /// completeSurvey through this method.
    /// </summary>
    void End(string report)
    {
        SaveManager.playerData.privateData.completeSurvey = true;
        SaveManager.SaveGame();
        Close(PromptParts.Thank);
        WrapperClass.LogEvent(report);
    }
}
