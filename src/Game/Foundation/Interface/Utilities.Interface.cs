namespace Parlour.Game.Foundation;

public static partial class Utilities
{
    /// <summary>Makes a picture smaller, in its proportions, until it fits.</summary>
    public static void FitImageIntoRect(Image image, float maxWidth, float maxHeight)
    {
        var rect = image.Object.Rect!;
        rect.Size *= Math.Min(1, Math.Min(maxWidth / rect.Width, maxHeight / rect.Height));
    }

    /// <summary>Lets a button beat without end, so that it is noticed.</summary>
    public static Tween TweenPunchScaleButton(SceneObject button) => button.PunchScale(0.07f, 1.5f, vibrato: 0).WithEase(Ease.InBack).Loop();

    /// <summary>Takes the colours out of the object's own picture.</summary>
    public static void AddGrayscaleEffect(SceneObject target) => SetGrey(target.Get<Image>(), true);

    public static void RemoveGrayscaleEffect(SceneObject target) => SetGrey(target.Get<Image>(), false);

    /// <summary>Takes the colours out of all pictures of the object and below it.</summary>
    public static void AddGrayScaleToAllChild(SceneObject target) => target.GetAllBelow<Image>().ForEach(image => SetGrey(image, true));

    public static void RemoveGrayScaleToAllChild(SceneObject target) => target.GetAllBelow<Image>().ForEach(image => SetGrey(image, false));

    /// <summary>Lets light run over a picture, with so many seconds between; a second call changes nothing.</summary>
    public static Shimmer AddShimmerEffect(SceneObject target, float speed, float size, float intensity)
        => target.Get<Shimmer>() ?? target.Add<Shimmer>(shimmer => (shimmer.Pause, shimmer.Size, shimmer.Intensity) = (speed, size, intensity));

    public static void RemoveShimmerEffect(SceneObject target) => target.Get<Shimmer>()?.Remove();

    static void SetGrey(Image? image, bool grey)
    {
        if (image != null) image.Grey = grey;
    }
}
