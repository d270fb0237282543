using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Dialogue;

/// <summary>All that the story shows, over the scene. A tap anywhere on it goes on, where the row allows that.</summary>
sealed class DialogueLayer : Component, IPressable, IButtonListener
{
    const int OverWindows = 1, UnderWindows = -1;

    DialogueManager manager = null!;
    HitArea tap = null!;
    CinemaBars bars = null!;
    ConversationView conversation = null!;
    ChatView chat = null!;
    TutorialView tutorial = null!;
    Button skip = null!;
    bool isFreed;
    double newUntil;

    public Pointers Pointers { get; private set; } = null!;

    public static DialogueLayer Create(DialogueManager manager)
    {
        // Input that is blocked lets pass what bears this name.
        var layer = new SceneObject(nameof(DialogueManager)) { Rect = UiRect.Fill() };
        layer.Add<Canvas>(c => c.SortingLayer = Core.overlayCanvas.Get<Canvas>()!.SortingLayer);
        var made = layer.Add<DialogueLayer>(l => l.manager = manager);
        Core.overlayCanvas.AddChild(layer);
        return made;
    }

    protected override void Created()
    {
        tap = Object.Add<HitArea>();
        tap.CatchesPointer = false;
        Pointers = Add<Pointers>("Pointers");
        bars = Add<CinemaBars>("Bars");
        conversation = Add<ConversationView>("Conversation");
        chat = Add<ChatView>("Chat");
        tutorial = Add<TutorialView>("Tutorial");
        var corner = new Ui(Object.AddChild("Corner").Add<LargerWhenHigh>().Object).At(1, 1);
        skip = corner.Button("skip", "", 1773, 122, 250, Theme.Teal, 36, 78);
        skip.Caption!.Translate("ui_skip", "Skip");
        var words = skip.Caption!.Object.Rect!;
        (words.AnchoredPosition, words.Width) = (words.AnchoredPosition - new System.Numerics.Vector2(26, 0), 160);
        corner.Inside(skip).Picture("icon_skip", 1856, 118, 48);
        Hide();
    }

    T Add<T>(string name) where T : Component, new()
    {
        var o = Object.AddChild(name);
        o.Rect = UiRect.Fill();
        return o.Add<T>();
    }

    /// <summary>A tap anywhere goes on, and the row says so.</summary>
    public bool HasTap
    {
        get => tap.CatchesPointer;
        set
        {
            tap.CatchesPointer = value;
            tutorial.ShowsTap = value;
        }
    }

    void IPressable.Pressed(PointerPress press)
    {
        if (!HasTap || Core.isLoadingScene) return;
        // Who presses too early sees all the words first, and misses none.
        var speaker = Object.GetAllBelow<Spoken>(inactive: false).FirstOrDefault(s => s.IsSpeaking);
        if (speaker != null || App.Time.RealNow < newUntil)
        {
            speaker?.Stop();
            newUntil = 0;
        }
        else if (isFreed) manager.GoOn();
        else manager.NextDialogue();
    }

    void IPressable.Released(PointerPress press, bool click) { }

    void IButtonListener.ButtonPressed(string name)
    {
        manager.Skip();
        // One press too many is meant neither for what the story shows next, which passes a block, nor for what lies behind it.
        StartTask(Calm.DropStrayTaps(Object));
        manager.StartTask(Calm.DropStrayTaps());
    }

    // Nobody may be stuck at something that can't be done: then a tap goes on.
    protected override void Update()
    {
        if (isFreed || !Pointers.IsOutOfReach) return;
        App.Log.Warn("A tutorial waits for something that can't be pressed; a tap goes on");
        isFreed = HasTap = true;
        Object.Get<Canvas>()!.Order = Core.overlayCanvas.Get<Canvas>()!.Order + OverWindows;
    }

    public void Show(DialogueDataRow row)
    {
        isFreed = false;
        newUntil = App.Time.RealNow + Spoken.Least;
        Object.Get<Canvas>()!.Order = Core.overlayCanvas.Get<Canvas>()!.Order + (row.AboveWindow ? OverWindows : UnderWindows);
        var player = SaveManager.playerData.publicData.playerName is { Length: > 0 } name ? name : Phrases.Of("guest", "stranger");
        var text = row.Says(player);
        var (isTalk, isChat) = (row.IsConversation && !row.IsChat, row.IsChat);
        bars.Show(row.IsConversation);
        conversation.Object.Active = isTalk;
        chat.Object.Active = isChat;
        tutorial.Object.Active = !row.IsConversation;
        skip.Object.Active = row.IsConversation;
        Pointers.Show(row);
        if (isChat) chat.Say(row, text);
        else if (isTalk) conversation.Say(row, text);
        else tutorial.Say(row, text, Pointers);
    }

    /// <summary>Takes the row away until the next one.</summary>
    public void Hide()
    {
        Pointers.Clear();
        bars.Show(false);
        conversation.Object.Active = chat.Object.Active = tutorial.Object.Active = skip.Object.Active = false;
    }

    /// <summary>Begins the closing movement, and says how many seconds it takes.</summary>
    public float Close()
    {
        const float talk = .7f, hint = .2f;
        Pointers.Clear();
        skip.Object.Active = false;
        var isTalk = conversation.Object.Active || chat.Object.Active;
        if (conversation.Object.Active) conversation.Leave(talk);
        if (chat.Object.Active) chat.Leave(talk);
        if (tutorial.Object.Active) tutorial.Leave(hint);
        bars.Close(talk);
        return isTalk ? talk : hint;
    }
}
