/*
 * Checks the inbox: what post from friends (userMails) and other post (adminMails) pays, when it
 * leaves the save, and how its rows scroll, unfold and fold. The first Open starts a game from a
 * prepared save and hands over to the second, which enters the room and opens the inbox; after a
 * restart the second is used alone. Tests compare the save with what the screen shows. Many
 * measure positions, where Y grows downwards, so they let the list come to rest before they read
 * them.
 */
using Parlour.Engine;
using Parlour.Game.Foundation;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Game.Social;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Social;

public class InboxTests
{
    static SocialData Post => SaveManager.playerData.socialData;
    static PrivateData Record => SaveManager.playerData.privateData;

    /// <summary>In the room, with the inbox open.</summary>
    static TestGame Open(Action<PlayerData>? change = null, Action<TestGame>? before = null)
    {
        // Level 1 is set before the test's own change, which can therefore override it. At this
        // level no letters come by themselves, while level 8 brings two.
        var game = TestGame.Start(new() { Save = Players.Ada(a => { a.publicData.currentLevelPlayed = 1; change?.Invoke(a); }) });
        // Runs between start and room, for what needs a running game but must be in place before
        // the inbox fills, such as the language or the cloud.
        before?.Invoke(game);
        Open(game);
        return game;
    }

    static void Open(TestGame game)
    {
        FriendTests.Enter(game);
        game.Click("mail");
        game.Seconds(1);
    }

    [Fact]
    public void Four_lives_fill_up_the_one_that_is_missing_with_one_press()
    {
        using var game = Open(a => { a.privateData.lives = 4; a.Write(MailType.SEND_LIVES, "<sprite name=gem>", "Mia", "Zoë", "Ida"); });
        Assert.StartsWith("<sprite name=gem> and 3 other friends Sent you lives", game.Text("InboxMultipleItem"), StringComparison.Ordinal);
        game.Click("collect");
        game.Seconds(1);
        // Only one life fits, as 5 are the most, yet all four letters are used up.
        Assert.Equal((5, 0), (Record.lives, Post.userMails.Count));
        Assert.Contains("No post today", game.Text("Nothing"), StringComparison.Ordinal);
        Assert.Equal("", game.App.Root.FindDeep("mail", inactive: true)!.FindDeep("Badge")?.Name ?? "");
    }

    [Theory]
    [InlineData("Ben")]
    [InlineData("Ben", "Mia")]
    public void Pressed_twice_lives_are_taken_once_and_nobody_is_told_that_all_are_there(params string[] friends)
    {
        using var game = Open(a => { a.privateData.lives = 1; a.Write(MailType.SEND_LIVES, friends); });
        // The point is kept because the button may be gone after the first press. The second
        // press, four frames later, hits the same spot.
        var button = game.App.Root.FindDeep("collect")!.ScreenPoint;
        for (var i = 0; i < 2; i++)
        {
            game.ClickAt(button.X, button.Y);
            game.Frames(4);
        }
        Assert.Equal(1 + friends.Length, Record.lives);
        // With 2 or 3 lives of 5, a message that they are full would be wrong; it could only come
        // from the second press.
        Assert.Null(game.App.Root.FindDeep("Tooltip"));
    }

    [Fact]
    public void With_all_lives_those_in_the_post_stay()
    {
        // The save has all its lives unless a test changes them, so there is no room for Ben's.
        using var game = Open(a => a.Write(MailType.SEND_LIVES, "Ben"));
        game.DoubleClick("collect");
        game.Frames(2);
        Assert.Contains("lives are full", game.Text("Tooltip"), StringComparison.Ordinal);
        Assert.Single(Post.userMails);
    }

