namespace Parlour.Game.Board;

/// <summary>Plays sounds by the names that the content's template gives them, while the level is played.</summary>
public readonly struct ContentSound(ILiveContent content)
{
    public void Play(string name)
    {
        var level = content.Level;
        if (level.Stage != null && level.Session.isPlaying && content.original.Sounds.TryGetValue(name, out var sound) && sound.Length > 0) level.App.Audio.Play(sound);
    }
}
