using Parlour.Game.Decor;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>The owner of the season's room says how it works, one thing after the other; a tap anywhere goes on.</summary>
public sealed class WSeasonalInfo : WindowBase, IPressable
{
    static readonly string[] Fallbacks =
    [
        "Welcome to our Special Event Decor Room!", "This special room is open for a limited time only.",
        "Furniture in this special room is bought with coupons.", "Remember to keep playing every day! Good luck.",
    ];

    Label text = null!;
    SceneObject owner = null!;
    int counter;

    /// <summary>The player hasn't heard it in this season.</summary>
    public static bool IsNew => SeasonalManager.isActive && SaveManager.playerData.privateData.lastEnterSeasonDecorRoom != (int)Season.Instance.currentSeasonType;

    public static void Register(GameApp app) => Register<WSeasonalInfo>(app, "Decor/WSeasonalInfo", (w, ui) =>
    {
        var row = ClientRoomData.Instance.Rows.First(r => r.Type == RoomType.SEASONAL);
        ui.Object.Add<HitArea>();
        var client = ui.At(.5f, 0).Picture(row.ClientSprite, 420, 700, 0, 760);
        client.KeepAspect = true;
        w.owner = client.Object;
        var speech = ui.At(.5f, 0).Speech(Phrases.Of(row.ClientName, row.ClientName), 700, 540, 980, 380);
        w.text = speech.TextBox("", 760, 590, 860, 280, Theme.Strong with { Size = 34 });
        w.text.MinSize = 20;
    });

    protected override void Created() => NextDialogue();

    void NextDialogue()
    {
        if (counter == Fallbacks.Length)
        {
            Close();
            return;
        }
        text.Text = Phrases.Of(FormattableString.Invariant($"seasonal_decor_window_{counter + 1}"), Fallbacks[counter]);
        App.Audio.Play("say_felix");
        if (counter++ > 0) owner.PunchScale(.04f, .25f);
    }

    void IPressable.Pressed(PointerPress press) { }

    void IPressable.Released(PointerPress press, bool click)
    {
        if (click && !WindowController.isTweening && !WindowController.isClosing) NextDialogue();
    }

    // Who leaves early has seen enough of it.
    public override void OnWindowClosed()
    {
        var record = SaveManager.playerData.privateData;
        (record.lastEnterSeasonDecorRoom, record.hasBuySeasonalFirstPack) = ((int)Season.Instance.currentSeasonType, false);
        // Nor is anybody invited to where they have been.
        Season.Instance.SetTold();
    }
}
