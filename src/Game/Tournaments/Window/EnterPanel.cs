/*
 * Builds the part of the tournament window through which a player enters, in one of two layouts.
 * With a task, the constructor places its text, a progress bar and the button in a row; without
 * one, an invitation stands above a wider button. Both layouts end in Show, which fills in the
 * words, the price, the colours and the places left, and can be called again whenever the
 * tournament's numbers change. The panel only reads the tournament and asks TournamentManager
 * whether the player can enter; entering itself is left to whoever uses Button.
 */
using System.Globalization;
using Parlour.Game.Board;
using Parlour.Game.Shell;

namespace Parlour.Game.Tournaments;

/// <summary>What a player must have done to enter, how far that is, and the way in. Where there is nothing to do, that stands in the middle, below the invitation.</summary>
sealed class EnterPanel
{
    /// <summary>
    /// The middle of a phrase key: generate_keys becomes "tournament_key_requirement_text". A
    /// status that isn't listed leaves the task without words, so a new kind of task needs an entry
    /// here.
    /// </summary>
    static readonly Dictionary<Status, string> Texts = new()
    {
        [Status.generate_drill] = "drill", [Status.generate_bomb] = "bomb", [Status.generate_battery] = "battery", [Status.destroy_tile_red] = "tile_red",
        [Status.destroy_tile_green] = "tile_green", [Status.destroy_tile_blue] = "tile_blue", [Status.destroy_tile_yellow] = "tile_yellow", [Status.destroy_tile_purple] = "tile_purple",
        [Status.destroy_tile_cyan] = "tile_cyan", [Status.earn_points] = "earn_points", [Status.destroy_tile_any] = "tile_any", [Status.generate_keys] = "key", [Status.earn_moves] = "earn_moves",
    };

    const float Middle = 1040;

    // The arrow that leads new players to the button needs room beside it.
    const float Length = 690, BesideArrow = 600;

    readonly TournamentData tournament;
    /// <summary>
    /// Null if the tournament has no task; Show and Refuse go by this to tell the two layouts
    /// apart.
    /// </summary>
    readonly ProgressBar? bar;
    readonly SceneObject places;
    readonly Label free;
    readonly Button enter;

    public EnterPanel(Ui ui, TournamentData tournament)
    {
        // Set before anything is built, since Task reads the field.
        this.tournament = tournament;
        if (tournament.HasTask)
        {
            bar = Task(ui);
            enter = ui.Button("enter", "", 1478, 872, 290, size: 46, height: 101);
            (places, free) = Places(ui, 1346, 976);
        }
        else
        {
            ui.TextBox(Invitation(tournament), Middle - 560, 750, 1120, 78, Theme.Body with { Size = 32 }).Object.Name = "Task";
            enter = ui.Button("enter", "", Middle, 886, 390, size: 48, height: 103);
            (places, free) = Places(ui, 1274, 882);
        }
        // Decided once, when the panel is made; Show neither adds nor removes the arrow.
        if (tournament.IsMini && TournamentManager.CanEnter(tournament)) Lead.To(enter.Object, places);
        // Comes last, because it writes to the bar, the button and the places made above.
        Show();
    }

    ProgressBar Task(Ui ui)
    {
        // One condition stands for the whole task. Without any, the picture falls back to the
        // trophy and the text stays empty.
        var condition = TournamentTarget.FirstOf(tournament.settings.tournamentRequirements?.tournamentTargetRequirements);
        ui.Picture(condition?.Sign ?? "gold_trophy", 532, 868, 104, 104).KeepAspect = true;
        // Goes by the kind of tournament, not by whether the arrow shows: every small one gets 600
        // instead of 690, for the text and the bar alike.
        var length = tournament.IsMini ? BesideArrow : Length;
        ui.TextBox(TaskOf(condition), 606, 796, length, 62, Theme.Body with { Size = 30 }, Align.Start).Object.Name = "Task";
        var way = ui.Bar(600, 862, length, "green");
        way.Value = 0;
        // The bar fills from 0 to the share reached: 30 of 120 gives .25, and 150 of 120 stops at
        // 1. Without the cast to float, whole numbers would be divided and 30 of 120 would give 0.
        way.MoveTo(Math.Clamp(tournament.Progress / (float)tournament.settings.progressRequiredToJoin, 0, 1), .6f);
        return way;
    }

