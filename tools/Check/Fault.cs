namespace Parlour.Check;

/// <summary>Something wrong in a file that people write, and where.</summary>
public sealed record Fault(string File, int Line, string What)
{
    public override string ToString() => $"{File}, line {Line}: {What}";
}
