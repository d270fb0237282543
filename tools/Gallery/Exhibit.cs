using System.Numerics;
using Parlour.Engine;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Gallery;

/// <summary>
/// Something worth looking at. <see cref="Play"/> brings the game there, the way a player gets there or, for a single window or piece,
/// by building it in a scene of its own. Tests play all exhibits, too, without drawing them.
/// </summary>
public sealed record Exhibit(string Name, Action<TestGame> Play)
{
    /// <summary>How the game begins: with which saved game, in which level, in a scene of its own.</summary>
    public TestOptions Start { get; init; } = new();

    /// <summary>Seconds after <see cref="Play"/> at which it is drawn. Several pictures stand side by side.</summary>
    public IReadOnlyList<double> Times { get; init; } = [0];

    /// <summary>Size of the part around the middle that is wanted, in interface units; the whole window by default.</summary>
    public Vector2 View { get; init; }

    /// <summary>Shape of a window in which it must be seen, as the width for each 1 of height; the one that was asked for by default.</summary>
    public float Aspect { get; init; }

    /// <summary>Something built in an empty scene, with half a second to settle.</summary>
    public static Exhibit Of(string name, Action<SceneObject> build, float width = 0, float height = 0)
        => new(name, game => game.Seconds(.5)) { Start = new TestOptions { Scene = build }, View = new(width, height) };

    /// <summary>Interface things on an empty canvas.</summary>
    public static Exhibit OfUi(string name, Action<Ui> build, float width = 0, float height = 0, string color = "#8FB9BE") => Of(name, scene =>
    {
        var canvas = scene.AddChild("Canvas");
        canvas.Add<Canvas>();
        var backdrop = canvas.AddChild("Backdrop");
        backdrop.Rect = UiRect.Fill();
        backdrop.Add<Image>(i => (i.SpriteName, i.Color) = ("white", color));
        build(new Ui(canvas));
    }, width, height);

    /// <summary>Something that the game shows over the picture of a room, such as a window.</summary>
    public static Exhibit OverRoom(string name, Action<TestGame> show, Action<PlayerData>? change = null) => new(name, show)
    {
        Start = new()
        {
            Save = Players.Ada(change),
            Scene = scene =>
            {
                var canvas = scene.AddChild("Canvas");
                canvas.Add<Canvas>(c => c.SortingLayer = "UI Canvas");
                new Ui(canvas).Stretched("client_bg_0", 0, 0, 1920, 1080).Object.Add<CoverScreen>();
            },
        },
    };

    /// <summary>Times that show a movement: so many pictures, some frames of 1/60 s apart.</summary>
    public static IReadOnlyList<double> Every(int frames, int pictures) => [.. Enumerable.Range(0, pictures).Select(i => i * frames / 60.0)];
}
