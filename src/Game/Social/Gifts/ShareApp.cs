using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Social;

/// <summary>Hands a text on to other people: it is copied, for the player to paste wherever they are.</summary>
static class ShareApp
{
    public static void ShareText(SceneObject button, string subject, string message)
    {
        GameApp.Current.Platform.Clipboard = $"{subject}\n{message}";
        TooltipManager.Instance.ShowTooltip(button, "", Phrases.Of("ui_copied", "Copied! Paste it wherever your friends are."), width: 380);
    }

    /// <summary>The player's invitation link; a failure where none can be made.</summary>
    public static Reply<string> Invitation()
        => FirebaseManager.inviteURL.Length > 0 ? Reply<string>.Of(FirebaseManager.inviteURL) : FirebaseManager.GenerateInvitationURI().Then(reply => FirebaseManager.inviteURL = reply.Value ?? "");

    /// <summary>Shares an invitation with that link.</summary>
    public static void Invite(SceneObject button, string link)
    {
        WrapperClass.LogEvent("Invite Friends");
        ShareText(button, Phrases.Of("invitation", "You’re invited!"), $"{Phrases.Of("lets_play_together", "Let’s play together!")}\n{link}");
    }
}
