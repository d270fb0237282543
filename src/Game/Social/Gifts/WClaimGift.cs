/*
 * Hands over a gift as soon as the window gets its data; the claim button only closes the window
 * and starts the flight of the pictures. InitWithData turns the items into rewards, adds them to
 * the player and saves, then lays out their pictures. The action kept in fly gets those pictures
 * on a claim, or an empty list when the window closes another way.
 */
using Parlour.Game.Economy;
using Parlour.Game.Online;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Social;

/// <summary>Shows what a gift from the makers holds, and hands it over.</summary>
public sealed class WClaimGift : WindowBase
{
    const int MostInRow = 4;
    const float Step = 200;

    readonly List<SceneObject> pictures = [];
    Ui panel;
    WClaimGiftData claimData = new();
    IReadOnlyList<RegularData> regularDatas = [];
    Action<IReadOnlyList<SceneObject>>? fly;

    public static void Register(GameApp app) => Register<WClaimGift>(app, "Decor/WClaimGift", (w, ui) =>
    {
        w.panel = ui.Panel("Panel", 500, 210, 920, 660, "window_medium");
        w.panel.Ribbon(Phrases.Of("ui_reward", "Reward"), Theme.Yellow, 480);
        w.panel.Button("claim", Phrases.Of("claim", "Claim"), 960, 784, 300, size: 40, height: 104);
    });

    public override void InitWithData(object data)
    {
        claimData = (WClaimGiftData)data;
        regularDatas = MailManager.Rewards(claimData.items);
        // It is the player's now, however the window is closed.
        fly = FlyTo.Later(regularDatas);
        Utilities.AddRegular(regularDatas);
        SaveManager.SaveGame();
        var words = Names.Text(claimData.description);
        if (words.Length > 0) panel.TextBox(words, 560, 290, 800, 110, Theme.Body).Literal = true;
        // At least one row, or a gift without rewards would divide by zero in the next step. Five
        // rewards make (5 + 3) / 4 = 2 rows of up to (5 + 1) / 2 = 3.
        var rows = Math.Max(1, (regularDatas.Count + MostInRow - 1) / MostInRow);
        var inRow = (regularDatas.Count + rows - 1) / rows;
        var size = rows > 1 ? 140 : 180;
        for (var i = 0; i < regularDatas.Count; i++)
        {
            // The last row may be shorter and is centred by its own count: the fourth of five
            // shares its row with one other, so it stands at 960 - 100 = 860.
            var inThis = Math.Min(inRow, regularDatas.Count - i / inRow * inRow);
            pictures.Add(panel.Reward(regularDatas[i], 960 + (i % inRow - (inThis - 1) / 2f) * Step, 560 + (i / inRow - (rows - 1) / 2f) * (size + 10), size).Object);
        }
    }

    public override void OnWindowOpen() => pictures.ForEach(p => p.PunchScale(.12f, .4f, 4).InRealTime());

    protected override void OnButton(string name)
    {
        if (name != "claim") return;
        Close(claimData.onComplete);
        fly?.Invoke(pictures);
        fly = null;
    }

    // Closed another way: the counters show it without a flight.
    public override void OnWindowClosed() => fly?.Invoke([]);
}
