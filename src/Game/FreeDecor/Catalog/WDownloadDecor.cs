using System.Globalization;
using Parlour.Game.Decor;
using Parlour.Game.Shell;

namespace Parlour.Game.FreeDecor;

/// <summary>
/// Offers to download what a room needs, and shows how far that is. What is downloaded, and what follows, belongs to whoever opens it.
/// </summary>
public sealed class WDownloadDecor : WindowBase
{
    const float HeightWithoutPicture = 425;

    SceneObject roomBG = null!, downloadPanel = null!;
    Image picture = null!;
    Label roomNameText = null!, downloadPanelText = null!;
    Button downloadButton = null!, cancelButton = null!;
    ProgressBar downloadBar = null!;
    ClientRoomDataRow row = null!;
    Action download = () => { }, cancel = () => { };

    /// <summary>Set before the download starts; called at its end.</summary>
    public Action? OnDownloadComplete { get; set; }

    public float CurrentDownloadProgress { get; private set; }

    public static void Register(GameApp app) => Register<WDownloadDecor>(app, "AllScene/WDownloadDecor", (w, ui) =>
    {
        var panel = ui.Panel("Panel", 610, 180, 700, 720);
        w.roomNameText = panel.At(.5f, 1).Ribbon("", Theme.Teal, 520);
        var frame = panel.Box("Picture", 666, 290, 588, 350);
        frame.Object.Add<ClipArea>(c => c.Shape = RoundedShape.Get(588, 350, 34));
        w.picture = frame.Stretched("client_bg_0", 649, 290, 622, 350);
        w.roomBG = frame.Object;
        // They keep to the lower edge where the panel is lower for want of a picture.
        var low = panel.At(.5f, 0);
        w.cancelButton = low.Button("cancel", Utilities.ToTitleCase(Phrases.Of("cancel", "Cancel")), 810, 770, 260, Theme.Coral);
        w.downloadButton = low.Button("download", Utilities.ToTitleCase(Phrases.Of("DOWNLOAD", "Download")), 1110, 770, 280);
        var progress = low.Box("Progress", 680, 700, 560, 140);
        w.downloadPanelText = progress.Text("", 960, 724, Theme.Strong, width: 540);
        w.downloadBar = progress.Bar(690, 760, 540);
        w.downloadPanel = progress.Object;
        progress.Object.Active = false;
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
    public override bool OnBackPressed() => downloadPanel.Active;

    protected override void OnButton(string name)
    {
        if (name == "cancel") Close(cancel);
        else if (row.NeededVersion.Length > 0 && !Utilities.IsCurrentVersionEnough(row.NeededVersion))
            Core.windowManager.ShowWindow("AllScene/WUpdateApp", new WUpdateAppData(Phrases.Of("update_version_decor", "Please update the game to download the new decor!")));
        else
        {
            cancelButton.Object.Active = downloadButton.Object.Active = false;
            downloadPanel.Active = true;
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
        => (downloadPanelText.Text, downloadBar.Value) = (string.Create(CultureInfo.InvariantCulture, $"{Phrases.Of("downloading", "Downloading")} {(int)(progress * 100)}%"), progress);
}