    static (SceneObject, Label) Places(Ui ui, float left, float y)
    {
        // Here y is the middle of the box, which is 88 high and so begins 44 above it; the two
        // lines of text sit 18 above and below that middle.
        var box = ui.Box("Places", left, y - 44, 260, 88);
        box.Picture("icon_team", left + 28, y, 56);
        box.Text(Phrases.Of("ui_places_left", "Places left"), left + 70, y - 18, Theme.Body with { Color = Theme.Sand }, Align.Start, 190).MinSize = 22;
        return (box.Object, box.Text("", left + 70, y + 18, new(30, Theme.Cocoa), Align.Start, 190));
    }

    /// <summary>The way in.</summary>
    public SceneObject Button => enter.Object;

    /// <summary>What awaits those who take part.</summary>
    public static string Invitation(TournamentData tournament) => tournament.IsPointsCup ? Phrases.Of("points_cup_countdown_text", "Earn points and compete with players from all over the world!")
        : Phrases.Of("tournament_countdown_text", "Join in, compete and win special prizes in the tournament!");

    string TaskOf(TournamentGameCondition? condition)
    {
        var text = condition?.Status is { } status && Texts.TryGetValue(status, out var key) ? Phrases.Of($"tournament_{key}_requirement_text", "{0}") : "";
        if (condition?.Status == Status.generate_keys) text += $" {Phrases.Of("hint", "Hint:")} {Phrases.Of("tournament_create_keys_help", "Use rockets, bombs and batteries to collect keys!")}";
        // Filled in last, so that it reaches the hint as well. Replace leaves other braces in a
        // translated text alone, where string.Format could throw.
        return text.Replace("{0}", tournament.settings.progressRequiredToJoin.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);
    }

    /// <summary>Brings it up to date; the way there may have become longer or shorter meanwhile.</summary>
    public void Show()
    {
        if (bar != null) bar.Words!.Text = $"{tournament.Progress} / {tournament.settings.progressRequiredToJoin}";
        var isFull = tournament.IsMaxParticipantExceeded;
        var words = isFull ? Phrases.Of("full", "FULL") : Phrases.Of("enter", "Enter");
        // Only the first item of the cost fits on the button, though CanEnter checks them all. A
        // full tournament names no price.
        if (!isFull && tournament.settings.tournamentRequirements?.Cost is [var cost, ..]) words += $" {Utilities.WithIcon(cost.texture, cost.amountString)}";
        enter.Caption!.Text = words;
        var canEnter = TournamentManager.CanEnter(tournament);
        enter.Dress(isFull ? Theme.Coral : Theme.Green);
        // Grey means that the player can't enter yet or can't pay; a full tournament keeps its
        // coral instead.
        enter.Grey = !isFull && !canEnter;
        if (canEnter) Utilities.AddShimmerEffect(enter.Object, 4, .5f, 1);
        else Utilities.RemoveShimmerEffect(enter.Object);
        var (most, there) = (tournament.settings.maxParticipant, tournament.numOfTournamentParticipants);
        // Not every service counts.
        places.Active = most >= 0 && there >= 0;
        // With 100 places, 97 participants leave "3 / 100"; 103 would still read "0 / 100" and not
        // a negative number.
        free.Text = $"{Math.Max(0, most - there)} / {most}";
    }

    /// <summary>Pressed too early.</summary>
    public void Refuse() => (bar?.Object ?? enter.Object).Shake(8, .4f).InRealTime();
}
