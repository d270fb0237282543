using System.Runtime.InteropServices;

namespace Parlour.Engine.Desktop;

/// <summary>
/// The few calls of the sound library that its wrapper doesn't offer. Headphones are pulled out and sound servers begin anew,
/// and it goes on with another device only when asked.
/// </summary>
static unsafe partial class SoundDevice
{
    const string Library = "openal";
    const int Connected = 0x313;

    [LibraryImport(Library, EntryPoint = "alcGetCurrentContext")]
    private static partial nint GetContext();

    [LibraryImport(Library, EntryPoint = "alcGetContextsDevice")]
    private static partial nint GetDevice(nint context);

    [LibraryImport(Library, EntryPoint = "alcGetIntegerv")]
    private static partial void GetNumber(nint device, int which, int room, int* answer);

    [LibraryImport(Library, EntryPoint = "alcGetProcAddress", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint GetFunction(nint device, string name);

    static nint Current => GetDevice(GetContext());

    public static bool IsThere
    {
        get
        {
            var answer = 1;
            GetNumber(Current, Connected, 1, &answer);
            return answer != 0;
        }
    }

    /// <summary>Lets all that plays go on with the device that there is now; false for none. A server that hangs is waited for: not within a frame.</summary>
    public static bool Reopen()
    {
        var reopen = (delegate* unmanaged[Cdecl]<nint, nint, nint, byte>)GetFunction(Current, "alcReopenDeviceSOFT");
        return reopen != null && reopen(Current, 0, 0) != 0;
    }
}
