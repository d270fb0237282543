/*
 * Lets a leader edit the team in a TeamForm and sends the result to TeamManager. InitWithData
 * fills the form from the TeamInfo it is given, and the save button reads it back.
 */
using Parlour.Game.Online;
using Parlour.Game.Shell;

namespace Parlour.Game.Social;

/// <summary>Lets the leader change the team; its name stays.</summary>
public sealed class WEditTeamInfo : WindowBase
{
    Label teamNameTMP = null!;
    TeamForm form = null!;

    public static void Register(GameApp app) => Register<WEditTeamInfo>(app, "Decor/WEditTeamInfo", (w, ui) =>
    {
        var panel = ui.Panel("Panel", 340, 150, 1240, 780, "window_large");
        panel.Ribbon(Phrases.Of("ui_edit_team", "Your team"), Theme.Coral, 520, 50);
        panel.CloseButton(84);
        w.form = new(panel, 410, 290);
        // Sits in the row that the form leaves free beside its badge: 290 + 44 = 334 is that row's
        // middle.
        w.teamNameTMP = panel.Text("", 714, 334, new(44, Theme.Cocoa), Align.Start, 780);
        (w.teamNameTMP.Literal, w.teamNameTMP.MinSize) = (true, 20);
        panel.Button("save", Phrases.Of("save", "Save"), 960, 822, 340, size: 42, height: 110);
    });

    public override void InitWithData(object data)
    {
        var team = (TeamInfo)data;
        teamNameTMP.Text = Names.Of(team.name);
        form.Show(team);
    }

    protected override void OnButton(string name)
    {
        // Edit takes the team's id from the player's own status, not from the data shown. After a
        // failure the window stays open with the entries kept.
        if (name == "save") Ask(() => TeamManager.Instance.Edit(form.Badge, form.Description, form.RequiredLevel, form.IsOpen), reply =>
        {
            if (reply.Error == null) Close();
            else Notes.Failed(Phrases.Of("team_edit_failed", "Your team couldn’t be changed. Please try again."));
        });
    }
}
