using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>Goes from one colour of the level to the next with each turn.</summary>
public sealed class PaperLantern : ColoredBlocker, IActsEachTurn, IGeneratedWhileWanted<PaperLantern>
{
    public override int destroyReward => 3;

    public void OnTurn()
    {
        var colors = Level.Session.colorMask;
        var next = 0;
        for (var i = 0; i < colors.Count; i++) if (colors[i] == color) next = (i + 1) % colors.Count;
        Repaint(colors[next]);
    }
}
