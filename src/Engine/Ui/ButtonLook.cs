namespace Parlour.Engine;

/// <summary>
/// Finds the pictures of a button's states by their names: that of the face with _hover, _pressed or _disabled at its end. A name that
/// itself ends in _on or _off is counted without that.
/// </summary>
public static class ButtonLook
{
    /// <summary>The picture for a state, or null if there is none of its own.</summary>
    public static Sprite? Find(SpriteLibrary sprites, string face, ButtonState state)
    {
        var end = state switch { ButtonState.Hover => "_hover", ButtonState.Pressed => "_pressed", ButtonState.Disabled => "_disabled", _ => "" };
        if (sprites.Find(face + end) is { } found) return found;
        var isOn = face.EndsWith("_on", StringComparison.Ordinal);
        if (!isOn && !face.EndsWith("_off", StringComparison.Ordinal)) return null;
        var stem = face[..face.LastIndexOf('_')];
        // Such a button lies flat when it is off, which is also how it looks pressed.
        return sprites.Find(stem + end) ?? (isOn && state == ButtonState.Pressed ? sprites.Find(stem + "_off") : null);
    }
}
