using Parlour.Game.Board;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Boosters;

/// <summary>The boosters beside the board, or in a row below it where the window is high.</summary>
public sealed class BoosterPanel : Component
{
    const float Width = 196, Length = 700, Ends = 48, Apart = 163;

    public List<BoosterButton> allButtons { get; } = [];

    /// <summary>A place for one more offer, at the panel's end.</summary>
    public SceneObject beside { get; private set; } = null!;

    public static BoosterPanel Create(Ui ui)
    {
        var panel = ui.Panel("Panel", ui.Corner.X, ui.Corner.Y, Width, Length, "window_small");
        return panel.Object.Add<BoosterPanel>(p =>
        {
            p.beside = panel.Box("Beside", panel.Corner.X, panel.Corner.Y, BoosterAdsButton.Width, 92).Object;
            foreach (var template in GameApp.Current.Single<Content>().GetTemplateList<IMultipleUseBooster>()) p.allButtons.Add(BoosterButton.Create(panel, template));
        });
    }

    protected override void Created()
    {
        Arrange();
        App.Screen.Resized.Add(Arrange);
    }

    protected override void Destroyed() => App.Screen.Resized.Remove(Arrange);

    void Arrange()
    {
        var lies = App.Screen.IsHigh;
        Object.Rect!.Size = lies ? new(Length, Width) : new(Width, Length);
        // Beside the row there is less room, but all is larger.
        beside.Rect!.AnchoredPosition = lies ? new(Length / 2 + 142, 0) : new(0, -Length / 2 - 54);
        beside.LocalScale = new(lies ? .8f : 1);
        var apart = Math.Min(Apart, (Length - Ends) / allButtons.Count);
        for (var i = 0; i < allButtons.Count; i++)
        {
            var along = (i - (allButtons.Count - 1) / 2f) * apart;
            allButtons[i].Object.LocalScale = new(apart / Apart);
            allButtons[i].Object.Rect!.AnchoredPosition = lies ? new(along, 2) : new(0, -along + 2);
        }
    }

    public void Follow(Level level, BoosterController controller)
    {
        foreach (var b in allButtons) b.Follow(level, controller);
    }

    public BoosterButton Find(BoosterID id) => allButtons.Find(b => b.ID == id)!;

    /// <summary>Reminds of the boosters that the player owns, one after the other.</summary>
    public void TweenAllBoosters()
    {
        for (var i = 0; i < allButtons.Count; i++) allButtons[i].Remind(i * .5f);
    }
}
