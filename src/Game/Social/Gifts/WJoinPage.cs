/*
 * Pays a player once for opening the community page and returning. The go button opens the address
 * and sets hasGoneToPage; the next Paused(false) clears that flag, pays if hasLikedPage is not yet
 * set in the record, and closes the window either way.
 */
using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Social;

/// <summary>Sends the player to the game's page. Who comes back gets some gems, once.</summary>
public sealed class WJoinPage : WindowBase
{
    /// <summary>
    /// The fallback text in Register names 10 gems too, so the two change together.
    /// </summary>
    const int Gems = 10;

    bool hasGoneToPage;

    static PrivateData Record => SaveManager.playerData.privateData;

    /// <summary>There is a page, and its gems were not taken yet.</summary>
    public static bool IsWorthwhile => Addresses.Current.Community.Length > 0 && !Record.hasLikedPage;

    public static void Register(GameApp app) => Register<WJoinPage>(app, "Decor/WJoinPage", (w, ui) =>
    {
        var panel = ui.Panel("Panel", 610, 290, 700, 500, "window_medium");
        panel.Ribbon(Phrases.Of("ui_our_page", "Visit our page"), Theme.Blue, 520);
        panel.CloseButton();
        panel.Picture("gem", 960, 460, 130);
        panel.TextBox(Phrases.Of("ui_our_page_info", "Have a look round and come back for 10 gems."), 680, 540, 560, 90, Theme.Body);
        panel.Button("go", Phrases.Of("ui_visit", "Visit"), 960, 702, 300, size: 40, height: 104);
    });

    protected override void OnButton(string name)
    {
        // Further presses do nothing until the player has come back.
        if (name != "go" || hasGoneToPage) return;
        hasGoneToPage = true;
        Addresses.Open(Addresses.Current.Community);
    }

    protected override void Paused(bool paused)
    {
        if (paused || !hasGoneToPage) return;
        hasGoneToPage = false;
        if (!Record.hasLikedPage)
        {
            // Mark and gems are both set before SaveGame, so one save holds them together.
            Record.hasLikedPage = true;
            GemsManager.Instance.Add(Gems, true);
            SaveManager.SaveGame();
            FriendsManager.Instance.FriendListChanged.Raise();
        }
        Close();
    }
}
