namespace Parlour.Game.Board;

/// <summary>Chips fall the ways that the design gives for each slot: its parameters "Right", "Top", "Left" and "Bottom". Without any they stay.</summary>
public sealed class AntiGravitation : ILevelExtension
{
    public override void Setup(LevelExtensionInfo info)
    {
        foreach (var slot in Level.Field.all)
        {
            var ways = info.GetSlot(slot.position);
            slot.fallSides = [.. Utils.straightSides.Where(side => ways?[side.ToString()].Bool == true)];
            slot.CalculateFallingSlot();
        }
    }
}
