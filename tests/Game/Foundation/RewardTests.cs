/*
 * Checks how reward texts such as "100 money" are parsed, added up, granted, counted and taken.
 * Only two kinds are registered, a Purse for money and Boosters that refuse every grant, so the
 * tests can also show what happens to rewards that fail or that no kind handles. Parsing knows
 * more reward types than these two, and log entries gather in a list for the failures.
 */
using Parlour.Engine;
using Parlour.Game.Foundation;

namespace Parlour.Tests.Game.Foundation;

public sealed class RewardTests : IDisposable
{
    /// <summary>
    /// Holds a plain total, so that a test can read what was granted and taken.
    /// </summary>
    sealed class Purse(RegularType type) : RewardKind(type)
    {
        public int Amount;
        public override void Grant(RegularData reward) => Amount += reward.amount;
        public override void Take(RegularData reward, string? actionType) => Amount -= reward.amount;
        public override double Owned(RegularData reward) => Amount;
    }

    sealed class Boosters() : RewardKind(RegularType.Booster)
    {
        static readonly string[] Rows = ["hammer", "double drill"];
        public override void Grant(RegularData reward) => throw new InvalidOperationException("full");
        /// <summary>
        /// "booster" stands for row 1, "double drill"; other names give their own row, and null
        /// means the name is not one of these. The comparison is exact, so "3 Hammer" is found only
        /// because the name arrives in small letters.
        /// </summary>
        public override RewardName? Find(string name) => name == "booster" ? new(Rows[1], 1) : Array.IndexOf(Rows, name) is >= 0 and var row ? new(name, row) : null;
    }

    readonly GameApp app = new();
    readonly RewardKinds kinds;
    readonly Purse money = new(RegularType.Money);
    readonly List<string> log = [];

    public RewardTests()
    {
        kinds = app.Single<RewardKinds>();
        kinds.Register(money);
        kinds.Register(new Boosters());
        app.Log.Written += entry => log.Add(entry.Text);
    }

    public void Dispose() => app.Dispose();

    [Theory]
    [InlineData("100 money", RegularType.Money, "100", "Money", "money", 0)]
    [InlineData("1500 GEM", RegularType.Gem, "1,500", "Gem", "gem", 0)]
    [InlineData("1 lives", RegularType.Lives, "1", "Life", "life", 0)]
    [InlineData("5 lives", RegularType.Lives, "5", "Lives", "life", 0)]
    [InlineData("120 INFINITE_LIFE", RegularType.InfiniteLife, "2h", "Infinite Life", "infinite_life", 0)]
    [InlineData("10 event_bypass", RegularType.EventBypass, "10", "Event Bypass", "event_bypass_icon", 0)]
    [InlineData("2 coupon", RegularType.SeasonalCurrency, "2", "Seasonal Coupon", "seasonal_coupon", 0)]
    [InlineData("3 Hammer", RegularType.Booster, "3", "Hammer", "hammer", 0)]
    [InlineData("1 Double Drill", RegularType.Booster, "1", "Double Drill", "double_drill", 1)]
    [InlineData("1 booster", RegularType.Booster, "1", "Double Drill", "double_drill", 1)]
    public void A_text_names_a_reward_in_every_culture(string text, RegularType type, string amount, string name, string texture, int idx) => Cultures.Each(() =>
        {
            var reward = Assert.Single(Utilities.ParseRegular(text));
            Assert.Equal((type, amount, name, texture, idx), (reward.type, reward.amountString, reward.name, reward.texture, reward.idx));
        });

    [Fact]
    public void Other_layouts_put_the_amount_elsewhere()
    {
        // Here the name comes first and the amount after the plus; the layout without an amount
        // means 1.
        Assert.Equal(250, Assert.Single(Utilities.ParseRegular("money+250", ParseRegularFormat.NormalWithAmountPlus)).amount);
        Assert.Equal(1, Assert.Single(Utilities.ParseRegular("money", ParseRegularFormat.Normal)).amount);
        // A decor text gives an empty list, not the error that an unknown name gives.
        Assert.Empty(Utilities.ParseRegular("5 decor_sofa"));
    }

    [Fact]
    public void Alike_rewards_of_a_list_are_added_up()
    {
        // 900 and 600 money become one reward at the place of the first, and its amount and name
        // texts follow the sum.
        var rewards = Utilities.ParseRegular(["900 money", "50 gem", "600 money", "1 lives", "1 lives"]);
        Assert.Equal(["1,500 Money", "50 Gem", "2 Lives"], rewards.Select(r => $"{r.amountString} {r.name}"));
    }

    [Fact]
    public void A_daily_reward_keeps_what_it_pays_each_day()
    {
        var reward = Assert.Single(Utilities.ParseRegular("30 daily_reward '30 gem,30 infinite_life'"));
        Assert.Equal((30, "30d 0h", "Gem, Infinite Life", "gem"), (reward.amount, reward.amountString, reward.name, reward.texture));
        Assert.Equal("30 gem,30 infinite_life", reward.additionalData);
        // Daily rewards that pay different things each day stay apart, as a sum would lose one of
        // the two payments.
        Assert.Equal(2, Utilities.ParseRegular(["3 daily_reward '20 gem'", "3 daily_reward '50 gem'"]).Count);
    }

    /// <summary>
    /// An unknown name, an amount that is no number, no amount at all, and a daily reward without
    /// its quoted content.
    /// </summary>
    [Theory]
    [InlineData("3 nonsense")]
    [InlineData("many money")]
    [InlineData("money")]
    [InlineData("3 daily_reward")]
    public void An_unreadable_text_is_an_error(string text) => Assert.Throws<FormatException>(() => Utilities.ParseRegular(text));

    [Fact]
    public void A_reward_that_fails_keeps_no_other_from_the_player()
    {
        var gained = new List<string>();
        kinds.Gained.Add((text, _) => gained.Add(text));
        // The hammer's kind throws, and energy and the daily reward have no kind. Money comes
        // after two of them and must still be paid; the three others account for the three log
        // entries.
        Utilities.AddRegular(Utilities.ParseRegular(["1 hammer", "5 energy", "100 money", "3 daily_reward '20 gem'"]), useAnim: true);
        Assert.Equal(100, money.Amount);
        // The player is told once, and only of the money that really arrived.
        Assert.Equal("+<sprite name=\"money\">\u00A0100", Assert.Single(gained).Trim('\n'));
        Assert.Equal(3, log.Count);
    }

    [Fact]
    public void What_is_owned_can_be_asked_and_taken()
    {
        var price = Utilities.ParseRegular(["30 money"]);
        // WithAmount must leave the price itself at 30, or the result would not be 100 - 30 = 70.
        Utilities.AddRegular(price[0].WithAmount(100));
        Utilities.SubtractRegular(price);
        Assert.Equal(70, Utilities.GetRegularOwned(price[0]));
        // -1 tells that no kind can answer, as distinct from owning 0.
        Assert.Equal(-1, Utilities.GetRegularOwned(new RegularData { type = RegularType.Energy }));
    }
}
