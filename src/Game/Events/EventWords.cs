using Parlour.Game.Schedule;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>What the windows of events have in common.</summary>
static class EventWords
{
    /// <summary>"Time left: 2d 4h", or that there is nothing left to do.</summary>
    public static string TimeLeft(TimedEvent timed, bool isComplete)
        => timed.TimeLeft <= TimeSpan.Zero ? Phrases.Of("event_expired_desc", "This event is over")
            : isComplete ? Phrases.Of("event_complete_desc", "You have completed this event")
            : Phrases.Pair(Phrases.Of("time_left", "Time left"), timed.TimeLeftText);

    /// <summary>A price in gems with what it buys, on the wide grey ground that a play button turns to.</summary>
    public static Ui RefillButton(this Ui ui, string name, string words, int price, float x, float y, float width)
    {
        var button = ui.FaceButton(name, "icon_bg", x, y, width, 150, 4);
        var face = ui.Inside(button);
        face.Text(words, x, y - 30, Theme.Strong with { Size = 28 }, width: width - 70).MinSize = 14;
        face.Text(Utilities.WithIcon("gem", price), x, y + 22, Theme.OnColor(46, Theme.DisabledLip), width: width - 70);
        return ui.On(button.Object);
    }

    /// <summary>A card with a prize, which tells its name; the result is the mark for one that the player has.</summary>
    public static SceneObject PrizeCard(this Ui ui, RegularData prize, float x, float y, float width, float height)
    {
        var button = ui.FaceButton("prize " + prize.texture, "card", x, y, width, height);
        button.SetHandler(() => TooltipManager.Instance.ShowTooltip(button.Object, "", prize.name, width: 260));
        button.Argument = null;
        var card = ui.Inside(button);
        card.Picture(prize.texture, x, y - height * .14f, height * .58f, height * .58f).KeepAspect = true;
        card.Text(prize.HowMuch, x, y + height * .29f, Theme.Strong with { Size = height * .2f }, width: width - 24).MinSize = 14;
        var check = card.Picture("check", x + width / 2 - 18, y - height / 2 + 20, 62).Object;
        check.Active = false;
        return check;
    }

    /// <summary>A pill with a time that slides out from behind a window's edge, and back before the window closes.</summary>
    public static void SlideFrom(this Label pill, float units, bool hides = false)
    {
        const float seconds = .25f;
        var sign = pill.Object.Parent!;
        var rest = sign.Rect!.AnchoredPosition;
        if (hides)
        {
            sign.MoveAnchoredYTo(rest.Y + units, seconds).WithEase(Ease.InOutQuad).InRealTime();
            return;
        }
        sign.Rect.AnchoredPosition += new System.Numerics.Vector2(0, units);
        sign.MoveAnchoredYTo(rest.Y, seconds).WithEase(Ease.OutBack).InRealTime();
    }
}
