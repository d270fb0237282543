using System.Text.Json;
using System.Text.Json.Nodes;
using Parlour.Game.Shell;

namespace Parlour.Check;

/// <summary>Bundles of texts: the game knows each of them by its name, and rooms whose story they bring are there. What the texts say is checked with the others.</summary>
static class BundleCheck
{
    public static IEnumerable<Fault> Run(Assets assets)
    {
        var faults = new List<Fault>();
        foreach (var file in assets.Folders("bundles").Where(b => b.Contains("data")).SelectMany(b => assets.Files(b, "*")))
            if (BundleText.Of(Path.GetFileNameWithoutExtension(file)) == null) faults.Add(new($"assets/{file}", 1, "the game knows no text of this name"));
        var rooms = assets.Records("rooms/client_data.json", faults).Select(r => $"room_{r.Record["_RoomIdx"]}").ToList();
        foreach (var file in assets.Bundles("dialogue_detail_data.json").Select(b => b + "/dialogue_detail_data.json"))
        {
            try
            {
                foreach (var (room, _) in JsonNode.Parse(assets.Read(file))!.AsObject())
                    if (!rooms.Contains(room)) faults.Add(new($"assets/{file}", 1, $"there is no '{room}'"));
            }
            catch (Exception e) when (e is JsonException or InvalidOperationException) { faults.Add(new($"assets/{file}", 1, e.Message)); }
        }
        return faults;
    }
}
