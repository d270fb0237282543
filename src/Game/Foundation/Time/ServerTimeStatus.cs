/*
 * Tells how far TimeManager's search for a server's time is, starting at NotAvailable by default.
 */
namespace Parlour.Game.Foundation;

public enum ServerTimeStatus { NotAvailable, Fetching, Available }
