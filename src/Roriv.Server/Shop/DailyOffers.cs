/*
 * Keeps each player's daily slots in player.Shop, shows them and finds the one he wants to buy.
 * Describe restocks before it lists, while Find only reads, so on a new day nothing can be found
 * until Describe has run. Find returns a Ware whose delegate claims the slot and gives the reward
 * when it is called.
 */
using Roriv.Server.Accounts;
using Roriv.Server.Catalogues;
using Roriv.Server.Payments;
using Roriv.Server.Requests;
using Roriv.Server.Rewards;
using Roriv.Server.Tutorials;

namespace Roriv.Server.Shop;

/// <summary>The slots that each player gets anew every day, each to be had once.</summary>
internal sealed class DailyOffers(Content content, RewardGiver giver, Random random)
{
    public const string Category = "DailyOfferPacks";

    /// <summary>
    /// A slot belongs to the rule at the same index, and both Find and Restock rely on that.
    /// </summary>
    private DailyRule[] Rules => content.Shop.Daily;

    public object Describe(Player player, DateTimeOffset now)
    {
        var today = Cycle.Day(now);
        Restock(player, today.Number);
        return new
        {
            ExpireTime = Answer.Duration(today.EndsAt - now),
            Slots = player.Shop.Slots.ToDictionary(
                slot => slot.Id, slot => new { slot.Id, Reward = slot.Reward.ToWire(), slot.Price, slot.Claimed }),
        };
    }

    public Ware? Find(Player player, string id, DateTimeOffset now)
    {
        // A slot that was rolled again has another id, so the old id finds nothing.
        int index = player.Shop.Slots.FindIndex(slot => slot.Id == id);
        if (index < 0 || player.Shop.Day != Cycle.Day(now).Number)
            return null;

        var slot = player.Shop.Slots[index];
        // A slot beyond the end of the rules has no rule and counts as unlocked.
        bool isLocked = Rules.ElementAtOrDefault(index)?.Needs is { } unlock && !player.Unlocked.Contains(unlock);
        // Use is checked again here, because the player may have filled up on these cards since
        // the slots were listed.
        return slot.Claimed || isLocked || !IsOfUse(player, slot.Reward) ? null : new Ware(slot.Price, () =>
        {
            slot.Claimed = true;
            if (index == 0)
                player.Tutorials.Finish(TutorialTask.ShopFreeReward);
            return new Handover([giver.Give(player, slot.Reward)]);
        });
    }

    /// <summary>
    /// Rolls a new day's slots, and those again that he has lost all use for since. These get a new id, or a card that still
    /// shows the old deal would buy the new one at its price.
    /// </summary>
    private void Restock(Player player, int day)
    {
        var slots = player.Shop.Slots;
        if (player.Shop.Day != day)
            slots.Clear();
        player.Shop.Day = day;

        // On an empty list each pass appends one slot, so index equals Count every time. On day
        // 412 the first slot is "412-1", and "r412-1" after a second roll. Claimed slots stay, or
        // he could buy from the same slot twice in a day.
        foreach (var (index, rule) in Rules.Index())
        {
            if (index == slots.Count)
                slots.Add(Roll(player, rule, $"{day}-{index + 1}"));
            else if (!slots[index].Claimed && !IsOfUse(player, slots[index].Reward))
                slots[index] = Roll(player, rule, $"r{slots[index].Id}");
        }
    }

    private DailySlot Roll(Player player, DailyRule rule, string id)
    {
        // Card deals are completed first, since IsOfUse needs their hero and item. With three
        // heroes, one of them full, a hero card deal leaves two entries to draw from, each at the
        // deal's price.
        var deals = rule.Deals.SelectMany(deal => Completions(player, deal), (deal, reward) => deal with { Reward = reward })
            .Where(deal => IsOfUse(player, deal.Reward))
            .ToList();
        // A rule needs a StandIn for when no deal is of use to the player.
        var drawn = deals.Count > 0 ? random.Pick(deals) : rule.StandIn!;
        return new DailySlot(id, drawn.Reward, drawn.Price ?? Price.Free);
    }

    /// <summary>Cards once for each hero or item that they might be for.</summary>
    private IEnumerable<Reward> Completions(Player player, Deal deal) => deal.Reward.Type switch
    {
        RewardType.HeroPowerPoint => player.Heroes.Keys.Select(id => deal.Reward with { HeroId = id }),
        RewardType.ItemPowerPoint => content.ItemsNeedingCards(player, deal.Rarity)
            .Select(item => deal.Reward with { HeroId = item.HeroId, ItemId = item.ItemKey }),
        _ => [deal.Reward],
    };

    /// <summary>
    /// Rewards outside these three types always count as useful, even a cosmetic already owned,
    /// which RewardGiver pays out as gold.
    /// </summary>
    private bool IsOfUse(Player player, Reward reward) => reward.Type switch
    {
        RewardType.HeroPowerPoint =>
            player.Heroes.GetValueOrDefault(reward.HeroId!.Value)?.NeedsCards(content.HeroLevels) == true,
        RewardType.ItemPowerPoint => content.ItemsNeedingCards(player).Contains(new Choice(reward.HeroId!.Value, reward.ItemId!)),
        RewardType.RandomHero =>
            content.HeroesToDraw(player, reward.HeroRarity!.Value).Any(id => !player.Heroes.ContainsKey(id)),
        _ => true,
    };
}
