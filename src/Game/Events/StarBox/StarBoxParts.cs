namespace Parlour.Game.Events;

/// <summary>The windows of the star box, to which the room leads.</summary>
static class StarBoxParts
{
    public static void Register(GameApp app)
    {
        WOpenStarBox.Register(app);
        WStarBoxInfo.Register(app);
    }
}
