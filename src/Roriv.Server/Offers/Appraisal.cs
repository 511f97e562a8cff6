using Roriv.Server.Catalogues;
using Roriv.Server.Payments;
using Roriv.Server.Rewards;

namespace Roriv.Server.Offers;

/// <summary>What a bundle may claim to save, against the shop's smallest packs. What they lack counts as nothing.</summary>
internal sealed class Appraisal(Content content, Till till)
{
    /// <summary>A factor from double the worth on, and below that a discount. Both are rounded down.</summary>
    public string Claim(BundleDeal deal)
    {
        var (price, worth) = (InGems(deal.Price), deal.Rewards.Sum(WorthOf));
        return price == 0 ? "100%"
            : worth >= 2 * price ? $"{(int)(worth / price)}X"
            : worth > price ? $"{(int)(100 * (worth - price) / worth)}%"
            : "0%";
    }

    /// <summary>A credit buys one gem in the smallest pack of gems.</summary>
    private decimal InGems(Price price) =>
        price.Currency == CurrencyType.Gold ? (decimal)till.AmountOf(price) / content.Prices.GoldPerGem : till.AmountOf(price);

    private decimal WorthOf(Reward reward) => reward switch
    {
        { Type: RewardType.Hero, HeroId: { } hero } => InGems(content.Heroes[hero].Price),
        { Type: RewardType.Skin, HeroId: { } hero, SkinId: { } skin } =>
            content.Prices.SkinGems[content.Heroes[hero].Skins[skin].Rarity],
        { Type: RewardType.HeroPowerPoint } => InPacks(reward with { Type = RewardType.ChoosablePowerPoint }),
        { Type: RewardType.ItemPowerPoint, HeroId: { } hero, ItemId: { } item } =>
            InPacks(reward with { Type = RewardType.ChoosableItemPowerPointCommon + content.Heroes[hero].Items[item].Rarity }),
        _ => InPacks(reward),
    };

    private decimal InPacks(Reward reward) => content.Shop.Packs.Values.SelectMany(packs => packs)
        .FirstOrDefault(pack => pack.Reward.Type == reward.Type && pack.Reward.ChestType == reward.ChestType) is { } smallest
            ? InGems(smallest.Price) * (reward.Count ?? 1) / (smallest.Reward.Count ?? 1)
            : 0;
}
