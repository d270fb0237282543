using System.Collections;
using Parlour.Game.Decor;
using Parlour.Game.Shell;

namespace Parlour.Game.FreeDecor;

/// <summary>On the way from the title: fetches what the free room lacks, if the server has named anything.</summary>
public sealed class FreeDecorCheck
{
    const float LongestWait = 3;

    /// <summary>False if the player has closed the window and stays on the title.</summary>
    public bool MayEnter { get; private set; } = true;

    public IEnumerator Run()
    {
        bool? hasNews = null;
        FreeDecorDownloads.Instance.InitDownloadId(answered => hasNews = answered);
        // Only the free room needs what is new.
        if (!FreeDecorSceneController.IsHere || ClientRoomData.Instance.Current is not { } room) yield break;
        var end = GameApp.Current.Time.RealNow + LongestWait;
        yield return Wait.Until(() => hasNews != null || GameApp.Current.Time.RealNow > end);
        var ids = FreeDecorDownloads.FreeDecorAssetCanDownload(room.RoomIdx);
        // Without the server, or with a slow one, the room is what it was.
        if (hasNews != true || ids.Count == 0) yield break;
        bool isDone = false, isClosed = false;
        var window = Core.windowManager.ShowWindow("AllScene/WDownloadDecor").Get<WDownloadDecor>()!;
        window.Init(room, Download, () =>
        {
            RoomAccess.MoveTo(0);
            isDone = true;
        });
        yield return Wait.Until(() => isDone || (isClosed |= !window.IsAlive));
        // What "Cancel" does comes in the frame in which the window goes.
        if (!isDone) yield return null;
        MayEnter = isDone;

        void Download()
        {
            var downloads = FreeDecorDownloads.Instance;
            downloads.FreeDecorBundleDownload.Add(window.OnDecorDataBundleDownload);
            window.OnDownloadComplete = () =>
            {
                downloads.FreeDecorBundleDownload.Remove(window.OnDecorDataBundleDownload);
                isDone = true;
                window.WindowController.CloseWindow();
            };
            if (!downloads.isDownloadFreeDecorAsset) downloads.DownloadFreeDecorDataAsset(ids, room.RoomIdx);
        }
    }
}
