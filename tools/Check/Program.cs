/*
 * Runs the content checks, prints what they find and tells the result by its exit code: 0 without
 * faults, 1 with some, and 2 for an unknown name, before any check has run.
 */
using Parlour.Check;

// Checks all content, or only what is named.
var names = Checks.All.Select(c => c.Name).ToList();
if (args.Except(names).ToList() is { Count: > 0 } unknown)
{
    Console.Error.WriteLine($"There is no check '{string.Join("', '", unknown)}'. There are: {string.Join(", ", names)}");
    return 2;
}
var assets = new Assets(Assets.Find());
var faults = Checks.All.Where(c => args.Length == 0 || args.Contains(c.Name)).SelectMany(c => c.Run(assets)).ToList();
foreach (var fault in faults) Console.WriteLine(fault);
Console.WriteLine(faults.Count == 0 ? "All content is sound" : $"{faults.Count} faults");
return faults.Count == 0 ? 0 : 1;
