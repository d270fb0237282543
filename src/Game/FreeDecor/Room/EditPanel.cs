/*
 * Builds the bars that slide in while a piece is chosen in the free room, and turns their buttons
 * and slider into calls on the room or the piece. FreeDecorSceneController creates one panel,
 * calls Show whenever a piece becomes the chosen one, and Hide when none is left. One slider
 * serves both size and layer; the state field tells which, and SetState switches it. The panel
 * keeps no copy of size or layer, but reads them from the piece and the room each time.
 */
using System.Globalization;
using System.Numerics;
using Parlour.Game.Shell;

namespace Parlour.Game.FreeDecor;

/// <summary>What stands around the free room while a piece is chosen: keep or drop the changes above, and the tools below.</summary>
sealed class EditPanel : Component, IButtonListener
{
    /// <summary>
    /// What the one slider changes at present; with None it is slid away.
    /// </summary>
    enum SliderState { None, Scale, Bring_To }

    /// <summary>Upper right corner of tools and slider, from the middle of the screen's lower edge.</summary>
    static readonly Vector2 Corner = new(440, -236);

    FreeDecorSceneController room = null!;
    SlideIn top = null!, tools = null!, sliding = null!;
    SceneObject low = null!;
    Label total = null!, least = null!, most = null!;
    Button scale = null!, bringTo = null!;
    SceneObject store = null!;
    Slider slider = null!;
    SliderState state;
    /// <summary>
    /// True while UpdateSlider writes to the slider, so that its Changed handler doesn't take the
    /// new range or value for the player's and rescale or reorder the piece.
    /// </summary>
    bool isSetting;

    /// <summary>
    /// Only for use where a piece is known to be chosen: UpdateSlider, Apply and ButtonPressed
    /// check that first, and Step relies on ButtonPressed.
    /// </summary>
    FreeDecorItemsController Piece => room.DecorItemSelected!;

    public static EditPanel Create(SceneObject around, FreeDecorSceneController room)
    {
        var o = new SceneObject("Editor") { Rect = UiRect.Fill() };
        var panel = o.Add<EditPanel>(p => p.room = room);
        around.AddChild(o);
        return panel;
    }

    protected override void Created()
    {
        var ui = new Ui(Object);
        BuildTop(ui.At(.5f, 1).Box("Changes", 0, 0, ScreenSpace.BaseWidth, 130));
        var below = ui.At(.5f, 0).Box("Below", 510, 848, 900, 232);
        low = below.Object;
        BuildSlider(below.Box("Slider panel", 600, 848, 720, 90));
        BuildTools(below.Box("Tools", 510, 920, 900, 160));
    }

    void BuildTop(Ui ui)
    {
        // As wide as the window, for the button in its corner.
        (ui.Object.Rect!.AnchorMin, ui.Object.Rect.AnchorMax, ui.Object.Rect.SizeDelta) = (new(0, 1), new(1, 1), new(0, ui.Size.Y));
        var middle = ui.At(.5f, 1);
        total = middle.Backed("Total", "capsule", 770, 18, 380, 84).Text("", 960, 58, new(38, Theme.Cocoa), width: 330);
        total.MinSize = 16;
        middle.RoundButton("back_customize_decor", "coral", "icon_cross", 706, 64, 108);
        middle.RoundButton("confirm_customize_decor", "green", "icon_check", 1214, 64, 108);
        ui.At(1, 1).PictureButton("help", "btn_help", 1872, 52, 76);
        // Made only after the anchors are set, because SlideIn takes the position it finds as the
        // shown one. The 160 units upwards clear the bar's height of 130.
        top = new(ui.Object, 160);
    }

