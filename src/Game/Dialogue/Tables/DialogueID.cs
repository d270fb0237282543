/*
 * Gives names to the numbers of the shipped conversations and tutorials, so that code can point at
 * one without a bare number. No member sets a value, so each gets its number from its position,
 * counted from 0. That number stands for a row's place in the table and in the player's record, so
 * a name that is inserted, removed or moved shifts all the names after it onto other rows. A new
 * name can only go at the end without doing that.
 */
namespace Parlour.Game.Dialogue;

/// <summary>The conversations and tutorials that ship with the game, by their place in the table. Later ones go by number.</summary>
public enum DialogueID
{
    /// <summary>
    /// Game_Opening is 0, and Star_Box_Tutorial, the last on this line, is 6.
    /// </summary>
    Game_Opening, Game_Tutorial, Decor_Tutorial_1, Game_Drill_Tutorial, Game_Bomb_Tutorial, Game_Battery_Tutorial, Star_Box_Tutorial,
    Game_Mix_Bomb_Tutorial, Game_Blocker_Gift_Box_Tutorial, Game_Blocker_Cactus_Tutorial, Game_Hammer_Tutorial, Game_Saw_Tutorial,
    Game_Blocker_Bubble_Tutorial, Game_Scraper_Tutorial, Game_Shuffle_Tutorial, LivingRoom1_Coffee_Table, LivingRoom1_Armchair,
    LivingRoom1_Coffee_Table_Decor, LivingRoom1_Floor, LivingRoom1_Ottoman, LivingRoom1_Plant, LivingRoom1_TV_Set, LivingRoom1_Wall_Art,
    LivingRoom1_Rug, LivingRoom1_Standing_Lamp, LivingRoom1_Curtain, LivingRoom1_Side_Table_Decor, LivingRoom1_Bookshelf,
    LivingRoom1_Hanging_Lamp, LivingRoom_Ending, DoubleDrill_Tutorial, DoubleBomb_Tutorial, DoubleBattery_Tutorial, DailyLogin_Tutorial,
    Game_Blocker_Crate_Tutorial, Game_Blocker_Toaster_Tutorial, Game_Blocker_ColoredGiftbox_Tutorial, Game_Blocker_LightBulb_Tutorial,
    Game_Blocker_ColoredCrate_Tutorial, Game_Blocker_Foam_Tutorial, Game_Blocker_Piggybank_Tutorial, Game_Blocker_LayeredCrate_Tutorial,
    Game_Blocker_Cups_Tutorial, Game_Blocker_Vase_Tutorial, Room2_Intro_1, BR_Wall, BR_Bed, BR_Plant, BR_Floor, BR_Sidetable, BR_Curtain,
    BR_Bookshelf, BR_WallLamp, BR_StandingLamp, BR_Armchair, BR_Rug, BR_ChairPouf, BR_CoffeeTable, BR_Backdrop, BR_Alcove, BR_HangingLamp,
    BR_WallArt, BR_Ottoman, Room2Ending, Room3_Intro_1, DR_Wall, DR_Table, DR_CabinetTop, DR_CounterTop, DR_Chairs, DR_CabinetBottom,
    DR_CountertopSet, DR_Flowers, DR_CabinetBottomSet, DR_Stool, DR_Rug, DR_WallTileset, DR_HangingLamp, DR_Plant, DR_Fridge, DR_Floor,
    /// <summary>
    /// LivingRoom1_Wall_Lamp is 85, though the other LivingRoom1 names run from 15 to 28: the order
    /// follows the numbers, not the rooms, so don't sort it.
    /// </summary>
    DR_Bar, DR_Oven, DR_Chandelier, Room3Ending, LivingRoom1_Wall_Lamp, Game_Cage, Free_Decor_Introduction,
    Game_Treasure_Chest, Game_Sponge, Game_Stone, Game_Garden_Wall, Game_Iron_Crate, Game_Pineapple, Game_Sand, Game_Balloon, Game_Teleport,
    Game_Spiky_Fruit, Game_Cuckoo_Clock, Game_Bolt, Game_Ingredients, Game_Santas_Bag, Game_Paint_Bucket, Game_Bubble_Shooter, Game_Gold_Bar,
    Game_Wallpaper, Game_Paper_Lantern, Game_Concrete_Mixer, Game_Giant_Piggy_Bank, Game_Coin_Safe, Game_Wooden_Conveyor, Game_Lava_Lamps,
    Game_Big_Cactus, Game_Vacuum_Cleaner, Game_Jewellery_Box, Game_Teacup,
}
