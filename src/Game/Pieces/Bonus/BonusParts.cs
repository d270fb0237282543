using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

static class BonusParts
{
    public static void AddTemplates(Content content)
    {
        ContentTemplate[] bombs = [content.Need("Bomb"), content.Need("VerticalRocket"), content.Need("HorizontalRocket")];
        var flight = content.Add("MoveFlight", () => new RocketEffect { speed = 18, offsetDistance = 3, offsetAngle = new(60, 120) });
        var airstrike = content.Add("Airstrike", () => new RocketEffect { speed = 14, offsetDistance = new(.5f, 1.5f), offsetAngle = new(0, 360) });
        content.Add("BombBonus", () => new BombsBonus { bombTypes = bombs, nodeEffect = flight });
        content.Add("AirstrikeBonus", () => new AirstrikeBonus { rocketEffect = airstrike });
    }
}
