/*
 * Gives the player the prize of a finished leaderboard month. InitWithData claims the rewards
 * before anything is shown, then opens one of two pages in the panel that Build must already have
 * made. Ranks 1 to 3 start on the medal page, from which "ok" or the back button leads to
 * ShowRewards; other ranks start there at once. ShowRewards collects its pictures in a list, and
 * the claim button hands that list to the action kept in fly.
 */
using Parlour.Game.Economy;
using Parlour.Game.Shell;

namespace Parlour.Game.Tournaments;

/// <summary>What a month that is over owes the player.</summary>
public sealed record MonthPrize(LeaderboardSetting Month, int Rank, IReadOnlyList<RegularData> Rewards);

/// <summary>
/// Last month's prize; the best three see their medal first. All is the player's from the moment it opens, so that nothing is lost however
/// it closes.
/// </summary>
public sealed class WLeaderboardClaim : WindowBase
{
    const float FADE_TIME = .25f, REWARD_SHOW_DELAY = .25f, Middle = 1140;

    static readonly string[] Metals = ["gold", "silver", "bronze"];

    readonly List<SceneObject> pictures = [];
    MonthPrize prize = null!;
    Ui panel;
    Label description = null!;
    SceneObject medal = null!, ok = null!, claim = null!;
    Image character = null!;
    Action<IReadOnlyList<SceneObject>> fly = _ => { };

    public static void Register(GameApp app) => Register<WLeaderboardClaim>(app, "Decor/WLeaderboardClaim", (w, ui) => w.Build(ui));

    void Build(Ui ui)
    {
        panel = ui.Panel("Panel", 380, 180, 1160, 760, "window_gold");
        var room = panel.Box("Character", 408, 200, 430, 702);
        room.Object.Add<ClipArea>();
        character = room.Picture("julia_happy_pose", 638, 640, height: 620);
        medal = panel.Box("Medal", Middle - 200, 250, 400, 300).Object;
        description = panel.TextBox("", Middle - 335, 262, 670, 200, Theme.Strong with { Size = 32 });
        ok = panel.Button("ok", Phrases.Of("ok", "OK"), Middle, 830, 300, size: 40, height: 104).Object;
        claim = panel.Button("claim", Phrases.Of("claim", "Claim"), Middle, 830, 300, size: 40, height: 104).Object;
    }

    public override void InitWithData(object data)
    {
        prize = (MonthPrize)data;
        fly = FlyTo.Later(prize.Rewards);
        TournamentManager.Claim(prize.Month, prize.Rewards);
        // Ranks count from 1, so rank 3 is the last with a medal and takes Metals[2], "bronze".
        var isBest = prize.Rank <= Metals.Length;
        panel.Ribbon(isBest ? Phrases.Of("congratulations", "Congratulations") : Phrases.Of("well_done", "Well Done"), Theme.Yellow, 640, 48);
        (ok.Active, medal.Active) = (isBest, isBest);
        if (isBest) ShowMedal();
        else ShowRewards();
        Confetti.Rain(Object);
    }

    void ShowMedal()
    {
        // Both buttons stand at the same spot, so one must be off while the other is shown.
        claim.Active = false;
        var ui = panel.On(medal);
        ui.Rays(Middle, 390, 420, 40);
        var picture = ui.Picture($"top_player_title_{Metals[prize.Rank - 1]}", Middle, 390, 230).Object;
        // The default scale is zero, which hides the medal until its delayed tween starts.
        picture.LocalScale = default;
        picture.ScaleTo(1, .5f).After(.3f).WithEase(Ease.OutBack).InRealTime();
        Say("leaderboard_earn_title", "Great job!\nYou have earned the exclusive medal. Continue where you left off and keep the exclusive medal for the next month.", 560);
    }

    /// <summary>
    /// Adds to pictures without clearing it, so it may run just once for each window. Switching off
    /// ok and the medal here closes both ways back into it.
    /// </summary>
    void ShowRewards()
    {
        (ok.Active, claim.Active, medal.Active) = (false, true, false);
        character.SpriteName = "grandma_happy_pose";
        Say("leaderboard_earn_rewards", "You have been one of the top players last month. Here is your reward.", 262);
        // Up to two rewards stand 210 apart, and more share 620: four get 155 each and are 141
        // wide. With no rewards the float division gives infinity, Min gives 210 and the loop
        // doesn't run.
        var apart = Math.Min(210, 620f / prize.Rewards.Count);
        for (var i = 0; i < prize.Rewards.Count; i++)
        {
            // Centres the row on Middle: four rewards stand at 907.5, 1062.5, 1217.5 and 1372.5.
            var item = panel.Reward(prize.Rewards[i], Middle + (i - (prize.Rewards.Count - 1) / 2f) * apart, 610, apart - 14).Object;
            item.Opacity = 0;
            item.FadeTo(1, FADE_TIME).After(REWARD_SHOW_DELAY * i).InRealTime();
            pictures.Add(item);
        }
    }

    void Say(string key, string words, float top)
    {
        description.Text = Phrases.Of(key, words);
        var box = panel.On(description.Object);
        // Moves by the difference to the wanted top, not to a fixed place, so a box already there
        // stays. From 262 to 560 it is -298, which is downwards.
        description.Object.Rect!.AnchoredPosition += new System.Numerics.Vector2(0, box.Corner.Y - top);
        description.Object.Opacity = 0;
        description.Object.FadeTo(1, FADE_TIME).InRealTime();
    }

    protected override void OnButton(string name)
    {
        if (name == "ok")
        {
            ShowRewards();
            return;
        }
        Close();
        fly(pictures);
    }

    // Nobody leaves without having seen the prizes.
    public override bool OnBackPressed()
    {
        if (!medal.Active) return false;
        ShowRewards();
        return true;
    }

    /// <summary>
    /// Runs the action without pictures when the window closes in some other way. After a claim
    /// this comes in addition to the call in OnButton, so fly has to bear both.
    /// </summary>
    public override void OnWindowClosed() => fly([]);
}
