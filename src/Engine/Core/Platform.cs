using System.Buffers.Binary;
using System.Numerics;

namespace Parlour.Engine;

/// <summary>What lies outside the game: window, sound device, system. This class is the one without any of them; the desktop host fills it in.</summary>
public class Platform : IDisposable
{
    /// <summary>The pictures of letters; null when nobody looks.</summary>
    public virtual IGlyphImages? Glyphs => null;

    /// <summary>Font files of the system for letters that the game's own fonts lack, such as Japanese ones; best first.</summary>
    public virtual IReadOnlyList<string> FallbackFonts => [];

    /// <summary>Plays what the audio player decides; silent here.</summary>
    public virtual IAudioOutput Audio { get; } = new SilentAudio();

    /// <summary>Keeps or gives up the whole screen.</summary>
    public virtual bool FullScreen { get; set; }

    /// <summary>A mouse pointer of the game's own; null for the system's.</summary>
    public PointerLook? Pointer { get; set; }

    /// <summary>Brings the textures of sprite groups into memory; true when all are there. Asked once a frame by whoever waits.</summary>
    public virtual bool Prepare(IReadOnlyList<TexturePage> pages) => true;

    /// <summary>Gives their memory back. Whoever shows them all the same waits until they are there again.</summary>
    public virtual void Release(IReadOnlyList<TexturePage> pages) { }

    /// <summary>
    /// The screen as it was last drawn, shrunk to the given width; at the end of a frame only. Drawn anew it may be asked for at any time. Null
    /// when there is no screen.
    /// </summary>
    public virtual Picture? Capture(int width, bool anew = false) => null;

    /// <summary>The way to the network; null when there is none, which is normal.</summary>
    public virtual HttpMessageHandler? Network => null;

    /// <summary>Whether long work runs on other threads.</summary>
    public virtual bool HasWorkers => false;

    /// <summary>Reads a PNG or JPEG file; null if it is none. Any thread may ask. Without a screen only a PNG's size counts.</summary>
    public virtual Picture? ReadPicture(byte[] file)
    {
        if (file.Length < 24 || file[1] != 'P' || file[2] != 'N' || file[3] != 'G') return null;
        int width = BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(16)), height = BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(20));
        return width is > 0 and <= 16384 && height is > 0 and <= 16384 ? new(width, height, []) : null;
    }

    /// <summary>A picture as a JPEG file, its quality from 1 to 100; null where there is no screen. Any thread may ask.</summary>
    public virtual byte[]? WriteJpeg(Picture picture, int quality) => null;

    /// <summary>Keeps a picture where the player looks for pictures, in a folder of that name. Its path, or null if that failed or there is no screen. Any thread may ask.</summary>
    public virtual string? KeepPicture(Picture picture, string folder, string name) => null;

    /// <summary>What the player hears from the game while it is minimised.</summary>
    public ReminderPlan Reminders { get; } = new();

    /// <summary>Opens a web address in the browser.</summary>
    public virtual void OpenLink(Uri address) { }

    /// <summary>Lets the system show a keyboard or an input window near a text field; null when the field is left.</summary>
    public virtual void EditText(Vector2? screenPoint) { }

    /// <summary>Text that was copied, in this program or another; empty if there is none.</summary>
    public virtual string Clipboard { get; set; } = "";

    /// <summary>Two-letter language of the system.</summary>
    public virtual string Language => "en";

    protected internal virtual void Attach(GameApp app) { }
    public virtual void Dispose() => GC.SuppressFinalize(this);
}

/// <summary>Pictures of the mouse pointer. Their pivots are its tip.</summary>
public sealed record PointerLook(Sprite Normal, Sprite OverButton);

/// <summary>Pixels in memory: red, green, blue, alpha, premultiplied, from the upper left.</summary>
public sealed record Picture(int Width, int Height, byte[] Pixels);

/// <summary>The sound device.</summary>
public interface IAudioOutput
{
    /// <summary>Starts a sound file once. Pitch 1 is as recorded.</summary>
    void Play(string file, float volume, float pitch);

    /// <summary>Starts a music file in a channel of its own, once, or over and over from where it was left; null ends what plays there.</summary>
    void PlayMusic(int channel, string? file, bool loop);

    void SetMusicVolume(int channel, float volume);

    /// <summary>True while the channel's file has not ended.</summary>
    bool IsMusicPlaying(int channel);
}

sealed class SilentAudio : IAudioOutput
{
    public void Play(string file, float volume, float pitch) { }
    public void PlayMusic(int channel, string? file, bool loop) { }
    public void SetMusicVolume(int channel, float volume) { }
    public bool IsMusicPlaying(int channel) => false;
}
