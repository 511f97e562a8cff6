/*
 * Frames a logged reward with a plate for its place, a heading with kind, price and time, and the
 * body from BaseRewardsLog. The body is built first, because an entry without one yields null and
 * is left out of the list. Price combines the place and the cost, since a place such as a gift
 * code has its own marker whatever the cost.
 */
using Roriv.Game.Inbox;

namespace Roriv.Game.Logs;

/// <summary>One past reward: where it came from, what it cost and when it arrived, around the reward itself.</summary>
public static class FrameRewardLog
{
    /// <summary>None for a kind of reward that the log doesn't show.</summary>
    public static Node? Of(RewardsLogModel entry)
    {
        // BaseRewardsLog has no case for a bare avatar or banner, so it is wrapped as the only
        // content of a mystery box. The heading is taken from the wrapped reward too.
        var reward = entry.Reward is AvatarRewardModel or BannerRewardModel
            ? new MysteryBoxRewardModel(new([entry.Reward]))
            : entry.Reward;
        if (BaseRewardsLog.Of(reward) is not { } body)
            return null;

        var heading = Row(gap: 14,
            Kit.Title(Strings.Entry("Reward", TitleKeyOf(reward)), 40).Named("Kind"),
            Spacer(),
            Price(entry).Named("Price"),
            EntryLook.Moment(entry.Time));
        return EntryLook.Frame(EntryLook.Plate(entry.Place), heading, body).Named("LoggedReward");
    }

    /// <summary>
    /// A chest is titled by its chest type rather than its reward type, so different chests get
    /// different headings.
    /// </summary>
    private static string TitleKeyOf(BaseRewardModel reward) => reward switch
    {
        ChestRewardModel chest => $"{chest.Value.ChestType}",
        LobbyThemeRewardModel => "Theme",
        _ => $"{reward.Type}",
    };

    private static Node Price(RewardsLogModel entry)
    {
        // Only text that parses as a whole number equal to zero is free: "0" is, while "0.50"
        // doesn't parse and is shown as it stands.
        var isFree = long.TryParse(entry.Price.Value, out var amount) && amount == 0;
        // The place wins over the price. Elsewhere a paid entry reuses the number of its currency
        // as a PriceType, so its marker depends on how the two enums are numbered.
        var priceType = entry.Place switch
        {
            Place.GiftCode => PriceType.GiftCode,
            Place.ShopBundle => PriceType.ShopBundle,
            Place.Gift => PriceType.Gift,
            Place.GiftBundle => PriceType.GiftBundle,
            _ => isFree ? PriceType.Free : (PriceType)entry.Price.Currency,
        };
        var marker = priceType switch
        {
            PriceType.Free => Kit.Title(Strings.Entry("UI", "Free"), 26).Tinted(Palette.Pistachio.Light).Node,
            PriceType.GiftCode => Kit.Icon("key", 38).Node,
            PriceType.ShopBundle => Kit.Icon("shop", 38).Node,
            PriceType.Gift or PriceType.GiftBundle => Kit.Icon("gift", 38).Node,
            _ => null,
        };
        // A free entry shows the marker alone. A shop bundle with a price shows the shop icon,
        // then the currency's icon and the amount.
        var currency = entry.Price.Currency;
        return Kit.Pill(46,
            marker?.Named($"{priceType}"),
            isFree ? null : Kit.Image(Amount.IconOf(currency), 38).Named($"{currency}"),
            isFree ? null : Kit.Title(entry.Price.Value, 28).Tinted(ColorOf(currency)));
    }

    private static Color ColorOf(CurrencyType currency) => currency switch
    {
        CurrencyType.Gem => Palette.Of(Rarity.Epic).Light,
        CurrencyType.RewardToken => Palette.Turquoise.Light,
        CurrencyType.Cash or CurrencyType.SKU => Palette.Pistachio.Light,
        _ => Palette.Saffron.Light,
    };
}
