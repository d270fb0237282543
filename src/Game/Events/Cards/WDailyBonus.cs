/*
 * Runs the daily choice among eight cards. Start deals them, and a press leads to Turn, which uses
 * up a turn, gives the prize and offers the buttons "claim" and, if an advertisement is ready,
 * "ads". An advertisement leads to Grant, which allows one more turn; "claim" leads to Claim,
 * which shows the other cards and closes the window. The flights of the prizes wait in a list
 * until Fly starts them, on claiming or on closing.
 */
using System.Collections;
using System.Numerics;
using Parlour.Game.Dialogue;
using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>
/// A card a day, and another one for an advertisement. What a card shows is the player's as soon as it is turned; "Claim" lets all of it fly off.
/// </summary>
public sealed class WDailyBonus : WindowBase
{
    /// <summary>
    /// Two rows of four. Each card shown takes a row out of DailyBonus, so its table needs at least
    /// this many.
    /// </summary>
    const int Cards = 8;
    const float BetweenDeals = .06f, BetweenNods = .3f, Swings = 1.2f, ClaimComes = .5f, ClaimGoes = .3f, BetweenTurns = .15f, Stays = 3;
    /// <summary>
    /// Mirrors the advertisement button, which stands at 1156, 196 to the right of the middle at
    /// 960.
    /// </summary>
    const float ClaimBeside = -196;

    /// <summary>
    /// For the log; a fourth turn and later ones go unlogged.
    /// </summary>
    static readonly string[] Turns = ["First", "Second", "Third"];

    readonly DailyBonus bonus = new();
    readonly List<BonusCard> cards = [];
    /// <summary>
    /// Its count also tells the day's own card from those paid for by an advertisement.
    /// </summary>
    readonly List<(BonusCard Card, Action<IReadOnlyList<SceneObject>> Fly)> turned = [];
    Image rays = null!;
    SceneObject info = null!, claim = null!, ads = null!;
    /// <summary>
    /// Turn takes one and Grant adds one; the buttons answer at zero.
    /// </summary>
    int turnsLeft = 1;
    bool isClaimed;

    internal static void Register(GameApp app, string path) => Register<WDailyBonus>(app, path, (w, ui) => w.Build(ui));

    void Build(Ui ui)
    {
        rays = ui.Rays(0, 0, 860);
        rays.SpriteName = "light-star";
        rays.Object.Active = false;
        for (var i = 0; i < Cards; i++) cards.Add(new(ui, i + 1, 537 + i % 4 * 282, 352 + i / 4 * 372, Turn));
        ui.Box("Ribbon", 610, 52, 700, 100).Ribbon(Phrases.Of("ui_daily_bonus", "Daily Bonus"), Theme.Yellow, 700, 54);
        info = ui.Text(Phrases.Of("ui_pick_card", "Pick a card!"), 960, 974, Theme.OnColor(62, Theme.Yellow.Lip), width: 800).Object;
        info.RotateTo(3, Swings).WithEase(Ease.InOutSine).Loop(backAndForth: true);
        claim = ui.BigButton("claim", Phrases.Of("claim", "Claim"), 960, 972, width: 350, height: 117).Object;
        ads = ui.AdButton("ads", Phrases.Of("ui_another_card", "One more card"), 1156, 968, 370, 31).Object;
        claim.LocalScale = ads.LocalScale = default;
        claim.Active = ads.Active = false;
    }

    protected override void Start()
    {
        for (var i = 0; i < Cards; i++) cards[i].Deal(new Vector2(0, 470), i * BetweenDeals);
    }

    public override void OnWindowOpen()
    {
        WrapperClass.LogEvent("Show DailyLogin Window");
        // Either the tutorial or the nodding. The wait of 8 * .06 + .3 = .78 s outlasts the
        // dealing, whose last card lands after 7 * .06 + .25 = .67 s.
        if (!DialogueManager.Instance.IsDialogueShown(DialogueID.DailyLogin_Tutorial)) DialogueManager.Instance.ShowDialogueIfMetRequirement(DialogueID.DailyLogin_Tutorial);
        else App.Delays.After(this, Cards * BetweenDeals + BetweenNods, Nod);
    }

