using Parlour.Game.Player;

namespace Parlour.Game.Shell;

/// <summary>The player's settings for sound, and the sounds that the interface asks for.</summary>
public sealed class AudioController : Singleton<AudioController>
{
    // A landing follows every fall; the answer to a tap must be heard over a great mix.
    static readonly SoundRule[] Rules =
    [
        new("land") { Spacing = .05f },
        new("coin_land") { Spacing = .07f },
        new("wheel_tick") { Spacing = .05f },
        new("match") { AnswersTap = true },
        new("chip_refuse") { AnswersTap = true },
        new("button_click") { AnswersTap = true },
        new("refusal") { AnswersTap = true },
    ];

    /// <summary>Loudness of the effects, kept on this device.</summary>
    public float sfxVolume
    {
        get => App.Preferences.GetFloat("SFX Volume", 1);
        set
        {
            App.Preferences.SetFloat("SFX Volume", value);
            App.Audio.EffectsVolume = value;
        }
    }

    /// <summary>Fades to a track.</summary>
    public void PlayMusic(string track) => App.Audio.Music.Play(track);

    public void Shot(string sound) => App.Audio.Play(sound);

    /// <summary>Takes over what the player muted; call it after changing the record.</summary>
    public void UpdateMuteStatus()
    {
        App.Audio.Music.Muted = SaveManager.playerData.muteMusic;
        App.Audio.EffectsMuted = SaveManager.playerData.muteSound;
    }

    protected override void Created()
    {
        App.Audio.Rules.AddRange(Rules);
        App.Audio.EffectsVolume = sfxVolume;
        App.UiSounds.Add(Shot);
        UpdateMuteStatus();
    }

    protected override void Destroyed() => App.UiSounds.Remove(Shot);
}
