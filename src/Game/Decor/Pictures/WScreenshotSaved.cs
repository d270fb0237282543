using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>A picture of a room, where it was kept, and what follows when the player has seen it.</summary>
public sealed record ScreenshotData(string filePath, Sprite? sprite, Action? closedAction = null);

/// <summary>Shows a picture of the finished room like a print. Like all pictures of the show, it goes at a press anywhere.</summary>
public sealed class WScreenshotSaved : WindowBase, IPressable
{
    const float Width = 1120, Height = 630;

    Image photo = null!;
    Label descText = null!;
    ScreenshotData data = new("", null);

    public static void Register(GameApp app) => Register<WScreenshotSaved>(app, "Decor/WScreenshotSaved", (window, ui) =>
    {
        ui.Object.Add<HitArea>();
        var print = ui.Card("Print", 350, 96, Width + 100, Height + 236);
        print.Object.LocalRotation = -1.5f;
        var frame = print.Box("Frame", 400, 146, Width, Height);
        // A turned picture has ragged edges; a shape has soft ones.
        frame.Object.Add<ClipArea>(c => c.Shape = RoundedShape.Get(560, 315, 12));
        window.photo = frame.Stretched("client_bg_0", 400, 146, Width, Height);
        window.photo.Object.Name = "Photo";
        print.Text(ClientRoomData.Instance.Find(DecorManager.CurrentRoom)?.Name ?? "", 960, 838, Theme.Heading with { Size = 46 }, width: 900).Object.Name = "Title";
        window.descText = print.TextBox("", 420, 868, 1080, 72, Theme.Note);
        window.descText.Object.Name = "Where";
        ui.PictureButton("close", "btn_close", 1568, 124, 88);
        ShowStage.Prompt(ui);
    });

    // The story may wait behind it, which would keep Escape for itself.
    protected override void Created() => App.Input.BackHandlers.Add(BackFloor.Story, GoOn);

    protected override void Destroyed() => App.Input.BackHandlers.Remove(GoOn);

    bool GoOn()
    {
        if (!WindowController.isTweening) Close();
        return true;
    }

    void IPressable.Pressed(PointerPress press) { }

    void IPressable.Released(PointerPress press, bool click)
    {
        if (click) GoOn();
    }

    public override void InitWithData(object data)
    {
        this.data = (ScreenshotData)data;
        // A high window has more above and below than the print.
        if (this.data.sprite != null) photo.Sprite = this.data.sprite.Middle(Width / Height);
        descText.Literal = true;
        descText.Text = this.data.filePath.Length > 0 ? $"{Phrases.Of("screenshot_path", "Your picture is here:")}\n{this.data.filePath}" : "";
    }

    public override void OnWindowClosed()
    {
        data.closedAction?.Invoke();
        Screenshot.Instance.ClearLastScreenshotTextureData();
    }
}
