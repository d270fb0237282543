using Parlour.Game.Shell;

namespace Parlour.Game.FreeDecor;

/// <summary>The little scenes of the free room's help. Each goes round without end, and ends with its box.</summary>
readonly struct HelpScene(Ui ui)
{
    const float Floor = 590, Round = 2.4f;

    SceneObject Piece(string key, float x, float height)
    {
        var picture = ui.Picture(key + "_preview", x, Floor - height / 2, 0, height).Object;
        picture.Rect!.Pivot = new(.5f, 0);
        picture.Rect.AnchoredPosition -= new System.Numerics.Vector2(0, height / 2);
        return picture;
    }

    /// <summary>A hand pulls a chair through the room.</summary>
    public void Drag()
    {
        Piece("5-1", 640, 290);
        Piece("2-1", 1230, 130);
        var chair = Piece("1-1", 800, 210);
        var hand = ui.Picture("hand_tap", 850, 520, 96).Object;
        foreach (var thing in new[] { chair, hand }) thing.MoveBy(new(190, 0), Round / 2).WithEase(Ease.InOutSine).Loop(backAndForth: true).InRealTime();
    }

    /// <summary>A lamp grows and shrinks, and a chair goes behind a table and before it.</summary>
    public void SizeAndLayer()
    {
        ui.Picture("btn_minus", 610, 420, 64);
        ui.Picture("btn_plus", 830, 420, 64);
        Piece("5-1", 720, 220).ScaleTo(1.35f, Round / 2).WithEase(Ease.InOutSine).Loop(backAndForth: true).InRealTime();
        var table = Piece("2-1", 1160, 150);
        var chair = Piece("1-1", 1100, 220);
        chair.Change(0, 1, Round, t =>
        {
            var isBehind = chair.SiblingIndex < table.SiblingIndex;
            if (isBehind != t < .5f) chair.SiblingIndex = table.SiblingIndex;
        }).WithEase(Ease.Linear).Loop().InRealTime();
    }

    /// <summary>One thing goes into the inventory, another one is turned into coins.</summary>
    public void StoreAndSell()
    {
        ui.RoundButton("", "blue", "icon_store", 760, 330, 120);
        ui.RoundButton("", "coral", "icon_sell", 1160, 330, 120);
        Vanish(Piece("1-3", 760, 190), 0);
        Vanish(Piece("9-2", 1160, 150), Round / 2);
    }

    static void Vanish(SceneObject piece, float after)
    {
        piece.MoveBy(new(0, 230), Round).WithEase(Ease.InCubic).After(after).Loop().InRealTime();
        piece.ScaleTo(.05f, Round).WithEase(Ease.InCubic).After(after).Loop().InRealTime();
    }

    /// <summary>What isn't shown waits in its place.</summary>
    public void Inventory()
    {
        string[] keys = ["1-1", "4-1", "6-1"];
        for (var i = 0; i < 3; i++) Place(710 + i * 250, "card");
        for (var i = 0; i < 3; i++) ui.Picture(keys[i] + "_preview", 710 + i * 250, 450, 0, 150).Object.PunchScale(.08f, 1).After(.5f * i).Loop().InRealTime();
    }

    /// <summary>One more place appears.</summary>
    public void Expand()
    {
        Place(710, "card");
        ui.Picture("1-1_preview", 710, 450, 0, 150);
        Place(960, "card");
        ui.Picture("4-1_preview", 960, 450, 0, 150);
        var more = Place(1210, "card_free_place");
        ui.Picture("btn_plus", 1210, 450, 84);
        more.LocalScale = new(.7f);
        more.ScaleTo(1, Round / 2).WithEase(Ease.OutBack).Loop(backAndForth: true).InRealTime();
    }

    SceneObject Place(float x, string look) => ui.Backed("Place", look, x - 110, 330, 220, 240).Object;
}
