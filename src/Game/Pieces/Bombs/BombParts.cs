using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Foundation;

namespace Parlour.Game.Pieces;

static class BombParts
{
    static readonly Side[] Upright = [Side.Top, Side.Bottom], Lying = [Side.Right, Side.Left];

    public static void AddTemplates(Content content)
    {
        content.Add("Bomb", () => new GrayBomb())
            .WithClips(new Clip("Destroying").Lasts(330))
            .WithSounds(("Awake", "make_bomb"), ("Landing", "land_heavy"), ("Destroying", "bomb"));

        AddRocket("VerticalRocket", () => new CrossGrayBomb { sides = Upright, alternativeBomb = "HorizontalRocket" });
        AddRocket("HorizontalRocket", () => new CrossGrayBomb { sides = Lying, alternativeBomb = "VerticalRocket" });
        AddRocket("VerticalCrossBomb", () => new CrossBomb { sides = Upright });
        AddRocket("HorizontalCrossBomb", () => new CrossBomb { sides = Lying });

        var bolt = content.Add("Bolt", () => new BoltEffect()).WithSounds(("OnAwake", "bolt"));
        AddBattery("BatteryBomb", () => new NodeGrayBomb { strike = bolt });
        AddBattery("ColoredNodeBomb", () => new ColoredNodeBomb { strike = bolt });

        void AddRocket(string name, Func<ILiveContent> make) => content.Add(name, make)
            .WithClips(new Clip("Destroying").Lasts(80))
            .WithSounds(("Awake", "make_rocket"), ("Landing", "land_heavy"), ("Destroying", "rocket"));

        void AddBattery(string name, Func<ILiveContent> make) => content.Add(name, make)
            .WithSounds(("Awake", "make_battery"), ("Landing", "land_heavy"), ("Destroying", "battery"));
    }
}
