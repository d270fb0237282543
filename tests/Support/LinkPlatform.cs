using Parlour.Engine;

namespace Parlour.Tests.Support;

/// <summary>Notes which pages the game opens.</summary>
public sealed class LinkPlatform : Platform
{
    public List<string> Opened { get; } = [];

    public override void OpenLink(Uri address) => Opened.Add(address.AbsoluteUri);
}
