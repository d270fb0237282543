/*
 * Shows a row of pills in a sideways scroll area and reports the one that is pressed. Fill
 * replaces all pills, lights the first and sets the arrows, but doesn't raise Chosen; only a press
 * by the player does. The arrows are worked out again whenever the area moves, and a press on one
 * scrolls to that end of the row.
 */
using System.Numerics;
using Parlour.Game.Shell;

namespace Parlour.Game.FreeDecor;

/// <summary>The kinds of things side by side, of which one is chosen. If they don't fit, they scroll, and arrows stand at the ends.</summary>
sealed class KindBar : Component, IButtonListener
{
    const float Widest = 1600, Height = 62, Apart = 8, Top = 1000, NearEnd = .05f, Travels = .2f;

    /// <summary>
    /// The pills in the order of Fill; Light finds the chosen one here by its kind.
    /// </summary>
    readonly List<(string Kind, Button Pill, Label Text)> pills = [];
    Ui ui;
    ScrollArea area = null!;
    Button back = null!, on = null!;

    public Signal<string> Chosen { get; } = new();

    public static KindBar Create(Ui ui)
    {
        var place = ui.Box("Kinds", 0, Top, ScreenSpace.BaseWidth, Height);
        return place.Object.Add<KindBar>(b => b.Build(place));
    }

    void Build(Ui place)
    {
        ui = place;
        area = ui.ScrollArea("Kinds of things", 960 - Widest / 2, Top, Widest, Height, bar: false, sideways: true);
        back = ui.PictureButton("left", "btn_prev", 108, Top + Height / 2, 64);
        on = ui.PictureButton("right", "btn_next", 1812, Top + Height / 2, 64);
        area.Moved.Add(ShowArrows);
    }

    /// <summary>Each with its words; the first is chosen.</summary>
    public void Fill(IReadOnlyList<(string Kind, string Text)> kinds)
    {
        // Switched off as well as destroyed, so old pills don't show among the new ones if
        // destruction comes later.
        foreach (var (_, pill, _) in pills)
        {
            pill.Object.Active = false;
            pill.Object.Destroy();
        }
        pills.Clear();
        // All widths are measured before a pill is placed, as the sum decides where the row
        // starts. Widths of 100, 150 and 200 with two gaps of 8 make 466, so the row starts at 567
        // and is centred in 1600. A row wider than that starts at 0 and scrolls.
        var widths = kinds.Select(k => 52 + new SceneObject().Add<Label>(l => (l.Text, l.Style) = (k.Text, new(26, Color.White))).Measure().X).ToList();
        var all = widths.Sum() + Apart * (kinds.Count - 1);
        var content = new Ui(area.Content!, default, new(MathF.Max(Widest, all), Height));
        area.Content!.Rect!.Size = content.Size;
        var left = MathF.Max(0, (Widest - all) / 2);
        for (var i = 0; i < kinds.Count; i++)
        {
            var (kind, text) = kinds[i];
            var pill = content.At(0, 1).FaceButton("kind " + kind, "bg_count", left + widths[i] / 2, Height / 2, widths[i], Height);
            pill.ShowsState = false;
            pill.Sound = "tab";
            pills.Add((kind, pill, content.Inside(pill).Text(text, left + widths[i] / 2, Height / 2 - 3, new(26, Color.White), width: widths[i])));
            left += widths[i] + Apart;
        }
        area.Offset = default;
        // Needs at least one kind; an empty list would fail here.
        Light(kinds[0].Kind);
        ShowArrows();
    }

    void Light(string chosen)
    {
        foreach (var (kind, pill, text) in pills) (pill.Face!.SpriteName, text.Color) = kind == chosen ? ("pill_gold", Theme.Cocoa) : ("bg_count", Color.White);
    }

    void ShowArrows()
    {
        // Each arrow goes when less than a twentieth of the way is left on its side: with a range
        // of 400, the left one shows beyond 20 and the right one below 380.
        var overflows = area.Range.X > 1;
        back.Object.Active = overflows && area.Normalized.X > NearEnd;
        on.Object.Active = overflows && area.Normalized.X < 1 - NearEnd;
    }

    void IButtonListener.ButtonPressed(string name)
    {
        if (name == "left") area.ScrollTo(default, Travels);
        else if (name == "right") area.ScrollTo(new Vector2(area.Range.X, 0), Travels);
        else
        {
            // Whatever isn't an arrow is a pill, named "kind " and its kind, so the kind starts at
            // the sixth character.
            Light(name[5..]);
            Chosen.Raise(name[5..]);
        }
    }
}
