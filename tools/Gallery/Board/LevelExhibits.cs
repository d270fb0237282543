/*
 * Prepares the pictures of levels for the gallery: small maps drawn as text, and the list All, in
 * which each exhibit brings a TestGame to the moment to be shown. Most start from a map's Open or
 * Play or from the helpers Tap and Win, and some then wait with Seconds or Until. Changes to the
 * running game are made inside game.App.Enter(), while clicks and waiting stay outside it. Maps
 * are shared between exhibits, so variants are made as copies using with.
 */
using Parlour.Game.Board;
using Parlour.Tests.Support;

namespace Parlour.Gallery.Board;

/// <summary>A level as the player sees it, from its opening to its end.</summary>
static class LevelExhibits
{
    static readonly SampleLevel Large = new(SampleLevel.Busy);

    // Two reds are all that is wanted, and there are two of them.
    static readonly SampleLevel Small = new("""
        ggbypc
        bypcgy
        rryppg
        cbgycb
        """) { Moves = 5, Goals = ["ColorGoal count=1 count_0=2"] };

    /// <summary>
    /// Tapped in two places: (3, 3) is the right r between T and M, and (3, 1) the right y between
    /// S and O. Moving letters means changing these taps as well.
    /// </summary>
    static readonly SampleLevel Acting = new("""
        gybpcgy
        cbgpybc
        gTrrMcp
        byccgpb
        pSyyOgc
        gbpcbpy
        """) { Goals = ["ToasterGoal count=5", "ConcreteMixerGoal count=5", "GiftBoxGoal count=3", "BubbleShooterGoal count=3"] };

    static readonly SampleLevel Covered = new("""
        gybpcgybp
        cssssybcg
        gspyssqpb
        bssFFcqbp
        pbyFUUgcy
        gbpcUypbg
        """) { Goals = ["SandGoal", "FoamGoal", "CageGoal"] };

    /// <summary>
    /// The Replace changes one place, in the third row, which becomes pbbybcyyr.
    /// </summary>
    static readonly SampleLevel Wide = new("""
        C_rrggL_b
        __gypb__p
        pbbGbcyyr
        R_yywwwgg
        K_pywgWWW
        __rgwbWoW
        gbypcybpc
        """.Replace("Gb", "yb")) { Goals = ["CupGoal", "LavaLampGoal", "BigCactusGoal", "VacuumCleanerGoal", "WallpaperGoal", "WoodConveyorGoal"] };

    // No red one among them.
    static readonly SampleLevel OwnColors = new("""
        gybpcgyb
        cbgpybcg
        gDDbccyE
        bEgppgcE
        gbybpcyb
        """) { Goals = ["ColorCrateGoal", "ColorGiftBoxGoal count=3", "IngredientGoal target=4 active=2", "BubbleGoal"] };

    /// <summary>
    /// The tap at (2, 1) meets a group of four g that touches both l cells. Changing the letters
    /// around it can break that.
    /// </summary>
    static readonly SampleLevel Lit = new("""
        gybpcgyb
        cbgpybcg
        gylgglyb
        brggpgcb
        gbybpcyb
        """) { Goals = ["LightBulbGoal count=2"] };

    /// <summary>
    /// Twelve rows with ShownRows at 8, so four more than are shown.
    /// </summary>
    static readonly SampleLevel Tall = new("""
        gybpcgyb
        cbgpybcg
        gybpccby
        b11gg11c
        gbybpcyb
        ypcgybgp
        gbpcbpyg
        byccgpbc
        ypcgybgp
        gbpcypbc
        g22pc33b
        ypcgbycg
        """) { ShownRows = 8, Goals = ["CrateGoal"] };

