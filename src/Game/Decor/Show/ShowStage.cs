using System.Collections;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>The whole screen while a room is presented: a curtain of black, a caption, and a tap that goes on.</summary>
sealed class ShowStage : Component, IPressable
{
    const float Fades = .8f;

    Image black = null!;
    Label caption = null!;
    SceneObject prompt = null!;
    bool isTapped;

    /// <summary>What lies between the room and the caption.</summary>
    public Ui back { get; private set; }

    public static ShowStage Create()
    {
        var o = new SceneObject("Show") { Rect = UiRect.Fill() };
        Core.topLayerCanvas.AddChild(o);
        return o.Add<ShowStage>();
    }

    protected override void Created()
    {
        Object.Add<HitArea>();
        var ui = new Ui(Object);
        back = ui.Box("Back", 0, 0, ScreenSpace.BaseWidth, ScreenSpace.BaseHeight);
        var title = ui.At(.5f, 1).Box("Caption", 660, 60, 600, 100);
        caption = title.Ribbon("", Theme.Teal, 560, 60);
        title.Object.Active = false;
        prompt = Prompt(ui.At(.5f, 0));
        prompt.Active = false;
        var curtain = Object.AddChild("Curtain");
        curtain.Rect = UiRect.Fill();
        black = curtain.Add<Image>(i => (i.SpriteName, i.Color) = ("white", Color.Black));
        curtain.Opacity = 0;
        // Whoever told of the finished room still keeps the player from everything else.
        Core.SetUnblockableObject(Object);
        App.Input.BackHandlers.Add(BackFloor.Story, Back);
    }

    protected override void Destroyed()
    {
        Core.RemoveUnblockableObject(Object);
        App.Input.BackHandlers.Remove(Back);
    }

    // Escape goes on like a tap; it must not reach what lies below.
    bool Back()
    {
        if (!Object.ActiveInTree) return false;
        isTapped = true;
        return true;
    }

    public Wait Darken() => black.Object.FadeTo(1, Fades).InRealTime();

    public Wait Lighten() => black.Object.FadeTo(0, Fades).InRealTime();

    /// <summary>Writes on the ribbon; nothing takes it away.</summary>
    public void Say(string words)
    {
        caption.Object.Parent!.Active = words.Length > 0;
        caption.Text = words;
        caption.Object.Parent.LocalScale = new(.7f);
        caption.Object.Parent.ScaleTo(1, .35f).WithEase(Ease.OutBack).InRealTime();
    }

    /// <summary>Asks for a tap and waits for it.</summary>
    public IEnumerator Tap()
    {
        isTapped = false;
        prompt.Active = true;
        yield return Wait.Until(() => isTapped);
        prompt.Active = false;
    }

    /// <summary>"Press anywhere to go on", pulsing at the foot of a picture.</summary>
    public static SceneObject Prompt(Ui ui)
    {
        var prompt = ui.Text(Phrases.Of("ui_continue_hint", "Press anywhere to go on"), 960, 1006, Theme.OnColor(44, "#3A1020"), width: 1200).Object;
        prompt.FadeTo(.45f, .8f).Loop(-1, backAndForth: true).InRealTime();
        return prompt;
    }

    void IPressable.Pressed(PointerPress press) { }

    void IPressable.Released(PointerPress press, bool click)
    {
        if (!click || !prompt.Active) return;
        App.UiSounds.Raise("button_click");
        isTapped = true;
    }
}
