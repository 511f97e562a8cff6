using Roriv.Game.Rewards;

namespace Roriv.Game.Shop;

/// <summary>A purchase that went through. With a bundle, the rewards lie unclaimed in the inbox and must not be applied.</summary>
public sealed record ShopPurchase(List<BaseRewardModel> Rewards, BundleInboxModel? Bundle, string Status, int PaidPurchaseCount);

/// <summary>Buys from the shop's catalogue, one thing at a time, and stores the outcome whatever becomes of the buyer.</summary>
public sealed class BuyManager : Singleton<BuyManager>
{
    private const string Request = "PurchaseShopItem";
    private const float RepeatSeconds = 0.5f;

    /// <summary>Any sooner, the server would take a purchase without a token for a repeat of the same one before it.</summary>
    private const float HoldBackSeconds = 3;

    private BuyData? last;

    private static Player Player => Data.Instance.SPlayerProfile.player;

    /// <summary>Pays for a slot: at once, or for credits after the wallet's question.</summary>
    /// <inheritdoc cref="Buy(BuyData, Component, Action{ShopPurchase}, Action{ShopPurchase}?, Action?)"/>
    public void Buy(
        Slot slot, Component asker, Action<ShopPurchase> show, Action<ShopPurchase>? report = null, Choice? receiver = null) =>
        Checkout.Pay(slot.Price, payment => Buy(
            new BuyData
            {
                itemId = slot.Id,
                category = slot.Category,
                price = slot.Price,
                marketplaceType = payment.Marketplace,
                token = payment.Token,
                heroId = receiver?.HeroId ?? -1,
                heroItemId = receiver?.ItemKey ?? "",
            },
            asker, show, report));

    /// <summary>False while another purchase is under way.</summary>
    /// <param name="show">Runs if the asker is on screen, and must show or apply the rewards. Otherwise they are applied here.</param>
    /// <param name="report">Runs after that in any case, so it must not touch the view.</param>
    /// <param name="failed">Runs after the toast of a refusal.</param>
    public bool Buy(
        BuyData order, Component asker, Action<ShopPurchase> show, Action<ShopPurchase>? report = null, Action? failed = null)
    {
        var before = (Player.gold, Player.gem, Player.rewardToken);
        var busy = new BusySign();
        var change = new AccountChange(asker, Request, () => SocketIOController.Instance.PurchaseShopItem(
            order.itemId, order.category, order.marketplaceType, order.token, order.heroId, order.heroItemId))
        {
            RepeatEvery = RepeatSeconds,
            HoldBack = order == last ? HoldBackSeconds : 0,
            Failed = busy.Hide + (Action)Refused + failed,
        };
        change.On(socket => ref socket.PurchaseShopItemComplete,
            (rewards, bundle, gold, gem, rewardToken, cash, id, category, status, paidPurchaseCount) =>
            {
                if ((id, category) != (order.itemId, order.category))
                    return;

                // Early on a connection the server takes a new purchase for the last one. Nothing was paid: ask again.
                var isEcho = status == "already" && order is { token: "", price.IsFree: false } && before == (gold, gem, rewardToken);
                var purchase = new ShopPurchase(rewards, bundle.Items.Count > 0 ? bundle : null, status, paidPurchaseCount);
                Action stop = () => (last, _) = (order, 0);
                if (isEcho)
                {
                    change.Take(stop + busy.Hide + (() => Buy(order, asker, show, report, failed)));
                    return;
                }

                change.Take(
                    store: stop + busy.Hide + (() => Player.SetBalances(gold, gem, rewardToken, cash)) + (() => Store(order, purchase)),
                    show: () => (show + report)(purchase),
                    unseen: () => (ApplyUnseen + report)(purchase));
            });
        return busy.ShowIf(change.Start());
    }

    protected override void OnDestroySingleton() => MarketplaceManager.ForgetWalletTokens();
}
