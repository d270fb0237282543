namespace Parlour.Game.Shell;

/// <summary>
/// The application object: it outlives the scenes and holds what all of them share. Its files: the way from the start of the program to the
/// title, the managers, the change of scenes, the canvases over them, the block on input, and questions about the player.
/// </summary>
public sealed partial class Core : Singleton<Core>
{
    /// <summary>The start-up has ended: the player's record, the tables and all managers are there.</summary>
    public static bool alreadyInit => Instance.isStarted;

    /// <summary>The program ends; nobody needs to tidy up any more.</summary>
    public static bool isQuitting => GameApp.Current.IsQuitting;

    public static WindowManager windowManager => WindowManager.Instance;
    public static FeaturesManager featuresManager => GameApp.Current.Single<FeaturesManager>();

    protected override void Created() => App.SetSingle(this);

    // A fault in what others hand in must not stop the start or a change of scenes half-way.
    void Try(string what, Action action)
    {
        try { action(); }
        catch (Exception e) { App.Log.Error(what, e); }
    }
}
