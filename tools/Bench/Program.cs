using System.Globalization;
using Parlour.Bench;

// Each row is measured against its own yardstick in the same run, so that the figures mean the same on a slow or busy machine.
(string Name, Func<double> Measure)[] rows =
[
    ("frame.draw", FrameCost.Draw),
    ("frame.alloc", FrameCost.Allocated),
    ("save.ms_per_frame", SaveCost.Measure),
    ("start.seconds", StartTime.Measure),
    ("start.megabytes", StartTime.Memory),
    ("level.busy_ms", BusyLevel.Measure),
    ("level.headless", LevelSpeed.Measure),
];

foreach (var row in rows)
    if (args.Length == 0 || args.Any(row.Name.Contains)) Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{row.Name} {row.Measure():0.##}"));
