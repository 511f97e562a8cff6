namespace Roriv.Game.Shop;

/// <summary>A purchase that went through. With a bundle, the rewards wait in the inbox and must not be applied.</summary>
public sealed record ShopPurchase(List<BaseRewardModel> Rewards, BundleInboxModel? Bundle, int PaidPurchaseCount);

/// <summary>Whoever waits for a purchase.</summary>
/// <param name="Show">Runs if the asker is on screen, and must show or apply the rewards. If not, they apply unseen.</param>
/// <param name="Report">Runs after that in any case, so it must not touch the view.</param>
/// <param name="Failed">Runs after the toast of a refusal.</param>
public sealed record Buyer(
    Component Asker, Action<ShopPurchase> Show, Action<ShopPurchase>? Report = null, Action? Failed = null);

/// <summary>Buys from the shop's catalogue, one thing at a time, and stores the outcome whatever becomes of the buyer.</summary>
public sealed class BuyManager : Singleton<BuyManager>
{
    public const string Request = "PurchaseShopItem";

    /// <summary>Any sooner, the server would take a purchase without a token for a repeat of the same one before it.</summary>
    public const float HoldBackSeconds = 3;

    private const float RepeatSeconds = 0.5f;

    private BuyData? last;

    private static Player Player => Data.Instance.SPlayerProfile.player;

    /// <summary>Pays for a slot: at once, or for credits after the wallet's question.</summary>
    public void Buy(Slot slot, Buyer buyer, int heroId = -1, string heroItemId = "") => Checkout.Pay(
        slot.Price,
        payment => Buy(
            new BuyData(slot.Id, slot.Category, slot.Price, payment.Marketplace, payment.Token, heroId, heroItemId), buyer),
        (slot as BundlePacks)?.ExpireDate);

    /// <summary>Buys nothing while another purchase is under way.</summary>
    public void Buy(BuyData order, Buyer buyer)
    {
        var before = Checkout.Balances;
        var change = new AccountChange(buyer.Asker, Request, () => SocketIOController.Instance.PurchaseShopItem(
            order.itemId, order.category, order.marketplaceType, order.token, order.heroId, order.heroItemId))
        {
            RepeatEvery = RepeatSeconds,
            HoldBack = order == last ? HoldBackSeconds : 0,
            Failed = () => Refused(buyer),
        };
        change.On(socket => ref socket.PurchaseShopItemComplete,
            (rewards, bundle, gold, gem, rewardToken, cash, id, category, status, paidPurchaseCount) =>
            {
                if (id != order.itemId || category != order.category)
                    return;

                if (Checkout.IsUnsold(status, order.price, before, (gold, gem, rewardToken)))
                {
                    change.Take(() => Buy(last = order, buyer));
                    return;
                }

                var purchase = new ShopPurchase(rewards, bundle.Items.Count > 0 ? bundle : null, paidPurchaseCount);
                change.Take(
                    store: () =>
                    {
                        Player.SetBalances(gold, gem, rewardToken, cash);
                        Store(order, purchase);
                    },
                    show: () => (buyer.Show + buyer.Report)(purchase),
                    unseen: () => (ApplyUnseen + buyer.Report)(purchase));
            });
        Checkout.Start(change);
    }

    protected override void OnDestroySingleton() => MarketplaceManager.ForgetWalletTokens();

    private static void Refused(Buyer buyer)
    {
        Checkout.Refused();
        buyer.Failed?.Invoke();
    }

    private static void ApplyUnseen(ShopPurchase purchase) =>
        Checkout.ApplyUnseen(purchase.Bundle is null ? purchase.Rewards : []);

    private void Store(BuyData order, ShopPurchase purchase)
    {
        last = order;
        Checkout.Settle(order.price, purchase.PaidPurchaseCount);
        if (Data.Instance.SShop.Shop.FindDaily(order.category, order.itemId) is not { } daily)
            return;
        daily.Claimed = true;
        EventManager.Instance.SendGlobalEvent("ResetTabsNotification");
    }
}
