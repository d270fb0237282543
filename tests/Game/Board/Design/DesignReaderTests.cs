/*
 * Reads a small level design from XML, checks its values, writes it back and makes sure that
 * faulty variants are refused. Whole is the one good design; each faulty case swaps a piece of it
 * and expects a DesignFault naming file, line and reason. The names in the XML are looked up in
 * the game's contents, which the constructor loads into a fresh app for each test.
 */
using Parlour.Engine;
using Parlour.Game;
using Parlour.Game.Board;

namespace Parlour.Tests.Game.Board.Design;

public sealed class DesignReaderTests : IDisposable
{
    const string Whole = """
        <session level_number="7" width="4" height="5" first_star_score="10" second_star_score="20" third_star_score="30" moves_count="25" color_count="3" deepIndex=" false ">
          <rule name="MatchClickRule" />
          <goals>
            <x name="ColorGoal"><p name="count" value="2" coord="(0,0)" color="100" direction="0" /><p name="count_0" value="12.5" coord="(0,0)" color="100" direction="0" /></x>
          </goals>
          <slots>
            <slot position="(1, 4)"><a name="SimpleChip"><p name="color" value="0" coord="(2, 3)" color="1" direction="2" booster="1">note</p></a><a name="Generator" /></slot>
            <slot position="(2, 4)" />
          </slots>
          <extensions />
        </session>
        """;

    readonly GameApp app = new();
    readonly Content content;

    public DesignReaderTests() => ParlourGame.AddContents(content = app.Single<Content>());

    public void Dispose() => app.Dispose();

    [Fact]
    public void A_design_is_read_whole_and_reads_the_same_once_it_was_written()
    {
        var design = DesignReader.Read(content, "levels/7.xml", Whole);
        Assert.Equal((7, 4, 5, 25, 3, false), (design.number, design.width, design.height, design.movesCount, design.colorCount, design.deep));
        // The text names no bonus, so BombBonus is what the reader falls back to.
        Assert.Equal(("MatchClickRule", "BombBonus"), (design.type!.Name, design.bonus!.Name));
        // A whole number read from 12.5 drops the fraction.
        Assert.Equal(12, design.goals[0]["count_0"].Int);
        var chip = design.slots[0].chip!["color"];
        Assert.Equal((ItemColor.Green, Direction.Top, Booster.Bomb, "note", new(2, 3)), (chip.ItemColor, chip.Direction, chip.Booster, chip.Text, chip.Coordinate));
        // Chip and generator stand side by side in the slot's XML; the reader sorts them into chip
        // and modifier by their content type.
        Assert.Equal(SlotContent.Type.Modifier, design.slots[0].GetSlotContent("Generator")!.type);

        // Compares two written texts rather than the first one with Whole, since the writer may
        // lay things out differently. What counts is that reading and writing again changes
        // nothing.
        var written = DesignWriter.Write(design).ToString();
        Assert.Equal(written, DesignWriter.Write(DesignReader.Read(content, "", written)).ToString());
    }

    [Theory]
    [InlineData("\"MatchClickRule\"", "\"MatchRule\"", 2, "unknown rule 'MatchRule'")]
    [InlineData("\"ColorGoal\"", "\"Crate\"", 4, "unknown goal 'Crate'")]
    [InlineData("\"SimpleChip\"", "\"simplechip\"", 7, "unknown piece 'simplechip'")]
    [InlineData("level_number", "bonus=\"Nothing\" level_number", 1, "unknown bonus 'Nothing'")]
    [InlineData("color_count=\"3\"", "color_count=\"7\"", 1, "there are 1 to 6 colours, not 7")]
    [InlineData("color_count=\"3\"", "color_count=\"1\"", 4, "the goal wants 2 colours of 1")]
    [InlineData("</goals>", "<x name=\"ColorGoal\" /></goals>", 5, "the goal 'ColorGoal' is there twice and repeats its colours")]
    [InlineData("name=\"count_0\"", "name=\"count\"", 4, "'count' is there twice")]
    [InlineData("(2, 4)", "(1, 4)", 8, "the slot (1, 4) is there twice")]
    [InlineData("(2, 4)", "(2, 5)", 8, "the slot (2, 5) lies outside of the field")]
    [InlineData("(2, 4)", "2; 4", 8, "Cannot read \"2; 4\" as int2. Expected form: (int,int)")]
    [InlineData("direction=\"2\"", "direction=\"4\"", 7, "there is no direction 4")]
    [InlineData("direction=\"2\"", "", 7, "'direction' is missing")]
    [InlineData("\"25\"", "\"many\"", 1, "moves_count is 'many', not a whole number")]
    [InlineData("<extensions />", "", 1, "<extensions> is missing")]
    [InlineData("</slots>", "", 11, "The 'slots' start tag on line 6 position 4 does not match the end tag of 'session'. Line 11, position 3.")]
    public void A_faulty_design_is_refused_with_its_file_and_line(string right, string wrong, int line, string fault)
    {
        // Replace changes every occurrence, so the text to swap has to stand in Whole exactly
        // once. If it is missing, the design stays good and Throws fails.
        var thrown = Assert.Throws<DesignFault>(() => DesignReader.Read(content, "levels/7.xml", Whole.Replace(right, wrong)));
        Assert.Equal($"levels/7.xml, line {line}: {fault}", thrown.Message);
    }
}