    [Theory]
    [InlineData("1 hammer")]
    [InlineData("1 hammer", "1 saw", "1 scraper", "1 shuffle")]
    public void A_present_is_paid_once_whenever_the_program_is_killed(params string[] more)
    {
        // Only well-formed items may count: the unknown word, the negative number and the one
        // beyond the range of an int leave the 3 gems as they are and don't keep the 50 coins from
        // being paid.
        using var game = Open(a => a.socialData.adminMails["p"] = new() { type = MailType.GIFT, sender = "support", items = ["50 money", .. more, "a lie", "-3 gem", "99999999999 gem"] });
        double coins = Record.totalCoins;
        game.Click("accept");
        // The file on disk is read before each of 60 frames, while the reward is still being
        // shown. Payment and removal have to reach it in the same save; written one after the
        // other, they would leave a moment in which the present is lost or could be taken twice.
        for (var i = 0; i < 60; i++)
        {
            // Whichever save is the last, the present is either in the post or in the purse.
            var saved = RecordJson.Read(SavedText.DecodeAndUncompress(game.Disk.Read("playerData.sav")));
            Assert.Equal(saved.socialData.adminMails.ContainsKey("p") ? coins : coins + 50, saved.privateData.totalCoins);
            game.Frames(1);
        }
        game.Restart();
        Open(game);
        Assert.False(game.CanClick("accept"));
        Assert.Equal((coins + 50, 3), (Record.totalCoins, Record.totalGems));
    }

    [Fact]
    public void Coins_that_still_fly_when_the_inbox_closes_go_to_the_rooms_own_counter()
    {
        using var game = Open(a => a.socialData.adminMails["p"] = new() { type = MailType.GIFT, items = ["50 money"] });
        game.Click("accept");
        // Short enough that the coins are still on their way when Escape closes the inbox.
        game.Seconds(.4);
        game.Press(Key.Escape);
        game.Until(() => Core.windowManager.topWindow == null);
        game.Frames(2);
        // The inbox's counter must be gone and the room's be there, or the coins would have no
        // place or two places to go.
        Assert.Single(game.App.Root.GetAllBelow<GlobalPanelController>(inactive: false), c => c.type == GlobalPanelType.Money);
        game.Seconds(2);
        Assert.Equal($"{Record.totalCoins}", game.Text("coins"));
    }

    [Fact]
    public void Far_down_in_the_post_what_is_in_view_stays_there_when_a_present_is_taken()
    {
        // Falling dates give the thirty presents a fixed order.
        using var game = Open(a => { for (var i = 0; i < 30; i++) a.socialData.adminMails[$"p{i}"] = new() { type = MailType.GIFT, items = ["5 money"], date = -i }; });
        for (var i = 0; i < 5; i++) game.Drag(900, 900, 900, 300);
        game.Seconds(3);
        var buttons = Buttons(game);
        var before = buttons.ConvertAll(b => b.Object.ScreenPoint.Y);
        buttons[1].Click();
        game.Seconds(1);
        Assert.Equal(29, Post.adminMails.Count);
        // The rows have moved up by one, so it is the places that are compared, not the presents:
        // each button must stand where one stood before, rounded to whole units.
        Assert.All(before.Zip(Buttons(game)), row => Assert.Equal(row.First, row.Second.Object.ScreenPoint.Y, 0));
    }

    [Fact]
    public void A_letter_at_the_lower_edge_comes_into_view_with_all_its_words()
    {
        using var game = Open(a => a.publicData.currentLevelPlayed = 130);
        // The greatest Y is the lowest button in view.
        var last = game.App.Root.FindDeep("Post")!.GetAllBelow<Button>(inactive: false).Where(b => b.Name == "read").MinBy(b => b.Object.ScreenPoint.Y * -1)!;
        last.Click();
        game.Seconds(1);
        var words = Row(last.Object);
        // ScreenPoint is the middle of the row, so half its height leads to the lower edge, which
        // may reach 1005 at most.
        Assert.InRange(words.ScreenPoint.Y + words.Rect!.Height / 2, 0, 166 + 838 + 1);
    }

    [Fact]
    public void A_letter_that_is_cut_off_above_comes_into_view_from_its_title_on()
    {
        using var game = Open(a => a.publicData.currentLevelPlayed = 130);
        game.Drag(900, 700, 900, 200);
        game.Seconds(2);
        // Of a row that the upper edge cuts, the lower half with its button shows.
        var cut = game.App.Root.FindDeep("Post")!.GetAllBelow<Button>(inactive: false).Where(b => b.Name == "read").MinBy(b => b.Object.ScreenPoint.Y)!;
        var list = game.App.Root.FindDeep("Post")!.GetAllBelow<ScrollArea>(inactive: false)[0];
        // Puts the button at exactly 176, which a drag couldn't do: one at 300 adds 124 to the
        // offset and moves up by as much. The row's upper part is then out of view.
        list.Offset += new System.Numerics.Vector2(0, cut.Object.ScreenPoint.Y - 176);
        game.Frames(1);
        cut.Click();
        game.Seconds(1);
        // Here half the height is taken off, as the title is at the upper edge of the row.
        Assert.InRange(Row(cut.Object).ScreenPoint.Y - Row(cut.Object).Rect!.Height / 2, 165, 400);
    }

