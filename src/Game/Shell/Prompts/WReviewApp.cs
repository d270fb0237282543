/*
 * Lets the player pick one to five stars and, on Send, opens the store's page or a mail depending
 * on the number. RenderStar keeps the choice in count, and Submit reads it. Sending, or closing
 * with the box ticked, sets appReviewed and saves the game.
 */
using System.Globalization;
using Parlour.Game.Player;

namespace Parlour.Game.Shell;

/// <summary>Asks for stars. Many lead to the store's page, few to a mail to the makers.</summary>
public sealed class WReviewApp : WindowBase
{
    const int Stars = 5, Happy = 4;
    const float Left = 580, Top = 300, Width = 760, Height = 500;
    const string Subject = "Parlour - Rating ", Body = "Please tell us what you did not like and what we should improve.";

    readonly List<Button> stars = [];
    Toggle disable = null!;
    /// <summary>
    /// Begins at five to match the stars, which are all drawn active, so Send without a choice
    /// counts as five.
    /// </summary>
    int count = Stars;

    public static void Register(GameApp app) => Register<WReviewApp>(app, "AllScene/WReviewApp", (w, ui) =>
    {
        var panel = ui.Panel("Panel", Left, Top, Width, Height);
        panel.Ribbon(Phrases.Of("ui_rating", "How many stars for Parlour?"), Theme.Yellow, 660, 38);
        panel.CloseButton();
        // OnButton cuts the number back out of these names, so they must stay "star_" and a number
        // from 1 to 5.
        for (var i = 0; i < Stars; i++) w.stars.Add(panel.PictureButton(FormattableString.Invariant($"star_{i + 1}"), "star_active", 960 + (i - 2) * 122, Top + 170, 116));
        w.disable = panel.Tick("check", Phrases.Of("ui_dont_show_again", "Don't show again"), Top + 292);
        panel.Button("submit", Phrases.Of("ui_send_rating", "Send"), 960, Top + Height - 90, 300, size: 40, height: 104);
    });

    public int GetCurrentStar() => count;

    /// <summary>Chooses so many stars.</summary>
    public void RenderStar(int chosen)
    {
        count = chosen;
        // With 3 chosen, indexes 0 to 2 light up and 3 and 4 go dark.
        for (var i = 0; i < Stars; i++) stars[i].Look = i < chosen ? "star_active" : "star_inactive";
    }

    protected override void OnButton(string name)
    {
        if (name == "submit") Submit();
        else if (name.StartsWith("star_", StringComparison.Ordinal)) RenderStar(int.Parse(name["star_".Length..], CultureInfo.InvariantCulture));
    }

    void Submit()
    {
        var addresses = Addresses.Current;
        // Four or five stars open the store. With fewer and no feedback address nothing opens, yet
        // the answer is still remembered and the window closes.
        if (count >= Happy) Addresses.Open(addresses.Store);
        else if (addresses.FeedbackMail.Length > 0)
            Addresses.Open($"mailto:{Uri.EscapeDataString(addresses.FeedbackMail).Replace("%40", "@")}?subject={Uri.EscapeDataString(FormattableString.Invariant($"{Subject}{count}★"))}&body={Uri.EscapeDataString(Body)}");
        Remember();
        Close();
        WrapperClass.LogEvent("Review App", ("star", count));
    }

    public override void OnWindowClosed()
    {
        // The tick is read only now, so it counts without a rating, and one taken back before
        // closing does not.
        if (disable.On) Remember();
    }

    static void Remember()
    {
        SaveManager.playerData.privateData.appReviewed = true;
        SaveManager.SaveGame();
    }
}
