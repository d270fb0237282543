using Parlour.Game.Shell;

namespace Parlour.Game.Social;

/// <summary>One page of the team window. It is built when it shows for the first time.</summary>
abstract class TeamPanel : Component
{
    /// <summary>Width of the rows of its lists.</summary>
    protected const float RowWidth = 1110;

    protected static TeamManager Teams => TeamManager.Instance;

    /// <summary>What is said in place of anything that couldn't be fetched.</summary>
    public static string Unreachable => Phrases.Of("ui_no_internet", "The teams live online, and we can’t reach them just now.");

    protected WTeam Window => Object.GetAbove<WTeam>()!;

    public abstract void Build(Ui ui);

    /// <summary>Shows what is known now.</summary>
    public abstract void UpdateView();
}

/// <summary>A picture and some words in place of everything.</summary>
sealed class NoticePanel : TeamPanel
{
    public string Picture { get; init; } = "notice_offline";
    public Func<string> Words { get; init; } = () => Unreachable;

    public override void Build(Ui ui)
    {
        ui.Picture(Picture, 1020, 460, 700);
        ui.TextBox(Words(), 560, 720, 920, 160, new(36, Theme.Cocoa) { Font = "Roboto-Medium" });
    }

    public override void UpdateView() { }
}

/// <summary>Shows that the server is being asked. The other pages can be used meanwhile.</summary>
sealed class WaitingPanel : TeamPanel
{
    public override void Build(Ui ui) => ui.Spinner(1020, 590);

    public override void UpdateView() { }
}
