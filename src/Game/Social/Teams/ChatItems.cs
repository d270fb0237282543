using System.Globalization;
using Parlour.Game.Online;
using Parlour.Game.Shell;

namespace Parlour.Game.Social;

/// <summary>What somebody wrote, in a bubble as wide as the words.</summary>
sealed class MessageItem : Cell<TeamChat>
{
    const float Right = 936, Widest = 820, Around = 100, Least = 260;

    Ui ui;
    SceneObject bubble = null!;
    Image face = null!;
    Label name = null!, message = null!, date = null!;

    protected override void Build(Ui ui)
    {
        this.ui = ui.At(0, 1);
        bubble = this.ui.Backed("Bubble", "chat_right", 218, 0, 780, 116).Object;
        face = this.ui.Portrait(1052, 52, 90);
        name = this.ui.Text("", Right, 32, new(25, "#1B6A76"), Align.End, 500);
        date = this.ui.Text("", 252, 32, new(23, "#3E8C86") { Font = "Roboto-Medium" }, Align.Start, 120);
        message = this.ui.TextBox("", Right - Widest, 50, Widest, 42, new(30, Theme.Cocoa) { Font = "Roboto-Medium" }, Align.End);
        name.Literal = message.Literal = true;
        message.MinSize = 0;
    }

    protected override void Show(TeamChat entry)
    {
        face.SpriteName = Portraits.Of(entry.userId);
        name.Text = Names.Of(entry.userData?.PlayerPublicData.playerName);
        message.Text = Names.Line(entry.message, 200) is { Length: > 0 } words ? words : "…";
        date.Text = Age(entry);
        var size = message.Measure(Widest);
        var width = Math.Clamp(MathF.Max(size.X, name.PreferredSize.X + 90) + Around, Least, Widest + Around);
        var more = MathF.Max(0, size.Y - 42);
        Object.Rect!.Size = new(Object.Rect.Size.X, 116 + more);
        bubble.Rect!.Size = new(width, 116 + more);
        bubble.Rect.AnchoredPosition = new(998 - width / 2, -(116 + more) / 2);
        message.Object.Rect!.Size = new(Widest, 42 + more);
        message.Object.Rect.AnchoredPosition = new(Right - Widest / 2, -50 - (42 + more) / 2);
        date.Object.Rect!.AnchoredPosition = new(998 - width + 34 + 60, date.Object.Rect.AnchoredPosition.Y);
    }

    static string Age(TeamChat entry)
    {
        if (Names.TimeOf(entry.chatId) is not (> 0 and var written)) return "";
        var seconds = (Utilities.ToUnixTimeStamp(TimeManager.Now) - written) / 1000;
        return seconds switch
        {
            >= 86400 => FormattableString.Invariant($"{seconds / 86400}d"),
            >= 3600 => FormattableString.Invariant($"{seconds / 3600}h"),
            >= 60 => FormattableString.Invariant($"{seconds / 60}m"),
            _ => "",
        };
    }
}

/// <summary>Somebody who has no lives left, and how many have come.</summary>
sealed class RequestLifeItem : Cell<TeamChat>
{
    const int Wanted = 5;

    Image face = null!;
    Label name = null!;
    ProgressBar bar = null!;
    Button help = null!;
    SceneObject sign = null!;

    protected override void Build(Ui ui)
    {
        var row = ui.ListRow("Row", 0, 0, 1098, 122);
        face = row.Portrait(70, 58, 94);
        name = row.Text("", 134, 38, new(31, Theme.Cocoa), Align.Start, 500);
        (name.Literal, name.MinSize) = (true, 16);
        bar = row.Bar(160, 60, 420, "red", height: 44);
        row.Picture("heart", 158, 80, 60);
        sign = row.Picture("send_lives_icon", 828, 58, 76).Object;
        help = row.Button("help", Phrases.Of("ui_help_life", "Help"), 974, 60, 200, size: 38, height: 84);
        help.Does(Help);
    }

    protected override void Show(TeamChat entry)
    {
        var count = entry.livesReceived?.Count ?? 0;
        face.SpriteName = Portraits.Of(entry.userId);
        name.Text = Names.Of(entry.userData?.PlayerPublicData.playerName);
        bar.Words!.Text = FormattableString.Invariant($"{count}/{Wanted}");
        bar.Value = Math.Min(1, count / (float)Wanted);
        help.Object.Active = sign.Active = !TeamManager.IsMe(entry.userId);
        help.Usable = count < Wanted && entry.livesReceived?.Keys.Any(TeamManager.IsMe) != true;
    }

