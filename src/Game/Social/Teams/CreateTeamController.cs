/*
 * Takes the name and settings of a new team and asks the server to create it. A press runs Create,
 * which checks the name and the coins and then lets the window wait for CreateTheTeam; that finds
 * the country first and only then builds the team from the fields. The button's colour follows the
 * coins while the panel is enabled.
 */
using System.Globalization;
using Parlour.Game.Economy;
using Parlour.Game.Online;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Social;

/// <summary>Founds a team, for coins that are only taken if that worked.</summary>
sealed class CreateTeamController : TeamPanel
{
    TextField teamNameIF = null!;
    TeamForm form = null!;
    Button createBtn = null!;

    static bool CanPay => CoinsManager.Instance.HasAmount(TeamManager.Cost);

    public override void Build(Ui ui)
    {
        form = new(ui, 470, 246);
        teamNameIF = TeamForm.Field(ui, "team name", Phrases.Of("team_name", "Team name"), 770, 246, 20);
        var price = string.Format(CultureInfo.InvariantCulture, Phrases.Of("team_create", "Create <sprite name=\"money\"> {0}"), Utilities.AddCommas(TeamManager.Cost));
        createBtn = ui.Button("create_team", price, 1020, 840, 540, size: 52, height: 120);
        createBtn.Does(Create);
    }

    /// <summary>
    /// Added and removed in pairs, so that a disabled panel isn't called when the coins change.
    /// </summary>
    protected override void Enabled() => CoinsManager.Instance.OnValueUpdated.Add(UpdateView);
    protected override void Disabled() => CoinsManager.Instance.OnValueUpdated.Remove(UpdateView);

    /// <summary>
    /// Only the look changes. The button still takes presses without enough coins, and Create then
    /// says what is missing.
    /// </summary>
    public override void UpdateView() => createBtn.Dress(CanPay ? Theme.Green : Theme.Coral);

    /// <summary>
    /// The name is checked before the coins, so only one message shows if both are wrong. The
    /// fields are emptied only on success; after a failure the player can try again without typing
    /// anew.
    /// </summary>
    void Create()
    {
        if (teamNameIF.Text.Trim().Length == 0) Notes.Say(Phrases.Of("invalid_team_name", "Invalid team name"));
        else if (!CanPay) Notes.Say(Phrases.Of("not_enough_coins", "Not enough coins"));
        else Window.Wait(CreateTheTeam, reply =>
        {
            if (reply.Error != null) Notes.Failed(Phrases.Of("create_team_failed", "Something went wrong. If your team isn’t here now, please try again."));
            else
            {
                form.Reset();
                teamNameIF.Text = "";
            }
        });
    }

    /// <summary>
    /// Team reads the fields when the country has come, not at the press.
    /// </summary>
    Reply<TeamInfo> CreateTheTeam() => Country().Next(country => Teams.Create(Team(country)));

    // The server wants to know where a team is at home. Who has not been asked yet is asked first.
    Reply<string> Country()
    {
        // A known country is answered at once, without a request. A found one is written into the
        // player's data, so the next attempt skips the question; an empty one becomes an error, so
        // no team is sent without a country.
        var player = SaveManager.playerData.publicData;
        if (!string.IsNullOrEmpty(player.country)) return Reply<string>.Of(player.country);
        return FirebaseManager.GetCountry().Next(found => string.IsNullOrEmpty(found) ? Reply<string>.Failed(new("No country")) : Reply<string>.Of(player.country = found)).Then(reply =>
        {
            if (reply.Error is { } error) App.Log.Info($"Failed to create team because country can't get country data : {error.message}");
        });
    }

    TeamInfo Team(string country) => new()
    {
        badge = form.Badge,
        name = teamNameIF.Text,
        description = form.Description,
        open = form.IsOpen,
        required_level = form.RequiredLevel,
        country = country,
    };
}
