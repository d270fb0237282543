namespace Parlour.Engine;

/// <summary>One font file.</summary>
public sealed partial class FontFace(string name, string file)
{
    public string Name => name;
    public string File => file;
}
