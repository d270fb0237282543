/*
 * Draws one door of the advent calendar and plays its opening. Create makes the box, notes the
 * index and lets Build lay out the pictures. From then on UpdateView works out the look afresh
 * from CalendarEventManager, which knows what was claimed, so the door itself need not remember
 * whether it was opened. Open claims first and animates afterwards, whether the window or a press
 * starts it. WatchAgain pays the same prize again from the callback of the ad.
 */
using System.Collections;
using System.Globalization;
using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>A door of the calendar: still closed, open today, opened on its day, or missed.</summary>
sealed class CalendarEventReward : Component, IPressable
{
    public const float Apart = 168, Size = 148;
    const float Folds = .25f;

    static readonly Color Veil = ((Color)"#3A2060").WithAlpha(.36f);

    readonly SceneObject[] wings = new SceneObject[2];
    int index;
    Ui ui;
    SceneObject light = null!, rays = null!, check = null!;
    Image reward = null!, veil = null!;
    Button adsButton = null!;

    static CalendarEventManager Calendar => CalendarEventManager.Instance;
    bool IsToday => index == Calendar.CurrentRewardIndex;

    public static CalendarEventReward Create(Ui tree, int index, float x, float y)
    {
        var box = tree.BoxAround(string.Create(CultureInfo.InvariantCulture, $"Reward_{index + 1}"), x, y, Size, Size);
        var door = box.Object.Add<CalendarEventReward>();
        (door.index, door.ui) = (index, box);
        // Build reads index and ui, so both must be set before it.
        door.Build(x, y);
        return door;
    }

    void Build(float x, float y)
    {
        Object.Add<HitArea>();
        rays = ui.Rays(x, y, 520, 20).Object;
        light = ui.Picture("card_glow", x, y, 216, 234).Object;
        ui.Picture("advent_cover_open", x, y);
        var prize = Calendar.rewards.ElementAtOrDefault(index);
        reward = ui.Picture(prize.texture, x, y - 14, 88, 88);
        reward.KeepAspect = true;
        ui.Text(prize.HowMuch, x, y + 46, new(26, Theme.Cocoa), width: 130).MinSize = 14;
        veil = ui.Stretched("list_row", x - Size / 2, y - Size / 2, Size, Size);
        veil.Color = Veil;
        check = ui.Picture("notif_check", x + 52, y - 52, 62).Object;
        for (var side = 0; side < 2; side++) wings[side] = BuildWing(side, x, y);
        adsButton = ui.AdButton("again", Phrases.Of("ui_calendar_again", "Once more"), x, y + 104, 244, 28, 70);
        adsButton.Does(WatchAgain);
        UpdateView();
    }

    // Each wing is half of the door's picture, and folds to its own side.
    SceneObject BuildWing(int side, float x, float y)
    {
        var wing = ui.Box(side == 0 ? "Left wing" : "Right wing", side == 0 ? x - 80 : x, y - 80, 80, 160);
        wing.Object.Add<ClipArea>();
        // Both wings hold the whole picture, centred on the door. The clip of each box, 80 wide,
        // leaves only its own half, so together they look like one cover.
        wing.Picture("advent_cover", x, y);
        wing.Text((index + 1).ToString(CultureInfo.InvariantCulture), x, y + 36, new(46, "#FFF6E2"), width: 140);
        return wing.Object;
    }

    /// <summary>
    /// With today's index 4, doors 0 to 3 are past and lose their wings even if they were not
    /// opened: a claimed one gets the check, a missed one turns grey. Without a calendar the index
    /// is -1, so no door is past or today's.
    /// </summary>
    public void UpdateView()
    {
        bool isOpen = Calendar.IsClaimed(index), isPast = index < Calendar.CurrentRewardIndex;
        foreach (var wing in wings) wing.Active = !isOpen && !isPast;
        rays.Active = light.Active = IsToday && isOpen;
        veil.Object.Active = isPast;
        check.Active = isPast && isOpen;
        reward.Grey = isPast && !isOpen;
        adsButton.Object.Active = IsToday && isOpen && Advertisements.Instance.IsAdReady(AdsTarget.CalendarBonus);
    }

    /// <summary>Today's door opens, once; what is behind it belongs to the player before anything moves.</summary>
    public IEnumerator Open()
    {
        // A second call, such as a press after the window has opened the same door, ends here,
        // because the claim below makes CanClaim false.
        if (!IsToday || !Calendar.CanClaim) yield break;
        var fly = FlyTo.Later([Calendar.rewards[index]]);
        Calendar.ClaimTodayReward();
        // What hangs later in the tree must not cover the light.
        Object.SiblingIndex = -1;
        App.Audio.Play("card_open");
        rays.Active = true;
        // The finally also runs when the iterator is disposed halfway, so fly is called even if
        // the animation is cut short.
        try
        {
            yield return Object.PunchRotation(6, .4f, 12);
            yield return Fold();
            yield return reward.Object.ScaleTo(1.3f, .2f).WithEase(Ease.OutBack).InRealTime();
            fly([reward.Object]);
            yield return reward.Object.ScaleTo(1, .2f).InRealTime();
        }
        finally { fly([]); }
        UpdateView();
    }

    /// <summary>
    /// While a wing narrows, its middle moves outwards by half the lost width, so the outer edge
    /// stays put. At t = .5 the left wing is 40 wide around -60 and still begins at -80.
    /// </summary>
    Wait Fold() => App.Tweens.Run(Object, Folds, t =>
    {
        for (var side = 0; side < 2; side++)
        {
            wings[side].LocalScale = new(1 - t, 1);
            wings[side].Rect!.AnchoredPosition = new((side == 0 ? -40 : 40) * (1 + t), 0);
        }
    }).WithEase(Ease.InQuad).InRealTime();

    void WatchAgain()
    {
        WrapperClass.LogEvent($"Watch Calendar Bonus{index + 1}");
        Advertisements.Instance.ShowAd(AdsTarget.CalendarBonus, () =>
        {
            Utilities.AddRegular([Calendar.rewards[index]], [reward.Object]);
            UpdateView();
        });
    }

    void IPressable.Pressed(PointerPress press) { }

    // Today's door opens by itself, unless it has become today's just now. No peeking into the others.
    void IPressable.Released(PointerPress press, bool click)
    {
        if (!click || index < Calendar.CurrentRewardIndex) return;
        if (IsToday)
        {
            StartTask(Open());
            return;
        }
        // Only later doors get here, or any door while the index is -1.
        App.Audio.Play("refusal");
        Object.PunchRotation(5, .35f, 2);
    }
}