    [Fact]
    public void A_letter_that_was_folded_is_not_in_the_way_of_the_next()
    {
        using var game = Open(a => { for (var i = 0; i < 30; i++) a.socialData.adminMails[$"letter_{i}"] = new() { title = "News", message = "All is well.", date = -i }; });
        // Rows that are used again lie below those that stayed in view.
        game.Drag(900, 900, 900, 300);
        game.Seconds(2);
        // The first and last rows may be cut by the edges of the list, so they are left out.
        // ToList fixes the order before any click moves the rows.
        var letters = game.App.Root.FindDeep("Post")!.GetAllBelow<Button>(inactive: false).Where(b => b.Name == "read").OrderBy(b => b.Object.ScreenPoint.Y).Skip(1).SkipLast(1).ToList();
        foreach (var (letter, next) in letters.Zip(letters.Skip(1)))
        {
            // The first click unfolds the letter and the second folds it.
            for (var i = 0; i < 2; i++)
            {
                letter.Click();
                game.Seconds(.5);
            }
            // Pressed by its place on the screen and not through the button itself, so that a
            // folded letter still lying on top would catch the press and fail the check.
            game.ClickAt(next.Object.ScreenPoint.X, next.Object.ScreenPoint.Y);
            game.Seconds(.5);
            Assert.Equal(("Read", "Fold"), (letter.Caption!.Text, next.Caption!.Text));
            // Folds it again, since it is the first letter of the next pair.
            next.Click();
            game.Seconds(.5);
        }
    }

    [Fact]
    public void An_open_letter_stays_open_when_the_present_above_it_is_taken()
    {
        // The later date puts the present above the letter, so taking it moves the open row.
        using var game = Open(a =>
        {
            a.socialData.adminMails["present"] = new() { type = MailType.GIFT, items = ["5 money"], date = 2 };
            a.socialData.adminMails["letter"] = new() { title = "News", message = string.Join(' ', Enumerable.Repeat("All is well.", 48)), date = 1 };
        });
        game.Click("read");
        game.Seconds(1);
        var before = Look();
        game.Click("accept");
        game.Seconds(1);
        Assert.Single(Post.adminMails);
        Assert.Equal(before, Look());
        game.Click("read");
        game.Seconds(1);
        // The second press has to fold the letter, which shows that its state was kept and not
        // just its looks.
        Assert.True(Look().Height < before.Height);

        (string, float Height, float) Look() => (game.Text("letter"), game.App.Root.FindDeep("letter")!.Rect!.Height, game.App.Root.FindDeep("letter")!.FindDeep("Words")!.Opacity);
    }

    /// <summary>
    /// Climbs from a part to the row that holds it. The part must lie inside a row whose name
    /// begins with "letter_"; from elsewhere the climb runs past the root and throws.
    /// </summary>
    static SceneObject Row(SceneObject part) => part.Name.StartsWith("letter_", StringComparison.Ordinal) ? part : Row(part.Parent!);

    /// <summary>
    /// Sorted from top to bottom, so that the same index means the same place before and after a
    /// change.
    /// </summary>
    static List<Button> Buttons(TestGame game) => [.. game.App.Root.FindDeep("Post")!.GetAllBelow<Button>(inactive: false).Where(b => b.Name == "accept").OrderBy(b => b.Object.ScreenPoint.Y)];

    [Fact]
    public void A_letter_comes_once_unfolds_and_folds()
    {
        using var game = Open(a => a.publicData.currentLevelPlayed = 8);
        Assert.Equal(2, MailManager.Instance.Unread);
        game.Click("read");
        game.Seconds(1);
        Assert.Equal(1, MailManager.Instance.Unread);
        Assert.Contains("every chair", game.Text("letter_cat"), StringComparison.Ordinal);
        var high = game.App.Root.FindDeep("letter_cat")!.Rect!.Height;
        // The row itself folds the letter too, not only its button.
        game.Click("letter_cat");
        game.Seconds(1);
        Assert.True(game.App.Root.FindDeep("letter_cat")!.Rect!.Height < high);
        // Taken out by hand, the letter must not be delivered again, so what has come is
        // remembered apart from the post itself. Of the two letters one is left.
        Post.adminMails.Remove("letter_cat");
        MailManager.Instance.Deliver();
        Assert.Single(Post.adminMails);
    }

