using Parlour.Engine.Desktop;

namespace Parlour.Tests.Engine.Desktop;

public class ReadPictureTests
{
    [Theory]
    [InlineData(8192, true)]
    [InlineData(8193, false)]
    public void A_picture_that_no_graphics_card_takes_is_none(int width, bool isRead)
    {
        using var platform = new DesktopPlatform();
        var file = platform.WriteJpeg(new(width, 1, new byte[width * 4]), 50)!;
        Assert.Equal(isRead, platform.ReadPicture(file)?.Width == width);
    }
}
