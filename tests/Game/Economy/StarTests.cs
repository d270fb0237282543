/*
 * Fills nine star boxes in a row and checks their sizes, the refusal of surplus stars and the
 * total that is kept beside them.
 */
using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Economy;

public sealed class StarTests
{
    [Fact]
    public void Won_stars_fill_boxes_that_take_more_and_more()
    {
        using var game = TestGame.Start(new TestOptions { Scene = _ => { } });
        var stars = LevelStar.Instance;
        for (var level = 0; level < 9; level++)
        {
            Assert.Equal(new[] { 3, 3, 4, 5, 6, 7, 7, 7, 7 }[level], stars.BoxTarget);
            for (var i = 0; i < stars.BoxTarget; i++) stars.IncreaseCounter(1);
            Assert.True(stars.HasReachedBoxTarget && stars.ShouldShowStarAnim);
            // A full box takes no more, and the star is counted all the same.
            stars.IncreaseCounter(1);
            Assert.Equal(stars.BoxTarget, stars.BoxProgress);
            stars.NextBox();
        }
        // The nine targets add up to 49, and each box got one star too many: 49 + 9 = 58.
        Assert.Equal(58, SaveManager.playerData.privateData.totalStars);
    }
}
