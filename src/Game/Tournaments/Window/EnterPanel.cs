using System.Globalization;
using Parlour.Game.Board;
using Parlour.Game.Shell;

namespace Parlour.Game.Tournaments;

/// <summary>What a player must have done to enter, how far that is, and the way in.</summary>
sealed class EnterPanel
{
    static readonly Dictionary<Status, string> Texts = new()
    {
        [Status.generate_drill] = "drill", [Status.generate_bomb] = "bomb", [Status.generate_battery] = "battery", [Status.destroy_tile_red] = "tile_red",
        [Status.destroy_tile_green] = "tile_green", [Status.destroy_tile_blue] = "tile_blue", [Status.destroy_tile_yellow] = "tile_yellow", [Status.destroy_tile_purple] = "tile_purple",
        [Status.destroy_tile_cyan] = "tile_cyan", [Status.earn_points] = "earn_points", [Status.destroy_tile_any] = "tile_any", [Status.generate_keys] = "key", [Status.earn_moves] = "earn_moves",
    };

    // The arrow that leads new players to the button needs room beside it.
    const float Length = 690, BesideArrow = 600;

    readonly TournamentData tournament;
    readonly ProgressBar bar;
    readonly Label places;
    readonly Button enter;

    public EnterPanel(Ui ui, TournamentData tournament)
    {
        this.tournament = tournament;
        var condition = TournamentTarget.FirstOf(tournament.settings.tournamentRequirements?.tournamentTargetRequirements);
        ui.Picture(condition?.Sign ?? "gold_trophy", 532, 868, 104, 104).KeepAspect = true;
        var length = tournament.IsMini ? BesideArrow : Length;
        ui.TextBox(TaskOf(condition), 606, 796, length, 62, Theme.Body with { Size = 30 }, Align.Start).Object.Name = "Task";
        bar = ui.Bar(600, 862, length, "green");
        enter = ui.Button("enter", "", 1478, 872, 290, size: 46, height: 101);
        places = ui.Text("", 1478, 946, Theme.Small, width: 280);
        places.Object.Name = "Places";
        if (tournament.IsMini && TournamentManager.CanEnter(tournament)) Lead.To(enter.Object);
        Show();
        bar.Value = 0;
        bar.MoveTo(Share, .6f);
    }

    /// <summary>The way in.</summary>
    public SceneObject Button => enter.Object;

    float Share => tournament.settings.progressRequiredToJoin <= 0 ? 1 : Math.Clamp(tournament.Progress / (float)tournament.settings.progressRequiredToJoin, 0, 1);

    /// <summary>What awaits those who take part.</summary>
    public static string Invitation(TournamentData tournament) => tournament.IsPointsCup ? Phrases.Of("points_cup_countdown_text", "Earn points and compete with players from all over the world!")
        : Phrases.Of("tournament_countdown_text", "Join in, compete and win special prizes in the tournament!");

    string TaskOf(TournamentGameCondition? condition)
    {
        if (tournament.settings.progressRequiredToJoin <= 0) return Invitation(tournament);
        var text = condition?.Status is { } status && Texts.TryGetValue(status, out var key) ? Phrases.Of($"tournament_{key}_requirement_text", "{0}") : "";
        if (condition?.Status == Status.generate_keys) text += $" {Phrases.Of("hint", "Hint:")} {Phrases.Of("tournament_create_keys_help", "Use rockets, bombs and batteries to collect keys!")}";
        return text.Replace("{0}", tournament.settings.progressRequiredToJoin.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);
    }

    /// <summary>Brings it up to date; the way there may have become longer or shorter meanwhile.</summary>
    public void Show()
    {
        bar.Words!.Text = tournament.settings.progressRequiredToJoin <= 0 ? "" : $"{tournament.Progress} / {tournament.settings.progressRequiredToJoin}";
        var isFull = tournament.IsMaxParticipantExceeded;
        var words = isFull ? Phrases.Of("full", "FULL") : Phrases.Of("enter", "Enter");
        if (!isFull && tournament.settings.tournamentRequirements?.Cost is [var cost, ..]) words += $"  {Utilities.WithIcon(cost.texture, cost.amountString)}";
        enter.Caption!.Text = words;
        var canEnter = TournamentManager.CanEnter(tournament);
        enter.Look = isFull ? "red_button" : canEnter ? "green_button" : "grey_button";
        if (canEnter) Utilities.AddShimmerEffect(enter.Object, 4, .5f, 1);
        else Utilities.RemoveShimmerEffect(enter.Object);
        var (most, there) = (tournament.settings.maxParticipant, tournament.numOfTournamentParticipants);
        places.Text = most >= 0 && there >= 0 ? $"{Utilities.GetIcon("icon_team")} {Math.Max(0, most - there)} / {most}" : "";
    }

    /// <summary>Pressed too early.</summary>
    public void Refuse() => bar.Object.Shake(8, .4f).InRealTime();
}
