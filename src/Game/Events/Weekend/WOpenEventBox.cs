/*
 * Plays the opening of one chest and pays it. InitWithData draws the rewards and builds the chest
 * in layers, Show runs the animation step by step, and OnButton hands rewards and tiles to
 * Chests.Take. Nothing is granted before that press, so a chest left untaken is drawn anew the
 * next time.
 */
using System.Collections;
using System.Numerics;
using Parlour.Game.Economy;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>A chest of the weekend opens and its presents rise out of it. "OK" or a press beside them takes them; closed in any other way, it stays to be opened.</summary>
public sealed class WOpenEventBox : WindowBase
{
    const float Middle = 960, Floor = 700, Size = 460, LidFolds = .12f, BackGrows = .18f;

    readonly List<SceneObject> tiles = [];
    List<RegularData> rewards = [];
    Ui ui, inside;
    SceneObject beside = null!, all = null!, back = null!, lid = null!;
    Button ok = null!;
    int chest;

    public static void Register(GameApp app) => Register<WOpenEventBox>(app, "Decor/WOpenEventBox", (w, ui) => w.ui = ui, "events");

    public override void InitWithData(object data)
    {
        // The data must be the chest's index as an int; anything else throws here.
        chest = (int)data;
        rewards = Chests.Draw(chest);
        var name = Chests.NameOf(chest);
        beside = ui.Beside("ok");
        // Stays off until Show has brought out the last present, so an early press can't take
        // them.
        beside.Active = false;
        ui.Rays(Middle, Floor, 1150, 40);
        var box = ui.BoxAround("Chest", Middle, Floor, Size, Size);
        all = box.Object;
        back = Part(box, name + "_back");
        // Made between back and front, so that the presents rise from within the chest.
        inside = box.BoxAround("Inside", Middle, Floor, Size, Size);
        Part(box, name + "_front");
        lid = Part(box, name + "_lid");
        // Folded flat until the lid is out of the way.
        back.LocalScale = new(1, 0);
        var banner = ui.Stretched(Theme.Ribbon(Theme.Yellow), Middle - 320, 50, 640).Object;
        ui.On(banner).Text(Phrases.Of(name, Utilities.ToTitleCase(name.Replace('_', ' '))), Middle, 96, Theme.OnColor(48, Theme.Yellow.Lip), width: 470).MinSize = 20;
        ok = ui.Button("ok", Phrases.Of("ok", "OK"), Middle, 992, 320, size: 42, height: 108);
        ok.Object.LocalScale = default;
    }

    // Lid and back turn about the chest's rim.
    SceneObject Part(Ui box, string sprite)
    {
        var part = box.Picture(sprite, Middle, Floor, Size).Object;
        var pivot = App.Sprites.Get(sprite).Pivot;
        // The position is that of the pivot, so it moves along to keep the picture in place. A
        // pivot going from .5 to .8 shifts it by .3 × 460 = 138. This needs the old pivot, hence
        // before the next assignment.
        part.Rect!.AnchoredPosition += (pivot - part.Rect.Pivot) * Size;
        part.Rect.Pivot = pivot;
        return part;
    }

    public override void OnWindowActivated() => WindowController.closableByPressingBack = false;

    public override void OnWindowOpen() => StartTask(Show());

    IEnumerator Show()
    {
        yield return all.PunchRotation(6, .55f, 12);
        App.Audio.Play("starbox_open");
        // The lid shrinks to nothing before the back grows from nothing, so the two look like one
        // flap turning over.
        yield return App.Tweens.Run(lid, LidFolds, t => lid.LocalScale = new(1, 1 - t));
        lid.Active = false;
        yield return App.Tweens.Run(back, BackGrows, t => back.LocalScale = new(1, t)).WithEase(Ease.OutBack);
        for (var i = 0; i < rewards.Count; i++)
        {
            Rise(i);
            yield return Wait.Seconds(PrizeHop.Between);
        }
        // The last present is still in the air when the loop ends.
        yield return Wait.Seconds(PrizeHop.Seconds);
        beside.Active = true;
        ok.Object.ScaleTo(1, .35f).WithEase(Ease.OutBack);
    }

    void Rise(int number)
    {
        tiles.Add(PrizeHop.Out(inside, rewards, number, Floor + 20, 330, 170));
        all.PunchScale(.03f, .35f).WithEase(Ease.OutBack);
        App.Audio.Play("prize_tween");
    }

    protected override void OnButton(string name)
    {
        // Take comes before Close, so the chest is off the list when the window below looks for
        // the next one. A second press pays nothing, as Take returns once the chest is gone from
        // it.
        Chests.Take(chest, rewards, tiles);
        Close();
    }
}
