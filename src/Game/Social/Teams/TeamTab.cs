/*
 * Draws a tab twice, as a button behind the panel and as a picture in front of it, and shows at
 * most one of them. Show gives both the same sign and height, so choosing a tab doesn't move it.
 * SlideIn animates both, whichever is visible.
 */
using Parlour.Game.Shell;

namespace Parlour.Game.Social;

/// <summary>A tab at the side of the team window: behind the panel it shows its sign, chosen also its word.</summary>
sealed class TeamTab
{
    /// <summary>
    /// 560 is the middle of the boxes that hold the tabs, 302 that of a tab as built. Places 0 to 3
    /// lie at 258, 86, -86 and -258.
    /// </summary>
    const float First = 560 - 302, Step = 172, Slides = .25f;

    readonly SceneObject behind, chosen;
    readonly Image behindSign, chosenSign;
    readonly Label word;

    public TeamTab(Ui back, Ui front, string name)
    {
        var tab = back.FaceButton(name, "tab_side_off", 360, 302, 124, 164);
        (tab.Sound, tab.ShowsState) = ("tab", false);
        behindSign = Sign(back.Inside(tab), name, 358, 296);
        tab.Face!.SpriteName = "tab_side_off";
        behind = tab.Object;
        var on = front.Stretched("tab_side_on", 278, 220, 162, 164).Object;
        chosenSign = Sign(front.On(on), name, 355, 282);
        word = front.On(on).Text("", 355, 342, new(25, Theme.Cocoa), width: 118);
        word.MinSize = 12;
        chosen = on;
    }

    static Image Sign(Ui ui, string name, float x, float y)
    {
        // The search sign is a small icon on a disc. The icon is returned, so Show swaps it and
        // leaves the disc alone.
        if (name != "search") return ui.Picture("icon_team", x, y, 80, 80);
        ui.Picture("round_teal", x, y, 80);
        return ui.Picture("icon_search", x, y - 2, 46, 46);
    }

    /// <summary>Sign, word and place from above; -1 hides it.</summary>
    public void Show(string sign, string text, int place, bool isChosen)
    {
        (behindSign.SpriteName, chosenSign.SpriteName, word.Text) = (sign, sign, text);
        (behind.Active, chosen.Active) = (place >= 0 && !isChosen, place >= 0 && isChosen);
        // A hidden tab, with place -1, is put at place 0.
        foreach (var o in (ReadOnlySpan<SceneObject>)[behind, chosen])
            o.Rect!.AnchoredPosition = new(o.Rect.AnchoredPosition.X, First - Math.Max(0, place) * Step);
    }

    /// <summary>Comes out from behind the panel.</summary>
    public void SlideIn(float after)
    {
        foreach (var o in (ReadOnlySpan<SceneObject>)[behind, chosen])
        {
            // The present X is the goal, so this must run while the tab is at rest; during a slide
            // it would take a wrong goal.
            var x = o.Rect!.AnchoredPosition.X;
            o.Rect.AnchoredPosition = new(x + 130, o.Rect.AnchoredPosition.Y);
            o.MoveAnchoredXTo(x, Slides).After(after).WithEase(Ease.OutCubic).InRealTime();
        }
    }
}
