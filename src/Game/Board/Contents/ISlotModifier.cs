namespace Parlour.Game.Board;

/// <summary>Something that belongs to a slot beside chip and block. It is hit first and shields nothing.</summary>
public abstract class ISlotModifier : ISlotContent;
