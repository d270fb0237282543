using System.Collections;

namespace Parlour.Game.Dialogue;

/// <summary>Words that appear as quickly as somebody says them, in their own voice.</summary>
sealed class Spoken : Component
{
    /// <summary>Seconds for which a sentence is new, however short it is; the second click of a double click must not take it away.</summary>
    public const double Least = .6;

    const int LettersPerSyllable = 6, MostSyllables = 8;

    // Seconds from one syllable to the next.
    static readonly Dictionary<string, (string Voice, float Pace)> Voices = new()
    {
        ["clara"] = ("say_clara", .08f), ["grandma"] = ("say_grandma", .16f), ["martin"] = ("say_martin", .17f),
        ["felix"] = ("say_felix", .11f), ["julia"] = ("say_julia", .13f), ["boy"] = ("say_max", .09f),
    };

    FrameTask? voice;

    public Label Label { get; set; } = null!;
    public bool IsSpeaking => voice is { IsDone: false };

    public void Say(string who, string text)
    {
        Stop();
        // A name that looks like a mark stays a name.
        (Label.Literal, Label.Text) = (text.Contains('<'), text);
        voice = StartTask(Speak(Voices.GetValueOrDefault(who.ToLowerInvariant(), ("", .1f))));
    }

    /// <summary>All words are there, and nothing more is heard.</summary>
    public void Stop()
    {
        voice?.Stop();
        Label.Shown = int.MaxValue;
    }

    IEnumerator Speak((string Voice, float Pace) how)
    {
        var letters = Label.Length;
        var syllables = Math.Clamp(letters / LettersPerSyllable, 1, MostSyllables);
        for (var i = 0; i < syllables; i++)
        {
            if (how.Voice.Length > 0) App.Audio.Play(how.Voice);
            for (var end = App.Time.RealNow + how.Pace; App.Time.RealNow < end;)
            {
                Label.Shown = (int)(letters * (i + 1 - (end - App.Time.RealNow) / how.Pace) / syllables);
                yield return null;
            }
        }
        Label.Shown = int.MaxValue;
    }

    protected override void Disabled() => Stop();
}
