using System.Text.Json.Nodes;
using Parlour.Game.Player;

namespace Parlour.Tests.Support;

/// <summary>Furnished free rooms to test and to look at. Their files name each field in full, as a record doesn't.</summary>
public static class Designs
{
    public const int Count = 3;

    public static List<FreeDecorSaveData> Read(int number)
    {
        using var file = typeof(Designs).Assembly.GetManifestResourceStream($"design_{number}.json")!;
        return [.. JsonNode.Parse(file)!.AsArray().Select(piece => new FreeDecorSaveData
        {
            uniqueId = (string)piece!["uniqueId"]!,
            categoryIdx = (int)piece["categoryIdx"]!,
            variantIdx = (int)piece["variantIdx"]!,
            position = (string)piece["position"]!,
            sortingOrder = (int)piece["sortingOrder"]!,
            scale = (string)piece["scale"]!,
            flip = (bool)piece["flip"]!,
            freeDecorRoom = (int)piece["freeDecorRoom"]!,
            hasPlaced = (bool)piece["hasPlaced"]!,
            dateBought = (DateTime)piece["dateBought"]!,
        })];
    }
}
