/*
 * Tests the checks that watch over the game's content, and the content itself. One theory runs
 * every check on the real content and expects no faults. Most of the others give Expect a few tiny
 * files with one thing wrong in them, and it runs a single check on a folder that holds only
 * these. NoEvents and NoPresents supply empty tables, which a test then replaces one by one. The
 * remaining tests ask the real game for boosters and goals and compare them with its texts,
 * pictures and hints.
 */
using Parlour.Check;
using Parlour.Engine;
using Parlour.Game;
using Parlour.Game.Board;
using Parlour.Game.Dialogue;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Levels;

namespace Parlour.Tests.Workshop;

public class ContentTests
{
    /// <summary>
    /// Taken from the list of checks itself, so a new check is run on the real content without a
    /// change here.
    /// </summary>
    public static TheoryData<string> Names => [.. Checks.All.Select(c => c.Name)];

    [Theory]
    [MemberData(nameof(Names))]
    public void The_content_is_sound(string name)
    {
        // Single also demands that no two checks share a name, since Expect finds them by name
        // too.
        var faults = Checks.All.Single(c => c.Name == name).Run(new Assets(Assets.Find())).ToList();
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>
    /// The German line is the whole file, set against an English phrase with the placeholder {0}.
    /// The first case is the sound one. A phrase that stands twice is a fault even if both lines
    /// say the same, and the message points to the second and names the first.
    /// </summary>
    [Theory]
    [InlineData("hi = Hallo {0}", "")]
    [InlineData("hi = Hallo", "'hi' has the placeholders none; in English they are {0}")]
    [InlineData("hi = Hallo {0", "a placeholder is broken")]
    [InlineData("hi = <b>Hallo {0}", "<b> isn't closed")]
    [InlineData("hi = <b>Hallo</size> {0}", "</size> closes nothing")]
    [InlineData("hi = <bold>Hallo {0}", "<bold> is no mark that labels know")]
    [InlineData("hi = <sprite name=nothing> {0}", "there is no sprite 'nothing'")]
    [InlineData("hi = ", "the phrase is empty")]
    [InlineData("hi =", "the phrase is empty")]
    [InlineData("bye = {0}", "'hi' is missing: Hello {0}")]
    [InlineData("hi = {0}\nhi = {0}", "line 2: 'hi' stands already in line 1")]
    public void A_fault_in_a_text_is_found_with_its_line(string german, string fault)
        => Expect("texts", fault, ("texts/en/ui.txt", "hi = Hello {0} // greeting"), ("texts/de/ui.txt", german), ("texts/de/story.txt", ""), ("story/texts_en.txt", ""));

    /// <summary>
    /// The rows of a bundle go on counting where the story's own table ends. That table has one row
    /// here, so the bundle's first row has to be number 2, and a 3 is reported as "this is row 2,
    /// not 3".
    /// </summary>
    [Theory]
    [InlineData("texts", "de_localization_data.txt", "hi = Hallo", "bundles/talk_data/de_localization_data.txt, line 1: 'hi' has the placeholders none")]
    [InlineData("bundles", "dialog_data.json", "[]", "bundles/talk_data/dialog_data.json, line 1: the game knows no text of this name")]
    [InlineData("bundles", "dialogue_detail_data.json", """{"room_3": true}""", "there is no 'room_3'")]
    [InlineData("story texts", "dialogue_data.json", """{"_No": 2, "_Mode": "Dialog", "_Char_1": "clara_guest", "_CharName": "Clara", "_Text_Key": "bye", "_Text": "Bye@<<"}""", "talk_data/dialogue_data.json, line 1: there is no text 'bye'")]
    [InlineData("story texts", "dialogue_data.json", """{"_No": 3, "_Mode": "Dialog"}""", "talk_data/dialogue_data.json, line 1: this is row 2, not 3")]
    public void Bundles_are_checked_like_what_ships_with_the_game(string check, string file, string text, string fault)
        => Expect(check, fault, ("rooms/client_data.json", ""), ("story/dialogue_data.json", """{"_No": 1}"""), ("story/dialogue_event_data.json", ""), ("story/texts_en.txt", ""),
            ("texts/en/ui.txt", ""), ("texts/de/ui.txt", ""), ("texts/de/story.txt", ""),
            ("bundles/talk_data/dialogue_event_data.json", ""), ("bundles/talk_data/en_localization_data.txt", "hi = Hello {0}"), ("bundles/talk_data/" + file, text));

    [Theory]
    [InlineData("coin.ogg", "")]
    [InlineData("coin.ogg\nbell.ogg", "line 3: there is no file 'bell.ogg'")]
    [InlineData("coin_1 to _2.ogg", "there is no file 'coin_1.ogg'")]
    [InlineData("", "no line for 'coin.ogg'")]
    public void Sound_tables_and_files_must_agree(string table, string fault)
        => Expect("sounds", fault, ("sound/names.tsv", "file\n" + table), ("sound/effects/coin.ogg", ""), ("sound/music/names.tsv", ""));

    [Theory]
    [InlineData("", "levels/1.xml, line 5: what is 'G'? Say it in the legend")]
    [InlineData("G = GiftBox", "the drawing says something else")]
    [InlineData("G = Crat", "levels/1.xml, line 5: unknown piece 'Crat'")]
    [InlineData("goal = CratesGoal", "levels/1.xml, line 3: unknown goal 'CratesGoal'")]
    [InlineData("bonus = Airstrike", "levels/1.xml, line 3: unknown bonus 'Airstrike'")]
    [InlineData("colors = many", "levels/1.xml, line 3: The input string 'many'")]
    [InlineData("stars = 1 2", "line 3: 'stars = 1 2' is none of")]
    [InlineData("r r r r\n\nfalls", "levels/1.xml, line 5: 'r' at (0, 0) is no way to fall")]
    public void A_fault_in_a_levels_drawing_is_found_with_its_line(string line, string fault)
        => Expect("levels", fault, ("Details.txt", """{ "levelCount": 1 }"""), ("levels/1.xml", $"<!--\nA level\n{line}\n\nr G r r\n-->"));

    /// <summary>
    /// Two stars are 39 points apart in both cases, once the first two (50 and 89) and once the
    /// last two (161 and 200), so each neighbouring pair has to be compared.
    /// </summary>
    [Theory]
    [InlineData("50 89 200")]
    [InlineData("50 161 200")]
    public void Stars_that_would_touch_on_the_score_bar_are_found_with_their_line(string stars)
        => Expect("levels", "levels/1.xml, line 5: two stars touch", ("Details.txt", """{ "levelCount": 1 }"""), ("levels/1.xml", Drawn(1, $"stars = {stars}\n\nr G r r")));

    /// <summary>
    /// One row has all three faults, and each case looks for another of them. The names come from
    /// its fields: room 3 gives decor_3, "Corner Sofa" becomes corner_sofa, and variant 1 gives the
    /// ending _1.
    /// </summary>
    [Theory]
    [InlineData("there is no sprite 'decor_3-corner_sofa_icon'")]
    [InlineData("there is no sprite 'decor_3-icons-corner_sofa_1'")]
    [InlineData("the text 'Corner Sofa' is missing in texts/en/ui.txt")]
    public void Furniture_that_the_room_offers_without_a_picture_or_a_name_is_found_with_its_line(string fault)
        => Expect("rooms", "decor_data_3.json, line 1: " + fault, ("texts/en/ui.txt", ""), ("rooms/decor_data_3.json",
            """{"_CategoryIdx": 0, "_VariantIdx": 1, "_Category": "Corner Sofa", "_Price": 9.5, "_RoomIdx": 3, "_Position": [], "_DifferentSprite": false, "_SortingOrder": [], "_IconPosition": "0,0", "_LinePosition": [], "_ShadowPosition": [], "_ShopPanelPosition": "0,0"}"""));

    [Fact]
    public void A_booster_without_a_picture_is_found_with_its_line()
    {
        const string table = "src/Game/Player/Boosters/BoosterData.cs";
        var before = File.ReadLines(Path.Combine(Assets.Find(), "..", table)).TakeWhile(line => !line.Contains("double_bomb")).Count();
        Expect("sprites in tables", $"{table}, line {before + 1}: there is no sprite 'double_bomb'", ("art/slot_renderers.json", ""));
    }

    /// <summary>
    /// A booster called Saw needs booster_saw and booster_saw_desc, and booster_saw_usageinfo only
    /// if its row has such a text. Without one, the empty ending asks for booster_saw a second
    /// time, which demands nothing new.
    /// </summary>
    [Fact]
    public void The_texts_have_all_that_is_said_of_boosters()
    {
        var assets = new Assets(Assets.Find());
        using var app = assets.OpenGame();
        var texts = Phrases.Read(assets, "texts/en/ui.txt", []);
        var missing = from booster in BoosterData.Instance.Rows
                      from text in new[] { "", "_desc", booster._UsageInfo.Length > 0 ? "_usageinfo" : "" }
                      let key = $"booster_{booster._Name.ToLowerInvariant()}{text}"
                      where !texts.ContainsKey(key)
                      select $"texts/en/ui.txt: no {key}";
        Assert.Empty(missing);
    }

    /// <summary>The tables of events, all of them empty.</summary>
    static IEnumerable<(string, string)> NoEvents
        => new[] { "events/advent.tsv", "events/announcements.tsv", "events/achievements.tsv", "events/letters.tsv", "events/switchboard.json", "texts/en/ui.txt" }.Select(name => (name, ""));

    [Theory]
    [InlineData("A"), InlineData("G"), InlineData("H")]
    public void An_event_that_never_runs_in_the_programs_of_a_store_is_found_with_its_line(string store)
        => Expect("events", $"switchboard.json, line 2: 'mVMQ{store}' is missing",
            [.. NoEvents, ("events/switchboard.json", string.Join('\n', new[] { "A", "G", "H" }.Where(s => s != store).Select(s => $" \"mVMQ{s}\": \"0.1\",").Prepend("{\n \"tMQ\": true,")))]);

    /// <summary>
    /// The two rooms have three rows, but the one with a price of 0.0 doesn't count. That leaves
    /// 9.5 and 80.0, two pieces, which is too few for the last goal of 3.
    /// </summary>
    [Fact]
    public void A_goal_of_more_furniture_than_there_is_is_found_with_its_line()
        => Expect("events", "achievements.tsv, line 2: the last goal is 3, but all rooms hold only 2 pieces",
            [.. NoEvents, ("events/achievements.tsv", "award\ndecor_collector\t1,3\t1 gem|2 gem"), ("rooms/decor_data_0.json", """{"_Price": 0.0}""" + "\n" + """{"_Price": 9.5}"""), ("rooms/decor_data_1.json", """{"_Price": 80.0}""")]);

    /// <summary>
    /// Each table stops in the middle of a record. The fault may show in another table: when
    /// decor_data_0.json breaks off, no furniture is read from it, and it is the prize for room 0
    /// that reports 0 kinds.
    /// </summary>
    [Theory]
    [InlineData("ways through the story", "story/dialogue_data.json", "[\n{\"_No\": 1, \"_Mo", "line 2: no record on a line of its own")]
    [InlineData("house", "rooms/decor_data_0.json", "[\n{\"_Room", "prestige_reward_data.json, line 1: the room has only 0 kinds of furniture")]
    [InlineData("house", "rooms/client_data.json", "[\n{\"_RoomIdx\": -1},", "line 2: the list breaks off here")]
    [InlineData("events", "events/switchboard.json", "{\n \"debug\": \"", "line 2: Expected")]
    [InlineData("levels", "Details.txt", "{ \"levelCo", "line 1: Expected")]
    [InlineData("levels and their tutorials", "levels/1.xml", "<level>\n<slots", "levels/1.xml, line 2: Unexpected end")]
    public void A_table_that_breaks_off_is_found_with_its_line(string check, string table, string text, string fault)
        => Expect(check, fault, [.. NoEvents, ("levels/README.md", ""), ("story/dialogue_data.json", ""), ("story/dialogue_event_data.json", """{"_Id": 0, "_Events": "Game_Opening", "_DialogueStart": 1, "_DialogueEnd": 2}"""),
            ("rooms/client_data.json", """{"_RoomIdx": 0}"""), ("rooms/life.tsv", ""), ("rooms/prestige_reward_data.json", """{"_Room": 0, "_No": 1, "_Prestige": 1}"""), ("rooms/decor_data_0.json", ""), (table, text)]);

    [Theory]
    [InlineData("the text 'attic' is missing in texts/en/ui.txt")]
    [InlineData("there is no music 'rain'")]
    [InlineData("no dialogue_detail_data.json says that 'room_3' has its story")]
    [InlineData("'total_category_bought:>= 2' never holds: the room that it is asked about has 1 kinds")]
    public void A_room_that_has_no_name_or_never_opens_is_found_with_its_line(string fault)
        => Expect("house", "client_data.json, line 2: " + fault, ("texts/en/ui.txt", ""), ("rooms/life.tsv", ""), ("rooms/prestige_reward_data.json", ""), ("rooms/decor_data_3.json", ""),
            ("rooms/decor_data_0.json", """{"_CategoryIdx": 0}"""), ("bundles/talk_data/dialogue_detail_data.json", """{"room_3": false}"""),
            ("rooms/client_data.json", """
                {"_RoomIdx": 0, "_Room": "Cellar"}
                {"_RoomIdx": 3, "_Room": "Attic", "_Music": "rain", "_Requirement": ["total_category_bought:>= 2"], "_RequirementRoom": 0}
                """));

    /// <summary>The tables of presents, all of them empty.</summary>
    static IEnumerable<(string, string)> NoPresents
        => new[] { "events/login_bonus.tsv", "shop/chests.tsv", "shop/packs.tsv", "shop/products.tsv", "events/wheel.tsv", "events/daily_cards.tsv", "events/leaderboard_prizes.tsv", "events/prizes.tsv", "events/coupons.tsv", "events/switchboard.json", "events/advent.tsv", "events/achievements.tsv", "events/letters.tsv", "events/announcements.tsv", "rooms/prestige_reward_data.json" }.Select(name => (name, ""));

    [Theory]
    [InlineData("events/login_bonus.tsv", "1\t5 gem")]
    [InlineData("events/advent.tsv", "12-24\t5 gem")]
    [InlineData("events/achievements.tsv", "award\t9,99\t1 money|5 gem")]
    [InlineData("events/letters.tsv", "cat\t9\tAdmin\tcat\ttitle\tbody\t5 gem")]
    [InlineData("events/announcements.tsv", "page\t01-11\t01-25\t\tcat\t\treward\t5 gem\ttrue")]
    [InlineData("rooms/prestige_reward_data.json", """{"_Room": 0, "_Reward": ["1 money"], "_RewardAllDecorVariant": ["5 gem"]}""")]
    public void A_prize_without_a_picture_is_found_with_its_line(string table, string row)
        => Expect("presents", $"{table}, line 2: there is no sprite 'gem'", [.. NoPresents, (table, "\n" + row)]);

    [Theory]
    [InlineData("3\t5 gem", "line 4: '3' is no day after 3")]
    [InlineData("4\t5 gems", "line 4: Reward Not Found!")]
    [InlineData("4\t0 gem", "line 4: '0 gem' gives nothing")]
    [InlineData("4\t5 gem", "4 days don't fill pages of 7")]
    public void A_fault_in_a_table_of_presents_is_found_with_its_line(string row, string fault)
        => Expect("presents", fault, [.. NoPresents, ("events/login_bonus.tsv", "day\tprize\n1\t5 gem\n3\t10 money\n" + row + "\n5\t1 lives")]);

    [Theory]
    [InlineData("a\t100", "a\t1\tbooster\t3 saw\t9", "line 2: the product 'a' doesn't hold 100 gems")]
    [InlineData("b\t90", "a\t1\tbooster\t3 saw\t9", "line 2: there is no product 'b'")]
    [InlineData("a\t90", "a\t1\tbooster\t3 saws\t9", "line 2: Reward Not Found!")]
    [InlineData("a\t90", "a\t1\tseason\t3 saw\t", "line 2: it costs nothing")]
    public void A_fault_in_chests_and_packs_is_found_with_its_line(string chest, string pack, string fault)
        => Expect("presents", fault, [.. NoPresents, ("shop/chests.tsv", "id\n" + chest), ("shop/packs.tsv", "id\n" + pack), ("shop/products.tsv", "Id\tItems\na\t90 gem")]);

    /// <summary>
    /// After rank 1 the next row has to begin with 2. A 3 leaves a gap, and 2-x is no range. The
    /// range 2-9 does go on, so there the complaint is about the prize, sofa.
    /// </summary>
    [Theory]
    [InlineData("3\t5 gem", "doesn't go on after rank 1")]
    [InlineData("2-x\t5 gem", "doesn't go on after rank 1")]
    [InlineData("2-9\t5 gem|sofa", "sofa")]
    public void The_months_prizes_go_on_from_rank_to_rank(string row, string fault)
        => Expect("presents", fault, [.. NoPresents, ("events/leaderboard_prizes.tsv", "rank\tprizes\n1\t5 gem\n" + row)]);

    /// <summary>
    /// Prizes are separated by commas, and the number after a colon is the chance. A range has to
    /// run upwards, so 1-0 is none. The last row is good, but the table must also have a line for
    /// first_tries.
    /// </summary>
    [Theory]
    [InlineData("1-0 hammer", "line 2: '1-0' is no range")]
    [InlineData("5 gem:3,5 gems:1", "line 2: Reward Not Found!")]
    [InlineData("5 gem:a,3 hammer:1", "line 2: '5 gem:a,3 hammer:1' has a chance that is no number")]
    [InlineData("5 gem", "there is no line for first_tries")]
    public void A_fault_in_what_chance_chooses_is_found_with_its_line(string prize, string fault)
        => Expect("presents", fault, [.. NoPresents, ("events/prizes.tsv", "event\tprize\nwheel_box\t" + prize)]);

    /// <summary>
    /// The last row is good in itself; what is missing there is the line for all other events.
    /// </summary>
    [Theory]
    [InlineData("weekend\tten", "line 2: 'ten' is no number of coupons")]
    [InlineData("weekday\t10", "line 2: nothing is called 'weekday' here")]
    [InlineData("weekend\t10", "there is no line for others")]
    public void A_fault_in_the_coupons_of_a_season_is_found_with_its_line(string row, string fault)
        => Expect("presents", fault, [.. NoPresents, ("events/coupons.tsv", "event\tcoupons\n" + row)]);

    /// <summary>
    /// The story points at the first two cells of level 1. In "r r b b" they are a whole group; in
    /// "r r r b" the third cell belongs to it as well, so two cells are only a part. The third case
    /// puts a gift box in level 1, before level 2 introduces it.
    /// </summary>
    [Theory]
    [InlineData("r r b b", "")]
    [InlineData("r r r b", "these cells of level 1 are no group of their own")]
    [InlineData("r r G b", "'GiftBox' is introduced in level 2, but first stands in level 1")]
    public void What_the_story_shows_in_a_level_must_be_there(string row, string fault)
        => Expect("levels and their tutorials", fault, ("levels/1.xml", Drawn(1, row)), ("levels/2.xml", Drawn(2, "G r r r")),
            ("story/dialogue_data.json", """
                { "_Text": "Hello" },
                { "_Level": 1, "_Highlight": ["Slot_0x0", "Slot_1x0"] },
                { "_Level": 2, "_Highlight": ["GiftBox"] }
                """));

    /// <summary>
    /// The tested fields go into the second of two rows, which gets the number 2 unless they bring
    /// their own. The opening runs through both rows, so each has to have a way out for the player.
    /// Waiting for play_button_clicked is fine because the row lets the player click on play; with
    /// the same click, waiting for window_opened leaves the player stuck.
    /// </summary>
    [Theory]
    [InlineData("story rows", "", "")]
    [InlineData("story rows", """ "_Highlight": ["nothing"] """, "line 2: 'nothing' isn't in targets.tsv")]
    [InlineData("story rows", """ "_AppearTrigger": "rain" """, "nothing tells the story 'rain'")]
    [InlineData("story rows", """ "_ShowAction": "tween_saw" """, "'tween_saw' belongs to Game_Saw_Tutorial")]
    [InlineData("story rows", """ "_No": 3 """, "this is row 2, not 3")]
    [InlineData("ways through the story", "", "")]
    [InlineData("ways through the story", """ "_AppearTrigger": "decor_bought" """, "line 1: the player may be stuck here")]
    [InlineData("ways through the story", """ "_HideTrigger": "window_opened" """, "line 2: the player may be stuck here")]
    [InlineData("ways through the story", """ "_ForceClickObject": ["play"], "_HideTrigger": "play_button_clicked" """, "")]
    [InlineData("ways through the story", """ "_ForceClickObject": ["play"], "_HideTrigger": "window_opened" """, "line 2: the player may be stuck here")]
    public void A_row_that_leads_nowhere_is_found_with_its_line(string check, string row, string fault)
        => Expect(check, fault, ("story/targets.tsv", "name"), ("story/dialogue_data.json", $$"""
            {"_No": 1, "_Mode": "Tutorial", "_AboveWindow": true}
            {{{(row.Contains("_No") ? "" : "\"_No\": 2, ")}}"_Mode": "Tutorial", "_AboveWindow": true{{(row.Length > 0 ? "," : "")}}{{row}}}
            """), ("story/dialogue_event_data.json", """{"_Id": 0, "_Events": "Game_Opening", "_DialogueStart": 1, "_DialogueEnd": 2}"""));

    /// <summary>
    /// Only gems.svg and gem.svg exist, the first for the product and the second for what it holds.
    /// So "60 gems" fails although a picture has that name, because no reward is called so, while
    /// "60 money" is a known reward without a picture.
    /// </summary>
    [Theory]
    [InlineData("60 gem", "1.99", "")]
    [InlineData("60 gems", "1.99", "line 2: Reward Not Found!")]
    [InlineData("60 money", "1.99", "line 2: there is no sprite 'money'")]
    [InlineData("60 gem", "cheap", "line 2: Failed To Convert _Price string: cheap to float")]
    public void A_product_that_cant_be_sold_is_found_with_its_line(string items, string price, string fault)
        => Expect("products", fault, ("art/sprites/gems.svg", ""), ("art/sprites/gem.svg", ""), ("events/sales.tsv", "product"), ("shop/products.tsv",
            "Id\tPrice\tItems\tCurrency\tRestockCooldown\tDuration\tShowInShop\tNoAds\tSale\tExtraValue\tValue\tPurchasedLimit\tCategory\tType\n"
            + $"gems\t{price}\t{items}\treal\t0\t0\tTRUE\tFALSE\t0\t0\t0\t-1\tGemsPack\tSmall"));

    /// <summary>
    /// A quest needs steps that count from 1, helpers that exist, a switch and a name. Each case
    /// breaks one of these and names the quest that is then incomplete.
    /// </summary>
    [Theory]
    [InlineData("monday_quest 1\tmonday_quest\tbomb:1", "tWQ", "wednesday_quest", "there is no line for wednesday_quest")]
    [InlineData("wednesday_quest 2\twednesday_quest\tbomb:1", "tWQ", "wednesday_quest", "line 2: this is 'wednesday_quest 1'")]
    [InlineData("wednesday_quest 1\twednesday_quest\tsofa:1", "tWQ", "wednesday_quest", "line 2: 'sofa:1' is no helper")]
    [InlineData("wednesday_quest 1\twednesday_quest\tbomb:1", "tWE", "wednesday_quest", "there is no switch 'tWQ' for wednesday_quest")]
    [InlineData("wednesday_quest 1\twednesday_quest\tbomb:1", "tWQ", "wednesday", "the text 'wednesday_quest' is missing")]
    public void A_quest_that_lacks_a_row_is_found(string step, string turn, string text, string fault)
        => Expect("quests", fault, ("events/quests.tsv", "name\tquest\thelpers\n" + step), ("events/switchboard.json", $"{{\n \"{turn}\": true\n}}"), ("texts/en/ui.txt", text + " = A quest"));

    /// <summary>
    /// Wanted asks each kind of goal for its preview in an empty level design, with a count of 1
    /// and all physical colours. Each piece is then looked up in every colour, both as the goal's
    /// picture and as the picture of a single one.
    /// </summary>
    [Fact]
    public void There_is_a_picture_of_whatever_a_goal_wants()
    {
        using var app = new GameApp();
        var content = app.Single<Content>();
        ParlourGame.AddContents(content);
        var assets = new Assets(Assets.Find());
        var missing = from wanted in Wanted(content)
                      from color in ItemColorUtils.physicalColors
                      from picture in new[] { GoalIcons.Of(wanted.Piece, color), GoalIcons.OfOne(content.Need(wanted.Piece), color) }
                      where !assets.HasSprite(picture)
                      select $"{wanted.Goal}: {picture}";
        // The query runs only here, so app must still be open. Distinct is needed because several
        // colours may lead to the same missing picture.
        Assert.Empty(missing.Distinct());
    }

    /// <summary>
    /// Opens the game with its real content, unlike the test before it. Only SimpleChip and
    /// Ingredient may go without a hint, so a new piece that a goal wants needs one too.
    /// </summary>
    [Fact]
    public void There_is_a_hint_for_whatever_a_goal_wants_but_chips_and_ingredients()
    {
        using var app = new Assets(Assets.Find()).OpenGame();
        var missing = from piece in Wanted(app.Single<Content>()).Select(w => w.Piece).Distinct()
                      where PieceHints.Of(piece).Length == 0 && piece is not ("SimpleChip" or "Ingredient")
                      select $"texts/en/ui.txt: no hint for {piece}";
        Assert.Empty(missing);
    }

    /// <summary>What the goals of levels ask for.</summary>
    static IEnumerable<(ContentTemplate Goal, string Piece)> Wanted(Content content)
        => from goal in content.GetTemplateList<ILevelGoal>()
           let info = new LevelGoalInfo(goal) { parameters = [new("count") { Int = 1 }] }
           from item in ((ILevelGoal)goal.Sample).GetPreview(new LevelDesign(), info, ItemColorUtils.physicalColors)
           select (goal, item.Piece);

    static string Drawn(int number, string row)
    {
        using var app = new GameApp();
        ParlourGame.AddContents(app.Single<Content>());
        return new LevelFile($"levels/{number}.xml", $"<!--\nA level\nG = GiftBox\n\n{row}\n-->").Redraw(app.Single<Content>());
    }

    /// <summary>
    /// Writes the files into a new folder, runs one check there and looks for the fault in all that
    /// it reports. An empty fault means that nothing may be reported. Otherwise a part of a message
    /// is enough, and other faults beside it don't matter, so a test can leave out tables that it
    /// isn't about.
    /// </summary>
    static void Expect(string check, string fault, params (string Name, string Text)[] files)
    {
        var folder = Directory.CreateTempSubdirectory("parlour-");
        try
        {
            folder.CreateSubdirectory("art/sprites");
            // Files are written in the order given, so of two with the same name the later one
            // stays. The tests that begin with NoEvents or NoPresents rely on this.
            foreach (var (name, text) in files)
            {
                var path = Path.Combine(folder.FullName, name);
                Directory.CreateDirectory(Path.GetDirectoryName(path)!);
                File.WriteAllText(path, text);
            }
            // Joining goes through all the results, so the check has finished before the folder is
            // deleted.
            var found = string.Join('\n', Checks.All.Single(c => c.Name == check).Run(new Assets(folder.FullName)));
            if (fault.Length == 0) Assert.Empty(found);
            else Assert.Contains(fault, found);
        }
        finally
        {
            folder.Delete(true);
        }
    }
}
