namespace Parlour.Game.Shell;

/// <summary>
/// Keeps a camera's view fitted to the window: as high as wanted at the target aspect and in wider windows, higher where the window is narrow.
/// </summary>
public sealed class CameraFitScreen : Component
{
    float wanted = 11.25f;

    /// <summary>World units to show from bottom to top.</summary>
    public float unitsSize
    {
        get => wanted;
        set
        {
            wanted = value;
            if (IsAlive) ComputeResolution();
        }
    }

    public float targetAspect { get; set; } = 16 / 9f;

    protected override void Created()
    {
        ComputeResolution();
        App.Screen.Resized.Add(ComputeResolution);
    }

    protected override void Destroyed() => App.Screen.Resized.Remove(ComputeResolution);

    // Always from the wanted size, so nothing adds up over many resizes.
    void ComputeResolution() => Object.Get<Camera>()?.Fit(wanted * targetAspect, wanted);
}
