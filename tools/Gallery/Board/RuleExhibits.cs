/*
 * Lists gallery pictures of the chain and swap rules. The list stores a name and an action for
 * each, and the action later drives a TestGame. Most actions open Chain or Swap with
 * SampleLevel.Play and then hold a move built from the slots of the live board. The two
 * first-level exhibits open a level by its id instead and wait for its dialogue.
 */
using System.Numerics;
using Parlour.Game.Board;
using Parlour.Game.Dialogue;
using Parlour.Game.Levels;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Gallery.Board;

/// <summary>Levels in which chips change places or are joined by a thread, at rest and in the middle of a move.</summary>
static class RuleExhibits
{
    /// <summary>
    /// Coordinates count from the bottom left. The red chips at (2,3), (2,4), (3,4), (4,4), (4,5),
    /// (5,5) and (5,6) touch in turn, and Five and Seven follow them, so changing these rows can
    /// break the drawn chains.
    /// </summary>
    static readonly SampleLevel Chain = new("""
        .rygpbg..
        crybgypbr
        bgypcrgby
        ycbgrrpyc
        pgrrrbygp
        bprygcbrg
        gycpbygcb
        rbgycrpyr
        .pycgbg..
        """) { Rule = "MatchChainRule", Moves = 17, Goals = ["ColorGoal count=3 count_0=21 count_1=24 count_2=18"] };

    /// <summary>
    /// Keeps the moves and goals of Chain. The exhibits rely on H at (4,5) beside B at (5,5), and
    /// on r at (0,1) beside b at (1,1), whose exchange lines up no three.
    /// </summary>
    static readonly SampleLevel Swap = Chain with
    {
        Rule = "MatchThreeSwapRule",
        Rows = """
            .rygpbg..
            crpbgypbr
            bVypcrgby
            ycbgHBpyc
            pgrprbygp
            bprygcbXg
            gycpbygcb
            rbgycrpyr
            .pycgbg..
            """,
    };

    static readonly Vector2 Field = new(980, 980);

    static readonly (int, int)[] Five = [(2, 3), (2, 4), (3, 4), (4, 4), (4, 5)], Seven = [.. Five, (5, 5), (5, 6)];

    /// <summary>
    /// Static fields are set from top to bottom, so the levels and Field must stand above this
    /// list, which reads them while it is built.
    /// </summary>
    public static readonly IReadOnlyList<Exhibit> All =
    [
        new("chain", Chain.Play),
        new("chain-drawn", game => Hold(game, Chain, Five)),
        new("chain-full", game => Hold(game, Chain, Seven)),
        new("chain-draws", game => { Chain.Play(game); Begin(game); }) { Times = Exhibit.Every(2, 12), View = Field },
        new("chain-bursts", game => { Hold(game, Chain, Five); game.App.Input.PointerUp(game.App.Input.Pointer); }) { Times = Exhibit.Every(2, 15), View = Field },
        new("chain-full-bursts", game => { Hold(game, Chain, Seven); game.App.Input.PointerUp(game.App.Input.Pointer); }) { Times = Exhibit.Every(3, 15), View = Field },
        new("swap", Swap.Play),
        new("swap-made", game => { Swap.Play(game); game.Hold(Level.Current!.Rule.FindMoves().First(m => m.Burst.Count > 2), 0); }) { Times = Exhibit.Every(3, 18), View = Field },
        new("swap-refused", game => Hold(game, Swap, [(0, 1), (1, 1)])) { Times = Exhibit.Every(3, 12), View = Field },
        new("swap-mix", game => Hold(game, Swap, [(5, 5), (4, 5)])) { Times = Exhibit.Every(6, 15), View = Field },
        First("chain-first", "day/3"), First("swap-first", "day/5"),
        new("chain-help", game => { Chain.Play(game); game.Click("help"); game.Seconds(.6); }),
        new("swap-help", game => { Swap.Play(game); game.Click("help"); game.Seconds(.6); }),
    ];

    /// <summary>The first level of its kind that the player sees.</summary>
    static Exhibit First(string name, string level) => new(name, game =>
    {
        LevelData.Instance.TryOut(level);
        Core.LoadScene(SceneID.Match3Scene);
        game.Until(() => DialogueManager.Instance.IsShowing);
    }) { Start = new() { Save = Players.Ada(ada => ada.privateData.dialogueShowed = [.. Enum.GetValues<DialogueID>().Select(_ => true)]) }, Times = [2] };

    /// <summary>
    /// The level is opened first because the slots come from Level.Current. Each place in the way
    /// must have a slot, so none may be a '.' in the rows.
    /// </summary>
    static void Hold(TestGame game, SampleLevel level, params (int X, int Y)[] way)
    {
        level.Play(game);
        var slots = way.Select(at => Level.Current!.Field[at.X, at.Y]!).ToList();
        game.Hold(new Move(slots, slots));
    }

    static void Begin(TestGame game)
    {
        var slots = Five.Take(3).Select(at => Level.Current!.Field[at.Item1, at.Item2]!).ToList();
        game.Hold(new Move(slots, slots), 1 / 60.0);
    }
}
