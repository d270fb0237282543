using System.IO.Compression;
using Parlour.Game.Dialogue;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Dialogue;

public class StoryTableTests
{
    [Fact]
    public void Later_parts_of_the_story_come_in_a_bundle_and_are_there_at_the_next_start()
    {
        using var game = TestGame.Start();
        var rows = DialogueData.Instance.AllRows.Count;
        var path = Path.GetTempFileName();
        try
        {
            using (var zip = new ZipArchive(File.Create(path), ZipArchiveMode.Create))
                foreach (var (name, text) in new[]
                {
                    ("dialogue_data", """[{"_Mode": "Dialog", "_Text": "Later"}]"""),
                    ("dialogue_event_data", $$"""[{"_Id": 116, "_DialogueStart": {{rows + 1}}, "_DialogueEnd": {{rows + 1}}}]"""),
                    ("dialogue_detail_data", """{"room_3": true}"""),
                    ("en_localization_data", "later = Much later"),
                })
                    using (var file = new StreamWriter(zip.CreateEntry(name + ".json").Open())) file.Write(text);
            game.App.Bundles.Load(path, "v1", (_, bundle) => { if (bundle != null) DataResources.Instance.LoadBundleData(path, "v1", bundle); });
            for (var start = 0; start < 2; start++)
            {
                Assert.Equal((rows + 1, "Later", 117), (DialogueData.Instance.AllRows.Count, DialogueData.Instance.AllRows[^1].Text, DialogueEventData.Instance.AllRows.Count));
                Assert.True(DialogueEventData.Instance.AvailableDialogueRoom["room_3"]);
                Assert.Equal("Much later", Localizer.Instance.Find("later"));
                game.Restart();
            }
        }
        finally
        {
            File.Delete(path);
        }
    }
}