    void Help()
    {
        help.Usable = false;
        var entry = Item;
        TeamManager.Instance.SendLives(entry.chatId!).Then(reply =>
        {
            if (!IsAlive || Item != entry) return;
            if (reply.Error != null)
            {
                help.Usable = true;
                TooltipManager.Instance.ShowTooltip(help.Object, "", Notes.TryAgain);
                return;
            }
            App.Audio.Play("life");
            var there = bar.Words!.Object.ScreenPoint;
            FlyTo.Place("heart", sign.ScreenPoint, () => there, 0, () => { });
        });
    }
}

/// <summary>Somebody who would like to join, with yes and no.</summary>
sealed class RequestJoinItem : Cell<TeamChat>
{
    Image face = null!;
    Label name = null!, level = null!;

    protected override void Build(Ui ui)
    {
        var row = ui.ListRow("Row", 0, 0, 1098, 122, "blue");
        face = row.Portrait(70, 58, 94);
        name = row.Text("", 134, 40, new(31, Theme.Cocoa), Align.Start, 420);
        (name.Literal, name.MinSize) = (true, 16);
        level = row.Text("", 134, 80, new(27, Theme.Sand), Align.Start, 400);
        row.Text(Phrases.Of("ui_wants_to_join", "Request to join"), 826, 58, new(26, "#2F7F92") { Font = "Roboto-Medium" }, Align.End, 260).MinSize = 14;
        Add("accept", "green", "icon_check", 896, id => TeamManager.Instance.Accept(id));
        Add("reject", "coral", "icon_cross", 1012, id => TeamManager.Instance.Reject(id));

        void Add(string name, string color, string icon, float x, Func<string, Reply<bool>> answer)
        {
            var button = row.RoundButton(name, color, icon, x, 60, 100);
            button.Does(() => Object.GetAbove<WTeam>()!.Wait(() => answer(Item.chatId!), reply =>
            {
                if (reply.Error != null) Notes.Failed(Notes.TryAgain);
            }));
        }
    }

    protected override void Show(TeamChat entry)
    {
        face.SpriteName = Portraits.Of(entry.userId);
        name.Text = Names.Of(entry.userData?.PlayerPublicData.playerName);
        level.Text = $"{Phrases.Of("level", "Level")} {Math.Max(0, entry.userData?.PlayerPublicData.currentLevelPlayed ?? 0)}";
    }
}

/// <summary>What happened in the team: green for who came, red for who went.</summary>
sealed class AutoGeneratedItem : Cell<TeamChat>
{
    static readonly Dictionary<AutoGeneratedMsgType, (string Key, string Text, bool IsGood)> Kinds = new()
    {
        [AutoGeneratedMsgType.UserKicked] = ("user_kicked", "{0} has been kicked from the group by {1}", false),
        [AutoGeneratedMsgType.UserAccepted] = ("user_accepted", "{0} has been accepted to the group by {1}", true),
        [AutoGeneratedMsgType.UserRejected] = ("user_rejected", "{0} has been rejected by {1}", false),
        [AutoGeneratedMsgType.UserJoined] = ("user_join_team", "{0} has joined the team", true),
        [AutoGeneratedMsgType.UserLeft] = ("user_left_team", "{0} has left the team", false),
        [AutoGeneratedMsgType.LeaderChanged] = ("user_promoted_leader", "{0} has been promoted to be the Leader", true),
    };

    Label message = null!;
    Image bubble = null!;

    protected override void Build(Ui ui)
    {
        message = ui.At(0, 1).Pill(Theme.GreenPill, "", 149, 0, 800);
        (message.Literal, message.MinSize) = (true, 14);
        bubble = message.Object.Parent!.Get<Image>()!;
    }

    protected override void Show(TeamChat entry)
    {
        var isKnown = entry.type == ChatType.AutoGeneratedMsg && Kinds.ContainsKey(entry.autoGenMsgType);
        // What only newer builds can say takes no room here.
        bubble.Object.Active = isKnown;
        Object.Rect!.Size = new(Object.Rect.Size.X, isKnown ? 52 : 0);
        if (!isKnown) return;
        var (key, text, isGood) = Kinds[entry.autoGenMsgType];
        message.Text = string.Format(CultureInfo.InvariantCulture, Phrases.Of(key, text), Names.Of(entry.name?.ElementAtOrDefault(0)), Names.Of(entry.name?.ElementAtOrDefault(1)));
        var kind = isGood ? Theme.GreenPill : Theme.RedPill;
        (bubble.SpriteName, message.Color) = (kind.Sprite, kind.Text);
        var width = Math.Clamp(message.PreferredSize.X + 60, 540, 1000);
        (bubble.Object.Rect!.Size, message.Object.Rect!.Size) = (new(width, 52), new(width - 24, message.Object.Rect.Size.Y));
    }
}
