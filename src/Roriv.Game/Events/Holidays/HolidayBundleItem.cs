/*
 * Draws one holiday day as a card in one of three states and handles its tap. The state follows
 * from two facts read at construction: whether the day has begun and whether its bundle is still
 * in the shop. A tap on a waiting gift goes through BundleSale.Check to Buy. RefreshData then
 * removes the bundle and announces the change, upon which the page replaces all its cards.
 */
using Roriv.Game.Inbox.Bundles;
using Roriv.Game.Shop;
using Roriv.Game.Shop.Offers;
using Roriv.Game.Shop.Offers.Cards;
using static Roriv.Game.Events.Festive;
using static Roriv.Game.Events.Holidays.HolidayData;

namespace Roriv.Game.Events.Holidays;

/// <summary>One day's gift: still to come, waiting or taken. The page makes it anew when that changes.</summary>
public sealed class HolidayBundleItem(HolidayConfig config, HolidayDailyBundleManager page) : Component
{
    private const float Width = 330, Height = 396, FootHeight = 68;

    /// <summary>
    /// Read once, like isComingSoon below, so a card never changes state by itself.
    /// </summary>
    private readonly BundlePacks? bundlePacks = BundleSale.Find(config.bundleId);
    private readonly bool isComingSoon = !Current.HasBegun(config);
    private readonly TimerManager timer = new(Kit.Title("", 28));

    /// <summary>
    /// A missing bundle means "taken" only after the day has begun; before that the card stays
    /// locked.
    /// </summary>
    private bool IsTaken => !isComingSoon && bundlePacks is null;

    /// <summary>The marks keep the numbers with their Latin units inside a Persian sentence.</summary>
    private Phrase ComingSoonText => HolidayText("RewardAvailableIn").With("{count}", $"\u200E{timer.timer.Text.Trim()}\u200E");

    private Tone Tone => config.type switch
    {
        HolidayBundleType.Epic => Palette.Of(Rarity.Epic),
        HolidayBundleType.Rare => Palette.Sky,
        _ => Palette.Turquoise,
    };

    /// <summary>
    /// Called by the card and by its Take button. A taken card has neither, so the warning branch
    /// serves only days still to come.
    /// </summary>
    public void Select()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        if (!isComingSoon && bundlePacks is { } bundle)
            BundleSale.Check(
                Node.GetInChildren<KitButton>()!, bundle, accepted: () => Buy(bundle), refused: () => RefreshData(bundle));
        else
            Utility.Instance.SetWarningDescription(ComingSoonText.ToString(), TextType.Warning);
    }

    protected override Node Build()
    {
        var isWaiting = !isComingSoon && !IsTaken;
        // An epic card is 2 * 330 + 22 = 682 wide, two cards and the page's gap. A row of two
        // common cards and an epic one thus measures 1386, the same as four common cards, and both
        // fit the page's 1400. Change the width and the page's Gap together.
        var card = Column(gap: 8,
                Kit.Title(HolidayText("Day").With("{count}", config.day), 34).Tall(44),
                Showcase(IsTaken ? Palette.Iris : Tone, isWaiting ? ReceivableBack() : null, Gift()).Tall(236).FillWidth()
                    .Holding(Contents()?.Pin(Anchor.Bottom, 0, 8)),
                Foot().FillWidth())
            .Padded(14, 12).Sized(config.type == HolidayBundleType.Epic ? Width * 2 + 22 : Width, Height)
            .With(Ground(isWaiting ? Palette.Saffron : Palette.Edge)).Named($"Day {config.day}");
        return IsTaken ? card : Kit.Pressable(card, Select);
    }

    /// <summary>Its end needs no action: <see cref="HolidayWatch"/> fetches the new day, and the page is then rebuilt.</summary>
    protected override void OnEnabled()
    {
        // The start is a server time and the timer needs a local one. If the server shows 10:00,
        // the day starts at 12:00 and this machine shows 9:30, the timer runs to 11:30.
        if (isComingSoon)
            timer.Show(OnLocalClock(Current.Dates.StartOf(config.day)), TimerType.Auto, null);
    }

    private Node Gift()
    {
        var name = $"day-{config.type.ToString().ToLowerInvariant()}";
        // A taken gift is drawn without its lid.
        var boxDoor = IsTaken ? null : Kit.Image(Drawing($"{name}-lid"), 180);
        return Group(Kit.Image(Drawing(name), 180), boxDoor).At(0, 24);
    }

    private static Image ReceivableBack()
    {
        var (glow, holiday) = (Kit.Glow(Palette.Cream, 460), Current.holiday);
        // The yoyo loop fades the glow out and back in, with timing taken from the holiday's
        // settings.
        glow.FadeTo(0, holiday.availableEffectDuration).Eased(Ease.Linear).Delayed(holiday.availableEffectDelay)
            .Looped(type: LoopType.Yoyo);
        return glow;
    }

    private Node? Contents() => bundlePacks is null ? null : Kit.Pill(48, bundlePacks.Groups().Select(group =>
        Row(gap: 4, Kit.Image(Rewards.RewardLook.Of(group.First)?.Picture, 40), BaseBundleValueItem.Of(group, 26))));

    private Node Foot() =>
        IsTaken ? Ticked(HolidayText("Taken"), FootHeight).Named("Taken")
        : isComingSoon ? Row(gap: 10, Kit.Icon("lock", 38), timer).Tall(FootHeight).With(Kit.Well()).Named("ComingSoon")
        : Kit.ClaimButton(HolidayText("Take"), Select, FootHeight).Wide(Width - 28).Named("Take");

    /// <summary>
    /// Two callbacks share the work: BuyComplete opens the bought bundle's rewards, while Report
    /// logs the purchase and marks the day as taken.
    /// </summary>
    private void Buy(BundlePacks bundle) => BuyManager.Instance.Buy(
        new BuyData(bundle.Id, bundle.Category, bundle.Price, MarketplaceManager.Instance.marketPlaceType),
        new Buyer(page, BuyComplete, Report: _ =>
        {
            AnalyticsManager.Design("Norooz", "Bundle", "Confirm", bundle.Id);
            RefreshData(bundle);
        }));

    private static void BuyComplete(ShopPurchase purchase)
    {
        if (purchase.Bundle is { } bought)
            BundleRewardManager.Open(bought);
    }

    /// <summary>A day counts as taken once its bundle has left the shop.</summary>
    private static void RefreshData(BundlePacks bundle)
    {
        // The bundle has to go before the event is sent, because the page rebuilds its cards in
        // answer and would otherwise find the gift still waiting.
        Data.Instance.SShop.Shop.BundlePacks.RemoveAll(listed => listed.Id == bundle.Id);
        EventManager.Instance.SendGlobalEvent(HolidayWatch.Changed);
    }
}
