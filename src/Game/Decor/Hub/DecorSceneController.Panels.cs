using Parlour.Game.Economy;
using Parlour.Game.Levels;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

// What stands around the room, and how it makes way.
public sealed partial class DecorSceneController
{
    HubPanels panels = null!;
    HubButtons[] buttons = [];
    StarBoxView starBox = null!;
    ChestView chest = null!;
    Label level = null!;
    LivesController lives = null!;

    /// <summary>The play button.</summary>
    public SceneObject playButton { get; private set; } = null!;

    /// <summary>The place for whatever else keeps to the edges of the screen.</summary>
    internal SceneObject Around => panels.Around;

    /// <summary>Everything around the room is on its way in.</summary>
    public bool isUIAnimatingIn => panels.IsEntering;

    void BuildInterface()
    {
        panels = new(Object);
        (lives, prestigePanel) = CounterRow.Create(panels.Top, HasWindow("Decor/WShop"));
        panels.Top.At(1, 1).RoundButton("settings", "teal", "icon_gear", 1874, 48, 84);
        starBox = new(FillingBox.Create(panels.Top.At(1, 1), "star_box", "star_box", 1680));
        chest = new(FillingBox.Create(panels.Top.At(1, 1), "treasure_chest", "chest_icon", 1546));
        buttons =
        [
            HubButtons.Create(panels.Left, HubSide.Left, 76, 168, 104, 136, room: 7),
            HubButtons.Create(panels.Right, HubSide.Right, 1844, 168, 104, 128, room: 6),
            HubButtons.Create(panels.Bottom.At(0, 0), HubSide.Bottom, 230, 960, 96, 112, room: 11, roomWhenHigh: 5),
        ];
        var corner = panels.Bottom.At(1, 0);
        // After the last level come harder ones, which the button says with its colour.
        var play = corner.BigButton("play", "", 1624, 986, hard: HasPlayedAllLevels, "icon_play");
        play.Caption!.Translate("ui_play", "Play");
        playButton = play.Object;
        // Boosters go where they will be used; the window before a level has a play button, too.
        App.Single<FlyTo.Shelf>().Place = type => (type is RegularType.Lives or RegularType.InfiniteLife ? lives.icon.Object : Core.windowManager.topWindow?.FindDeep("play") ?? playButton).ScreenPoint;
        level = corner.Backed("Level", "tag", 1549, 882, 150, 52).Text("", 1624, 905, new(25, Theme.Cocoa), width: 130);
        level.MinSize = 14;
    }

    bool HasWindow(string path) => App.Templates.Has(WindowManager.Folder + path);

    /// <summary>Brings everything that can change by itself up to date; also runs each second.</summary>
    public void UpdateView()
    {
        level.Text = LevelData.Instance.Normal.Title();
        foreach (var side in buttons) side.UpdateView();
        // A star or point that still flies there isn't counted yet.
        if (blockClick) return;
        starBox.UpdateView();
        chest.UpdateView();
        prestigePanel.UpdateView();
    }

    public void TweenInAllPanel() => panels.TweenIn(OnTweenInComplete);

    public void TweenOutAllPanel(Action? onComplete = null) => panels.TweenOut(onComplete);

    /// <summary>Leaves nothing but the room, for a window that wants the whole screen.</summary>
    public void TweenOutAllUI()
    {
        decorShopManager?.HideDecorSelection(andShowHub: false);
        decorShopManager?.HideDecorBubbleAndLine(true);
        TweenOutAllPanel();
    }

    public void TweenInAllUI()
    {
        if (freeDecorSceneController is { DecorItemSelected: not null } || isVisitFreeDecor) return;
        TweenInAllPanel();
        decorShopManager?.ShowDecorBubbleAndLine();
    }
}
