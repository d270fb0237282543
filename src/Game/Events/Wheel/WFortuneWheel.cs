/*
 * Runs the wheel's window: an advertisement gives a spin, the spin gives a prize, and the box
 * beside it fills. FortuneWheel keeps the rules and the saved state, WheelView turns, and WheelBox
 * shows the box. OnButton starts the Spin task, which holds isSpinning from before the turn until
 * after the prize has flown. UpdateView derives what is visible from the rules and that flag; it
 * runs each second and after each change.
 */
using System.Collections;
using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>
/// The fortune wheel over the room. A prize is the player's as soon as the wheel begins to turn, and seen when it stops. It can't be left while it
/// turns.
/// </summary>
public sealed class WFortuneWheel : WindowBase
{
    const float Comes = .25f, From = .8f, BoxFollows = .1f, Glows = 1;

    WheelView wheel = null!;
    WheelBox box = null!;
    Image rays = null!;
    Label note = null!, time = null!;
    Button spin = null!, stop = null!, ads = null!;
    SceneObject ribbon = null!, close = null!;
    /// <summary>
    /// While it is true, OnButton lets only "stop" through, the prizes on the wheel stay as they
    /// are, and the back button is held.
    /// </summary>
    bool isSpinning;

    static FortuneWheel Rules => FortuneWheel.Instance;

    internal static void Register(GameApp app, string path) => Register<WFortuneWheel>(app, path, (w, ui) => w.Build(ui), "wheel");

    void Build(Ui ui)
    {
        rays = ui.Rays(960, 536, 1500, 60);
        (rays.SpriteName, rays.Color) = ("light-star", Color.White.WithAlpha(.5f));
        wheel = new(ui, 960, 536);
        var sign = ui.Box("Ribbon", 630, 24, 660, 100);
        sign.Ribbon(Phrases.Of("fortune_wheel", "Fortune Wheel"), Theme.Purple, 660, 50);
        ribbon = sign.Object;
        close = ui.PictureButton("close", "btn_close", 1852, 70, 88).Object;
        // Spin, stop and ads share one place. UpdateView shows one of them, or else the pill with
        // the time.
        spin = ui.BigButton("spin", Phrases.Of("spin", "Spin"), 960, 1004, width: 400, height: 117);
        stop = ui.Button("stop", Phrases.Of("ui_stop", "Stop"), 960, 1004, 400, Theme.Coral, 52, 117);
        ads = ui.AdButton("ads", Phrases.Of("spin", "Spin"), 960, 1004, 400, 52, 117);
        // It hangs over the wheel while that rests.
        time = ui.Pill(Theme.TimePill, "", 762, 510, 396);
        time.Object.Parent!.LocalScale = new(1.5f);
        var panel = ui.Backed("Note", "tooltip_white", 96, 420, 346, 196);
        note = panel.TextBox("", 116, 432, 306, 166, Theme.Strong with { Size = 33 });
        box = new(ui, 1638, 510);
    }

    protected override void Created()
    {
        wheel.Show(Rules.Prizes);
        UpdateView();
        // The cooldown runs out without any event, so the view has to ask again each second.
        App.Delays.Every(this, "wheel", 1, 1, UpdateView);
    }

    protected override void Enabled() => TimeManager.Instance.OnDayChanged.Add(ShowNewPrizes);
    protected override void Disabled() => TimeManager.Instance.OnDayChanged.Remove(ShowNewPrizes);

    // A wheel that turns pays what stands on it.
    void ShowNewPrizes()
    {
        // A day that changes during a turn isn't lost: Spin shows the current prizes at its end.
        if (!isSpinning) wheel.Show(Rules.Prizes);
    }