    void BuildTools(Ui ui)
    {
        var panel = ui.Panel("Panel", 530, 930, 860, 158, "window_teal");
        panel.Object.Get<Image>()!.BorderScale = .62f;
        scale = Tool("scale", "teal", "icon_size", "ui_size", "Size", 636);
        bringTo = Tool("bring_to", "teal", "icon_layer_up", "ui_layer", "Layer", 798);
        var flip = Tool("flip", "teal", "icon_flip", "ui_flip", "Flip", 960);
        scale.IsSwitch = bringTo.IsSwitch = flip.IsSwitch = true;
        store = Tool("store_item", "blue", "icon_store", "store_keep", "Store", 1122).Object;
        Tool("sell_item", "coral", "icon_sell", "ui_sell", "Sell", 1284);
        tools = new(ui.Object, -190);

        Button Tool(string name, string color, string icon, string key, string words, float x)
        {
            var tool = panel.LabelledButton(name, color, icon, "", x, 988, 92);
            tool.Caption!.Translate(key, words);
            return tool;
        }
    }

    void BuildSlider(Ui ui)
    {
        var card = ui.Card("Card", 620, 848, 680, 90);
        card.PictureButton("slider_min", "btn_minus", 670, 890, 56);
        card.PictureButton("slider_plus", "btn_plus", 1250, 890, 56);
        least = card.Text("", 706, 890, new(27, Theme.Cocoa), Align.Start, 90);
        most = card.Text("", 1214, 890, new(27, Theme.Cocoa), Align.End, 90);
        least.MinSize = most.MinSize = 12;
        slider = card.Slider("slider", 800, 874, 320);
        slider.Changed.Add(value => { if (!isSetting) Apply(value); });
        sliding = new(ui.Object, -300);
    }

    /// <summary>
    /// Also runs when the choice passes straight from one piece to another. The bars then stay as
    /// they are, and an open slider takes over the new piece's values.
    /// </summary>
    public void Show()
    {
        UpdateTotal();
        top.Show(true);
        tools.Show(true);
        UpdateSlider();
    }

    /// <summary>
    /// Resets the state first, so that the slider goes too and the next piece starts without it.
    /// </summary>
    public void Hide()
    {
        SetState(SliderState.None);
        top.Show(false);
        tools.Show(false);
    }

    /// <summary>A piece that hangs on the pointer shows through the tools, so that it can be put down anywhere.</summary>
    public void LetThrough(bool on) => low.FadeTo(on ? .25f : 1, .15f).InRealTime();

    /// <summary>How far the room must rise, in world units, for a piece to stand above the tools.</summary>
    public float RiseFor(FreeDecorItemsController piece)
    {
        var (screen, eye) = (App.Screen, App.Camera);
        // Taken relative to the camera, so the result doesn't depend on how far the room has
        // already risen.
        var corner = eye.ScreenToWorld(new Vector2(screen.Width / 2f, screen.Height) + Corner * screen.Scale) - eye.Object.Position;
        // A piece whose inner edge lies beyond the tools' right or left end needs no rise.
        // Otherwise, with the tools' upper edge at -3 and the piece's foot at -3.5, the room rises
        // by 0.5.
        var isAside = MathF.Abs(piece.Place.X) - piece.Size.X / 2 > corner.X;
        return isAside ? 0 : MathF.Max(0, corner.Y - (piece.Place.Y - piece.Size.Y / 2));
    }

    /// <summary>
    /// Counts saved records, so a piece just put into the room is missing here until the changes
    /// are confirmed.
    /// </summary>
    void UpdateTotal()
        => total.Text = Phrases.Pair(Phrases.Of("total", "TOTAL"), string.Create(CultureInfo.InvariantCulture, $"{FreeDecorSceneController.SavedCount}/{FreeDecorSceneController.MAX_FREE_DECOR_ITEM}"));

    void SetState(SliderState to)
    {
        // Set before UpdateSlider runs, which picks range and captions by it.
        state = to;
        scale.Look = to == SliderState.Scale ? "round_yellow" : "round_teal";
        bringTo.Look = to == SliderState.Bring_To ? "round_yellow" : "round_teal";
        sliding.Show(to != SliderState.None);
        UpdateSlider();
    }

