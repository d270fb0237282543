/*
 * Feeds events to KitAnalytics and checks that each integration built into it hears them, even
 * when another one throws. Notebook is a minimal integration that writes down event names, and its
 * JSON form lets Build restore it from stored text. A second test covers how detail strings turn
 * into key and value pairs.
 */
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using Parlour.Game.Player;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Player;

public sealed partial class KitAnalyticsTests
{
    /// <summary>Hears only what every service must.</summary>
    public sealed class Notebook : AnalyticsIntegration
    {
        public string Owner { get; set; } = "nobody";
        [JsonIgnore] public List<string> Heard { get; } = [];
        protected override JsonTypeInfo Form => NotebookJson.Default.Notebook;
        public override string GetName() => "notebook";

        public override void Event(string eventName)
        {
            // Noted before the throw, so the failing notebook also lists "fault" and both books
            // can be compared with one list.
            Heard.Add(eventName);
            if (eventName == "fault" && Owner == "Ada") throw new InvalidOperationException("full notebook");
        }
    }

    [JsonSerializable(typeof(Notebook))]
    sealed partial class NotebookJson : JsonSerializerContext;

    [Fact]
    public void Every_service_hears_every_event_whatever_happens_to_the_others()
    {
        using var game = TestGame.Show(_ => { });
        Assert.Empty(KitAnalytics.Instance.integrations);
        var stored = new Notebook { Owner = "Ada" }.Serialize();
        // Build adds to the integrations already there. The first call restores Ada from the
        // stored text; the second has no text, so its notebook keeps the default owner.
        KitAnalytics.Instance.Build([NotebookJson.Default.Notebook], [stored]);
        KitAnalytics.Instance.Build([NotebookJson.Default.Notebook], []);
        var books = KitAnalytics.Instance.integrations.Cast<Notebook>().ToList();
        Assert.Equal(["Ada", "nobody"], books.Select(b => b.Owner));

        KitAnalytics.Event("won", 3f);
        KitAnalytics.Event("lost", ["level:5"]);
        game.ExpectError("full notebook", () =>
        {
            KitAnalytics.Event("fault");
            game.Frames(1);
        });
        KitAnalytics.Instance.log = false;
        KitAnalytics.Event("unheard");
        Assert.All(books, b => Assert.Equal(["won", "lost", "fault"], b.Heard));
    }

    [Fact]
    public void Details_that_are_no_pairs_are_none()
    {
        // The split is at the first colon, so "at:10:30" gives "10:30". One detail without a
        // colon, or a repeated key, makes the whole result null.
        Assert.Equal(new Dictionary<string, string> { ["level"] = "5", ["at"] = "10:30" }, AnalyticsIntegration.KeysToSegmentation(["level:5", "at:10:30"]));
        Assert.Null(AnalyticsIntegration.KeysToSegmentation(["level"]));
        Assert.Null(AnalyticsIntegration.KeysToSegmentation(["a:1", "a:2"]));
    }
}
