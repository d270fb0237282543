/*
 * Builds switches, tick boxes, radio buttons, sliders and text fields. Each method lays out
 * pictures and labels first, then adds the component that runs them, hands it those parts and
 * returns it. CheckBox and Radio differ only in the pictures, offsets and usual size they pass to
 * Mark. Children are placed in the same coordinates as their parent, which is why left, top, x and
 * y are added again at each step.
 */
using System.Text;

namespace Parlour.Game.Shell;

// Things that keep a setting. Their names are those of their objects; changes are heard at their own signals.
public static partial class Kit
{
    /// <summary>A switch with a word for each side.</summary>
    public static Toggle Switch(this Ui ui, string name, bool on, float x, float y, string onText = "On", string offText = "Off")
    {
        var button = ui.FaceButton(name, "toggle_off", x, y, 118, 61);
        button.ShowsState = false;
        // Without an argument the press goes past the window's handler, as in Does; the change is
        // heard at the toggle instead.
        button.Argument = null;
        var face = ui.Inside(button);
        var lit = face.Picture("toggle_on", x, y, 118).Object;
        // Hung on the lit picture, so that the word comes and goes with it. The other word lies on
        // the face and is handed over as OffPart.
        Words(face.On(lit), onText, -20, Color.White);
        var unlit = Words(face, offText, 20, "#8A6A48");
        var knob = face.Picture("toggle_knob", x, y - 1.5f, 56).Object;
        return button.Object.Add<Toggle>(t =>
        {
            (t.OnPart, t.OffPart, t.Knob, t.KnobWay) = (lit, unlit, knob, 27);
            // Comes after the parts are assigned, so that the starting state can show on them.
            t.SetQuietly(on);
        });

        SceneObject Words(Ui on, string text, float aside, Color color)
        {
            var label = on.Text(text, x + aside, y - 1, new(22, color), width: 52);
            label.MinSize = 10;
            return label.Object;
        }
    }

    /// <summary>A box to tick.</summary>
    public static Toggle CheckBox(this Ui ui, string name, bool on, float x, float y, float size = 56)
        => ui.Mark(name, on, x, y, size, "checkbox", "checkbox_mark", size * .036f, -size * .071f);

    /// <summary>One of several choices; see <see cref="Choice"/>.</summary>
    public static Toggle Radio(this Ui ui, string name, bool on, float x, float y, float size = 50)
        => ui.Mark(name, on, x, y, size, "radio", "radio_dot", 0, -1);

    static Toggle Mark(this Ui ui, string name, bool on, float x, float y, float size, string box, string mark, float right, float down)
    {
        var button = ui.FaceButton(name, box, x, y, size, size);
        button.Argument = null;
        // The offsets grow with the size in a tick box: at 56 the mark stands about 2 to the right
        // of the middle and 4 above it.
        var lit = ui.Inside(button).Picture(mark, x + right, y + down, size).Object;
        return button.Object.Add<Toggle>(t =>
        {
            t.OnPart = lit;
            t.SetQuietly(on);
        });
    }

    /// <summary>A track with a knob.</summary>
    public static Slider Slider(this Ui ui, string name, float left, float top, float width, float min = 0, float max = 1, bool whole = false)
    {
        var track = ui.Backed(name, "slider_track", left, top, width, 32);
        var filling = track.Stretched("fill_gold", left + 9, top + 6, width - 18, 20);
        var bar = filling.Object.Parent!.Add<ProgressBar>(b => b.Filling = filling);
        var knob = track.Picture("slider_knob", left, top + 16, 52);
        // The knob is 52 high on a track of 32, so it stands out by 10 above and below and has to
        // catch presses there by itself.
        knob.CatchesPointer = true;
        // Inset repeats the 9 by which the filling is set in from each end of the track; the two
        // have to change together.
        return track.Object.Add<Slider>(s => (s.Filling, s.Knob, s.KnobLook, s.Inset, s.Whole, s.Max, s.Min) = (bar, knob.Object, "slider_knob", 9, whole, max, min));
    }

    /// <summary>A line to write in.</summary>
    /// <param name="free">Room at its right end that the words leave for something else, such as a button.</param>
    public static TextField Field(this Ui ui, string name, string placeholder, float left, float top, float width, int limit = int.MaxValue, float size = 27, float free = 0, float height = 72)
    {
        // Leaves 26 at each end, and the free room at the right besides: a width of 400 with 80
        // free gives 400 - 52 - 80 = 268.
        var wide = width - 52 - free;
        var box = ui.Backed(name, "field", left, top, width, height);
        var face = box.Object.Get<Image>()!;
        var room = box.Box("Room", left + 26, top + 10, wide, height - 20);
        // Cuts off words that are longer than the room, so that they do not run into what stands
        // at the right end.
        room.Object.Add<ClipArea>();
        Label Line(string text, Color color) => room.Text(text, left + 26, top + height / 2, new(size, color), Align.Start, wide);
        Label hint = Line(placeholder, Theme.Hint), words = Line("", Theme.Cocoa);
        hint.MinSize = 14;
        words.Literal = true;
        var caret = room.Picture("white", left + 27, top + height / 2, 3, size * 1.25f);
        caret.Color = Theme.Cocoa;
        caret.Object.Active = false;
        var field = box.Object.Add<TextField>(f => (f.Words, f.Placeholder, f.Caret, f.Limit) = (words, hint, caret.Object, limit));
        // Refuses what the fonts cannot show, and half a surrogate pair, for which TryGetRuneAt
        // gives false. A letter made of several runes is judged by its first.
        field.Accepts = letter => Rune.TryGetRuneAt(letter, 0, out var rune) && field.App.Fonts.Shows(rune);
        field.LookChanged.Add(() =>
        {
            // The first case that applies wins: a disabled field looks disabled even if it is
            // wrong, and a wrong one keeps its error face while it has the focus.
            face.SpriteName = !field.Usable ? "field_disabled" : field.IsWrong ? "field_error" : field.IsFocused ? "field_focus" : "field";
            words.Color = !field.Usable ? Theme.Faded : field.IsWrong ? Theme.Warning : Theme.Cocoa;
        });
        return field;
    }
}
