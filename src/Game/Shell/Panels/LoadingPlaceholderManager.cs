namespace Parlour.Game.Shell;

/// <summary>
/// Covers things whose content is still on its way, such as the rows of a list, with empty plates over which light runs. A cover goes with
/// its thing.
/// </summary>
public sealed class LoadingPlaceholderManager : Singleton<LoadingPlaceholderManager>
{
    readonly Dictionary<string, List<SceneObject>> covers = [];

    /// <summary>Covers the things until <see cref="StopLoading"/> is told the id that this answers.</summary>
    public string SetLoading(IEnumerable<SceneObject> things)
    {
        var id = Guid.NewGuid().ToString();
        covers[id] = [.. things.Select(Cover)];
        return id;
    }

    /// <summary>An id that is over or unknown is all right.</summary>
    public void StopLoading(string id)
    {
        if (covers.Remove(id, out var shown)) shown.ForEach(cover => cover.Destroy());
    }

    static SceneObject Cover(SceneObject thing)
    {
        var cover = thing.AddChild("Loading Placeholder");
        cover.Rect = UiRect.Fill();
        cover.Add<Image>(i => i.SpriteName = "list_row");
        cover.Add<LoadingPlaceholder>();
        return cover;
    }
}

/// <summary>Lights up in turn with those above and below it.</summary>
sealed class LoadingPlaceholder : Component
{
    const float Seconds = 1.4f, WaveHeight = 900;

    static readonly Color Dark = "#E6D3BA", Light = "#FBF1E2";

    protected override void Update()
    {
        var turn = App.Time.RealNow / Seconds + Object.ScreenPoint.Y / App.Screen.Scale / WaveHeight;
        Object.Get<Image>()!.Color = Color.Lerp(Dark, Light, .5f + .5f * MathF.Sin((float)(turn % 1) * MathF.Tau));
    }
}
