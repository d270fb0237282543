namespace Parlour.Game.Social;

/// <summary>The framed picture of a player.</summary>
static class Portraits
{
    const int Faces = 6;

    /// <summary>Builds it around a point; the result is the picture in the frame.</summary>
    public static Image Portrait(this Ui ui, float x, float y, float size = 96, string picture = "image_placeholder")
    {
        var box = ui.BoxAround("Portrait", x, y, size, size);
        // As large as the frame's opening, so that its corners lie under the rim.
        var image = box.Picture(picture, x, y, size * .78f, size * .78f);
        box.Picture("portrait_frame", x, y + size * .005f, size, size).KeepAspect = true;
        return image;
    }

    /// <summary>The face that stands for a player without a picture; always the same for one.</summary>
    public static string Of(string? id)
    {
        var number = string.IsNullOrEmpty(id) ? 0 : (int)((uint)StableHash.Of(id) % Faces);
        return number == 0 ? "image_placeholder" : $"image_placeholder_{number + 1}";
    }
}
