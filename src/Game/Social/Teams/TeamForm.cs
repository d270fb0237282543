/*
 * Builds the editable fields of a team (badge, description, who may join, required level) at a
 * place in a window and holds what is entered. Badge and Description live in their widgets, while
 * IsOpen and RequiredLevel keep a value and rewrite their label on each set. The buttons change
 * values through these properties, so what is shown and what is read back agree. A window fills
 * the form with Show or Reset and reads the properties when it saves.
 */
using System.Globalization;
using Parlour.Game.Levels;
using Parlour.Game.Online;
using Parlour.Game.Shell;

namespace Parlour.Game.Social;

/// <summary>What a leader says about a team: badge, words, who may join and from which level on.</summary>
sealed class TeamForm
{
    const int Step = 10;
    /// <summary>
    /// Distance between rows. The two choices are placed by their middle, so they add 44, half of a
    /// row's height of 88: top + 268 and top + 380.
    /// </summary>
    const float Line = 112;

    static readonly TextStyle Words = new(32, Theme.Cocoa);

    readonly Image badgeImage;
    readonly Label teamtypeTMP, requiredLevelTMP;
    readonly TextField descriptionIF;

    /// <summary>Built from a place on; it takes 1100 × 424. Beside the badge stands the team's name, for which there is room above the rest.</summary>
    public TeamForm(Ui ui, float left, float top)
    {
        badgeImage = ui.Picture(Badges.First, left + 130, top + 120, 250, 250);
        badgeImage.CatchesPointer = true;
        badgeImage.Object.Add<Button>(b => b.Clicked.Add(Browse));
        ui.Button("browse", Phrases.Of("ui_browse", "Choose"), left + 130, top + 302, 236, Theme.Teal, 34, 85).Does(Browse);
        descriptionIF = Field(ui, "description", Phrases.Of("team_desc", "Description"), left + 300, top + Line, 120);
        // Two states need no direction, so either arrow flips the value.
        teamtypeTMP = Choice("team_type", Phrases.Of("ui_team_type", "Who may join"), top + 44 + 2 * Line, _ => IsOpen = !IsOpen, isSwitch: true);
        requiredLevelTMP = Choice("required_level", Phrases.Of("ui_required_level", "From level"), top + 44 + 3 * Line, way => RequiredLevel += way * Step);
        // Comes last because the setters write into the widgets made above.
        Reset();

        Label Choice(string name, string words, float y, Action<int> step, bool isSwitch = false)
        {
            ui.Text(words, left + 310, y, Words with { Color = Theme.Sand }, Align.Start, 330).MinSize = 22;
            var value = ui.Well(name, left + 736, y - 44, 272, 88, "light").Text("", left + 872, y - 2, Words, width: 240);
            value.MinSize = 22;
            ui.RoundButton(name + "_left", "yellow", "icon_back", left + 684, y, 80).Does(() => step(-1)).IsSwitch = isSwitch;
            ui.RoundButton(name + "_right", "yellow", "icon_forward", left + 1060, y, 80).Does(() => step(1)).IsSwitch = isSwitch;
            return value;
        }
    }

    /// <summary>
    /// The cast gives the lambda the exact type that WSelectBadge casts its data back to.
    /// </summary>
    void Browse() => Core.windowManager.ShowWindow("Decor/WSelectBadge", (Action<string>)(badge => Badge = badge));

    /// <summary>A line to write in, as high as the other lines of the form.</summary>
    public static TextField Field(Ui ui, string name, string placeholder, float left, float top, int limit) => ui.Field(name, placeholder + "...", left, top, 800, limit, Words.Size, height: 88);

    /// <summary>
    /// Never below REQ_LEVEL, since Math.Clamp throws when its upper bound is less than its lower
    /// one.
    /// </summary>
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
        // The clamped value is what gets stored. With 94 levels, a step up from 90 gives 94, not
        // 100, and the next step down gives 84.
        set => requiredLevelTMP.Text = (field = Math.Clamp(value, TeamManager.REQ_LEVEL, LevelCount)).ToString(CultureInfo.InvariantCulture);
    }

    public void Reset() => (Badge, Description, IsOpen, RequiredLevel) = (Badges.First, "", false, TeamManager.REQ_LEVEL);

    /// <summary>
    /// Goes through the setters, so a level outside the range turns into the nearest allowed one.
    /// </summary>
    public void Show(TeamInfo team) => (Badge, Description, IsOpen, RequiredLevel) = (team.badge ?? "", Names.Text(team.description), team.open, team.required_level);
}
