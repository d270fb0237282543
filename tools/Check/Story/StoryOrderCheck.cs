/*
 * Plays up to 300 random games through the story's requirements and reports conversations that
 * stay unheard, fall outside their room's chapter or crowd together. Run reads the book and the
 * rooms, lets one Play per seed record what its player hears in Told and Crowded, and judges these
 * lists afterwards. Within a Play, Listen tells whatever is due by itself and Ask tells one
 * conversation on request; both test requirements through Holds and record through Tell. The fault
 * list is shared by reading and judging, so a fault in the files already keeps the games from
 * starting.
 */
using System.Globalization;
using Parlour.Game.Dialogue;
using Parlour.Game.Foundation;

namespace Parlour.Check;

/// <summary>
/// Whole games, with purchases in any order and many lost levels: every conversation comes, after the beginning of its room and before its
/// end, and never too many follow one another.
/// </summary>
static class StoryOrderCheck
{
    /// <summary>
    /// A run of three passes and the fourth is reported. Listen counts afresh on each call.
    /// </summary>
    const int Games = 300, MostInARow = 3;

    // From here on there are levels that aren't played by tapping.
    const int DailyLevel = 50;

    static readonly DialogueID[] HeadStarts = [DialogueID.DoubleDrill_Tutorial, DialogueID.DoubleBomb_Tutorial, DialogueID.DoubleBattery_Tutorial];

    // Visits need their number of purchases while their room lasts, so these may be missed.
    static readonly HashSet<int> Missable = [(int)DialogueID.DR_Stool, (int)DialogueID.DR_WallTileset];

    /// <summary>
    /// First and Last are compared with a part's Events, Room with the room's _Room and with the
    /// value of a currentroom requirement, so all three must match the data to the letter.
    /// </summary>
    static readonly (string First, string Last, string Room)[] Chapters =
    [
        ("Decor_Tutorial_1", "LivingRoom_Ending", "Living_Room"), ("Room2_Intro_1", "Room2Ending", "Bedroom"), ("Room3_Intro_1", "Room3Ending", "Kitchen"),
        ("Room4_Intro_1", "Room4Ending", "Winter_Garden"),
    ];

    public static IEnumerable<Fault> Run(Assets assets)
    {
        var faults = new List<Fault>();
        var book = new StoryBook(assets, faults);
        var rooms = Rooms(assets, faults);
        // Rooms has just read the same file with the real fault list, so this second reading gets
        // a list that is thrown away; otherwise its faults would be reported twice.
        foreach (var (line, room) in assets.Records("rooms/client_data.json", []))
            if ((int)room["_RoomIdx"]! >= 0 && (string?)room["_RoomType"] == "Regular" && !Chapters.Any(c => c.Room == (string)room["_Room"]!))
                faults.Add(line.Fault("StoryOrderCheck.Chapters doesn't say which conversations begin and end its story"));
        var lastLevel = (int?)assets.Json("Details.txt", faults)?["levelCount"] ?? 0;
        // The seed settles every random choice, so the game number in a fault is enough to play
        // that game again. The loop ends after the first game with faults, which keeps one mistake
        // from being repeated 300 times.
        for (var seed = 0; seed < Games && faults.Count == 0; seed++)
        {
            var play = new Play(book, rooms, lastLevel, new Random(seed));
            // Holds reads requirements while the game runs, so a badly written one shows up here:
            // a number that can't be parsed, an unknown room, or a comparison without its
            // operator, where words[^2] lies outside the array.
            try { play.Run(); }
            catch (Exception e) when (e is FormatException or KeyNotFoundException or IndexOutOfRangeException)
            {
                faults.Add(new("assets/story/dialogue_event_data.json", 1, $"a requirement can't be read: {e.Message}"));
                break;
            }
            // Turns the order into positions: Told of 4, 0, 7 gives 4→0, 0→1, 7→2. ToDictionary
            // throws on a repeated id, so this relies on Listen and Ask skipping what was seen.
            var place = play.Told.Index().ToDictionary(t => t.Item, t => t.Index);
            // The caller picks the value for a conversation that doesn't exist or wasn't told, so
            // that the comparison fails: int.MaxValue for the first of a chapter, -1 for the last.
            int PlaceOf(string name, int missing) => book.Parts.Find(p => p.Info.Events == name) is { } part ? place.GetValueOrDefault(part.Info.Id, missing) : missing;
            void Expect(bool holds, StoryPart part, string what) { if (!holds) faults.Add(part.Line.Fault($"{what} (game {seed})")); }
            foreach (var part in book.Parts)
            {
                var id = part.Info.Id;
                Expect(place.ContainsKey(id) || Missable.Contains(id), part, "nobody ever sees it");
                if (!place.TryGetValue(id, out var at)) continue;
                foreach (var (first, last, room) in Chapters)
                    if (part.Info.Requirement.Contains("currentroom:" + room) && part.Info.Events != first && part.Info.Events != last)
                        Expect(at > PlaceOf(first, int.MaxValue) && at < PlaceOf(last, -1), part, $"it doesn't come between {first} and {last}");
            }
            // Parts is indexed by id here and in Ask, so a part's id has to be its place in the
            // book.
            foreach (var id in play.Crowded) Expect(false, book.Parts[id], $"more than {MostInARow} conversations follow one another, or two in a level");
        }
        return faults;
    }

    /// <summary>The kinds of things of each room, as requirements name them.</summary>
    static Dictionary<string, HashSet<string>> Rooms(Assets assets, List<Fault> faults)
        => assets.Records("rooms/client_data.json", faults).Where(r => (int)r.Record["_RoomIdx"]! >= 0).ToDictionary(r => (string)r.Record["_Room"]!,
            r => assets.Records($"rooms/decor_data_{r.Record["_RoomIdx"]}.json", faults).Select(d => ((string)d.Record["_Category"]!).ToLowerInvariant()).ToHashSet());

