using Parlour.Game.Shell;

namespace Parlour.Game.Online;

/// <summary>What the game's servers bring into it. A build without addresses asks none of them.</summary>
static class OnlineParts
{
    public static void Register(GameApp app)
    {
        app.Single<Managers>().Add<ConnectionManager>();
        app.Single<Managers>().Add(_ => WebRequestManager.Instance.FetchRemoteSettings().Then(reply =>
        {
            if (reply.Value is { } texts) RemoteSettingsController.Instance.Take(texts);
            else if (Addresses.Current.RemoteSettings.Length > 0) app.Log.Warn($"The remote settings don't count: {reply.Error!.message}");
        }));
    }
}
