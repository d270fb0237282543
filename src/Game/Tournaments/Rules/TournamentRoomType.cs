using System.Globalization;

namespace Parlour.Game.Tournaments;

/// <summary>Which levels the players of a room have reached: from one to another, as in "1-30", or any above it, as in "31-*".</summary>
public sealed class TournamentRoomType
{
    public string type = "1-*";

    public int startLevel => Number(type.Split('-')[0]);
    public int lastLevel => type.Split('-')[1] is "*" ? int.MaxValue : Number(type.Split('-')[1]);

    static int Number(string text) => int.Parse(text, NumberStyles.None, CultureInfo.InvariantCulture);
}
