using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>The bombs that go off in one match step: each sounds one tone higher than the one before.</summary>
sealed class Powers
{
    int step = -1, tone;

    /// <summary>A bomb or a mix of bombs goes off, which is worth so many keys. Those of the bonus earn none.</summary>
    public static void EarnKeys(Level level, int keys)
    {
        if (level.Rule.bonus == null) level.Tally[Status.generate_keys] += keys;
    }

    /// <summary>The tone of the next power of this match step, softer than the one before.</summary>
    public static void Sound(Level level)
    {
        if (level.Stage == null) return;
        var powers = level.Shared<Powers>();
        powers.tone = powers.step == level.Rule.matchDate ? powers.tone + 1 : 1;
        powers.step = level.Rule.matchDate;
        // A long chain would drum its highest tone.
        level.App.Audio.Play("match", take: powers.tone, volume: 1 / MathF.Sqrt(powers.tone));
    }
}
