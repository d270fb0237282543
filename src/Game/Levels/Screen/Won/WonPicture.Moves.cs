/*
 * Runs the fireworks and turns moves that are left into coins on the counters. SendRockets takes a
 * move off left at launch, Land sends a coin to the purse when the rocket bursts, and paid goes up
 * only when that coin arrives. Build sets left and paid beforehand, so that they end at zero and
 * the full pay.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

// Fireworks, and the moves that turn into coins.
public sealed partial class WonPicture
{
    const float FirstRocket = .7f, BetweenRockets = .16f, Rises = .5f, Height = 500, BetweenSalvo = .2f;
    const int Salvo = 7;

    int left, paid;
    /// <summary>
    /// Once true, no more rockets start, and those still flying no longer change the counts.
    /// </summary>
    bool isHurried;

    void ShowCounts()
    {
        // Asks won.MovesLeft, not left, so the label ends at 0 instead of turning into the score.
        moves.Text = won.MovesLeft > 0 && won.Pay.Coins > 0 ? left.ToString(CultureInfo.InvariantCulture) : Utilities.AddCommas(won.Score);
        coins?.Text = $"+{paid.ToString(CultureInfo.InvariantCulture)}";
    }

    // Fireworks in the sky for as long as the player looks, and a salvo to begin with.
    IEnumerator Celebrate()
    {
        for (var i = 0; ; i++)
        {
            // Sides take turns, at least 330 from the middle, which leaves the stars free.
            var aside = (i % 2 == 0 ? -1 : 1) * App.Random.Next(330, 820);
            Firework.Create(garden.sky.At(.5f, 1), 960 + aside, App.Random.Next(110, 330), App.Random.Next(130, 255));
            yield return Wait.Seconds(i < Salvo ? BetweenSalvo : .25f + .35f * App.Random.NextSingle());
        }
    }

    IEnumerator SendRockets()
    {
        yield return Wait.Seconds(FirstRocket);
        while (left > 0 && !isHurried)
        {
            left--;
            ShowCounts();
            moves.Object.PunchScale(.12f, .15f);
            App.Audio.Play("bonus_move");
            MoveRocket.Launch(sky, 300 + App.Random.Next(-60, 60), 740, App.Random.Next(58, 104), Height, Rises, Land);
            yield return Wait.Seconds(BetweenRockets);
        }
    }

    void Land(Vector2 screenPoint)
    {
        if (isHurried) return;
        FlyTo.Place("money", screenPoint, () => purse!.ScreenPoint, 0, () =>
        {
            // Checked again because a press may come while the coin flies; the pay is then already
            // counted in full, and one more would be too many.
            if (isHurried) return;
            paid++;
            purse!.Jump();
            ShowCounts();
        });
    }

    void Hurry(PointerPress press)
    {
        // Once no moves are left and the coins are all in, a press has nothing to do.
        if (isHurried || left == 0 && paid == won.Pay.Coins) return;
        isHurried = true;
        (left, paid) = (0, won.Pay.Gems > 0 ? won.Pay.Gems : won.Pay.Coins);
        ShowCounts();
    }
}
