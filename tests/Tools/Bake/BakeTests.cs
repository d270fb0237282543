/*
 * Checks the Bake program from outside: each test fills a BakeFolder, bakes it, and looks at the
 * sprite table, the pixels of the pages, the files in the content folder or the faults reported.
 * An empty answer from Bake means success, so tests of sound assets compare with that first.
 * Several tests bake twice and change something in between, to see what the second run makes of
 * the first one's results.
 */
namespace Parlour.Tests.Tools.Bake;

public class BakeTests
{
    [Fact]
    public void Every_sprite_lies_whole_on_its_page_with_its_edge_around_it()
    {
        using var folder = new BakeFolder();
        // The fixed seed gives the same sizes in every run, so a failure can be repeated.
        var random = new Random(5);
        // Each box has a colour of its own, with red in the lowest byte: box_7 gets red 54, green
        // 200 and blue 236. A neighbour that comes too close therefore shows up as a wrong pixel.
        var colours = Enumerable.Range(0, 90).ToDictionary(i => $"box_{i}", i => (uint)(i * 2 + 40) | 200u << 8 | (uint)(250 - i * 2) << 16 | 255u << 24);
        foreach (var (name, c) in colours)
        {
            // one is larger than a page may be
            int width = name == "box_7" ? 2100 : random.Next(1, 600), height = random.Next(1, 600);
            folder.Draw(name, width, height, $"<rect width=\"{width}\" height=\"{height}\" fill=\"rgb({c & 255},{c >> 8 & 255},{c >> 16 & 255})\"/>");
        }
        Assert.Equal("", folder.Bake());

        var table = folder.Table();
        var pages = table.Values.Select(r => r["page"]).Distinct().ToDictionary(p => p, folder.Page);
        Assert.True(pages.Count > 2);
        // Besides the boxes, the table must have a sprite 'white', and one more for each page,
        // named after it.
        foreach (var (name, colour) in colours.Append(new("white", uint.MaxValue)).Concat(pages.Keys.Select(p => new KeyValuePair<string, uint>("white@" + p, uint.MaxValue))))
        {
            var row = table[name];
            var (pageWidth, pixels) = pages[row["page"]];
            int x = BakeFolder.Number(row["x"]), y = BakeFolder.Number(row["y"]), width = BakeFolder.Number(row["width"]), height = BakeFolder.Number(row["height"]);
            // Looks at the sprite and four pixels beyond it on all sides. IndexOfAnyExcept gives
            // -1 only if the whole stretch has the one colour, so the edge must repeat the
            // sprite's colour.
            for (var line = y - 4; line < y + height + 4; line++) Assert.Equal(-1, pixels.AsSpan(line * pageWidth + x - 4, width + 8).IndexOfAnyExcept(colour));
        }
    }

    [Fact]
    public void The_table_tells_what_was_cut_away_and_where_a_sprite_turns()
    {
        using var folder = new BakeFolder();
        folder.Write("art/groups.tsv", "sprites\tgroup\tscale\tpages\nui/*\tui\t2\n");
        folder.Write("art/grey.tsv", "sprites\twhen\nui/dot\tlocked\n");
        folder.Draw("dot", 40, 20, "<rect x=\"10\" y=\"5\" width=\"6\" height=\"4\" fill=\"red\"/>", "10, 20");
        folder.Draw("frame", 40, 20, "<rect x=\"10\" y=\"5\" width=\"6\" height=\"4\" fill=\"red\"/>", "\t3, 4, 5, 6");
        Assert.Equal("", folder.Bake());

        var table = folder.Table();
        // The 6 x 4 shape at scale 2 leaves 12 x 8 pixels, then come the full size 40 x 20 and the
        // 10 and 5 cut away at the left and top. The pivot is a share of the full size, counted
        // from below: 10 / 40 = 0.25, and 20 down of 20 is 0.
        Assert.Equal("12 8 40 20 10 5 2 0.25 0 0 0 0 0", string.Join(' ', table["dot"].Values.Skip(4)));
        // With borders nothing is cut away, so all 80 x 40 pixels stay; with no pivot given it is
        // the middle.
        Assert.Equal("80 40 40 20 0 0 2 0.5 0.5 3 4 5 6", string.Join(' ', table["frame"].Values.Skip(4)));
        var grey = table["dot#grey"];
        var (width, pixels) = folder.Page(grey["page"]);
        var pixel = pixels[BakeFolder.Number(grey["y"]) * width + BakeFolder.Number(grey["x"])];
        // The source is pure red, which would differ by 255 here; in grey, red and blue nearly
        // agree.
        Assert.InRange((int)(pixel & 255) - (int)(pixel >> 16 & 255), 0, 12);
    }