    /// <summary>
    /// Has to stand below the maps: static fields are set in the order of the text, and further up
    /// the maps would still be unset when the list takes their methods.
    /// </summary>
    public static readonly IReadOnlyList<Exhibit> All =
    [
        new("level-opens", Large.Open) { Times = Exhibit.Every(20, 18) },
        new("level-banner", game => { Large.Open(game); game.Seconds(3); }),
        new("level", Large.Play),
        new("level-many-goals", (Large with { Goals = ["ColorGoal count=3 count_0=14 count_1=120 count_2=8", "CrateGoal", "TeaCupGoal", "VaseGoal"] }).Play),
        // A group of five: it gathers, bursts into a rocket, and the columns above fall and fill up.
        new("level-turn", game => Tap(game, Large, 1, 0)) { Times = Exhibit.Every(3, 16), View = new(980, 980) },
        new("level-goal", game => Tap(game, Large, 1, 7)) { Times = Exhibit.Every(4, 15) },
        new("level-mix", game => Tap(game, Large with { Rows = Large.Rows.Replace("BccybBc", "1ccyBBc") }, 7, 3)) { Times = Exhibit.Every(6, 18) },
        new("level-covered", Covered.Open) { Times = Exhibit.Every(20, 18) },
        new("level-collectors", game => Tap(game, Acting, 3, 3)) { Times = Exhibit.Every(4, 15), View = new(1920, 980) },
        new("level-shooters", game => Tap(game, Acting, 3, 1)) { Times = Exhibit.Every(4, 15), View = new(980, 980) },
        new("level-large", Wide.Open) { Times = [1, 1.2, 1.4, 6] },
        new("level-coloured-goals", OwnColors.Play),
        new("level-collected", game => Tap(game, Lit, 2, 1)) { Times = Exhibit.Every(6, 12), View = new(1920, 980) },
        new("level-tall", Tall.Play),
        new("level-tall-moves", game =>
        {
            // Hits every crate in an active slot, gives the hits half a second, and then switches
            // the level to gravity, so that the pictures start with the fall.
            Tall.Play(game);
            using (game.App.Enter())
                foreach (var slot in Level.Current!.Field.all.Where(s => s.chip?.Name == "Crate" && s.isActiveSlot)) slot.Hit(HitReason.BombExplosion);
            game.Seconds(.5);
            using (game.App.Enter()) Level.Current!.Rule.SetMode(PlayingMode.Gravity);
        }) { Times = Exhibit.Every(6, 12) },
        new("level-praise", game => { Large.Play(game); using (game.App.Enter()) Level.Current!.Project.onBombsMixed.Raise("Bomb", "Bomb"); game.Seconds(.5); }),
        new("level-paused", game => { Large.Play(game); game.Click("pause"); game.Seconds(.6); }),
        new("level-complete", game => { Tap(game, Small, 0, 1); game.Until(() => game.App.Root.FindDeep("Star ribbon") != null); game.Seconds(1); }),
        new("level-goals-reached", game => { Tap(game, Small, 0, 1); game.Until(() => game.App.Root.FindDeep("Star ribbon") != null); }) { Times = Exhibit.Every(6, 15) },
        new("level-bonus", game => { Tap(game, Small, 0, 1); game.Until(() => Level.Current!.Rule.GetMode() == PlayingMode.Bonus); }) { Times = Exhibit.Every(12, 15) },
        new("level-airstrikes", game => { Tap(game, Small with { Bonus = "AirstrikeBonus" }, 0, 1); game.Until(() => Level.Current!.Rule.GetMode() == PlayingMode.Bonus); }) { Times = Exhibit.Every(8, 15) },
        new("level-won", Win) { Times = [1.75] },
        new("level-won-offer", game => { using (game.App.Enter()) Parlour.Game.Player.SaveManager.playerData.publicData.currentLevelPlayed = 30; Win(game); }) { Times = [3] },
        new("level-won-moves", Win) { Times = Exhibit.Every(12, 12) },
    ];

    /// <summary>
    /// Plays the level before clicking, because the slot has to exist. Rows count from the bottom:
    /// (0, 1) in Small is the left r, in the third line of its map.
    /// </summary>
    static void Tap(TestGame game, SampleLevel level, int x, int y)
    {
        level.Play(game);
        game.Click($"Slot_{x}x{y}");
    }

    static void Win(TestGame game)
    {
        // A copy of Small with 14 moves instead of 5; the tap on the two reds reaches its goal at
        // once.
        Tap(game, Small with { Moves = 14 }, 0, 1);
        // Score and skipping wait for the bonus mode, so that they come after the goal is reached.
        game.Until(() => Level.Current!.Rule.GetMode() == PlayingMode.Bonus);
        using (game.App.Enter())
        {
            Level.Current!.Session.AddScorePoint(150);
            Level.Current.Session.bonusSkipped = true;
        }
        // Returns as soon as the "Level won" object exists, so the exhibits start from its
        // appearance.
        game.Until(() => game.App.Root.FindDeep("Level won") != null);
    }
}
