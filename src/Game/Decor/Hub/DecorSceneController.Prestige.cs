using System.Collections;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

// The room's prestige grows with the first variant of each kind.
public sealed partial class DecorSceneController
{
    PrestigePanelController prestigePanel = null!;

    /// <summary>Counts a new kind of furniture, and lets the point fly from there to its counter.</summary>
    public FrameTask AnimateEarnedPrestige(int category) => StartTask(FlyPrestige(category));

    IEnumerator FlyPrestige(int category)
    {
        // Pieces and star have their moment before anybody speaks.
        const float ringsOut = .5f;
        using var _ = Block();
        // The number waits for the spark, but the point is the player's at once.
        prestigePanel.Expect(1);
        PrestigeManager.Instance.Add(1);
        yield return Wait.While(() => isUIAnimatingIn);
        var from = decorController!.Find(category)!.Middle;
        var spark = ShootParticleAnim.Shoot(Core.topLayerCanvas, App.Camera.WorldToScreen(from), () => prestigePanel.IconPoint, () => { });
        App.Audio.Play("collect_exp");
        yield return Wait.While(() => spark is { IsAlive: true, IsPlaying: true });
        prestigePanel.Landed();
        yield return Wait.Seconds(ringsOut);
        DialogueTrigger("prestige_filled");
    }

    /// <summary>A prize of the room was reached and still lies there; its window opens by itself as soon as the player is free.</summary>
    void ShowPrize()
    {
        if (Hub.Instance.HasNewPrize == true && freeDecorSceneController == null && IsFree && HasNewPrize()) Open("Decor/WPrestige");
    }

    /// <summary>
    /// Lets the player go on to another room. A prize that was just reached in this one is handed over first: the end of a room leads straight on.
    /// After a start any that lies there counts, since the program may have been closed at that end.
    /// </summary>
    public void Leave(Action go)
    {
        if (freeDecorSceneController == null && HasNewPrize()) Open("Decor/WPrestige", go);
        else go();
    }

    // Asked once: whoever left it lying there knows of it.
    static bool HasNewPrize()
    {
        var isNew = Hub.Instance.HasNewPrize != false;
        Hub.Instance.HasNewPrize = false;
        return isNew && PrestigeManager.Instance.CanClaimReward;
    }
}
