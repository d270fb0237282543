/*
 * Checks that the extension tables are loaded, and that their numbers follow on from the built-in
 * ones, also after a restart.
 */
using Parlour.Game.Dialogue;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Dialogue;

public class StoryTableTests
{
    [Fact]
    public void Later_parts_of_the_story_ship_in_a_bundle_and_count_on_from_the_first()
    {
        using var game = TestGame.Start();
        for (var start = 0; start < 2; start++)
        {
            var first = DialogueEventData.Instance.ExtensionRows[0];
            // Sequences count from 0 and rows from 1: with 50 of each built in, the extension
            // begins at sequence 50 and row 51.
            Assert.Equal(DialogueEventData.Instance.Rows.Count, first.Id);
            Assert.Equal(DialogueData.Instance.Rows.Count + 1, first.DialogueStart);
            Assert.True(DialogueEventData.Instance.AvailableDialogueRoom["room_3"]);
            Assert.NotNull(Localizer.Instance.Find(DialogueData.Instance.ExtensionRows[0].TextKey));
            game.Restart();
        }
    }
}
