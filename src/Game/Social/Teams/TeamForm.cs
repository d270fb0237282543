using System.Globalization;
using Parlour.Game.Levels;
using Parlour.Game.Online;
using Parlour.Game.Shell;

namespace Parlour.Game.Social;

/// <summary>What a leader says about a team: badge, words, who may join and from which level on.</summary>
sealed class TeamForm
{
    const int Step = 10;

    readonly Image badgeImage;
    readonly Label teamtypeTMP, requiredLevelTMP;
    readonly TextField descriptionIF;

    /// <summary>Built from a place on; it takes 1100 × 470.</summary>
    public TeamForm(Ui ui, float left, float top)
    {
        badgeImage = ui.Picture(Badges.First, left + 130, top + 120, 210, 210);
        ui.Button("browse", Phrases.Of("ui_browse", "Choose"), left + 130, top + 280, 220, Theme.Teal, 30, 78).Does(() => Core.windowManager.ShowWindow("Decor/WSelectBadge", (Action<string>)(badge => Badge = badge)));
        descriptionIF = ui.Field("description", Phrases.Of("team_desc", "Description") + "...", left + 300, top + 100, 800, 120, 28);
        teamtypeTMP = Choice("team_type", Phrases.Of("ui_team_type", "Who may join"), top + 242, _ => IsOpen = !IsOpen);
        requiredLevelTMP = Choice("required_level", Phrases.Of("ui_required_level", "From level"), top + 342, way => RequiredLevel += way * Step);
        Reset();

        Label Choice(string name, string words, float y, Action<int> step)
        {
            ui.Text(words, left + 310, y, Theme.Strong with { Color = Theme.Sand }, Align.Start, 330).MinSize = 16;
            var value = ui.Well(name, left + 740, y - 38, 270, 76, "light").Text("", left + 875, y - 2, Theme.Strong, width: 240);
            value.MinSize = 14;
            ui.RoundButton(name + "_left", "yellow", "icon_back", left + 700, y, 72).Does(() => step(-1));
            ui.RoundButton(name + "_right", "yellow", "icon_forward", left + 1050, y, 72).Does(() => step(1));
            return value;
        }
    }

    static int LevelCount => Math.Max(TeamManager.REQ_LEVEL, LevelData.Instance.CurrentLevelCount);

    public string Badge { get => badgeImage.SpriteName; set => badgeImage.SpriteName = Badges.Of(value); }
    public string Description { get => descriptionIF.Text; set => descriptionIF.Text = value; }

    public bool IsOpen
    {
        get;
        set => teamtypeTMP.Text = Badges.TypeOf(field = value);
    }

    public int RequiredLevel
    {
        get;
        set => requiredLevelTMP.Text = (field = Math.Clamp(value, TeamManager.REQ_LEVEL, LevelCount)).ToString(CultureInfo.InvariantCulture);
    }

    public void Reset() => (Badge, Description, IsOpen, RequiredLevel) = (Badges.First, "", false, TeamManager.REQ_LEVEL);

    public void Show(TeamInfo team) => (Badge, Description, IsOpen, RequiredLevel) = (team.badge ?? "", Names.Text(team.description), team.open, team.required_level);
}
