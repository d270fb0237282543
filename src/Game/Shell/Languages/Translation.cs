namespace Parlour.Game.Shell;

/// <summary>Keeps a label in the player's language, also when that changes while it shows.</summary>
public sealed class Translation : Component
{
    /// <summary>What the label says, asked anew in each language.</summary>
    public Func<string> Says { get; set; } = () => "";

    protected override void Enabled()
    {
        Say();
        Localizer.Instance.Changed.Add(Say);
    }

    protected override void Disabled() => Localizer.Instance.Changed.Remove(Say);

    public void Say()
    {
        if (Object.Get<Label>() is { } label) label.Text = Says();
    }
}

public static class Translations
{
    /// <summary>Shows a phrase; the words given help out where no language has it.</summary>
    public static Label Translate(this Label label, string key, string fallback) => label.Translate(() => Phrases.Of(key, fallback));

    /// <summary>Shows a text that is put together of phrases.</summary>
    public static Label Translate(this Label label, Func<string> text)
    {
        if (label.Object.Get<Translation>() is { } known)
        {
            known.Says = text;
            known.Say();
        }
        else label.Object.Add<Translation>(t => t.Says = text);
        return label;
    }
}
