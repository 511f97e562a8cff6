using Roriv.Game.Heroes.Upgrades;
using Roriv.Game.Rewards;

namespace Roriv.Game.Shop;

/// <summary>How one purchase is paid. Only the wallet has a token.</summary>
public readonly record struct Payment(MarketplaceType Marketplace, string Token);

/// <summary>The steps between a tap on a price and the request that pays it.</summary>
public static class Checkout
{
    /// <summary>What he has of the game's currencies. Keep it from before a purchase, for <see cref="IsUnsold"/>.</summary>
    public static (int Gold, int Gem, int RewardToken) Balances => (Player.gold, Player.gem, Player.rewardToken);

    private static Player Player => Data.Instance.SPlayerProfile.player;

    /// <summary>
    /// False when the balance is short, after offering the way to that currency's tab. Credits are left to <see cref="Pay"/>.
    /// </summary>
    /// <param name="beforeLeaving">Runs when the player takes that way.</param>
    public static bool CanPay(PurchasePrice price, Action? beforeLeaving = null, DateTime? offerEnd = null)
    {
        if (price.IsInCredits || price.IsAffordable)
            return true;

        var way = new CallBacks
        {
            value = (int)price.Currency,
            offerEnd = offerEnd,
            confirmCallback = beforeLeaving + (() => ShopManager.Existing?.FixOnTarget($"{price.Currency}", warningState: true)),
        };
        PageManager.Instance.ShowPageByName(nameof(OpenShopPopUp), saveLast: true, way, changeBeforePageState: false);
        return false;
    }

    public static void AskIfSure(PurchasePrice? price, Action confirm, DateTime? offerEnd = null) =>
        AskIfSure(new CallBacks { confirmCallback = confirm, price = price, offerEnd = offerEnd });

    public static void AskIfSure(CallBacks question) =>
        PageManager.Instance.ShowPageByName(nameof(SureToBuyPopUp), saveLast: true, question, changeBeforePageState: false);

    /// <summary>Goes on at once for the game's currencies, and for credits once the player has agreed to spend them.</summary>
    public static void Pay(PurchasePrice price, Action<Payment> send, DateTime? offerEnd = null)
    {
        if (!price.IsInCredits)
            send(new(MarketplaceType.InGame, ""));
        else
            MarketplaceManager.ShowPurchaseFromWallet(price, notEnoughCashAction: null,
                () => send(new(MarketplaceType.Wallet, MarketplaceManager.GetWalletPurchaseToken(price.Value))),
                offerEnd: offerEnd);
    }

    /// <summary>
    /// Sends a purchase, and covers the page until <see cref="Settle"/> or <see cref="Refused"/>. While an earlier one is
    /// unanswered it only says so.
    /// </summary>
    public static void Start(AccountChange purchase)
    {
        if (!purchase.Start())
            Utility.Instance.SetWarningDescription("ErrorTable", "StillWaiting");
        else if (PageManager.Existing?.GetActivePage() is { } page)
            LoaderManager.Existing?.ShowIfSlow(page.Root);
    }

    /// <summary>
    /// Early on a connection the server takes even a new purchase for the last one. Then no balance has changed, and it must be
    /// asked for again.
    /// </summary>
    public static bool IsUnsold(
        string status, PurchasePrice price, (int Gold, int Gem, int RewardToken) before, (int?, int?, int?) now) =>
        status == "already" && price is { IsInCredits: false, IsFree: false } && before == now;

    /// <summary>The server has taken the price: the next purchase at it is a new one.</summary>
    public static void Settle(PurchasePrice price, int paidPurchaseCount)
    {
        Uncover();
        MarketplaceManager.ConsumeFromWallet(price.Value);
        Utility.Instance.SendFirstPurchaseAnalytics(price.Currency, paidPurchaseCount);
    }

    public static void Refused()
    {
        Uncover();
        Utility.Instance.SetWarningDescription();
    }

    /// <summary>For a buyer who has left: he gets the rewards without their show, and the counters their totals.</summary>
    public static void ApplyUnseen(IEnumerable<BaseRewardModel> rewards)
    {
        RewardManager.ApplyUnseen(rewards);
        EventManager.Instance.SendGlobalEvent("UpdateCurrencyData");
    }

    public static void Uncover()
    {
        if (LoaderManager.Existing is { IsShown: true } loader)
            loader.Hide();
    }
}