    void UpdateSlider()
    {
        // With None the old range and captions stay, as the slider may still be sliding out.
        if (state == SliderState.None || room.DecorItemSelected == null) return;
        var isScale = state == SliderState.Scale;
        isSetting = true;
        slider.Whole = !isScale;
        (slider.Min, slider.Max) = isScale ? (FreeDecorItemsController.MIN_SCALE, FreeDecorItemsController.MAX_SCALE) : (0, Math.Max(0, room.decorItemList.Count - 1));
        // Follows the range, since the two uses differ: size runs from 0.7 to 1.3, the layer with
        // four pieces from 0 to 3.
        slider.Value = isScale ? Piece.Scale : room.Layer;
        isSetting = false;
        (least.Text, most.Text) = isScale ? (Phrases.Of("small", "Small"), Phrases.Of("big", "Big")) : (Phrases.Of("back", "Back"), Phrases.Of("front", "Front"));
    }

    void Apply(float value)
    {
        if (room.DecorItemSelected == null) return;
        if (state == SliderState.Scale) Piece.SetScale(value);
        else if (state == SliderState.Bring_To) room.BringTo((int)value);
    }

    /// <summary>
    /// One layer, or 0.1 in size. Both stop at their limits: with five pieces, a step forward from
    /// layer 4 stays at 4. The slider is then set from what the piece really got.
    /// </summary>
    void Step(int by)
    {
        if (state == SliderState.Bring_To) room.BringTo(Math.Clamp(room.Layer + by, 0, room.decorItemList.Count - 1));
        else if (by > 0) Piece.SetScaleUp();
        else Piece.SetScaleDown();
        UpdateSlider();
    }

    void IButtonListener.ButtonPressed(string name)
    {
        // The bars can still be seen while they slide out, when no piece is chosen any more; such
        // presses do nothing, nor do those made while a window is open.
        if (room.DecorItemSelected is not { } piece || !room.IsUsable) return;
        switch (name)
        {
            // A second press on the same button closes the slider; a press on the other one
            // changes its use without closing it.
            case "scale": SetState(state == SliderState.Scale ? SliderState.None : SliderState.Scale); break;
            case "bring_to": SetState(state == SliderState.Bring_To ? SliderState.None : SliderState.Bring_To); break;
            case "slider_min": Step(-1); break;
            case "slider_plus": Step(1); break;
            case "flip": piece.FlipHorizontal(); break;
            // The piece flies to this button. Removing the chosen piece also saves how the others
            // stand and lets go, which hides the panel.
            case "store_item": room.StashItem(piece, store.ScreenPoint); break;
            case "sell_item": room.AskToSell(piece.Record); break;
            case "back_customize_decor": room.AskToDiscard(); break;
            case "confirm_customize_decor": room.Confirm(); break;
            case "help": Core.windowManager.ShowWindow("Decor/WFreeDecorHelp"); break;
        }
    }

    /// <summary>Comes in from an edge of the screen and goes back there; it can turn round at any time.</summary>
    sealed class SlideIn
    {
        const float Seconds = .3f;

        readonly SceneObject part;
        readonly Vector2 place, away;
        bool isShown;

        /// <summary>
        /// Starts out of sight and inactive; the part must already be where it is to stand when
        /// shown.
        /// </summary>
        public SlideIn(SceneObject part, float distance)
        {
            this.part = part;
            place = part.Rect!.AnchoredPosition;
            away = place + new Vector2(0, distance);
            part.Rect.AnchoredPosition = away;
            part.Active = false;
        }

        public void Show(bool on)
        {
            // A repeated call leaves a running slide alone instead of starting it again.
            if (isShown == on) return;
            isShown = on;
            part.Active = true;
            // Without this, an unfinished way out would go on against the new slide and could
            // switch off a part that has just been shown again.
            part.App!.Tweens.Stop(part);
            var slide = part.MoveAnchoredTo(on ? place : away, Seconds).WithEase(on ? Ease.OutBack : Ease.InSine).InRealTime();
            // Switched off only at the end, or the way out couldn't be seen.
            if (!on) slide.OnDone(() => part.Active = false);
        }
    }
}
