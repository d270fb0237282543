namespace Parlour.Game.Player;

/// <summary>Kinds of boosters, in the order of their table and of the player's inventory. A new one goes to the end: saved games count by place.</summary>
public enum BoosterID { Hammer, Saw, Scraper, Shuffle, DoubleDrill, DoubleBomb, DoubleBattery }
