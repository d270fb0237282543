namespace Parlour.Game.Pieces;

/// <summary>Moves the parts below its object from one state to another, by a clip for each. At first they stand as the clip leaves them.</summary>
sealed class StatePicture(params Clip[] states) : Component, ILayerPicture
{
    int shown;

    /// <summary>The state that shows; the first is 1.</summary>
    public int State => shown;

    public void Show(int state)
    {
        if (state == shown) return;
        var clip = states[state - 1];
        var player = Object.Get<ClipPlayer>() ?? Object.Add(new ClipPlayer(states));
        if (shown == 0) player.Sample(clip.Name, clip.Length);
        else player.Play(clip.Name);
        shown = state;
    }
}