    protected override void Start()
    {
        foreach (var part in new[] { ribbon, close })
        {
            // The layout's own place is read first, since the next line moves the part 200 away to
            // let it slide back.
            var place = part.Rect!.AnchoredPosition;
            part.Rect.AnchoredPosition = place + new System.Numerics.Vector2(0, 200);
            part.MoveAnchoredTo(place, Comes).WithEase(Ease.OutQuad);
        }
        wheel.Object.LocalScale = new(From);
        wheel.Object.ScaleTo(1, Comes).WithEase(Ease.OutBack);
        box.ComeIn(BoxFollows, Comes);
    }

    void UpdateView()
    {
        // Four minutes after a spin, with an advertisement ready, six minutes are left: canWatch
        // is false and the pill counts down. At zero the ads button comes, and once the
        // advertisement is watched HasSpin swaps it for the spin button.
        bool isReady = Rules.CanSpin, isOver = !Rules.HasAd && !Rules.HasSpin, isCool = Rules.TimeLeft == TimeSpan.Zero, canWatch = isCool && !Rules.HasSpin && !isOver;
        spin.Object.Active = isReady && !isSpinning;
        stop.Object.Active = isSpinning;
        ads.Object.Active = canWatch && !isSpinning;
        time.Object.Parent!.Active = !isSpinning && !isReady && !canWatch;
        // Even when nothing more can be had, a running cooldown is still counted down; only after
        // it does the text say that there is no spin.
        time.Text = isOver && isCool ? Phrases.Of("no_spin_available", "No spin just now") : Phrases.Of("ui_next_spin", "Next spin in {0}").Replace("{0}", CooldownManager.GetLengthText(Rules.TimeLeft));
        note.Text = isOver ? Phrases.Of("comeback_spin", "That’s all for today. Come back tomorrow!") : Phrases.Of("spin_special_reward", "Eight prizes, one wheel, no skill needed.");
        wheel.Grey = !isSpinning && !isReady && !canWatch;
        box.UpdateView();
    }

    protected override bool ClosesByItself => false;

    /// <summary>
    /// True while the wheel turns, which keeps the back button from closing the window.
    /// </summary>
    public override bool OnBackPressed() => isSpinning;

    protected override void OnButton(string name)
    {
        // Must come before the test of isSpinning, as it is meant for a turning wheel. One press
        // is enough, so the button goes dead until the next spin.
        if (name == "stop") (stop.Usable, wheel.MayStop) = (false, true);
        else if (isSpinning) return;
        else if (name == "close") Close();
        else if (name == "ads") AskForAd();
        else if (name == "box") box.Press();
        else if (Rules.CanSpin) StartTask(Spin());
    }

    void AskForAd() => Advertisements.Instance.OfferAd(AdsTarget.SpinWheel, Phrases.Of("fortune_wheel", "Fortune Wheel"), Phrases.Of("watch_ad_free_spin", "Watch a short ad for a free spin?"),
        () =>
        {
            // The spin is saved even if the window has gone while the advertisement ran; only the
            // view needs a living window.
            Rules.AddSpin();
            if (IsAlive) UpdateView();
        });

    IEnumerator Spin()
    {
        // Set before the first yield, so that a second press can't begin another spin.
        isSpinning = true;
        var field = Rules.Spin();
        // Taken from the wheel as it is drawn, because the prizes in the rules may be renewed when
        // the day changes.
        IReadOnlyList<RegularData> prize = [wheel.Prizes[field]];
        // Prepared before the prize is added, and set off only when the wheel stands.
        var fly = FlyTo.Later(prize);
        Utilities.AddRegular(prize);
        // The last spin left it unusable.
        stop.Usable = true;
        UpdateView();
        try
        {
            yield return wheel.Turn(field);
            stop.Usable = false;
            App.Audio.Play("win_prize");
            rays.Color = Color.White;
            rays.FadeTo(.5f, Glows);
            fly([wheel.Win(field)]);
            yield return Wait.RealSeconds(Glows);
        }
        finally
        {
            // Whoever leaves the scene doesn't see it, but has it.
            fly([]);
            isSpinning = false;
        }
        WrapperClass.LogEvent("Complete SpinWheel");
        wheel.Show(Rules.Prizes);
        UpdateView();
    }
}
