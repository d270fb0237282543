/*
 * Lays out each loaded row of dialogue in each language and checks that it fits without its
 * letters becoming too small.
 */
using Parlour.Engine;
using Parlour.Game.Dialogue;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Dialogue;

public class StoryReadableTests
{
    public static TheoryData<string> Languages => [.. Localizer.Languages];

    [Theory]
    [MemberData(nameof(Languages))]
    public void Everything_that_is_said_can_be_read(string language)
    {
        using var game = TestGame.Show(_ => { });
        Localizer.Instance.CurrentLanguage = language;
        // The tables load step by step, so the steps are run to the end before the rows are read.
        var tables = DialogueData.Instance.Load();
        while (tables.MoveNext()) { }
        foreach (var row in DialogueData.Instance.Rows)
        {
            // A long player name is put in, as it takes up room in the sentence.
            var label = new SceneObject { Rect = new UiRect(1540, 134) }.Add<Label>(l => (l.Wrap, l.Text) = (true, row.Says("Maximiliane")));
            if (row.IsConversation)
            {
                (label.Style, label.MinSize) = (Theme.Body with { Size = 44 }, 22);
                // The label may shrink from 44 down to 22, but anything below 32 counts as too
                // long.
                Assert.True(label.FittedSize >= 32, $"'{row.TextKey}' is too long for a conversation: {label.Text}");
            }
            else
            {
                label.Style = Theme.Body with { Size = 33 };
                Assert.True(label.Measure(336).Y <= 400, $"'{row.TextKey}' is too long for a tutorial: {label.Text}");
            }
        }
    }
}
