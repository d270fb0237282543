/*
 * Shows a speaker's portrait and a speech panel at whichever place covers least of what the
 * tutorial points at. Say stores the row, its text and the pointers, picks a place and builds both
 * objects; Update measures again a few times a second and rebuilds them elsewhere if that pays.
 * Each build destroys the old objects first, so state that has to last is kept in fields. Leave
 * moves both out and ends the watching.
 */
using System.Numerics;
using Parlour.Game.Shell;

namespace Parlour.Game.Dialogue;

/// <summary>Somebody explains a thing from the lower edge of the screen.</summary>
sealed class TutorialView : Component
{
    const float Rises = .35f, Pops = .22f, LookAgain = .25f;

    // Square units that may be covered before it's worth to move.
    const float Bearable = 4000;

    DialogueDataRow row = new();
    Pointers pointers = null!;
    string text = "";
    TutorialPlace place;
    SceneObject? portrait, words, tap;
    bool showsTap;
    double lookAt;
    Vector2 builtFor;

    /// <summary>Says with a small arrow that a tap goes on.</summary>
    public bool ShowsTap
    {
        get => showsTap;
        set
        {
            showsTap = value;
            if (tap != null) tap.Active = value;
        }
    }

    static TextStyle Style(TutorialPlace at) => Theme.Body with { Size = at.IsNarrow ? 33 : 38 };

    public void Say(DialogueDataRow now, string says, Pointers shown)
    {
        // Read before the fields change: the portrait slides in again only for another speaker or
        // place. Without a portrait the default never equals the new pair, so it enters.
        var before = portrait != null ? (row.Char, place) : default;
        (row, text, pointers) = (now, says, shown);
        place = Best();
        Build(enters: before != (row.Char, place), speaks: true);
    }

    // What the row points at may still be on its way when it begins, and the window may get another size.
    protected override void Update()
    {
        // Without words there is nothing to keep in place: before the first Say, with an empty
        // text, and after Leave.
        if (App.Time.RealNow < lookAt || words == null) return;
        lookAt = App.Time.RealNow + LookAgain;
        var better = Best();
        // A new size always rebuilds. Otherwise 9000 covered against 6000 stays, but against 4000
        // moves, as 9000 is more than 4000 + 4000.
        if (Screen == builtFor && Covers(place) <= Covers(better) + Bearable) return;
        place = better;
        Build(enters: true, speaks: false);
    }

    // In a high window everything is small, and there is room for larger words.
    float Size => TitlePicture.IsTall(App.Screen.CanvasSize) ? 1.4f : 1;
    /// <summary>
    /// Layout is done in units that Build scales up again, so a tall canvas 1400 wide counts as
    /// 1000.
    /// </summary>
    Vector2 Screen => App.Screen.CanvasSize / Size;

    /// <summary>
    /// On a tie the earliest place wins, so the row's own is kept when nothing is covered.
    /// </summary>
    TutorialPlace Best() => TutorialPlace.For(row, Screen).MinBy(Covers);

    float Covers(TutorialPlace at) => at.Covers(Screen, [.. pointers.Wanted.Select(w => (w.Min / Size, w.Max / Size))], Height(at));

    float Height(TutorialPlace at) => Measure(at).Y + 100;

    /// <summary>
    /// Width and literal setting must match the label in BuildWords, or lines wrap differently and
    /// the panel gets the wrong height.
    /// </summary>
    Vector2 Measure(TutorialPlace at)
        => new SceneObject().Add<Label>(l => (l.Style, l.Wrap, l.Literal, l.Text) = (Style(at), true, text.Contains('<'), text)).Measure(at.WordsWidth - 104);

    void Build(bool enters, bool speaks)
    {
        portrait?.Destroy();
        words?.Destroy();
        portrait = words = tap = null;
        builtFor = Screen;
        Object.LocalScale = new(Size);
        if (row.Char.Length > 0) BuildPortrait(place.Portrait(builtFor), enters);
        if (text.Length > 0) BuildWords(place.Words(builtFor, Height(place)), speaks);
    }

    void BuildPortrait((Vector2 Min, Vector2 Max) box, bool enters)
    {
        portrait = Place("Portrait", box);
        portrait.Add<Image>(i => i.SpriteName = row.Portrait);
        // Portraits look to the right.
        if (place.IsRight != row.FlipCharacter) portrait.LocalScale = new(-1, 1);
        if (!enters) return;
        var home = portrait.Rect!.AnchoredPosition;
        // The box's top lies Rises above the lower edge, so this starts the figure just below the
        // screen.
        portrait.Rect.AnchoredPosition = home - new Vector2(0, place.Rises);
        portrait.MoveAnchoredTo(home, Rises).WithEase(Ease.OutBack).InRealTime().Surviving();
    }

    void BuildWords((Vector2 Min, Vector2 Max) box, bool speaks)
    {
        words = Place("Words", box);
        var size = box.Max - box.Min;
        var ui = new Ui(words, default, size);
        ui.Stretched("speech_panel", 0, 0, size.X, size.Y);
        var tail = ui.Picture("speech_tail", place.IsNarrow ? size.X / 2 : place.IsRight ? size.X + 11 : -11, place.IsNarrow ? size.Y + 8 : size.Y / 2, 70).Object;
        if (place.IsNarrow) tail.LocalRotation = 90;
        else if (place.IsRight) tail.LocalScale = new(-1, 1);
        if (row.Char.Length > 0)
        {
            // Both sides keep a margin of 42: 700 - 278 + 236 = 658.
            var left = place.IsRight ? size.X - 278 : 42;
            ui.Stretched(place.IsRight ? "name_tag_right" : "name_tag_left", left, -36, 236);
            ui.Text(Phrases.Of(row.CharName, row.CharName), left + 118, -3, Theme.OnColor(31, place.IsRight ? Theme.Teal.Lip : Theme.Coral.Lip), width: 190).MinSize = 16;
        }
        var label = ui.TextBox(text, 52, 46, size.X - 104, size.Y - 92, Style(place), Align.Start);
        label.Literal = text.Contains('<');
        // A panel that only moved shows its whole text at once, without the voice.
        if (speaks) label.Object.Add<Spoken>(s => s.Label = label).Say(row.Char, text);
        tap = ui.Picture("arrow_point_down", size.X - 44, size.Y - 34, 52).Object;
        tap.Add<Pulsing>(p => p.Nods = true);
        tap.Active = showsTap;
        words.LocalScale = new(.85f);
        words.ScaleTo(1, Pops).WithEase(Ease.OutBack).InRealTime().Surviving();
    }

    SceneObject Place(string name, (Vector2 Min, Vector2 Max) box)
        => Object.AddChild(new SceneObject(name) { Rect = new UiRect(box.Max.X - box.Min.X, box.Max.Y - box.Min.Y) { AnchoredPosition = (box.Min + box.Max) / 2 } });

    public void Leave(float seconds)
    {
        if (portrait != null) portrait.MoveBy(new(0, -place.Rises), seconds).WithEase(Ease.InQuad).InRealTime().Surviving();
        words?.FadeTo(0, seconds).InRealTime().Surviving();
        words = null;
    }
}
