/*
 * Shows one announcement and carries out its task after the window has closed. InitWithData stores
 * the data and builds what depends on it, and a timer renews the body text each second. A press on
 * the button only notes itself and closes; OnWindowClosed then picks the task by its name.
 */
using System.Numerics;
using Parlour.Game.Decor;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>Tells what is new in the house. Its button closes it and then does what the announcement says.</summary>
public sealed class WAnnouncement : WindowBase
{
    const float LineHeight = 48, Lines = 3;

    AnnouncementData data = null!;
    Ui panel;
    Label body = null!;
    Button button = null!;
    bool isPressed;

    public static void Register(GameApp app) => Register<WAnnouncement>(app, "Decor/WAnnouncement", (w, ui) =>
    {
        w.panel = ui.Panel("Panel", 440, 84, 1040, 880, "window_large");
        w.body = w.panel.TextBox("", 630, 606, 660, LineHeight * Lines + 12, new(35, Theme.Cocoa) { Font = "Roboto-Medium" });
    });

    protected override void Created() => App.Delays.Every(this, "countdown", 1, 1, UpdateView);

    public override void InitWithData(object data)
    {
        this.data = (AnnouncementData)data;
        panel.Picture(this.data.picture, 960, 360, 940);
        panel.Ribbon(this.data.Title, Theme.Blue, 660, 52);
        if (this.data.closeable) panel.CloseButton(88);
        // A present already taken turns the button into a plain OK. Pressing it still reaches
        // Claim, which returns at once.
        var isRead = this.data.buttonTaskString == "reward" && AnnouncementManager.Instance.HasClaimed;
        button = panel.BigButton("button", isRead ? Phrases.Of("ok", "OK") : this.data.Button, 960, 842, width: 430, height: 117);
        // The text has to be set before its height is measured below.
        UpdateView();
        // A fourth line makes room for itself.
        var more = MathF.Max(0, MathF.Ceiling(body.PreferredSize.Y / LineHeight - Lines - .2f)) * LineHeight;
        // A preferred height of 192 gives 192 / 48 - 3 - .2 = .8, rounded up to one extra line:
        // panel and body grow by 48 and the button shifts by 24. The .2 keeps a slight excess from
        // counting as a line.
        foreach (var o in (ReadOnlySpan<SceneObject>)[panel.Object, body.Object]) o.Rect!.Size += new Vector2(0, more);
        button.Object.Rect!.AnchoredPosition -= new Vector2(0, more / 2);
        button.Object.LocalScale = default;
        button.Object.ScaleTo(1, .25f).After(.35f).WithEase(Ease.OutBack).InRealTime();
    }

    /// <summary>
    /// Asks with the current time, so an open window passes from the waiting words to the body when
    /// the countdown ends.
    /// </summary>
    void UpdateView() => body.Text = data.Body(TimeManager.Now);

    public override bool OnBackPressed() => !data.closeable;

    protected override void OnButton(string name)
    {
        isPressed = true;
        Close();
    }

    /// <summary>
    /// Only a close that came through OnButton leads to a task, and none runs while the app quits.
    /// An unknown task name just closes the window.
    /// </summary>
    public override void OnWindowClosed()
    {
        if (!isPressed || App.IsQuitting) return;
        var what = data.buttonTaskParameter;
        switch (data.buttonTaskString)
        {
            case "reward":
                AnnouncementManager.Instance.Claim(data);
                break;
            case "window": Core.windowManager.ShowWindow(what); break;
            case "decor_action": DecorSceneController.Current?.OnButtonClicked(what); break;
            case "link":
                if (Uri.TryCreate(what, UriKind.Absolute, out var link) && link.Scheme is "http" or "https") App.Platform.OpenLink(link);
                break;
        }
    }
}
