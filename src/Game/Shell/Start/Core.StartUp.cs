using System.Collections;
using Parlour.Game.Player;

namespace Parlour.Game.Shell;

// From the start of the program to the moment when everything is there.
public sealed partial class Core
{
    bool isInitializing, isStarted;
    GameConfig? config;

    /// <summary>Says what comes next: "player_data", "data_resources", "managers". A frame is drawn before it begins.</summary>
    public static Signal<string> OnCoreInitEvent => Instance.announced;
    readonly Signal<string> announced = new();

    /// <summary>What this build is made of; null until the start-up has read it.</summary>
    public static GameConfig? gameConfig => Instance.config;

    /// <summary>Runs the start-up, once; <see cref="alreadyInit"/> tells its end. Without a record a new player begins.</summary>
    public static void Init(PlayerData? playerData)
    {
        var core = Instance;
        if (core.isStarted || core.isInitializing) return;
        core.isInitializing = true;
        core.StartTask(core.InitCor(playerData));
    }

    IEnumerator InitCor(PlayerData? record)
    {
        // Nothing is saved before the record has all that the tables ask for.
        var saved = App.Single<SavedGame>();
        saved.IsStarted = () => isStarted;
        StartTask(TellOfRefusal(saved));

        config = new GameConfig();
        EventBus.Instance.TriggerEvent("add_commit_id", new EventBusData.CommitIdData(config.GetBuildConfig().Label));

        yield return Announce("player_data");
        var isNew = record == null;
        SaveManager.Init(record);
        SaveManager.playerData.todayTotalSession++;
        ChooseWindow(isNew);
        ChooseLanguage();

        yield return Announce("data_resources");
        // A table that fails ends its own task only; the start goes on without it.
        yield return StartTask(DataResources.Instance.Load());
        SaveManager.ModifyLoadedVariables(SaveManager.playerData);

        yield return Announce("managers");
        App.Single<Managers>().Create(this);

        isInitializing = false;
        isStarted = true;
        SaveManager.SaveGame();
        if (saved.LoadOutcome is LoadOutcome.Restored or LoadOutcome.Found or LoadOutcome.Lost) StartTask(TellOfDamage(saved.LoadOutcome));
    }

    // The player must know why something is missing, as soon as there is a scene to read it on.
    IEnumerator TellOfDamage(LoadOutcome outcome)
    {
        yield return Wait.Until(() => CanBeTold);
        windowManager.ShowInfo(outcome switch
        {
            LoadOutcome.Found => new(Phrases.Of("save_found", "Your saved game is back"),
                Phrases.Of("save_found_info", "It couldn’t be opened for a while, and now it can. What you played in between is kept beside it."), Plate.Save),
            LoadOutcome.Restored => new(Phrases.Of("save_damaged", "Saved game damaged"),
                Phrases.Of("save_restored", "We went back to the moment just before. Only your last steps may be missing."), Plate.Save),
            _ => new(Phrases.Of("save_damaged", "Saved game damaged"),
                Phrases.Of("save_lost", "It couldn’t be read, so the story starts over. The damaged file is kept beside the new one."), Plate.Save),
        });
    }

    IEnumerator TellOfRefusal(SavedGame saved)
    {
        yield return Wait.Until(() => saved.IsRefused && isStarted && CanBeTold && windowManager.currentActiveWindow == null && !saved.IsDialogueRunning());
        windowManager.ShowInfo(new(Phrases.Of("save_refused", "Your game can’t be saved"),
            Phrases.Of("save_refused_info", "The disk is full or can’t be written to. Play on: we keep trying, and save as soon as it works."), Plate.Save));
    }

    bool CanBeTold => !isLoading && App.Scenes.Current is { Id: not (int)SceneID.InitScene };

    IEnumerator Announce(string status)
    {
        announced.Raise(status);
        yield return null;
    }

    // The first start leaves the window as it opened; later ones bring back what the player chose.
    void ChooseWindow(bool isNew)
    {
        var record = SaveManager.playerData;
        if (isNew) record.isWindowed = !App.Platform.FullScreen;
        else App.Platform.FullScreen = !record.isWindowed;
        UpdateCursor();
        App.Screen.Resized.Remove(KeepWindowChoice);
        App.Screen.Resized.Add(KeepWindowChoice);
    }

    // A key changes to the whole screen and back, too.
    void KeepWindowChoice()
    {
        if (SaveManager.playerData.isWindowed != App.Platform.FullScreen) return;
        SaveManager.playerData.isWindowed = !App.Platform.FullScreen;
        SaveManager.SaveGame();
    }
}
