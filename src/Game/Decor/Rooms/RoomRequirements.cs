namespace Parlour.Game.Decor;

/// <summary>What requirement texts can ask about rooms and their furniture.</summary>
static class RoomRequirements
{
    static DecorManager Decor => DecorManager.Instance;

    public static void Register(Requirements requirements)
    {
        requirements.Register("force_decor", r => Room(r.Value) == r.Room);
        requirements.Register("currentroom", r => Room(r.Value) == DecorManager.CurrentRoom);
        requirements.Register("total_category_bought", r => r.Holds(Decor.GetCategoryDecorBoughtCount(r.Room)));
        requirements.Register("decor_bought", DecorBought);
        requirements.Register("all_decor_category_bought", AllBought);
        // Texts name these, but nothing depends on them.
        foreach (var keyword in new[] { "decor_use", "decor_not_owned", "decor_bought_variant", "total_decor_built", "decor_category_unlocked", "total_decor_bought" })
            requirements.Register(keyword, _ => true);
    }

    /// <summary>The room of a name, if it has furniture.</summary>
    static int? Room(string name) => ClientRoomData.Instance.Find(name)?.RoomIdx;

    /// <summary>"Kitchen-Wall >= 1": variants bought of a kind.</summary>
    static bool DecorBought(Requirement asked)
    {
        var end = asked.Value.LastIndexOf(' ', asked.Value.LastIndexOf(' ') - 1);
        var dash = asked.Value.IndexOf('-');
        if (Room(asked.Value[..dash]) is not { } room) return false;
        var kind = DecorData.Instance[room].FirstOrDefault(r => r.Category.Equals(asked.Value[(dash + 1)..end], StringComparison.OrdinalIgnoreCase));
        return kind != null && (asked with { Value = asked.Value[(end + 1)..] }).Holds(Decor.GetBoughtDecorCount(room, kind.CategoryIdx));
    }

    /// <summary>"Kitchen >= 1": variants bought of every kind.</summary>
    static bool AllBought(Requirement asked) => Room(asked.Words[0]) is { } room && DecorData.Instance.Has(room)
        && Enumerable.Range(0, Decor.GetTotalCategoryInRoom(room)).All(category => asked.Holds(Decor.GetBoughtDecorCount(room, category), after: 1));
}
