/*
 * Draws a strip and a shade at the top and bottom of the active area of a level. Each level start
 * adds two Edge components, and the level's end switches them off. Created builds the meshes once;
 * after that Update compares the active area with the last known line, and Show only shifts the
 * strip and the clip. The line itself moves at once, while slide carries the distance the picture
 * still lags behind.
 */
using System.Numerics;

namespace Parlour.Game.Board;

/// <summary>Marks the edges of the part in play of a tall level where the field goes on, and darkens what lies beyond.</summary>
public sealed class DeepLevelEdges : ILiveContent
{
    public override void Initialize()
    {
        Level.Project.onLevelStart.Add(() => { foreach (var isTop in (ReadOnlySpan<bool>)[true, false]) View!.AddChild(isTop ? "top" : "bottom").Add(new Edge(Level, isTop)); });
        Level.Project.onLevelEnd.Add(() => { foreach (var edge in View!.Children) edge.Active = false; });
    }

    sealed class Edge(Level level, bool isTop) : Component
    {
        // Of the drawing: its height, and the ends that keep their shape.
        const float Size = 44, Ends = 44, Unit = Project.slot_offset / 100;

        // The shade lies over the pieces and under all that flies.
        const int Shade = 0, Mark = 8;
        static readonly Color Dark = ((Color)"#3D1F2C").WithAlpha(.55f);

        SceneObject mark = null!;
        ClipArea beyond = null!;
        Slide slide;
        float place;

        /// <summary>
        /// The row in activeArea.up is still in play, so the upper line lies one row further: with
        /// down 4 and up 12 the lines are at rows 4 and 13.
        /// </summary>
        float Row => isTop ? level.Session.activeArea.up + 1 : level.Session.activeArea.down;
        bool GoesOn => isTop ? level.Session.activeArea.up < level.Design.area.up : level.Session.activeArea.down > 0;

        protected override void Created()
        {
            var shade = Object.AddChild("Shade");
            beyond = shade.Add<ClipArea>();
            var cells = shade.Add<MeshRenderer>(m => (m.SortingLayer, m.Order, m.Color) = ("SlotFront", Shade, Dark));
            // The shade covers every slot once, and only the clip decides how much shows, so a
            // moved line needs no new mesh.
            foreach (var slot in level.Field.all) cells.Add(App.Sprites.Get("white"), slot.Center - new Vector2(Project.slot_offset / 2), slot.Center + new Vector2(Project.slot_offset / 2), Vector2.Zero, Vector2.One);
            mark = Object.AddChild("Mark");
            AddMark(mark.Add<MeshRenderer>(m => (m.SortingLayer, m.Order) = ("SlotFront", Mark)), App.Sprites.Get(isTop ? "deep_edge_top" : "deep_edge_bottom"));
            mark.Opacity = GoesOn ? 1 : 0;
            place = Row * Project.slot_offset;
            Show();
        }

        protected override void Update()
        {
            var goal = Row * Project.slot_offset;
            // slide gets the old line minus the new one. Show adds Behind to place, so the picture
            // can start from where it was instead of jumping.
            if (goal != place) slide.Add(place - goal);
            place = goal;
            // With a RealDelta of .02 a step changes the opacity by .12, so a full fade takes nine
            // steps. The shade does not fade; it goes off when the strip has vanished.
            mark.Opacity = Math.Clamp(mark.Opacity + (GoesOn ? 6 : -6) * App.Time.RealDelta, 0, 1);
            beyond.Object.Active = mark.Opacity > 0;
            if (slide.Step(App.Time.RealDelta)) Show();
        }

        void Show()
        {
            const float half = .5f, far = 100;
            var at = place + slide.Behind;
            // The centre lies half a strip beyond the line, so the strip's inner side rests on it.
            mark.LocalPosition = new(0, at + (isTop ? 1 : -1) * Size / 2 * Unit);
            beyond.Inset = new(-far, isTop ? -far : half - at, -far, isTop ? half + at : -far);
        }

        void AddMark(MeshRenderer mesh, Sprite sprite)
        {
            // Each end is .44 of a slot wide, so both fit even a level one slot wide, and only the
            // middle stretches. A sprite 176 wide gives a cut of .25: the pieces take 0 to .25,
            // .25 to .75 and .75 to 1 of it.
            const float end = Ends * Unit, half = Size * Unit / 2;
            float width = level.Design.width * Project.slot_offset, cut = Ends / sprite.Size.X;
            mesh.Add(sprite, new(0, -half), new(end, half), Vector2.Zero, new(cut, 1));
            mesh.Add(sprite, new(end, -half), new(width - end, half), new(cut, 0), new(1 - cut, 1));
            mesh.Add(sprite, new(width - end, -half), new(width, half), new(1 - cut, 0), Vector2.One);
        }
    }
}
