using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Social;

/// <summary>A row of the inbox: some post with a button for it. Its height follows what it shows.</summary>
abstract class InboxRow : Cell<IReadOnlyList<Mail>>
{
    public const float Width = 1172, Folded = 122;

    /// <summary>Seconds in which a row grows, folds and goes.</summary>
    protected const float Grows = .2f;

    protected static readonly Color Orange = "#E8690A";

    protected WInbox Window => Object.GetAbove<WInbox>()!;

    protected Image Back { get; private set; } = null!;

    InputGroup input = null!;

    protected sealed override void Build(Ui ui)
    {
        Back = Object.Add<Image>(i => (i.SpriteName, i.CatchesPointer) = ("list_row", true));
        input = Object.Add<InputGroup>();
        BuildRow(ui.At(0, 1));
    }

    /// <summary>Places keep their distance to the upper left corner.</summary>
    protected abstract void BuildRow(Ui ui);

    /// <summary>For what it shows from now on; how it grew or folded before is over.</summary>
    protected void SetHeight(float height)
    {
        App.Tweens.Stop(Object);
        input.Usable = true;
        (Object.Opacity, Object.Rect!.Size) = (1, new(Object.Rect.Size.X, height));
    }

    /// <summary>Takes what the row holds. If that worked, it folds to nothing and the list closes up.</summary>
    protected bool Take(Func<bool> take) => Window.Hold(Grows, () =>
    {
        if (!take()) return false;
        // A second press would find nothing left to take.
        input.Usable = false;
        Object.FadeTo(0, Grows).InRealTime();
        Object.HeightTo(0, Grows).InRealTime();
        return true;
    });

    /// <summary>Takes lives that friends sent: hearts fly from the icon.</summary>
    protected void Collect(SceneObject icon)
    {
        var room = LifeManager.MaxLives - LifeManager.Instance.CurrentLives;
        if (!Take(() => MailManager.Instance.Collect(Item)))
        {
            TooltipManager.Instance.ShowTooltip(icon, "", Phrases.Of("your_lives_are_full", "Your lives are full"), width: 350);
            Object.PunchPosition(new(14, 0), .35f, 4).InRealTime();
            return;
        }
        App.Audio.Play("life");
        for (var i = 0; i < Math.Min(room, Item.Count); i++)
            FlyTo.Place("heart", icon.ScreenPoint, () => App.Single<FlyTo.Shelf>().Place?.Invoke(RegularType.Lives) ?? default, i, () => { });
    }

    /// <summary>Sends a life to everybody who asked.</summary>
    protected void SendBack() => Window.Wait(() => MailManager.Instance.SendBack(Item), reply =>
    {
        if (reply.Error != null) Notes.NotReached(Notes.TryAgain);
    });
}
