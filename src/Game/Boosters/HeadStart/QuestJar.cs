/*
 * Turns what quests bring into pieces on the board and extra moves when a level starts.
 * HeadStarts.Begin runs Empty, which asks the Sources for their jars and plays one jar after the
 * other. Each reward is read from its text and sent off by Fly, and the piece or the moves count
 * only when the flight lands. All jars draw on the same list of places, so no two pieces get the
 * same slot.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using Parlour.Game.Board;
using Parlour.Game.Levels;
using Parlour.Game.Player;

namespace Parlour.Game.Boosters;

/// <summary>What a quest puts on the board when a level starts, such as "bomb:2" or "moves:3", and the picture it comes out of.</summary>
public sealed record QuestJar(string Picture, IReadOnlyList<string> Rewards);

/// <summary>Quests that help at the start of a level say here what they bring.</summary>
public sealed class QuestJars
{
    const float Rises = .5f, Flies = 1, Between = .08f, Leaves = .6f, Size = 1.9f;

    /// <summary>Each answers its jar for the level that starts, or null.</summary>
    public List<Func<QuestJar?>> Sources { get; } = [];

    /// <summary>Empties all jars, one after the other, onto the places given; those that are taken leave the list.</summary>
    public static IEnumerator Empty(Level level, List<Slot> places)
    {
        // Select is lazy: a source is asked only when the jar before it is done, and OfType drops
        // the nulls. Sources is being walked all that time, so adding to it meanwhile would throw.
        foreach (var jar in level.App.Single<QuestJars>().Sources.Select(source => source()).OfType<QuestJar>()) yield return Empty(level, places, jar);
    }

    static IEnumerator Empty(Level level, List<Slot> places, QuestJar jar)
    {
        var camera = level.App.Camera;
        // Size * .6 is 1.14 and the rise is 2.185, so the picture comes to rest 1.045 above the
        // corner's height.
        var hidden = camera.ScreenToWorld(new(level.App.Screen.Width, level.App.Screen.Height)) + new Vector2(-Size * .6f, -Size * .6f);
        var shown = AddPicture(level, jar.Picture, hidden, .95f);
        yield return shown.MoveTo(hidden + new Vector2(0, Size * 1.15f), Rises).WithEase(Ease.OutBack);

        // Nobody waits for what had no place to fly to.
        var flying = 0;
        foreach (var (kind, count) in jar.Rewards.Select(Read))
        {
            if (kind == "moves")
            {
                // One icon flies whatever the count, and only its picture is clamped: "moves:5"
                // shows moves_3_icon but adds 5 moves.
                Fly($"moves_{Math.Clamp(count, 1, 3)}_icon", level.Host.MovesCounter ?? (() => default), () => level.Session.AddMoves(count));
                yield return Wait.Seconds(Between);
                continue;
            }
            // Asked once a reward, so both rockets of "drill:2" point the same way.
            var (piece, counted) = PieceOf(kind, level);
            LevelData.Instance.AddLevelSpendingData(counted, 1);
            // The count is tested first, so that no place leaves the list for a piece that won't
            // come. With one place left, "bomb:2" brings one bomb.
            for (var i = 0; i < count && HeadStarts.TakePlace(places, level) is { } place; i++)
            {
                Fly(GoalIcons.Of(piece), () => place.Center, () =>
                {
                    SpawnLight.Flash(level, place.Center);
                    level.App.Audio.Play("booster_generate");
                    HeadStarts.Put(level, piece, place);
                });
                yield return Wait.Seconds(Between);
            }
        }
        yield return Wait.Until(() => flying == 0);
        // Not waited for: the next jar or the chosen boosters may begin while this picture still
        // leaves.
        shown.MoveTo(hidden, Leaves).WithEase(Ease.InBack).OnDone(shown.Destroy);

        void Fly(string icon, Func<Vector2> to, Action landed)
        {
            flying++;
            var (from, start) = (AddPicture(level, icon, shown.Position, .9f), shown.Position);
            level.App.Tweens.Run(from, Flies, t =>
            {
                // Asked anew at each step, so that the flight still ends at a target that moves.
                // The bow's top is halfway across and 1 above the higher end: from (4, 1) to (0,
                // 3) it is (2, 4).
                var end = to();
                var top = new Vector2((start.X + end.X) / 2, MathF.Max(start.Y, end.Y) + 1);
                from.Position = Bow.At(start, top, end, t);
            }).WithEase(Ease.InOutQuad).OnDone(() =>
            {
                from.Destroy();
                flying--;
                landed();
            });
        }
    }

    /// <summary>
    /// "bomb:2" gives ("bomb", 2). Without exactly one colon and a whole number after it, the full
    /// text becomes the kind with a count of 0, so "bomb:x" puts nothing on the board.
    /// </summary>
    static (string Kind, int Count) Read(string reward)
        => reward.Split(':') is [var kind, var count] && int.TryParse(count, CultureInfo.InvariantCulture, out var number) ? (kind, number) : (reward, 0);

    /// <summary>
    /// "moves" is dealt with before this is called; any other kind that isn't named here counts as
    /// a battery.
    /// </summary>
    static (string Piece, LevelSpendingType Counted) PieceOf(string kind, Level level) => kind switch
    {
        "drill" => (HeadStarts.PieceOf(BoosterID.DoubleDrill, level), LevelSpendingType.BonusDrill),
        "bomb" => (HeadStarts.PieceOf(BoosterID.DoubleBomb, level), LevelSpendingType.BonusBomb),
        _ => (HeadStarts.PieceOf(BoosterID.DoubleBattery, level), LevelSpendingType.BonusBattery),
    };

    static SceneObject AddPicture(Level level, string sprite, Vector2 place, float size)
    {
        var picture = level.Stage!.AddChild(sprite);
        picture.Position = place;
        picture.LocalScale = new(size);
        picture.Add<SpriteRenderer>(r => (r.SpriteName, r.SortingLayer) = (sprite, "Overlay Canvas"));
        return picture;
    }
}
