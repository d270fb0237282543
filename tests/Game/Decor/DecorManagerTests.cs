/*
 * Checks how furniture is recorded as bought, when a kind of it opens for sale, and how
 * requirement texts are judged against those records. The tests buy through DecorManager.Build and
 * then read its counts beside the raw save. In the save each kind has a number whose bits stand
 * for its variants, and a list keeps the order in which kinds were first bought.
 */
using Parlour.Game.Decor;
using Parlour.Game.Foundation;
using Parlour.Game.Player;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Decor;

public class DecorManagerTests
{
    /// <summary>
    /// Places of the kinds within room 0, used both for Build and for the saved lists.
    /// </summary>
    const int Window = 0, Sofa = 3, Rug = 5;

    static PrivateData Record => SaveManager.playerData.privateData;

    [Fact]
    public void What_stands_there_from_the_start_is_owned_but_not_bought()
    {
        using var game = TestGame.Start();
        var decor = DecorManager.Instance;

        Assert.Equal((1, 0), (Record.decorItemBought[0][Window], decor.GetVariantInUse(Window)));
        Assert.False(decor.IsOwned(0, Window));
        Assert.Equal((0, -1), (Record.decorItemBought[0][Rug], decor.GetVariantInUse(Rug)));

        Assert.True(decor.Build(Window, 2));
        // Build answers true only for the first purchase of a kind. Variant 3 is bought all the
        // same, as the bits below show.
        Assert.False(decor.Build(Window, 3));
        Assert.True(decor.Build(Rug, 1));

        // 0b1101 is variant 0, there from the start, with 2 and 3 bought; 0b10 is variant 1 of the
        // rug. The counts leave out the window's variant 0, so they are 2 and 1, together 3 in two
        // kinds.
        Assert.Equal([0b1101, 0b10], new[] { Record.decorItemBought[0][Window], Record.decorItemBought[0][Rug] });
        Assert.Equal((2, 1, 3, 2), (decor.GetBoughtDecorCount(0, Window), decor.GetBoughtDecorCount(0, Rug), decor.CountVariants(0).Bought, decor.GetCategoryDecorBoughtCount(0)));
        Assert.Equal([Window, Rug], Record.decorBoughtOrder[0]);
    }

    [Fact]
    public void A_kind_that_could_be_bought_once_stays_open()
    {
        using var game = TestGame.Start();
        var decor = DecorManager.Instance;
        Assert.False(decor.IsCategoryUnlocked(0, Sofa));
        Assert.False(decor.IsUnlocked(0, Sofa, 1));

        decor.Build(Window, 1);
        decor.Build(Rug, 1);
        Assert.True(decor.IsCategoryUnlocked(0, Sofa));
        Assert.True(decor.IsUnlocked(0, Sofa, 1));

        // Takes the rug's purchase back, and with it part of what opened the sofa. It must stay
        // open, so the unlocking can't rest on the present purchases alone.
        Record.decorItemBought[0][Rug] = 0;
        Assert.True(decor.IsCategoryUnlocked(0, Sofa));
        Assert.True(decor.IsUnlocked(0, Sofa, 1));
    }

    /// <summary>
    /// Room names are compared without regard to case. An unknown room or piece fails even with
    /// "&gt;= 0", while a known one that was never bought, such as Kitchen-Cat_Bed, passes it.
    /// </summary>
    [Theory]
    [InlineData("currentroom:living_room", true)]
    [InlineData("currentroom:Bedroom", false)]
    [InlineData("currentroom:Cellar", false)]
    [InlineData("force_decor:Living_Room", true)]
    [InlineData("force_decor:Cellar", false)]
    [InlineData("total_category_bought:>= 2", true)]
    [InlineData("total_category_bought:> 2", false)]
    [InlineData("decor_bought:Living_Room-Sofa >= 2", true)]
    [InlineData("decor_bought:Living_Room-Cat >= 1", false)]
    [InlineData("decor_bought:Kitchen-Cat_Bed >= 0", true)]
    [InlineData("decor_bought:Living_Room-Moat >= 0", false)]
    [InlineData("decor_bought:Cellar-Sofa >= 0", false)]
    [InlineData("all_decor_category_bought:Living_Room >= 1", false)]
    [InlineData("all_decor_category_bought:Living_Room >= 0", true)]
    [InlineData("decor_use:anything", true)]
    public void Requirements_know_rooms_and_furniture(string text, bool passes)
    {
        using var game = TestGame.Start();
        // Two sofas and one rug make two kinds, which is why ">= 2" holds for kinds and "> 2" does
        // not, and why the sofa alone reaches 2.
        foreach (var (kind, variant) in new[] { (Sofa, 1), (Sofa, 4), (Rug, 1) }) DecorManager.Instance.Build(kind, variant);

        Assert.Equal(passes, Utilities.CheckRequirements(0, text));
    }
}
