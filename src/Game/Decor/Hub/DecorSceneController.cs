using Parlour.Game.FreeDecor;
using Parlour.Game.Levels;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>
/// The room screen, between the levels: the room, and around it the ways to everything else. Its files: the panels around the room, their
/// buttons and top bar, what awaits the player, and the way into a level. Other parts of the game add to it through <see cref="Hub"/>.
/// </summary>
public sealed partial class DecorSceneController : Component, IButtonListener
{
    SceneObject scene = null!;

    /// <summary>The running scene's, or null outside of the room.</summary>
    public static DecorSceneController? Current => GameApp.Current.SingleOrNone<DecorSceneController>();

    /// <summary>The room itself, and the shop over it; null in the free room.</summary>
    public DecorController? decorController { get; private set; }
    public DecorShopManager? decorShopManager { get; private set; }

    /// <summary>The free room; null in those that are furnished by plan.</summary>
    public FreeDecorSceneController? freeDecorSceneController { get; private set; }

    /// <summary>The player is choosing or arranging furniture, or looks at somebody else's, so what stands around the room stays away.</summary>
    public bool WantsOnlyRoom => decorShopManager is { IsOpen: true } || freeDecorSceneController is { DecorItemSelected: not null } || isVisitFreeDecor;

    /// <summary>Another player's free room shows.</summary>
    public bool isVisitFreeDecor => FreeDecorVisit.IsRunning;

    /// <summary>Shows the free room of another player, if their picture of it can be had.</summary>
    public void VisitFreeDecor(string userId, string playerName, Sprite? portrait) => FreeDecorVisit.Begin(this, userId, playerName, portrait);

    public static void Build(SceneObject scene)
    {
        var eye = scene.AddChild("Room camera");
        eye.Add<Camera>();
        eye.Add<CameraFitScreen>();
        var canvas = new SceneObject("Canvas");
        canvas.Add<Canvas>(c => c.SortingLayer = "UI Canvas");
        scene.AddChild(canvas);
        canvas.Add<DecorSceneController>(c => c.scene = scene);
    }

    protected override void Created()
    {
        App.SetSingle(this);
        Hub.Instance.SessionCount++;
        LevelData.Instance.Kind = null;
        EnterRoom();
        App.Input.BackHandlers.Add(BackFloor.Scene, Back);
    }

    protected override void Start()
    {
        TweenInAllPanel();
        App.Delays.Every(this, "top bar", 0, 1, () =>
        {
            // Nothing begins or ends under a player who is on the way into a level.
            if (isLoadingM3) return;
            Hub.Instance.EachSecond.Raise();
            UpdateView();
        });
        foreach (var step in Hub.Instance.StartSteps) Try(step);
    }

    protected override void Destroyed()
    {
        App.Input.BackHandlers.Remove(Back);
        if (Current != this) return;
        App.SetSingle<DecorSceneController>(null);
        App.Single<FlyTo.Shelf>().Place = null;
    }

    void EnterRoom()
    {
        var room = DecorManager.CurrentRoom;
        ClientRoomData.Instance.CheckSeasonalRoom(FreeDecorSceneController.IsHere ? -1 : room);
        BuildInterface();
        HoldBackEarned();
        if (FreeDecorSceneController.IsHere) freeDecorSceneController = FreeDecorSceneController.Create(scene, this);
        else
        {
            decorController = DecorController.Create(scene, room);
            decorShopManager = DecorShopManager.Create(scene, this, decorController);
        }
        UpdateView();
        PlayRoomMusic();
    }

    /// <summary>The room's own track; for a window that had another one.</summary>
    public void PlayRoomMusic() => AudioController.Instance.PlayMusic(ClientRoomData.Instance.Current?.Music ?? "");

    /// <summary>A fault in what another part added must not take the room away.</summary>
    void Try(Action<DecorSceneController> step)
    {
        try { step(this); }
        catch (Exception e) { App.Log.Error("Room screen", e); }
    }
}
