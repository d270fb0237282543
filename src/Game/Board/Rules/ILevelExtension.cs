namespace Parlour.Game.Board;

/// <summary>Changes how a field behaves beyond what its slots say. Set up once, when the field stands.</summary>
public abstract class ILevelExtension : ILiveContent
{
    public LevelExtensionInfo info { get; internal set; } = null!;
    public abstract void Setup(LevelExtensionInfo info);
}
