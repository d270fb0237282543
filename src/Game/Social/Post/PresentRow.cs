using Parlour.Game.Shell;

namespace Parlour.Game.Social;

/// <summary>What a letter brings, at the foot of its row, with the button that takes it.</summary>
sealed class PresentRow
{
    /// <summary>What it adds to the row.</summary>
    public const float Height = 110;

    /// <summary>Things that it shows large enough.</summary>
    public const int Most = 4;

    const float Room = 748, Widest = 176;

    readonly Ui ui;
    readonly List<SceneObject> things = [];

    public PresentRow(Ui row, Action accept)
    {
        // It stands at the row's lower edge, wherever that moves.
        ui = (row with { Size = new(InboxRow.Width, InboxRow.Folded + Height) }).At(0, 0).Box("Present", 142, InboxRow.Folded - 2, 1000, 84).At(0, 1);
        var button = ui.Button("accept", Phrases.Of("ui_accept_present", "Accept"), 1028, InboxRow.Folded + 42, 240, size: 40, height: 84);
        button.Does(accept);
    }

    public bool HasAny => ui.Object.Active;

    /// <summary>The pictures of the things, in their order.</summary>
    public IReadOnlyList<SceneObject> Pictures { get; private set; } = [];

    public void Show(IReadOnlyList<RegularData> rewards)
    {
        foreach (var thing in things) thing.Destroy();
        things.Clear();
        ui.Object.Active = rewards.Count > 0;
        var pictures = new List<SceneObject>();
        var step = MathF.Min(Widest + 12, Room / Math.Max(1, rewards.Count));
        for (var i = 0; i < rewards.Count; i++)
        {
            float left = 142 + i * step, width = step - 12, top = InboxRow.Folded - 2, size = MathF.Min(62, width * .4f);
            var well = ui.Well("Thing", left, top, width, 84, "light");
            var picture = well.Picture(rewards[i].texture, left + width * .29f, top + 41, size, size);
            picture.KeepAspect = true;
            well.Text(rewards[i].HowMuch, left + width * .68f, top + 42, new(34, Theme.Cocoa), width: width * .5f).MinSize = 9;
            things.Add(well.Object);
            pictures.Add(picture.Object);
        }
        Pictures = pictures;
    }
}
