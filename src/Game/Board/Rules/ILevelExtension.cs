using System.Xml.Linq;

namespace Parlour.Game.Board;

/// <summary>Changes how a field behaves beyond what its slots say. Set up once, when the field stands.</summary>
public abstract class ILevelExtension : ILiveContent
{
    public LevelExtensionInfo info { get; internal set; } = null!;
    public abstract void Setup(LevelExtensionInfo info);

    /// <summary>Writes its data into the saved level.</summary>
    public virtual void Serialize(XElement into)
        => into.Add(new XElement("info", info.slotParameters.Select(s => s.Serialize()), info.levelParameters.Select(p => p.Serialize("level"))));
}
