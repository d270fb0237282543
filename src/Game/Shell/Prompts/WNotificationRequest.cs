/*
 * Asks whether the player wants reminders, and switches them on if so. Register lays out the
 * panel; a press then reaches OnButton under its button's name, and only "yes" does anything
 * there.
 */
namespace Parlour.Game.Shell;

/// <summary>Offers to remind the player.</summary>
public sealed class WNotificationRequest : WindowBase
{
    const float Left = 620, Top = 290, Width = 680, Height = 520;

    public static void Register(GameApp app) => Register<WNotificationRequest>(app, "AllScene/WNotificationRequest", (_, ui) =>
    {
        var panel = ui.Panel("Panel", Left, Top, Width, Height);
        panel.Ribbon(Phrases.Of("ui_reminder_title", "Shall we remind you?"), width: 600, size: 38);
        panel.CloseButton();
        panel.Picture("icon_bell", 960, Top + 156, 130);
        panel.TextBox(Phrases.Of("remind_daily_bonus", "We can help remind you to open Daily Bonus tomorrow!\nIf you agree, please tap YES."), Left + 60, Top + 236, Width - 120, 140, Theme.Body);
        panel.Button("close", Phrases.Of("no", "No"), 960 - 145, Top + Height - 84, 260, Theme.Coral);
        panel.Button("yes", Phrases.Of("yes", "Yes"), 960 + 145, Top + Height - 84, 260);
    });

    protected override void Start() => WrapperClass.LogEvent("Ask Enable Notification");

    protected override void OnButton(string name)
    {
        if (name != "yes") return;
        // Returns early inside Initialize when reminders are already on. It plans nothing itself:
        // the reminders are handed over when the game is next paused.
        LocalNotificationManager.Instance.EnableNotification();
        Close();
        WrapperClass.LogEvent("Confirm Enable Notification");
    }
}
