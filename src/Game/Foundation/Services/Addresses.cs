using System.Text.Json.Serialization;

namespace Parlour.Game.Foundation;

/// <summary>Where this build finds its servers and the publisher's pages, from settings.json. What is empty doesn't exist, and nobody asks there.</summary>
public sealed record Addresses
{
    public string Database { get; init; } = "";
    public string Functions { get; init; } = "";
    public string Content { get; init; } = "";
    public string Analytics { get; init; } = "";
    public string RemoteSettings { get; init; } = "";

    /// <summary>
    /// Answers with the status 204 and the date, which sets the game clock. Over plain HTTP: a device whose clock is years behind takes no
    /// certificate for valid, and it needs the time most.
    /// </summary>
    public string Time { get; init; } = "";

    /// <summary>The game's page in the store.</summary>
    public string Store { get; init; } = "";
    public string Terms { get; init; } = "";
    public string Privacy { get; init; } = "";

    /// <summary>The game's page where players meet.</summary>
    public string Community { get; init; } = "";

    /// <summary>The mail address for what players have to say.</summary>
    public string FeedbackMail { get; init; } = "";

    public static Addresses Current => GameApp.Current.Single<GameOptions>().Addresses;

    /// <summary>Opens a page or a mail in the player's own program; an address that is none does nothing.</summary>
    public static void Open(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var there)) GameApp.Current.Platform.OpenLink(there);
    }
}

[JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase, UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow)]
[JsonSerializable(typeof(Addresses))]
public sealed partial class AddressesJson : JsonSerializerContext;
