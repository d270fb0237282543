using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>The bombs that go off in one match step: each sounds one tone higher than the one before.</summary>
sealed class Powers
{
    const int HighestTone = 8;

    int step = -1, tone;

    /// <summary>A bomb or a mix of bombs goes off, which is worth so many keys. Those of the bonus earn none.</summary>
    public static void EarnKeys(Level level, int keys)
    {
        if (level.Rule.bonus == null) level.Tally[Status.generate_keys] += keys;
    }

    /// <summary>The tone of the next power of this match step.</summary>
    public static void Sound(Level level)
    {
        if (level.Stage == null) return;
        var powers = level.Shared<Powers>();
        powers.tone = powers.step == level.Rule.matchDate ? Math.Min(powers.tone + 1, HighestTone) : 1;
        powers.step = level.Rule.matchDate;
        level.App.Audio.Play("match", take: powers.tone);
    }
}
