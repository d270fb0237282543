using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Parlour.Tests.Engine.Desktop;

/// <summary>The environment that native libraries read, which .NET's own variables don't reach. Windows has none of this kind.</summary>
static partial class LibraryVariables
{
    public static void Set(string name, string value) => _ = setenv(name, value, 1);

    // Tests play on a device that nobody hears. The library asks once, whichever test comes first.
    [ModuleInitializer]
    internal static void Silence()
    {
        if (!OperatingSystem.IsWindows()) Set("ALSOFT_DRIVERS", "null");
    }

    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int setenv(string name, string value, int replace);
}
