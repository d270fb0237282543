using Microsoft.Xna.Framework.Audio;

namespace Parlour.Engine.Desktop;

/// <summary>Plays one long file, which is read on other threads a little ahead of what is heard.</summary>
sealed class MusicChannel(string file, bool loop, Log log) : IDisposable
{
    const double Piece = .25;

    /// <summary>Pieces that wait to be heard: enough for seconds in which no frame comes.</summary>
    const int Ahead = 10;

    readonly Task<SampleReader?> reader = Task.Run(() => Open(file, loop, log));
    Task<byte[]>? next;
    DynamicSoundEffectInstance? voice;
    bool isRead;

    public string File => file;

    /// <summary>Whether it is a loop that plays; one that couldn't be read has to begin anew.</summary>
    public bool GoesOn => loop && !isRead;

    public float Volume { get; set { field = value; if (voice != null) voice.Volume = value; } }

    public bool IsPlaying => !isRead || voice is { PendingBufferCount: > 0 };

    /// <summary>Once a frame: hands on what has been read.</summary>
    public void Step()
    {
        if (isRead || !reader.IsCompleted) return;
        if (reader.Result is not { } source)
        {
            isRead = true;
            return;
        }
        if (voice == null)
        {
            voice = new(source.Rate, AudioChannels.Stereo) { Volume = Volume };
            voice.Play();
        }
        while (voice.PendingBufferCount < Ahead)
        {
            next ??= Task.Run(() => source.Read(Piece));
            if (!next.IsCompleted) return;
            var piece = next.IsCompletedSuccessfully ? next.Result : [];
            next = null;
            isRead = piece.Length == 0;
            if (isRead) return;
            voice.SubmitBuffer(piece);
        }
    }

    public void Pause(bool paused)
    {
        if (paused) voice?.Pause();
        else voice?.Resume();
    }

    static SampleReader? Open(string file, bool loop, Log log)
    {
        try { return new(file, loop); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException or InvalidDataException)
        {
            log.Once($"Music '{file}' can't be read: {e.Message}");
            return null;
        }
    }

    public void Dispose()
    {
        voice?.Dispose();
        // A piece may still be being read.
        reader.ContinueWith(r => (next ?? Task.CompletedTask).ContinueWith(_ => r.Result?.Dispose()));
    }
}
