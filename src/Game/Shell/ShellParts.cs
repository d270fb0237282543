/*
 * Hooks the shell into the game: managers, conditions, the first two scenes and the windows. The
 * managers are only listed here; Core.InitCor has them created later, once the player's record and
 * the tables are loaded, so nothing in this method may count on a running manager.
 */
namespace Parlour.Game.Shell;

/// <summary>What the shell brings into the game.</summary>
static class ShellParts
{
    public static void Register(GameApp app)
    {
        var managers = app.Single<Managers>();
        // GetOrAdd keeps one that the object already carries, so there aren't two.
        managers.Add(on => on.GetOrAdd<Player.GlobalLogHandler>());
        managers.Add<WindowManager>();
        managers.Add<CooldownManager>();
        managers.Add<TimeManager>();
        managers.Add<AudioController>();
        managers.Add<TooltipManager>();
        managers.Add<LocalNotificationManager>();
        managers.Add<Player.KitAnalytics>();
        managers.Add<RemoteSettingsController>();
        managers.Add<VersionManager>();
        Reminders.AddOwn(Reminders.Instance);
        app.SetSingle<IPhrases>(Localizer.Instance);
        // Must be in place before the start-up calls DataResources.Load.
        DataResources.Instance.Readers["localization_data"] = Localizer.Instance.LoadBundleText;
        // Worked out when a condition is checked, not here: Id 2 gives "TitleScene", no scene
        // gives "". Renaming a SceneID member therefore changes what conditions have to say.
        app.Single<Requirements>().Register("currentscene", r => r.Is(((SceneID?)app.Scenes.Current?.Id).ToString() ?? ""));
        // There is one way to play so far.
        app.Single<Requirements>().Register("match3_mode", r => r.Is("Mode0"));
        // The first one is where the program begins.
        app.Scenes.Register(new((int)SceneID.InitScene, "init", InitSceneController.Build) { SpriteGroups = LoadingPicture.SpriteGroups });
        app.Scenes.Register(new((int)SceneID.TitleScene, "title", TitleSceneController.Build) { SpriteGroups = TitleSceneController.SpriteGroups });
        WInfo.Register(app);
        WConfirmation.Register(app);
        WLoading.Register(app);
        WChangeName.Register(app);
        WChangeLanguage.Register(app);
        WSettings.Register(app);
        WCredits.Register(app);
        DebugPanelController.Register(app);
        NewBeginning.Register(app);
        WUpdateApp.Register(app);
        GDPRUIController.Register(app);
        WReviewApp.Register(app);
        WSurvey.Register(app);
        WNotificationRequest.Register(app);
    }
}