    void Nod()
    {
        for (var i = 0; i < Cards; i++) cards[i].Nod(i * BetweenNods);
    }

    void Turn(BonusCard card)
    {
        if (turnsLeft == 0 || card.IsTurned || WindowController.isClosing) return;
        turnsLeft--;
        if (turned.Count < Turns.Length) WrapperClass.LogEvent($"Click DailyLogin {Turns[turned.Count]}Card");
        // Has to come before turned.Add, because an empty list means that this is the day's own
        // card.
        IReadOnlyList<RegularData> prize = [turned.Count == 0 ? bonus.Turn() : bonus.TurnAnother()];
        // The flight is put aside while the prize itself is given at once, so it doesn't depend on
        // "claim" being pressed.
        turned.Add((card, FlyTo.Later(prize)));
        Utilities.AddRegular(prize);
        rays.Object.Active = true;
        rays.Object.LocalPosition = card.Object.LocalPosition;
        StartTask(card.Turn(prize[0], isChosen: true));
        Offer();
    }

    void Offer()
    {
        info.Active = false;
        var hasAd = Advertisements.Instance.IsAdReady(AdsTarget.DailyBonus);
        claim.Rect!.AnchoredPosition = new(hasAd ? ClaimBeside : 0, claim.Rect.AnchoredPosition.Y);
        Grow(claim);
        if (hasAd) Grow(ads);
    }

    static void Grow(SceneObject button)
    {
        // A card was turned before the button had gone.
        GameApp.Current.Tweens.Stop(button);
        button.Active = true;
        button.ScaleTo(1, ClaimComes).WithEase(Ease.OutBounce);
    }

    /// <summary>
    /// The button goes inactive when the .3 s are over; Grow has to stop this tween, or it would
    /// hide a button just offered again.
    /// </summary>
    static void Shrink(SceneObject button) => button.ScaleTo(0, ClaimGoes).WithEase(Ease.InBack).OnDone(() => button.Active = false);

    protected override void OnButton(string name)
    {
        // After Grant the buttons can still be seen shrinking, and a press on them must do nothing
        // while a card is to be turned.
        if (isClaimed || turnsLeft > 0) return;
        if (name == "claim") StartTask(Claim());
        else
        {
            WrapperClass.LogEvent("Watch DailyLogin Ads");
            Advertisements.Instance.ShowAd(AdsTarget.DailyBonus, Grant);
        }
    }

    void Grant()
    {
        // The advertisement may end after the window has gone.
        if (!IsAlive) return;
        turnsLeft++;
        Shrink(claim);
        Shrink(ads);
        info.Active = true;
    }

    IEnumerator Claim()
    {
        isClaimed = true;
        WrapperClass.LogEvent("Claim DailyLogin");
        App.Audio.Play("win_prize");
        Shrink(claim);
        Shrink(ads);
        Fly();
        foreach (var card in cards.Where(c => !c.IsTurned))
        {
            // Peek gives nothing to the player. With one card turned, the other seven follow .15 s
            // apart, and the window closes about 7 * .15 + 3 = 4.05 s after the claim.
            StartTask(card.Turn(bonus.Peek(), isChosen: false));
            yield return Wait.Seconds(BetweenTurns);
        }
        yield return Wait.Seconds(Stays);
        Close();
    }

    void Fly()
    {
        foreach (var (card, fly) in turned) fly([card.Icon]);
        // Emptied so that OnWindowClosed, which calls this again after a claim, doesn't repeat the
        // flights.
        turned.Clear();
    }

    // A card that an advertisement has paid for waits until it is turned.
    public override bool OnBackPressed() => turned.Count > 0 && turnsLeft > 0;

    // Escape is as good as "Claim".
    public override void OnWindowClosed() => Fly();
}
