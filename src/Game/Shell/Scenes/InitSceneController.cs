using System.Collections;
using System.Globalization;
using Parlour.Game.Levels;
using Parlour.Game.Player;

namespace Parlour.Game.Shell;

/// <summary>The first screen: starts the start-up with the saved game, shows how far it is, and goes on to the title.</summary>
public sealed class InitSceneController : Component
{
    /// <summary>What is said under the bar: the phrase, and the words for a language that lacks it.</summary>
    static readonly Dictionary<string, (string Key, string Fallback)> Texts = new()
    {
        ["player_data"] = ("fetch_save_data", "LOADING SAVE DATA..."),
        ["data_resources"] = ("check_resource_data", "CHECKING RESOURCE DATA..."),
        ["managers"] = ("set_resource_data", "SETTING UP RESOURCES..."),
        ["final"] = ("loading_txt", "LOADING..."),
        ["download"] = ("updating_content", "UPDATING CONTENT..."),
    };

    // Shares of the bar: the statuses of the start-up, then the title.
    const float Step = .15f, TitleFrom = .6f;

    LoadingPicture picture = null!;
    Label commitIdText = null!;

    public static void Build(SceneObject scene)
    {
        var canvas = new SceneObject("Canvas");
        canvas.Add<Canvas>(c => c.SortingLayer = "UI Canvas");
        scene.AddChild(canvas);
        scene.Add<InitSceneController>();
    }

    protected override void Created()
    {
        var canvas = Object.Find("Canvas")!;
        picture = LoadingPicture.Create(canvas);
        commitIdText = new Ui(canvas).At(1, 0).Text("", 1900, 1060, new TextStyle(20, new Color(1, 1, 1, .6f)) { Font = "Roboto-Medium" }, Align.End);
        if (Core.alreadyInit) commitIdText.Text = Core.gameConfig!.GetBuildConfig().commitID;
        EventBus.Instance.Subscribe<EventBusData.CommitIdData>("add_commit_id", AddCommitId);
        Core.OnCoreInitEvent.Add(OnStatus);
    }

    protected override void Start()
    {
        if (!Core.alreadyInit) Core.Init(SaveManager.LoadGame());
        StartTask(LoadNextScene());
    }

    protected override void Destroyed()
    {
        EventBus.Instance.Unsubscribe<EventBusData.CommitIdData>("add_commit_id", AddCommitId);
        Core.OnCoreInitEvent.Remove(OnStatus);
    }

    IEnumerator LoadNextScene()
    {
        yield return Wait.Until(() => Core.alreadyInit);
        ChangeLoadingText("final");
        var options = App.SingleOrNone<GameOptions>() ?? new();
        if (options.SkipsTitle)
        {
            // Otherwise the title asks for this.
            var isReady = false;
            Core.InitAmazonRequiredManagers(() => isReady = true);
            yield return Wait.Until(() => isReady);
        }
        Core.LoadScene(First(options), () => picture.IsFull, progress => picture.Progress = TitleFrom + (1 - TitleFrom) * progress);
    }

    static SceneID First(GameOptions options)
    {
        if (options.Level is { } level) ComeThatFar(int.TryParse(level, CultureInfo.InvariantCulture, out var number) ? number : AllKindsOpen);
        if (options.StartsInRoom) return SceneID.DecorScene;
        if (options.Level == null) return SceneID.TitleScene;
        LevelData.Instance.TryOut(options.Level);
        return SceneID.Match3Scene;
    }

    // Levels of other kinds are open from here on.
    const int AllKindsOpen = 60;

    // A new player who begins in a later level would otherwise be told there how the first one works.
    static void ComeThatFar(int level)
    {
        var record = SaveManager.playerData;
        if (record.publicData.currentLevelPlayed > 0) return;
        record.publicData.currentLevelPlayed = level - 1;
        if (level > 1) record.privateData.dialogueShowed = [.. record.privateData.dialogueShowed.Select(_ => true)];
    }

    void OnStatus(string status)
    {
        ChangeLoadingText(status);
        picture.Progress += Step;
    }

    /// <summary>Says what is being done; a status without words leaves the text as it is.</summary>
    void ChangeLoadingText(string status)
    {
        if (Texts.TryGetValue(status, out var text)) picture.Text.Text = Phrases.Of(text.Key, text.Fallback);
    }

    void AddCommitId(EventBusData.CommitIdData data) => commitIdText.Text = data.CommitId;
}
