namespace Parlour.Game.Economy;

/// <summary>One heart of a row that shows the lives: there, gone, or on its way, and then the clearer the nearer it is.</summary>
public sealed class Heart : Component
{
    Image full = null!;
    int number;

    static LifeManager Lives => LifeManager.Instance;

    // Lives that were given move the clock, so the next one may be further away than it ever takes.
    static float Share => Math.Clamp(1 - (float)(Lives.GetNextLiveTimeLeft() / LifeManager.LifeCooldown.TotalSeconds), 0, 1);

    /// <summary>All hearts that a player can have, side by side around a middle.</summary>
    public static Ui CreateRow(Ui over, float middle, float y, float size)
    {
        const float apart = 1.2f;
        var row = over.BoxAround("Hearts", middle, y, size * apart * LifeManager.MaxLives, size);
        for (var i = 0; i < LifeManager.MaxLives; i++)
        {
            var x = middle + (i - (LifeManager.MaxLives - 1) / 2f) * size * apart;
            row.Picture("life_empty", x, y, size, size).KeepAspect = true;
            var full = row.Picture("heart", x, y, size, size);
            full.KeepAspect = true;
            full.Object.Add<Heart>(h => (h.full, h.number) = (full, i + 1));
        }
        return row;
    }

    protected override void Enabled()
    {
        Show();
        Lives.Updated.Add(Show);
    }

    protected override void Disabled() => Lives.Updated.Remove(Show);

    void Show() => full.Color = Color.White.WithAlpha(number <= Lives.CurrentLives ? 1 : number == Lives.CurrentLives + 1 ? Share : 0);
}
