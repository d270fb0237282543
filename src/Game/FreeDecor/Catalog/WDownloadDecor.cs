using System.Globalization;
using Parlour.Game.Decor;
using Parlour.Game.Shell;

namespace Parlour.Game.FreeDecor;

/// <summary>
/// Offers to download what a room needs, and shows how far that is. What is downloaded, and what follows, belongs to whoever opens it.
/// </summary>
public sealed class WDownloadDecor : WindowBase
{
    const float HeightWithoutPicture = 332;

    SceneObject roomBG = null!;
    Image picture = null!;
    Label roomNameText = null!, words = null!;
    Button downloadButton = null!, cancelButton = null!;
    ProgressBar downloadBar = null!;
    ClientRoomDataRow row = null!;
    Action download = () => { }, cancel = () => { };

    /// <summary>Set before the download starts; called at its end.</summary>
    public Action? OnDownloadComplete { get; set; }

    public float CurrentDownloadProgress { get; private set; }

    public static void Register(GameApp app) => Register<WDownloadDecor>(app, "AllScene/WDownloadDecor", (w, ui) =>
    {
        var panel = ui.Panel("Panel", 610, 172, 700, 736);
        w.roomNameText = panel.At(.5f, 1).Ribbon("", Theme.Teal, 520, 48);
        var card = panel.Card("Picture", 656, 274, 608, 374);
        var frame = card.Box("Frame", 668, 284, 584, 346);
        frame.Object.Add<ClipArea>(c => c.Shape = RoundedShape.Get(584, 346, 26));
        // A little larger than its frame, so that the strip of meadow below the room is cut off.
        w.picture = frame.Picture("client_bg_0", 960, 457, 652);
        w.roomBG = card.Object;
        // They keep to the lower edge where the panel is lower for want of a picture.
        var low = panel.At(.5f, 0);
        w.words = low.Text(Phrases.Of("download_room", "This room isn’t on your computer yet."), 960, 706, Theme.Body with { Size = 30 }, width: 600);
        w.words.MinSize = 22;
        w.cancelButton = low.Button("cancel", Utilities.ToTitleCase(Phrases.Of("cancel", "Cancel")), 810, 798, 260, Theme.Coral, 38);
        w.downloadButton = low.Button("download", Utilities.ToTitleCase(Phrases.Of("DOWNLOAD", "Download")), 1110, 798, 280, size: 38);
        w.downloadBar = low.Bar(690, 766, 540);
        w.downloadBar.Object.Active = false;
    });

    public void Init(ClientRoomDataRow room, Action downloadAction, Action cancelAction)
    {
        (row, download, cancel) = (room, downloadAction, cancelAction);
        roomNameText.Text = room.Name;
        var name = string.Create(CultureInfo.InvariantCulture, $"{(room.IsFree ? "free_decor_" : "")}client_bg_{room.RoomIdx}");
        if (App.Sprites.Find(name) is { } sprite) picture.Sprite = sprite;
        else
        {
            roomBG.Active = false;
            roomBG.Parent!.Rect!.Height = HeightWithoutPicture;
        }
    }

    // While it loads, there is nothing to go back to.
    public override bool OnBackPressed() => downloadBar.Object.Active;

    protected override void OnButton(string name)
    {
        if (name == "cancel") Close(cancel);
        else if (row.NeededVersion.Length > 0 && !Utilities.IsCurrentVersionEnough(row.NeededVersion))
            Core.windowManager.ShowWindow("AllScene/WUpdateApp", new WUpdateAppData(Phrases.Of("update_version_decor", "Please update the game to download the new decor!")));
        else
        {
            cancelButton.Object.Active = downloadButton.Object.Active = false;
            downloadBar.Object.Active = true;
            Show(0);
            download();
        }
    }

    /// <summary>Hears the progress of the download.</summary>
    public void OnDecorDataBundleDownload(int room, float progress)
    {
        CurrentDownloadProgress = progress;
        if (progress >= 1) OnDownloadComplete?.Invoke();
        else Show(progress);
    }

    void Show(float progress)
        => (words.Text, downloadBar.Value) = ($"{Phrases.Of("downloading", "Downloading")} {Phrases.Percent((int)(progress * 100))}", progress);
}
