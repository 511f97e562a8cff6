using Roriv.Server.Catalogues;
using Roriv.Server.Chests;
using Roriv.Server.Pass;
using Roriv.Server.Payments;
using Roriv.Server.Rewards;

namespace Roriv.Server.Tests.Shop;

/// <summary>
/// Looks for machines that make money: a purchase, or a chain of them, that can be repeated and ends with more of the currency that
/// was put in. Chests and wheels count by their average.
/// </summary>
public sealed class ExchangeTests
{
    private static readonly Content Content = Content.In(new ServerOptions().ContentFolder);
    private static readonly Till Till = new(Content.Prices, TimeProvider.System);

    public static TheoryData<CurrencyType> Currencies => [.. Trades.Select(trade => trade.Currency).Distinct()];

    /// <summary>All that costs something and can be had again and again.</summary>
    private static List<Trade> Trades { get; } =
    [
        new("exchange", Price.InGems(1), [Reward.Gold(Content.Prices.GoldPerGem)]),
        new("pass", Price.InGems(Content.Prices.PremiumPassGems), PaidLine(Subscription.Premium)),
        new("deluxe pass", Price.InGems(Content.Prices.PremiumPlusPassGems), PaidLine(Subscription.PremiumPlus)),
        .. Content.Pass.Tiers.Select((tier, i) =>
            new Trade($"skip to tier {i}", Price.InGems(Content.Prices.SkipTierGems), [tier.Free, tier.Paid])),
        .. Content.Shop.Packs.Values.SelectMany(packs => packs).Select(pack => new Trade(pack.Id, pack.Price, [pack.Reward])),
        .. from rule in Content.Shop.Daily
           from deal in rule.Deals.Append(rule.StandIn)
           where deal?.Price is not null
           select new Trade("daily", deal.Price!, [deal.Reward]),
        new("wheel", Price.InGems(Content.Shop.Wheel.Gems), Content.Shop.Wheel.Slices.Select(slice =>
            (slice.Reward, (double)slice.Weight / Content.Shop.Wheel.Slices.Sum(each => each.Weight)))),
        .. from bundle in Content.Offers.Weekly
           where bundle.Value.Price is not null
           from content in bundle.Value.Contents
           select new Trade(bundle.Key, bundle.Value.Price!, content),
        .. Content.ThemeBundles.Select(bundle => new Trade(bundle.Key, bundle.Value.Price, bundle.Value.Rewards)),
        .. from cup in Content.Tournaments
           from bundle in cup.Bundles
           select new Trade($"{cup.Id} cup's bundle", bundle.Price, bundle.Rewards),
        new("event keys", Content.Events.BigPack.Price, EventBoxes(Content.Events.BigPack.Count)),
        .. from season in Content.Events.Seasons
           from good in season.Goods
           from price in new[] { good.Value.Price1, good.Value.Price2 }.OfType<Price>()
           select new Trade(good.Key, price, [good.Value.Reward]),
    ];

    [Theory]
    [MemberData(nameof(Currencies))]
    public void No_chain_of_purchases_gives_back_more_than_it_costs(CurrencyType currency)
    {
        // What one of each currency can be turned into, by longer and longer chains.
        var worth = new Dictionary<CurrencyType, double> { [currency] = 1 };
        foreach (var _ in Currencies)
        {
            worth = Trades.GroupBy(trade => trade.Currency)
                .ToDictionary(same => same.Key, same => same.Key == currency ? 1 : same.Max(trade => trade.Yield(worth)));
        }

        Assert.Empty(
            from trade in Trades
            where trade.Currency == currency && trade.Yield(worth) > 1
            select $"{trade.Name} gives back {trade.Yield(worth):0.00}");
    }

    /// <summary>Some players always win. A cup comes round too seldom to be a link of a chain.</summary>
    [Fact]
    public void Nobody_wins_more_of_a_currency_than_he_paid_to_enter_a_cup() => Assert.Empty(
        from cup in Content.Tournaments
        where Till.AmountOf(cup.EntranceFee) > 0
        from band in cup.Rewards
        let won = new Trade(cup.Id, cup.EntranceFee, band.Rewards).Yield(new() { [cup.EntranceFee.Currency] = 1 })
        where won > 1
        select $"place {band.StartPlace} of the {cup.Id} cup gives back {won:0.00}");

    private static IEnumerable<Reward> PaidLine(Subscription line) =>
        Content.Pass.Tiers.Where(tier => tier.PaidLine <= line).Select(tier => tier.Paid);

    private static IEnumerable<(Reward, double)> EventBoxes(int count) =>
        from box in Content.Events.Boxes
        from reward in box.Rewards
        select (reward, (double)count * box.Weight / Content.Events.Boxes.Sum(each => each.Weight));

    /// <param name="Gains">With how many of each come on average.</param>
    private sealed record Trade(string Name, Price Price, IEnumerable<(Reward Reward, double Count)> Gains)
    {
        public Trade(string name, Price price, IEnumerable<Reward> gains)
            : this(name, price, gains.Select(reward => (reward, 1.0)))
        {
        }

        public CurrencyType Currency => Price.Currency;

        /// <summary>What comes back for one of its currency, when each currency is worth so much.</summary>
        public double Yield(Dictionary<CurrencyType, double> worth)
        {
            return Gains.Sum(gain => gain.Count * WorthOf(gain.Reward)) / Till.AmountOf(Price);

            double WorthOf(Reward reward) => reward.Type switch
            {
                RewardType.Chest when Content.Chests.Kinds[reward.ChestType!.Value] is var chest =>
                    Average(chest.Gold) * Each(CurrencyType.Gold) + chest.GemChance * Average(chest.Gems) * Each(CurrencyType.Gem),
                RewardType.MysteryBox => Content.MysteryBox.Gold * Each(CurrencyType.Gold),
                _ => Enum.TryParse<CurrencyType>($"{reward.Type}", out var currency) ? reward.Count!.Value * Each(currency) : 0,
            };

            double Each(CurrencyType currency) => worth.GetValueOrDefault(currency);
        }

        private static double Average(Spread spread) => (spread.Min + spread.Max) / 2.0;
    }
}
