/*
 * Reads the addresses from the settings in the content folder and plays with them to see whom the
 * game contacts.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Parlour.Engine;
using Parlour.Game.Foundation;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Online;

public class ShippedTests
{
    [Fact]
    public void As_shipped_the_game_asks_for_the_time_and_for_nothing_else()
    {
        var addresses = JsonNode.Parse(File.ReadAllText(Path.Combine(ContentFolder.Find(), "settings.json")))!["addresses"].Deserialize(AddressesJson.Default.Addresses)!;
        // Compares with addresses in which just the time is set, so another address filled in the
        // settings fails here.
        Assert.Equal(new Addresses { Time = addresses.Time }, addresses);
        var source = new Uri(addresses.Time);
        Assert.Equal("http", source.Scheme);

        var networks = new List<LoopbackPlatform>();
        using var game = TestGame.Start(new TestOptions
        {
            FirstStart = true,
            Addresses = addresses,
            Platform = () =>
            {
                // Each platform the game asks for is kept, so that requests on an earlier one
                // count as well.
                networks.Add(new());
                return networks[^1];
            },
        });
        new Monkey(game, 1).Play(Environment.GetEnvironmentVariable("PARLOUR_LONG") == "1" ? 3600 : 120);
        // The hosts are reduced to distinct ones: the time may be asked for repeatedly, but
        // exactly this one host must appear.
        Assert.Equal([source.Host], networks.SelectMany(n => n.AskedElsewhere).Distinct());
    }
}