    /// <summary>One player, from the first start to the last room.</summary>
    sealed class Play(StoryBook book, Dictionary<string, HashSet<string>> rooms, int lastLevel, Random random)
    {
        /// <summary>
        /// Every room gets its empty set at the start, so that Holds can ask about a room in which
        /// nothing was bought yet.
        /// </summary>
        readonly Dictionary<string, HashSet<string>> owned = rooms.Keys.ToDictionary(r => r, _ => new HashSet<string>());
        readonly HashSet<int> seen = [];
        string scene = "", room = "";
        int level, lives = 5;

        /// <summary>What was told, in its order.</summary>
        public List<int> Told { get; } = [];

        /// <summary>What came when the player had heard enough.</summary>
        public List<int> Crowded { get; } = [];

        public void Run()
        {
            // Rooms keep their order and only the kinds within a room are shuffled. Sorting them
            // first matters: the order of a string set may differ from one process to the next,
            // and then a seed would no longer give the same game.
            var wishes = new Queue<(string Room, string Kind)>(rooms.SelectMany(r => r.Value.Order().OrderBy(_ => random.Next()).Select(kind => (r.Key, kind))));
            room = wishes.Peek().Room;
            // Goes on until everything is bought and the last level is reached, whichever takes
            // longer.
            while (wishes.Count > 0 || level < lastLevel)
            {
                scene = "DecorScene";
                Listen(MostInARow);
                // Nothing is bought before the first level is won.
                if (wishes.Count > 0 && level > 0 && random.NextDouble() < .45) Buy(wishes.Dequeue());
                foreach (var id in HeadStarts) Ask(id);
                if (level > 27) Ask(DialogueID.DailyLogin_Tutorial);
                Ask(DialogueID.Free_Decor_Introduction);
                scene = "Match3Scene";
                Listen(1);
                if (level >= DailyLevel) foreach (var part in book.Parts.Where(p => p.Info.Events.EndsWith("Rule_Tutorial", StringComparison.Ordinal))) Ask((DialogueID)part.Info.Id);
                // A win restores all five lives; a loss takes none, one or five, but stops at
                // zero. The player goes on even with no lives, so requirements on energy_count
                // meet low values too.
                if (random.NextDouble() < .7) (level, lives) = (level + 1, 5);
                else lives = Math.Max(0, lives - new[] { 0, 1, 5 }[random.Next(3)]);
            }
        }

        void Buy((string Room, string Kind) wish)
        {
            // What is due on entering a room is told before the purchase counts, so conversations
            // that wait for an empty room get their chance.
            if (wish.Room != room)
            {
                room = wish.Room;
                Listen(MostInARow);
            }
            owned[room].Add(wish.Kind);
            Listen(MostInARow);
        }

        /// <summary>All that is due by itself, one after the other.</summary>
        void Listen(int most)
        {
            // The search starts again from the top of the book after each telling, since one
            // conversation can make an earlier entry due through dialogue_shown. It ends because
            // Tell adds to seen.
            for (var count = 1; book.Parts.Find(p => !seen.Contains(p.Info.Id) && p.Info.Requirement.All(Holds)) is { } due; count++)
            {
                Tell(due);
                if (count > most) Crowded.Add(due.Info.Id);
            }
        }

        void Ask(DialogueID id)
        {
            // Leaves out CHECK_FROM_CODE, which Holds refuses, because asking stands for that
            // check. The other requirements must still hold.
            if (!seen.Contains((int)id) && book.Parts[(int)id] is var part && part.Info.Requirement.Where(r => r != "CHECK_FROM_CODE").All(Holds)) Tell(part);
        }

        void Tell(StoryPart part)
        {
            seen.Add(part.Info.Id);
            Told.Add(part.Info.Id);
        }

        bool Holds(string requirement)
        {
            if (requirement == "CHECK_FROM_CODE") return false;
            // Exactly one colon is allowed; none or two end in the FormatException that Run
            // reports.
            var (key, value) = requirement.Split(':') is [var k, var v] ? (k, v) : throw new FormatException(requirement);
            var words = value.Split(' ');
            // Operator and number are taken from the end, so the same code reads values with and
            // without a name in front.
            bool Compare(int actual) => Requirement.Compare(actual, int.Parse(words[^1], CultureInfo.InvariantCulture), words[^2]);
            switch (key)
            {
                case "currentscene": return value == scene;
                case "currentroom": return value == room;
                // The simulated player never enters a free decor room, so a requirement of "true"
                // doesn't hold.
                case "is_in_free_decor_room": return value == "false";
                case "dialogue_shown": return seen.Contains(int.Parse(value, CultureInfo.InvariantCulture));
                case "game_level": return Compare(level);
                case "energy_count": return Compare(lives);
                case "total_category_bought": return Compare(owned[room].Count);
                // Each kind counts as 1 when owned and 0 when not, and every one must pass the
                // comparison.
                case "all_decor_category_bought": return rooms[words[0]].All(kind => Compare(owned[words[0]].Contains(kind) ? 1 : 0));
                case "decor_bought":
                    var thing = words[0].Split('-');
                    // A kind that the room doesn't have could never be bought, so it is reported
                    // as an error instead of quietly failing to hold.
                    if (!rooms[thing[0]].Contains(thing[1].ToLowerInvariant())) throw new KeyNotFoundException($"'{words[0]}' isn't for sale");
                    return Compare(owned[thing[0]].Contains(thing[1].ToLowerInvariant()) ? 1 : 0);
                default: throw new FormatException(requirement);
            }
        }
    }
}
