using Roriv.Game.Inbox.Bundles;
using Roriv.Game.Lobby;

namespace Roriv.Game.Shop.Offers;

/// <summary>The check and the payment of a bundle, for every card and page that sells one.</summary>
public static class BundleSale
{
    private const string CheckRequest = "CheckShopBundle";

    private static List<BundlePacks> Catalogue => Data.Instance.SShop.Shop.BundlePacks;

    private static bool IsPaying => AccountChange.IsUnderWay(BuyManager.Request);

    /// <summary>None once it is sold out or withdrawn.</summary>
    public static BundlePacks? Find(string bundleId) => Catalogue.Find(bundle => bundle.Id == bundleId);

    /// <summary>
    /// Asks whether it can still be bought, and goes on if the player is still on the same page and tab. The answer names
    /// no bundle, so this is false while another check is under way, or a purchase.
    /// </summary>
    /// <param name="clicked">Its price turns a star until all is answered.</param>
    public static bool Check(Component clicked, BundlePacks bundle, Action accepted, Action refused)
    {
        if (PageManager.Instance.GetActivePage() is not { } seller)
            return false;

        var tab = ShopManager.Existing?.activeTabName;
        var check = new AccountChange(
            seller, CheckRequest, () => SocketIOController.Instance.CheckShopBundle(bundle.Id, bundle.Category))
        {
            RepeatEvery = Data.Instance.socketRequestInterval,
        };
        check.On(socket => ref socket.CheckShopBundleComplete, isOnSale => check.Take(() =>
        {
            if (!isOnSale)
                refused();
            else if (PageManager.Existing?.GetActivePage() == seller && ShopManager.Existing?.activeTabName == tab)
                accepted();
        }));
        var starts = !IsPaying && check.Start();
        MarkWaiting(clicked.Node.GetInChildren<ItemPriceLabel>()?.Node ?? clicked.Node);
        return starts;
    }

    /// <summary>
    /// Pays, for credits after the wallet's question, and opens the bundle. The page waits for the answer, since a new
    /// catalogue may replace a card meanwhile. If the player has left, the bundle waits in the inbox.
    /// </summary>
    public static void Buy(BundlePacks bundle, BundleRewardItemFrom from, Action<ShopPurchase>? report = null)
    {
        if (PageManager.Instance.GetActivePage() is { } seller)
            BuyManager.Instance.Buy(bundle, new Buyer(seller, Unpack, report + (_ => Record(bundle, from)), Failed: Reload));
    }

    /// <summary>An offer has ended, or may have. A shop that is closed takes the new catalogue quietly.</summary>
    public static void Reload()
    {
        OffersManager.Instance.ReSetOffersState(false);
        ShopManager.Existing?.ReloadShop();
    }

    /// <summary>A selling page has run out of time. It closes, unless it has a purchase to see through.</summary>
    public static void Expire(Page seller)
    {
        if (IsPaying)
            return;

        OffersManager.Instance.ReSetOffersState(false);
        EventManager.Instance.SendGlobalEvent("ClaimAllRewardInBundle");
        if (seller.isActivated)
            PageManager.Instance.BackToLastPage();
    }

    private static void MarkWaiting(Node price)
    {
        if (price.GetInChildren<WaitMark>() is null)
            price.Add(new WaitMark(IsPaying ? BuyManager.Request : CheckRequest, size: 56).Pin(Anchor.Left, 8, 0).Mirrored());
    }

    private static void Unpack(ShopPurchase purchase)
    {
        EventManager.Instance.SendGlobalEvent("UpdateCurrencyData");
        if (purchase.Bundle is { } bought)
            BundleRewardManager.Open(bought);
    }

    private static void Record(BundlePacks bundle, BundleRewardItemFrom from)
    {
        // The selling page must know that it is sold out even before the new catalogue has come.
        if (++bundle.PurchaseCount == bundle.PurchaseLimit)
            Catalogue.RemoveAll(listed => listed.Id == bundle.Id);
        if (bundle.Price.IsInCredits)
            AnalyticsManager.Design("Bundle", bundle.Id, from);
        OffersManager.Instance.SetOfferState(bundle.Id);
        Reload();

        // A buyer who has closed the offer saw no unpacking, so the inbox's badge must tell him where it is.
        if (Utility.Instance.GetUIManager() is { isActivated: true } lobby)
            lobby.inboxButtonUI.ReloadInboxNotifications(lobby);
    }
}
