/*
 * Registers the cleaner, its goal and one parting effect for each direction with the game's
 * content. The clips and sounds carry the names that VacuumCleaner plays, and Away builds the key
 * under which it looks up the effect at the end of its flight, so both sides must change together.
 */
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>The looks and sounds of vacuum cleaners.</summary>
static class VacuumParts
{
    static readonly Clip Gulps = new Clip("Fill").On(Art.Body).Scale((0, 1), (70, 1.07f, Ease.OutQuad), (160, .98f, Ease.InOutQuad), (230, 1, Ease.InOutQuad));

    // Milliseconds, enough to leave the screen.
    const float Flight = 450;

    // The motor shakes it until it gets away.
    static readonly Clip Starts = new Clip("Destroying").On(Art.Body)
        .Rotate((0, 0), (60, 1), (120, -1), (180, 1.5f), (240, -1.5f), (300, 2), (350, -2), (400, 2.5f), (450, -2.5f), (500, 0))
        .Scale((0, 1), (400, 1.08f, Ease.InOutQuad), (500, .96f), (620, 1.04f, Ease.OutQuad)).On(Art.Body + "/Front/Air").Active((0, true));

    /// <summary>The effect of one that has cleared its line and flies on.</summary>
    public static string Away(Direction direction) => "VacuumAway" + direction;

    public static void AddTemplates(Content content)
    {
        content.Add("VacuumCleaner", () => new VacuumCleaner()).WithIcon("vacuum_cleaner_*").WithClips(PieceClips.Awake, Gulps, Starts)
            .WithSounds(("Fill", "vacuumcleaner_fill"), ("Destroying", "vacuumcleaner_activate")).WithLook(VacuumPicture.Build);
        foreach (var direction in Enum.GetValues<Direction>())
        {
            var (form, way, _, _) = VacuumPicture.Facing[(int)direction];
            Burst[] away = [.. ItemColorUtils.physicalColors.Select(c => new Burst([new($"vacuum_cleaner_{c.SpriteName()}{form}")
            {
                // Out keeps the cleaner's own speed: .45 s at .055 s a cell makes about 8.2 cells.
                // Direction is in degrees, 90 for the top, and the picture fades over the last 100
                // ms.
                Life = Flight, Scale = Art.Piece, Direction = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI, Spread = 0, Out = Flight / 1000 / VacuumCleaner.PerCell * Art.Cell, Drag = 0, Opacity = [(Flight - 100, 1), (Flight, 0)],
            }]))];
            // Looked up by the colour's number though built in the order of physicalColors, so the
            // two must agree.
            content.AddBurst(Away(direction), color => away[(int)color]);
        }
        content.Add("VacuumCleanerGoal", () => new CollectionGoal("VacuumCleaner") { toDestroyAllTargets = true, isByColor = () => true });
    }
}
