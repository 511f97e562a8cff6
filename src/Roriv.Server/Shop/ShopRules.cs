using Roriv.Server.Catalogues;
using Roriv.Server.Rewards;

namespace Roriv.Server.Shop;

/// <summary>What the shop sells.</summary>
/// <param name="DailyCredits">Come with the first login of each day after the first.</param>
/// <param name="Packs">What is always for sale, by category.</param>
/// <param name="GiftCodes">By their codes, in lower case.</param>
internal sealed record ShopRules(
    int DailyCredits,
    Dictionary<string, Pack[]> Packs,
    DailyRule[] Daily,
    WheelRules Wheel,
    Dictionary<string, GiftCode> GiftCodes);

/// <summary>One pack. Its discount is only a label, in per cent.</summary>
internal sealed record Pack(string Id, Reward Reward, Price Price, int Discount = 0);

/// <summary>What one daily slot is drawn from.</summary>
/// <param name="StandIn">For a player who has no use for any of the deals.</param>
/// <param name="Needs">Without this unlock he sees the slot, but can't buy it.</param>
internal sealed record DailyRule(Deal[] Deals, Deal? StandIn = null, EventType? Needs = null);

/// <summary>A reward at a price, or for nothing.</summary>
/// <param name="Rarity">Of the item that item cards are for.</param>
internal sealed record Deal(Reward Reward, Price? Price = null, int Rarity = 0);

/// <summary>The wheel's slices in their order, and the price of a spin after the day's free one.</summary>
internal sealed record WheelRules(int Gems, Slice[] Slices);

internal sealed record Slice(int Weight, Reward Reward);

internal sealed record GiftCode(Localized Title, Reward[] Rewards);
