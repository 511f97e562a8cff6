/*
 * Sells one pack of keys, from the price label to the stored purchase. Initialize must supply the
 * pack and the callback before anything can be bought. A click goes through Checkout, which calls
 * Buy with a payment; Buy sends the request and sorts the answer, and a success updates the
 * running event, then plays the feedback and tells the page. The visibility depends on how often
 * either pack was bought, so a purchase of one must make both check again.
 */
using Roriv.Game.Lobby;
using Roriv.Game.Shop;
using static Roriv.Game.Events.Calendar.RunningEvent;

namespace Roriv.Game.Events.Calendar;

/// <summary>One of the two packs of keys.</summary>
public sealed class KeyPackItem(string picture, CalendarEvenetCurrenciesManager currencieManager) : Component
{
    private readonly ItemPriceLabel priceLabel = new(height: 60);
    private readonly Label keyCount = Kit.Title("", 28);
    /// <summary>
    /// An empty pack until Initialize, so that the visibility check and a click have something to
    /// read.
    /// </summary>
    private KeyPackData keyPackData = new();
    private Action? onPurchaseComplete;

    public void Initialize(KeyPackData pack, Action onPurchase)
    {
        (keyPackData, onPurchaseComplete) = (pack, onPurchase);
        priceLabel.Init(pack.Price, OnClickBuyButton);
        keyCount.Text = $"x{pack.Count}";
        // Comes after the pack is assigned, because its packId decides which limit applies.
        CheckKeyPurchasesCount();
    }

    /// <summary>The small pack sells twice; the big one once, and only before a small one.</summary>
    public void CheckKeyPurchasesCount() => Node.SetActive(
        Event.KeyPackBigPurchaseCount == 0 && Event.KeyPackSmallPurchaseCount <= (keyPackData.packId.Contains("Big") ? 0 : 1));

    public void OnClickBuyButton()
    {
        var price = keyPackData.Price;
        // A price that has no cost yet cannot be paid, so the click does nothing, not even a
        // sound.
        if (price.Cost is null)
            return;

        AudioManager.Sfx("SFX_Correct_Button");
        // Credits and free packs go straight to payment; other prices must be affordable and are
        // confirmed first. Either way the event's end is passed along.
        if (price.IsInCredits || price.IsFree)
            Checkout.Pay(price, Buy, Event.EndDate);
        else if (Checkout.CanPay(price))
            Checkout.AskIfSure(price, () => Checkout.Pay(price, Buy), Event.EndDate);
    }

    protected override Node Build() => Column(gap: 0,
            Group(Kit.Glow(Palette.Saffron.Base.WithAlpha(0.4f), 180), Kit.Image(Festive.Drawing(picture), 120)).Sized(124),
            keyCount.Tall(40),
            priceLabel.Wide(162))
        .Sized(187, 250).With(Kit.Well());

    private void Buy(Payment payment)
    {
        // Both are taken before the request: Initialize may put another pack in the field while
        // the answer is on its way, and the old balances are needed to judge whether the sale took
        // place.
        var (pack, before) = (keyPackData, Checkout.Balances);
        var change = new AccountChange(this, "PurchaseCalendarEventKeyPack",
            () => SocketIOController.Instance.PurchaseCalendarEventKeyPack(pack.packId, payment.Token, payment.Marketplace))
        {
            RepeatEvery = Data.Instance.socketRequestInterval,
            HoldBack = payment.Token == "" ? BuyManager.HoldBackSeconds : 0,
            Failed = Checkout.Refused,
        };
        // An answer for another pack is ignored. One that Checkout finds unsold starts Buy again
        // with the same payment, and only the last branch stores a purchase.
        change.On(socket => ref socket.PurchaseCalendarEventKeyPackComplete, (status, purchase, currencies) =>
        {
            // Compared before StorePurchase overwrites the stored count. With 5 keys stored, an
            // answer of 8 gives true, and one without a count gives false.
            var hasMore = purchase.KeyCount > Event.KeyCount;
            // If a failed status comes with more keys than are stored, it is not shown as refused,
            // and the collecting is played.
            if (!AnswerStatus.IsSuccess(status))
                change.Take(store: hasMore ? Checkout.Uncover : Checkout.Refused, show: hasMore ? PlayCollectFeedback : null);
            else if (purchase.PackId != pack.packId)
                return;
            else if (Checkout.IsUnsold(status, pack.Price, before, (currencies.Gold, currencies.Gem, currencies.RewardToken)))
                change.Take(() => Buy(payment));
            else
                change.Take(() => StorePurchase(pack, purchase, currencies), () => ShowPurchase(hasMore), AnnounceCurrencies);
        });
        // Started last, when the handler for its answer is in place.
        Checkout.Start(change);
    }

    private static void StorePurchase(KeyPackData pack, KeyPackPurchaseData purchase, PlayerCurrencyModel currencies)
    {
        Checkout.Uncover();
        MarketplaceManager.ConsumeFromWallet(pack.Price.Value);
        // An answer without a key count leaves the stored one as it is.
        Event.KeyCount = purchase.KeyCount ?? Event.KeyCount;
        Event.KeyPackBigPurchaseCount = purchase.BigPackPurchaseCount;
        Event.KeyPackSmallPurchaseCount = purchase.SmallPackPurchaseCount;
        StoreBalances(currencies);
    }

    /// <summary>
    /// The feedback starts from this node, and the callback may hide it, so the feedback goes
    /// first.
    /// </summary>
    private void ShowPurchase(bool hasMore)
    {
        if (hasMore)
            PlayCollectFeedback();
        onPurchaseComplete?.Invoke();
    }

    /// <summary>
    /// Where there is no particle manager, neither the particles nor the two callbacks run.
    /// </summary>
    private void PlayCollectFeedback() => CurrencyRewardParticleManager.Instance?.PlayCollectParticles(
        currencieManager.KeyIcon, CurrencyType.CalendarEventKey, keyPackData.Count, Node,
        currencieManager.SetIncreaseCurrencies, AnnounceCurrencies);
}
