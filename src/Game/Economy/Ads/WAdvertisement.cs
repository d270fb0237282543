/*
 * Runs a five-second countdown in place of an advertisement and tells the opener whether it was
 * sat through. Update moves the clock, the bar and the cat, and makes the collect button usable at
 * the end. Both ways out just close the window; OnWindowClosed then judges by the time watched,
 * not by the button.
 */
using System.Globalization;
using Parlour.Game.Shell;

namespace Parlour.Game.Economy;

/// <summary>
/// The card that stands in for an advertisement, and says so. Watched for some seconds, it grants; closed before, it doesn't. The opener
/// passes who hears of it.
/// </summary>
public sealed class WAdvertisement : WindowBase
{
    /// <summary>
    /// Both in seconds.
    /// </summary>
    const float Length = 5, ToPurr = .4f;

    ProgressBar bar = null!;
    Button collect = null!;
    BoredCat cat = null!;
    /// <summary>
    /// Does nothing by default, so closing is harmless before an opener has passed its own.
    /// </summary>
    Action<bool> answer = _ => { };
    float watched;

    public static void Register(GameApp app) => Register<WAdvertisement>(app, "AllScene/WAdvertisement", (w, ui) =>
    {
        var head = ui.Picture("cat_hope", 960, 236, 300);
        var panel = ui.Panel("Panel", 610, 330, 700, 500, "window_gold");
        ui.Picture("cat_paw", 860, 340, 74);
        ui.Picture("cat_paw", 1060, 340, 74);
        panel.CloseButton();
        panel.Pill(Theme.GoldPill, Phrases.Of("ad_placeholder", "Placeholder"), 860, 398, 200);
        panel.TextBox(Phrases.Of("ad_placeholder_info", "An ad will stand here one day. Until then, a moment with the cat."), 670, 466, 580, 130, Theme.Body with { Size = 32 });
        w.bar = panel.Bar(690, 620, 540, "gold");
        w.cat = new(head, panel.Picture("cat_paw", 690, 616, 78).Object, w.bar);
        w.collect = panel.Button("collect", Phrases.Of("receive", "Collect"), 960, 750, 280);
        w.collect.Usable = false;
    });

    public override void InitWithData(object data) => answer = (Action<bool>)data;

    public override void OnWindowOpen() => App.Delays.After(this, ToPurr, () => App.Audio.Play("cat"), realTime: true);

    protected override void Update()
    {
        // Capped at exactly Length, which lets the equality tests here and in OnWindowClosed hold.
        watched = Math.Min(Length, watched + App.Time.RealDelta);
        bar.Value = watched / Length;
        cat.Watch(watched, bar.Value);
        // Rounded up: after 1.2 seconds 3.8 are left and it reads 4; 0 appears only at the end.
        bar.Words!.Text = Math.Ceiling(Length - watched).ToString(CultureInfo.InvariantCulture);
        if (watched == Length) collect.Usable = true;
    }

    protected override void OnButton(string name) => Close();

    public override void OnWindowClosed()
    {
        // Taken out before the call, so the opener hears only once, even if its action leads back
        // here.
        var heard = answer;
        answer = _ => { };
        heard(watched == Length);
    }
}
