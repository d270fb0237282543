/*
 * Plugs friends, mail and teams into the game through one call to Register. The three managers are
 * added first, then a callback that hands their start-up steps to Core, then the windows, a
 * reminder for lives, and the hub's steps and buttons. The managers' Instances are read only
 * inside callbacks, while Reminders.Instance and Hub.Instance are read at once and so must exist
 * when Register is called.
 */
using System.Globalization;
using Parlour.Game.Decor;
using Parlour.Game.Shell;

namespace Parlour.Game.Social;

/// <summary>Post, friends and teams.</summary>
static class SocialParts
{
    public static void Register(GameApp app)
    {
        var managers = app.Single<Managers>();
        managers.Add<FriendsManager>();
        managers.Add<MailManager>();
        managers.Add<TeamManager>();
        // The Renew method groups read each Instance as soon as this callback runs, so the
        // managers must exist by then; the init lambdas read theirs only when called. The team's
        // reply is turned into a bool, true if it has no error.
        managers.Add(core => core.Get<Core>()!.NetworkManagers.AddRange(
        [
            new("init_friend_manager", 0, done => FriendsManager.Instance.Init(done)) { Renew = FriendsManager.Instance.UpdateFriendList },
            new("init_mail_manager", 0, done => MailManager.Instance.Init(done)) { Renew = MailManager.Instance.UpdateList },
            new("init_team_manager", TeamManager.REQ_LEVEL, done => TeamManager.Instance.Init().Then(reply => done(reply.Error == null))) { Renew = TeamManager.Instance.Forget },
        ]));
        WInbox.Register(app);
        WAskLives.Register(app);
        WProfile.Register(app);
        WJoinPage.Register(app);
        WClaimGift.Register(app);
        WTeam.Register(app);
        WEditTeamInfo.Register(app);
        WSelectBadge.Register(app);
        WSearchTeamInfo.Register(app);
        Reminders.Instance.Add(new(LocalNotificationID.AskLives, "notif_lifereq", () => TeamManager.Instance.IsInTeam ? LifeRequest.Left : null)
        {
            TitleKey = "notif_lifereq",
        });
        var hub = Hub.Instance;
        hub.StartSteps.Add(_ => FriendsManager.Instance.UpdateFriendList());
        hub.StartSteps.Add(_ => MailManager.Instance.Deliver());
        hub.Buttons.Add(new("team", HubSide.Right, 0, "coral", "icon_team")
        {
            Caption = () => Phrases.Of("ui_team", "Team"),
            Window = "Decor/WTeam",
            ClearsScreen = true,
        });
        // The notice is worked out whenever it's asked for: 3 unread give "3", and 0 gives an
        // empty text.
        hub.Buttons.Add(new("mail", HubSide.Right, 5, "coral", "message_icon")
        {
            Caption = () => Phrases.Of("ui_post", "Post"),
            Notice = () => MailManager.Instance.Unread is > 0 and var unread ? unread.ToString(CultureInfo.InvariantCulture) : "",
            Window = "Decor/WInbox",
        });
    }
}