    [Fact]
    public void A_long_letter_leaves_its_headline_free_and_the_household_signs_in_the_players_language()
    {
        using var game = Open(a =>
        {
            a.publicData.currentLevelPlayed = 130;
            // The greatest possible date also checks that sorting and showing it don't overflow.
            a.socialData.adminMails["long"] = new() { title = "News", message = string.Join(' ', Enumerable.Repeat("All is well.", 48)), date = long.MaxValue };
        }, _ => Localizer.Instance.CurrentLanguage = "DE");
        game.Click("long");
        game.Seconds(1);
        SceneObject row = game.App.Root.FindDeep("long")!, words = row.FindDeep("Words")!;
        var title = row.GetAllBelow<Label>(inactive: false).First(l => l.PlainText == "News").Object;
        // The middle of the title plus 20 must still be above the upper edge of the words.
        Assert.True(title.ScreenPoint.Y + 20 < words.ScreenPoint.Y - words.Rect!.Max.Y);
        Assert.StartsWith("Oma", game.Text("letter_kettle"), StringComparison.Ordinal);
    }

    [Fact]
    public void A_life_goes_back_only_if_it_can_be_sent()
    {
        var cloud = new MemoryCloud();
        // Ben can be reached and Mia can't, so one press has to treat the two letters differently.
        cloud.Answers[nameof(FirebaseManager.SendAskLives)] = with => (string)with[0] == "ben" ? true : new WebRequestError("no");
        using var game = Open(a => a.Write(MailType.ASK_LIVES, "Ben", "Mia"));
        game.Click("send");
        game.Seconds(1);
        // Without a cloud nothing was sent, so both letters stay for another try.
        Assert.Equal(2, Post.userMails.Count);
        game.Press(Key.Escape);
        game.Seconds(1);
        FirebaseManager.Cloud = cloud;
        game.Click("send");
        game.Seconds(1);
        // Only the letter that was answered goes; Mia's can be tried again.
        Assert.Equal(["ASK_LIVES Mia"], Post.userMails.Keys);
    }

    [Fact]
    public void Any_post_that_a_server_sends_can_be_shown()
    {
        var cloud = new MemoryCloud { IsOnline = false };
        // Empty and null letters, huge texts, an unknown type, a null item and the dates at both
        // ends of the range: none may stop the list from being built or drawn.
        cloud.Answers[nameof(FirebaseManager.FetchAdminMailData)] = _ => new Dictionary<string, Mail>
        {
            ["nothing"] = new(), ["null"] = null!,
            ["long"] = new() { sender = new('x', 10_000), title = new('y', 100_000), message = "a\nb\u202E" + new string('z', 10_000), type = (MailType)77, date = long.MaxValue },
            ["rich"] = new() { type = MailType.GIFT, items = ["1000000000 gem", null!], date = long.MinValue },
        };
        cloud.Answers[nameof(FirebaseManager.FetchUserMailData)] = _ => Enumerable.Range(0, 5000).ToDictionary(i => $"{i}", i => new Mail { sender = "", title = $"{i}" });
        using var game = Open(before: _ => FirebaseManager.Cloud = cloud);
        // The answers come some time after the start, so the list is awaited before it is dragged.
        game.Until(() => MailManager.Instance.Mails.Count > 100);
        game.Drag(900, 800, 900, 300);
        game.Seconds(2);
        // Of the 5000 letters from friends only about 200 are kept.
        Assert.InRange(MailManager.Instance.Mails.Count, 200, 210);
        // What was taken doesn't come again.
        MailManager.Instance.Accept(Post.adminMails["rich"], []);
        // Asks the cloud once more, which still sends "rich"; the inbox has to know that it was
        // taken.
        MailManager.Instance.Init(_ => { });
        Assert.False(Post.adminMails.ContainsKey("rich"));
    }
}
