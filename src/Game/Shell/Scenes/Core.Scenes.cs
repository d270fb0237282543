using System.Collections;

namespace Parlour.Game.Shell;

// The one way from scene to scene.
public sealed partial class Core
{
    /// <summary>A change of scenes is under way; another one can't begin.</summary>
    public static bool isLoadingScene => Instance.isLoading;

    bool isLoading;
    LoadingController? loading;

    /// <summary>The screen that covers a change of scenes.</summary>
    public static LoadingController loadingController => Instance.loading ??= LoadingController.Create(topLayerCanvas);

    /// <summary>The loading screen hides the scene, or is about to.</summary>
    public static bool isCovered => Instance.loading is { Object.Active: true };

    /// <summary>Whether a level's board stands; the level scene shows itself only then. Its owner answers.</summary>
    public Func<bool> IsFieldCreated { get; set; } = () => true;

    /// <summary>Whether all that the player's room shows is there; asked on the way from the title. Its owner answers.</summary>
    public Func<bool> IsRoomReady { get; set; } = () => true;

    /// <summary>
    /// Goes to another scene. It appears once it is ready and <paramref name="canProceedToNextScene"/> allows it; then
    /// <paramref name="onLoadComplete"/> runs. While a change is under way, a further one is ignored.
    /// </summary>
    public static void LoadScene(SceneID scene, Func<bool>? canProceedToNextScene = null, Action<float>? progressAction = null,
        Action? onLoadComplete = null, bool withLoadingScreen = false)
    {
        var core = Instance;
        if (core.isLoading) return;
        if (core.App.Scenes.Find((int)scene) is not { } info)
        {
            core.App.Log.Error($"There is no {scene}");
            return;
        }
        core.isLoading = true;
        windowManager.CloseAllWindow();
        TooltipManager.Instance.HideTooltipImmediately();
        core.StartTask(core.ChangeScene(info, canProceedToNextScene ?? (() => true), progressAction ?? (_ => { }), onLoadComplete ?? (() => { }), withLoadingScreen));
    }

    IEnumerator ChangeScene(SceneInfo scene, Func<bool> mayAppear, Action<float> report, Action complete, bool covered)
    {
        if (covered) loadingController.playAnimIn();
        yield return null;
        SceneLoad? load;
        while ((load = App.Scenes.Load(scene, permitted: false)) == null) yield return null;
        while (load.Progress < 1)
        {
            Report(load.Progress);
            yield return null;
        }
        Report(1);
        while (!Allowed())
        {
            yield return null;
            Report(1);
        }
        while (covered && loadingController.IsAnimating) yield return null;
        load.IsPermitted = true;
        yield return load;
        if (scene.Id is (int)SceneID.Match3Scene or (int)SceneID.TestingScene) yield return Wait.Until(IsFieldCreated);
        if (covered) loadingController.playAnimOut();
        yield return null;
        // From here on the player counts as having been here today.
        if (scene.Id == (int)SceneID.DecorScene) TimeManager.Instance.canUpdateLoginInfoToDB = true;
        Try($"After loading {scene.Name}", complete);
        DialogueEvent.Raise("scene_loaded");
        while (covered && loadingController.IsAnimating) yield return null;
        isLoading = false;

        void Report(float progress)
        {
            if (covered) loadingController.Picture.Progress = progress;
            Try($"Progress of {scene.Name}", () => report(progress));
        }

        bool Allowed()
        {
            var allowed = true;
            Try($"Permission for {scene.Name}", () => allowed = mayAppear());
            return allowed;
        }
    }
}
