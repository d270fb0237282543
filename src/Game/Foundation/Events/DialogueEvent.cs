namespace Parlour.Game.Foundation;

/// <summary>Whatever happens that the story may wait for, such as "window_opened". Anybody may tell; the story listens.</summary>
public sealed class DialogueEvent
{
    readonly Signal<string> heard = new();

    public static Signal<string> Heard => GameApp.Current.Single<DialogueEvent>().heard;

    public static void Raise(string what) => Heard.Raise(what);
}
