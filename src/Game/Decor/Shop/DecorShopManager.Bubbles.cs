/*
 * Shows and hides the bubbles over kinds that can be bought and of which the player has none, one
 * after the other. Showing and hiding are coroutines that share bubbleTask, so starting one stops
 * whichever still runs. Bubbles are created at first need, kept by category and then switched on
 * and off; the last two methods pair them with the room's glowing lines.
 */
using System.Collections;

namespace Parlour.Game.Decor;

// Bubbles come and go one after the other.
public sealed partial class DecorShopManager
{
    const float Apart = .05f;

    /// <summary>
    /// Sorted by category, so bubbles leave in the same order in which they come.
    /// </summary>
    readonly SortedDictionary<int, DecorShopItemController> bubbles = [];
    FrameTask? bubbleTask;

    /// <summary>The bubbles were last asked to show.</summary>
    public bool isBubbleShow { get; private set; }

    /// <summary>Bubbles are still on their way out.</summary>
    public bool isHidingBubble => !isBubbleShow && (bubbleTask is { IsDone: false } || bubbles.Values.Any(b => b.IsMoving));

    /// <summary>Kinds that can be bought and of which the player has bought nothing.</summary>
    static IEnumerable<int> Wanted => !HasBegun ? [] : Enumerable.Range(0, Decor.GetTotalCategoryInRoom(Room)).Where(category => !Decor.IsOwned(Room, category) && Decor.IsCategoryUnlocked(Room, category));

    public void ShowDecorIconBubble(float apart = Apart)
    {
        isBubbleShow = true;
        Run(Steps());

        IEnumerator Steps()
        {
            // Copied up front: Wanted is evaluated lazily, and ownership may change during the
            // waits.
            foreach (var category in Wanted.ToList())
            {
                if (!bubbles.TryGetValue(category, out var bubble))
                    bubbles[category] = bubble = DecorShopItemController.Create(ui, DecorData.Instance.FirstBuyable(Room, category)!, () => OnDecorShopItemClick(category));
                bubble.Show();
                yield return Wait.Seconds(apart);
            }
        }
    }

    public void HideDecorIconBubble()
    {
        isBubbleShow = false;
        Run(Steps());

        IEnumerator Steps()
        {
            foreach (var bubble in bubbles.Values.Where(b => b.Object.Active).ToList())
            {
                bubble.Hide();
                yield return Wait.Seconds(Apart);
            }
        }
    }

    /// <summary>
    /// Bubbles already told to move finish by their own tweens; only those whose turn hadn't come
    /// are left out.
    /// </summary>
    void Run(IEnumerator steps)
    {
        bubbleTask?.Stop();
        bubbleTask = StartTask(steps);
    }

    public void ShowDecorBubbleAndLine()
    {
        ShowDecorIconBubble();
        room.ShowAllGlowingDecorLines();
    }

    public void HideDecorBubbleAndLine(bool shouldHideBubble)
    {
        if (shouldHideBubble) HideDecorIconBubble();
        room.HideAllGlowingDecorLines();
    }
}
