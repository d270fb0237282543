/*
 * Builds a card out of an invisible button with a back, a face and a glow on it, and plays its
 * movements. WDailyBonus deals the cards, lets them nod and runs Turn as a task, passing in the
 * prize, which the card doesn't know before. A press is handed to the window, which decides
 * whether the card may turn.
 */
using System.Collections;
using System.Numerics;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>A card that lies on its face until it is turned.</summary>
sealed class BonusCard
{
    const float Width = 240, FaceWidth = 252, HalfTurn = .35f, Glows = 1.5f, Dealt = .25f, Nods = .8f, Dim = .7f;

    readonly SceneObject back, face;
    readonly Image glow, icon;
    readonly Label amount;
    readonly Button button;

    public BonusCard(Ui ui, int number, float x, float y, Action<BonusCard> pressed)
    {
        var height = Width * 1.35f;
        button = ui.FaceButton($"card {number}", "white", x, y, Width, height);
        button.Face!.Color = Color.White.WithAlpha(0);
        (button.Argument, button.ShowsState, button.Sound) = (null, false, "");
        button.SetHandler(() => pressed(this));
        var card = ui.Inside(button);
        glow = card.Picture("card_glow", x, y, 316);
        back = card.Picture("card_back", x, y, Width).Object;
        face = card.Picture("card_face", x, y, FaceWidth).Object;
        // Icon and amount are put on the face, so they appear together with it.
        var front = card.On(face);
        icon = front.Picture("gem", x, y - 30, 140, 140);
        icon.KeepAspect = true;
        amount = front.Text("", x, y + 92, Theme.Strong with { Size = 38 }, width: 150);
        face.Active = glow.Object.Active = false;
    }

    public SceneObject Object => button.Object;

    /// <summary>The picture on its face.</summary>
    public SceneObject Icon => icon.Object;

    /// <summary>
    /// Set by Turn and not taken back: a card turns once.
    /// </summary>
    public bool IsTurned { get; private set; }

    /// <summary>Comes from a place of the canvas.</summary>
    public void Deal(Vector2 from, float after)
    {
        // The place in the layout is read before the card is moved away, as it is where the flight
        // ends. At scale zero the card stays unseen until its delay is over.
        var to = Object.LocalPosition;
        Object.LocalPosition = from;
        Object.LocalScale = default;
        Object.MoveLocalTo(to, Dealt).WithEase(Ease.OutQuad).After(after);
        Object.ScaleTo(1, Dealt).After(after);
    }

    public void Nod(float after)
    {
        if (!IsTurned) Object.PunchRotation(5, Nods, 5).After(after);
    }

    /// <summary>Shows what it holds; one that was chosen glows.</summary>
    public IEnumerator Turn(RegularData prize, bool isChosen)
    {
        // Set before the first yield, so that a second press during the turn finds the card taken.
        IsTurned = true;
        button.Usable = false;
        GameApp.Current.Audio.Play("card_open");
        // At width zero the card is edge-on, which hides the exchange of back and face; both
        // halves take .35 s.
        yield return Object.ScaleXTo(0, HalfTurn).WithEase(Ease.InQuad);
        (icon.SpriteName, amount.Text) = (prize.texture, prize.HowMuch);
        (back.Active, face.Active) = (false, true);
        if (!isChosen) Object.Opacity = Dim;
        yield return Object.ScaleXTo(1, HalfTurn).WithEase(Ease.OutQuad);
        if (!isChosen) yield break;
        glow.Object.Active = true;
        glow.Object.LocalScale = new(.95f);
        glow.Object.ScaleTo(1, Glows).WithEase(Ease.InOutSine).Loop(backAndForth: true);
    }
}
