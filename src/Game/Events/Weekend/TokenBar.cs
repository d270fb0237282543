/*
 * Draws the tokens as a button with a row of icons, a countdown and a pill for the surplus. Create
 * puts the component on the button's own object and Build makes the parts once. Show then sets
 * sprites, texts and visibility from EventTokens; the countdown moves on only when the owner calls
 * it again.
 */
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>The tokens that are left, and when new ones come.</summary>
sealed class TokenBar : Component
{
    readonly List<Image> tokens = [];
    Label time = null!, more = null!;

    public static TokenBar Create(Ui panel)
    {
        var button = panel.FaceButton("tokens", "well_light", 1385, 590, 690, 136);
        var ui = panel.Inside(button);
        return button.Object.Add<TokenBar>(b => b.Build(ui));
    }

    void Build(Ui ui)
    {
        ui.Text(Phrases.Of("token", "Tokens"), 1126, 564, Theme.Strong, width: 140).MinSize = 14;
        time = ui.Pill(Theme.TimePill, "", 1064, 586, 124);
        for (var i = 0; i < EventTokens.Most; i++) tokens.Add(ui.Picture("event_bypass_icon", 1262 + 98 * i, 590, 98));
        // More than five, as after a present.
        more = ui.Pill(Theme.RedPill, "", 1660, 612, 62);
    }

    public void Show()
    {
        var count = EventTokens.Count;
        for (var i = 0; i < tokens.Count; i++) tokens[i].SpriteName = i < count ? "event_bypass_icon" : "event_bypass_empty_icon";
        // Seven tokens give "+2". Two would give "+-3", but the pill is hidden up to five.
        more.Text = $"+{count - EventTokens.Most}";
        // The label's parent is switched, so that the pill's background goes with the words.
        more.Object.Parent!.Active = count > EventTokens.Most;
        time.Object.Parent!.Active = EventTokens.AreComing;
        time.Text = CooldownManager.GetCooldownTextFromTimeLeft(EventTokens.UntilRefill, shortened: true);
    }

    public void Explain() => TooltipManager.Instance.ShowTooltip(Object, Phrases.Of("token", "Tokens"), EventTokens.AreComing
        ? Phrases.Of("token_empty_desc", "All gone! Five new tokens are on their way.")
        : Phrases.Of("token_desc", "Every weekend level costs a token. Win, and you get it back."), width: EventTokens.AreComing ? 340 : 600);
}
