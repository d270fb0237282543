using Parlour.Game.Shell;

namespace Parlour.Game.Economy;

/// <summary>A reward as windows show it: its picture over a light, and how much of it.</summary>
public static class RewardTemplate
{
    const string AmountName = "amount";

    /// <summary>Builds it around a point, on a card unless that is not wanted.</summary>
    public static Ui Reward(this Ui ui, RegularData reward, float x, float y, float size = 190, string card = "gold", bool light = true)
    {
        var box = card.Length > 0 ? ui.Card(reward.texture, x - size / 2, y - size / 2, size, size, card) : ui.BoxAround(reward.texture, x, y, size, size);
        if (light) box.Picture("fx_flash", x, y - size * .13f, size * .95f).Color = Color.White.WithAlpha(.7f);
        box.Picture(reward.texture, x, y - size * .13f, size * .6f, size * .6f).KeepAspect = true;
        var amount = box.Text("", x, y + size * .285f, Theme.Strong with { Size = Math.Max(24, size * .17f) }, width: size * .84f);
        amount.MinSize = size * .09f;
        amount.Object.Name = AmountName;
        box.Object.SetAmount(reward);
        return box;
    }

    /// <summary>Says how much there is of it now.</summary>
    public static void SetAmount(this SceneObject tile, RegularData reward) => tile.Find(AmountName)!.Get<Label>()!.Text = reward.HowMuch;
}
