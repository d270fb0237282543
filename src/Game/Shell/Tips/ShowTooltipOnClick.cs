namespace Parlour.Game.Shell;

/// <summary>Lets a button explain itself, or the reward that a picture shows.</summary>
public sealed class ShowTooltipOnClick : Component
{
    /// <summary>Asked at each click, so that they come in the player's language.</summary>
    public Func<string> Title { get; set; } = () => "";
    public Func<string> Description { get; set; } = () => "";

    /// <summary>A picture that is named like a reward; it takes the place of the texts while it shows.</summary>
    public Image? Reward { get; set; }

    protected override void Created() => Object.Get<Button>()?.Clicked.Add(Show);

    void Show()
    {
        var reward = Reward is { Sprite: { } sprite, Object.ActiveInTree: true } ? NameOf(sprite.Name) : null;
        TooltipManager.Instance.ShowTooltip(Object, reward ?? Title(), reward == null ? Description() : "", theme: TooltipTheme.White);
    }

    static string NameOf(string picture)
    {
        var name = picture.Replace('_', ' ');
        try
        {
            if (Utilities.ParseRegular(name, ParseRegularFormat.Normal) is [var reward, ..]) name = reward.name;
        }
        // Not every picture is a reward; it still has a name.
        catch (FormatException) { }
        return Utilities.ToTitleCase(name);
    }
}
