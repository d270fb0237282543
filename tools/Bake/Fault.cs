namespace Parlour.Bake;

/// <summary>Something wrong in the assets, told the way the build tools understand: file, line, what.</summary>
sealed class Fault(string file, int line, string what) : Exception($"{file}({line}): error BAKE: {what}");
