using System.Numerics;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>A blocker that loses a layer with each hit. It begins with all its layers, or with as many as the design says.</summary>
public abstract class LayeredBlocker(int layers, bool byDesign = false) : Blocker, ILayered, INeedToBeSetup
{
    public int layer { get; set; } = byDesign ? 1 : layers;
    public int GetLayerCount() => layers;
    public override int destroyReward => 3;
    public int destroyLayerReward => 1;

    /// <summary>Shown when a layer goes and others remain.</summary>
    public ContentTemplate? layerEffect { get; set; }

    public virtual void OnSetupByContentInfo(Slot slot, SlotContent info)
    {
        if (byDesign) layer = Math.Clamp(info["layer"].Int, 1, layers);
        ShowLayer();
    }

    public virtual void OnSetup(Slot slot) => ShowLayer();

    public virtual void OnChangeLayer(int layer)
    {
        // The end of the last one is that of the piece.
        if (layer == 0) return;
        sound.Play("LayerDown");
        animator.Play("LayerDown");
        if (layerEffect != null && Loss is var (at, paint)) Level.EmitEffect(layerEffect, at, paint)?.Play();
        ShowLayer();
    }

    /// <summary>Where a layer goes, and in which colour.</summary>
    protected virtual (Vector2 Place, ItemColor? Color) Loss => (Middle, (this as IColored)?.color);

    protected void ShowLayer() => View?.ShowLayers(layer);
}

/// <summary>A part of a piece's picture that depends on the layers left.</summary>
public interface ILayerPicture
{
    void Show(int layers);
}

static class LayerPictures
{
    public static void ShowLayers(this SceneObject view, int layers)
    {
        foreach (var part in view.GetAllBelow<ILayerPicture>()) part.Show(layers);
    }
}
