namespace Parlour.Game.Board;

/// <summary>Keeps a slot for something that is still on its way there.</summary>
public sealed class InvisibleChip : IChip;
