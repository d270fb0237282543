/*
 * Draws one member in a team's list: place, portrait, name, role, medal, helps, level and perhaps
 * a kick button. Build makes the parts once and Show fills them for each MemberEntry, so Show has
 * to set or hide whatever may differ from the entry before. Medals come from TournamentManager and
 * online members from TeamManager at the time of showing, so a change there is seen only when the
 * row is shown again.
 */
using System.Globalization;
using Parlour.Game.Shell;
using Parlour.Game.Tournaments;

namespace Parlour.Game.Social;

/// <summary>A member as a team's list shows it.</summary>
/// <param name="Place">Counted from 0.</param>
/// <param name="IsOwn">It is the player's own team, of which more is known.</param>
/// <param name="Kick">Sends the member away; null for who may not.</param>
sealed record MemberEntry(TeamMember Member, int Place, bool IsLeader, bool IsOwn, Action? Kick = null);

/// <summary>A row of a team's members, the best first.</summary>
sealed class MemberRow : Cell<MemberEntry>
{
    /// <summary>
    /// Serves two counts: Place starts at 0, so place 1 is silver, while medals start at 1, so
    /// medal 2 is silver and needs an index one lower. The words are also parts of sprite names.
    /// </summary>
    static readonly string[] Metals = ["gold", "silver", "bronze"];

    const float NameWidth = 240, LongName = 340;

    Image back = null!, ribbon = null!, face = null!, dot = null!, wreath = null!;
    Label rank = null!, place = null!, name = null!, role = null!, helps = null!, level = null!;
    SceneObject help = null!;
    Button kick = null!;

    protected override void Build(Ui ui)
    {
        // As wide as the list, which has more room while nothing scrolls.
        var card = ui.ListRow("Row", 0, 0, ui.Size.X, 122);
        (card.Object.Rect!.AnchorMin, card.Object.Rect.AnchorMax, card.Object.Rect.SizeDelta) = (new(0, .5f), new(1, .5f), new(0, 122));
        // Parts on row keep their distance from the left edge and those on end from the right.
        // When the list is widened, level and kick button move along with its edge.
        Ui row = card.At(0, .5f), end = card.At(1, .5f);
        back = card.Object.Get<Image>()!;
        ribbon = row.Picture("gold_ribbon", 52, 56, 86, 86);
        ribbon.KeepAspect = true;
        rank = row.Text("", 52, 49, Theme.OnColor(34, "#94500C"), width: 60);
        place = row.Badge(Theme.Rank, "", 52, 58, 70);
        face = row.Portrait(158, 58);
        dot = row.Picture("online_dot", 198, 92, 38);
        name = row.Text("", 228, 38, new(32, Theme.Cocoa), Align.Start, NameWidth);
        (name.Literal, name.MinSize) = (true, 15);
        role = row.Text("", 228, 80, new(26, Theme.Sand) { Font = "Roboto-Medium" }, Align.Start, 230);
        role.MinSize = 14;
        wreath = row.Picture("top_player_title_gold", 520, 58, 84);
        wreath.CatchesPointer = true;
        // The wreath is a picture, so it has to catch the pointer before this button gets any
        // clicks.
        wreath.Object.Add<Button>(b => b.Clicked.Add(TellMedal));
        var hearts = row.Box("Helps", 590, 20, 120, 80);
        hearts.Picture("heart", 622, 58, 50);
        helps = hearts.Text("", 656, 58, new(32, Theme.Cocoa), Align.Start, 70);
        help = hearts.Object;
        level = end.Text("", ui.Size.X - 40, 58, new(31, Theme.Cocoa), Align.End, 240);
        level.MinSize = 16;
        kick = end.RoundButton("kick", "coral", "icon_cross", ui.Size.X - 56, 58, 64);
        // Item is read at the press, so one handler serves whichever member the row shows by then.
        kick.Does(() => Item.Kick?.Invoke());
    }

    protected override void Show(MemberEntry entry)
    {
        var member = entry.Member;
        var medal = TournamentManager.Instance.MedalOf(member.id);
        var isBest = entry.Place < Metals.Length;
        // A medal goes before the player's own colour: the player's row is blue only without a
        // medal.
        back.SpriteName = medal > 0 ? "top_player_bg_" + Metals[medal - 1] : TeamManager.IsMe(member.id) ? "list_row_blue" : "list_row";
        ribbon.Object.Active = rank.Object.Active = isBest;
        // The number sits on its badge, so switching the parent hides both.
        place.Object.Parent!.Active = !isBest;
        // Metals ends at index 2, so a place from 3 on must not be looked up.
        if (isBest) ribbon.SpriteName = Metals[entry.Place] + "_ribbon";
        // Place 3 reads "4". Both labels get the text, though only one of them is visible.
        rank.Text = place.Text = (entry.Place + 1).ToString(CultureInfo.InvariantCulture);
        face.SpriteName = Portraits.Of(member.id);
        // Who is online and how often members helped is shown only for the player's own team.
        dot.Object.Active = help.Active = entry.IsOwn;
        dot.Color = TeamManager.Instance.Online.Contains(member.id) ? "#5CD04A" : "#C9B69E";
        name.Text = Names.Of(member.userData.PlayerPublicData.playerName);
        role.Text = entry.IsLeader ? Utilities.WithIcon("leader_icon", Phrases.Of("team_leader", "Leader")) : Phrases.Of("member", "Member");
        wreath.Object.Active = medal > 0;
        // The name may be longer where no wreath stands.
        name.Object.Rect!.WidenTo(medal > 0 ? NameWidth : LongName);
        if (medal > 0) wreath.SpriteName = "top_player_title_" + Metals[medal - 1];
        helps.Text = member.helps.Count.ToString(CultureInfo.InvariantCulture);
        // A level below 0 stands for one that hasn't come yet; 0 is shown as a level.
        level.Text = member.Level < 0 ? Phrases.Of("loading_txt", "Loading...") : $"{Phrases.Of("level", "Level")} {member.Level}";
        kick.Object.Active = entry.Kick != null;
        // The position is that of the label's middle. With a width of 240, -160 puts its right end
        // 40 from the edge; with a kick button it is -230, so the text ends at 110, clear of the
        // button, which reaches to 88.
        level.Object.Rect!.AnchoredPosition = new(-40 - 120 - (entry.Kick != null ? 70 : 0), level.Object.Rect.AnchoredPosition.Y);
    }

    /// <summary>
    /// Asks for the medal again at the click. Medal 2 gives the key "leaderboard_prev_rank_2" and,
    /// as its default text, "Silver medal for ranking #2 last month". A number outside 1 to 3
    /// leaves the metal empty instead of reading past Metals.
    /// </summary>
    void TellMedal()
    {
        var medal = TournamentManager.Instance.MedalOf(Item.Member.id);
        var metal = medal is > 0 and < 4 ? Utilities.ToSentenceCase(Metals[medal - 1]) : "";
        TooltipManager.Instance.ShowTooltip(wreath.Object, "", Phrases.Of($"leaderboard_prev_rank_{medal}", $"{metal} medal for ranking #{medal} last month"), 6);
    }
}
