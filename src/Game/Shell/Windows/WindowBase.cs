namespace Parlour.Game.Shell;

/// <summary>
/// Base of every window. To write one, derive from this class and register it with the function that builds its look:
/// <code>
/// public sealed class WCredits : WindowBase
/// {
///     Label text = null!;
///
///     public static void Register(GameApp app) =&gt; Register&lt;WCredits&gt;(app, "AllScene/WCredits", (window, ui) =&gt;
///     {
///         var panel = ui.Panel("Panel", 560, 190, 800, 700);      // places as in the drawings, see Ui and Kit
///         panel.Ribbon("Credits");
///         panel.CloseButton();                                    // "close" closes by itself
///         window.text = panel.TextBox("", 620, 300, 680, 500, Theme.Body);
///     });
///
///     public override void InitWithData(object data) =&gt; text.Text = (string)data;
///     protected override void OnButton(string name) { if (name == "thanks") Close(); }
/// }
/// </code>
/// Then <c>Core.windowManager.ShowWindow("AllScene/WCredits", "Made with love")</c> opens it. The order of calls is <c>Created</c>,
/// <see cref="InitWithData"/>, <see cref="OnWindowActivated"/>, <c>Start</c>, <see cref="OnWindowOpen"/>, and at the end
/// <see cref="OnWindowClosed"/>, once, whatever closed it: a button, Escape, a change of scenes or the end of the program.
/// <para>
/// It appears where somebody may still tap. A double click needs no care: its second press does nothing here. If a press too many would
/// decide something for good, such as a price or a question, start <see cref="Calm.GuardDecision"/> in <see cref="OnWindowActivated"/>; if it
/// would only begin or move something, <see cref="Calm.DropStrayTaps"/>.
/// </para>
/// </summary>
public abstract class WindowBase : Component, IButtonListener
{
    public WindowController WindowController => Object.Get<WindowController>()!;

    /// <summary>
    /// Makes a window known under its path below "Windows/". It opens when the pictures are there that it shows at first. Of a window with
    /// more to show, such as tabs and long lists, <paramref name="pictures"/> names their groups, as art/groups.tsv does.
    /// </summary>
    public static void Register<T>(GameApp app, string path, Action<T, Ui> build, params string[] pictures) where T : WindowBase, new()
        => app.Templates.Register(WindowManager.Folder + path, o =>
        {
            var ui = new Ui(o);
            o.Add<WindowController>(c => c.Pictures = pictures);
            build(o.Add<T>(), ui);
        });

    /// <summary>The data that the opener passed, before the window shows.</summary>
    public virtual void InitWithData(object data) { }

    /// <summary>It has become the active window; called before any movement.</summary>
    public virtual void OnWindowActivated() { }

    /// <summary>The opening movement has ended.</summary>
    public virtual void OnWindowOpen() { }

    /// <summary>It is the active window again without a movement, usually because the one above closed.</summary>
    public virtual void OnWindowReactivated() { }

    /// <summary>Another window lies over it now, or it is closing and gives way to the one below.</summary>
    public virtual void OnWindowDeactivated() { }

    /// <summary>It is closed. What the player is owed is granted here.</summary>
    public virtual void OnWindowClosed() { }

    /// <summary>Escape was pressed while this was the active window. True if that is answered; false lets it close the window.</summary>
    public virtual bool OnBackPressed() => false;

    /// <summary>A named button of the window was pressed.</summary>
    protected virtual void OnButton(string name) { }

    void IButtonListener.ButtonPressed(string name)
    {
        // While it moves in or out, a second press would answer twice.
        if (WindowController.isClosing) return;
        if (name == "close" && ClosesByItself) Close();
        else OnButton(name);
    }

    /// <summary>False for a window that answers to its "close" button in <see cref="OnButton"/>.</summary>
    protected virtual bool ClosesByItself => true;

    bool isAsking;

    /// <summary>
    /// Waits for a service. Meanwhile something turns over the window and a second question is dropped, but the window can be closed at any time;
    /// an answer that comes after that is ignored.
    /// </summary>
    protected void Ask<T>(Func<Reply<T>> question, Action<Reply<T>> then)
    {
        if (isAsking) return;
        isAsking = true;
        var reply = question();
        SceneObject? spinner = null;
        if (!reply.IsThere)
        {
            spinner = new Ui(Object).Spinner(960, 540);
            spinner.Name = "Waiting";
        }
        reply.Then(answer =>
        {
            isAsking = false;
            if (!IsAlive || WindowController.isClosing) return;
            spinner?.Destroy();
            then(answer);
        });
    }

    /// <summary>Closes with a movement; the action runs when the window is gone.</summary>
    protected void Close(Action? closed = null) => WindowController.CloseWindow(closedAction: closed);
}
