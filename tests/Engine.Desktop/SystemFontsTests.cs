using System.Text;
using Parlour.Engine.Desktop;

namespace Parlour.Tests.Engine.Desktop;

public class SystemFontsTests
{
    [Fact]
    public void The_Japanese_font_of_macOS_is_found_under_its_name_there_and_no_Chinese_one_taken()
    {
        var japanese = "/System/Library/Fonts/ヒラギノ角ゴシック W6.ttc".Normalize(NormalizationForm.FormD);
        Assert.Equal(japanese, SystemFonts.Best(["/System/Library/Fonts/Hiragino Sans GB.ttc", japanese]));
    }
}
