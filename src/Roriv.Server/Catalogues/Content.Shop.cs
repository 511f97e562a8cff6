using Roriv.Server.Accounts;
using Roriv.Server.Rewards;
using Roriv.Server.Shop;

namespace Roriv.Server.Catalogues;

internal sealed partial class Content
{
    public ShopRules Shop { get; } = Read<ShopRules>(folder, "shop");

    /// <summary>
    /// False for a hero or a skin that is earned, on the trophy road, in the pass or in a calendar event, and for one that waits
    /// in the player's inbox or is yet to come.
    /// </summary>
    public bool IsForSale(Player player, Reward reward) =>
        Trophies.Road.All(stop => stop.Reward != reward)
        && Pass.Tiers.All(tier => tier.Free != reward && tier.Paid != reward)
        && !Events.Exclusives.Contains(reward)
        && !player.Inbox.Holds(reward)
        && !player.Awaited.Contains(reward);

    /// <summary>Those of a rarity that a pack may hold, also the ones that he has.</summary>
    public IEnumerable<int> HeroesToDraw(Player player, int rarity) =>
        Heroes.Keys.Where(id => Heroes[id].Rarity == rarity && !player.Awaits(id));

    /// <summary>Whom these cards can go to: the heroes, or the items of their rarity, that still need some.</summary>
    public IEnumerable<Choice> Takers(Player player, RewardType cards) => cards switch
    {
        RewardType.ChoosablePowerPoint =>
            player.Heroes.Where(hero => hero.Value.NeedsCards(HeroLevels)).Select(hero => new Choice(hero.Key, "")),
        RewardType.ChoosableItemPowerPointCommon => ItemsNeedingCards(player, rarity: 0),
        RewardType.ChoosableItemPowerPointRare => ItemsNeedingCards(player, rarity: 1),
        RewardType.ChoosableItemPowerPointEpic => ItemsNeedingCards(player, rarity: 2),
        _ => [],
    };

    public IEnumerable<Choice> ItemsNeedingCards(Player player, int rarity) =>
        ItemsNeedingCards(player).Where(item => Heroes[item.HeroId].Items[item.ItemKey].Rarity == rarity);
}