    [Fact]
    public void What_is_missing_comes_back_and_what_has_no_source_goes()
    {
        using var folder = new BakeFolder();
        folder.Draw("dot", 8, 8, "<rect width=\"8\" height=\"8\"/>");
        folder.Write("texts/en/ui.txt", "play = Play");
        folder.Bake();
        File.Delete(folder.Content("texts/en/ui.txt"));
        // A page that no sprite group accounts for, which the next bake has to remove.
        File.WriteAllText(folder.Content("art/old-0.page"), "");
        folder.Bake();
        Assert.Equal("play = Play", File.ReadAllText(folder.Content("texts/en/ui.txt")));
        Assert.False(File.Exists(folder.Content("art/old-0.page")));
    }

    [Theory]
    [InlineData(0, "")]
    [InlineData(20, "this cached picture is damaged")]
    // here the drawing is whole, but not the page
    [InlineData(100, "this cached picture is damaged")]
    public void Cached_files_that_a_power_cut_left_empty_are_made_anew_and_those_cut_off_are_named(int length, string fault)
    {
        using var folder = new BakeFolder();
        folder.Draw("dot", 8, 8, "<rect width=\"8\" height=\"8\"/>");
        Assert.Equal("", folder.Bake());
        folder.CutCache(length);
        // With its page gone, the second bake has to make it again and so meets the shortened
        // cache.
        File.Delete(folder.Content("art/ui-0.page"));
        var faults = folder.Bake();
        Assert.Contains(fault, faults);
        // An empty text is contained in any other, so for length 0 only this line proves that no
        // fault came.
        Assert.Equal(fault == "", faults == "");
    }

    [Theory]
    [InlineData("<rect width=\"9\" height=\"9\"/>\n<rect width=\"9\" height=\"9\" filter=\"url(#sotf)\"/>", "", "", "lamp.svg(3): error BAKE: unknown filter 'sotf'")]
    [InlineData("<g filter=\"url(#soft)\">\n<rect width=\"9\" height=\"9\" opacity=\".5\"/></g>", "", "", "lamp.svg(2): error BAKE: opacity, clip or filter inside")]
    [InlineData("<rect", "", "", "lamp.svg(3): error BAKE: ")]
    [InlineData("", "\t30, 0, 30, 0", "", "names.tsv(2): error BAKE: the borders do not fit into 50 x 50")]
    [InlineData("", "4", "", "names.tsv(2): error BAKE: 2 numbers wanted")]
    [InlineData("", "", "lamp.svg\n", "names.tsv(3): error BAKE: 'lamp.svg' stands twice")]
    [InlineData("", "", "sofa.svg\n", "names.tsv(3): error BAKE: no drawing for 'sofa.svg'")]
    public void A_fault_names_its_file_and_line(string shapes, string cells, string more, string fault)
    {
        using var folder = new BakeFolder();
        folder.Draw("lamp", 50, 50, shapes, cells);
        folder.Append("art/names.tsv", more);
        Assert.Contains(fault, folder.Bake());
    }

    [Fact]
    public void A_drawing_needs_a_name_of_its_own_and_a_line_in_the_table()
    {
        using var folder = new BakeFolder();
        folder.Draw("lamp", 8, 8, "");
        // Another folder doesn't make the name another one: sprites are known by the file name
        // alone.
        folder.Write("art/sprites/board/lamp.svg", "<svg width=\"8\" height=\"8\"/>");
        Assert.Contains("a sprite of this name is already in", folder.Bake());
        // Leaves only the heading, so the drawings stay but have lost their row.
        folder.Write("art/names.tsv", "file\n");
        Assert.Contains("no line for 'lamp.svg' in names.tsv", folder.Bake());
    }
}
