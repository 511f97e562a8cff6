using Roriv.Game.Progression.Pass;
using Roriv.Game.Shop.Tabs;

namespace Roriv.Game.Shop.Pass;

/// <summary>Sells the season's premium and premium plus pass. The shop hides it once there is no higher one to buy.</summary>
public sealed partial class ShopBattlePassTabController : TabControllerBase
{
    /// <summary>What the view was last filled for.</summary>
    private (int Season, SubscriptionType Subscription) shown;

    public override bool HasGoods => Season.BattlePassConfig.Normal is not null;

    private static BattlePass Season => Data.Instance.SBattlePass.BattlePass;

    private static SubscriptionType Subscription => Season.Current.SubscriptionType;

    private static PurchasePrice? DeluxePrice =>
        Subscription == SubscriptionType.Premium ? Season.BattlePassConfig.Upgrade : Season.BattlePassConfig.Deluxe;

    private bool IsStale => shown != (Season.CurrentBattlePass.Id, Subscription);

    public override void ShowTab()
    {
        reset |= IsStale;
        base.ShowTab();
        AnimateTabIntro();
    }

    public void ShowUnlockPopUpByNormalPrice()
    {
        if (Subscription == SubscriptionType.Free)
            Ask(Season.BattlePassConfig.Normal, isDeluxe: false);
    }

    public void ShowUnlockPopUpByDeluxePrice()
    {
        if (Subscription != SubscriptionType.PremiumPlus)
            Ask(DeluxePrice, isDeluxe: true);
    }

    public void OnClickRewardInfoButton() => PageManager.Instance.ShowPageByName(nameof(BattlePassrewardInfoPopup));

    protected override void OnCreated()
    {
        base.OnCreated();
        // The pass's page stores this answer, and may hear it second.
        this.Listen(SocketIOController.Instance, socket => ref socket.GetBattlePassComplete,
            (_, _) => CallLater(FollowSeason, 0));
    }

    private static void FetchNextSeason() => BattlePassManager.Existing?.GetBattlePassData();

    /// <summary>The request is fixed here: a repeat that chose anew would buy an upgrade after a lost answer.</summary>
    private static void Buy(PurchasePrice price, bool isUpgrade, bool isDeluxe, Payment payment)
    {
        var (connection, (marketplace, token), before) = (SocketIOController.Instance, payment, Season.Current);
        Func<bool> send = isUpgrade
            ? () => connection.UpgradeBattlePass(marketplace, token)
            : () => connection.PurchaseBattlePass(isDeluxe, marketplace, token);
        var change = new AccountChange(ShopManager.Existing!, isUpgrade ? "UpgradeBattlePass" : "PurchaseBattlePass", send)
        {
            RepeatEvery = Data.Instance.socketRequestInterval,
        };

        // The pass's page usually hears the answer first and covers the shop. It doesn't if a refresh has told it the news.
        PassPurchaseAnswer take = (current, endTime, gem, cash, paidPurchaseCount) => change.Take(
            store: () =>
            {
                BattlePassManager.StorePurchase(current, endTime, gem, cash);
                Checkout.Settle(price, paidPurchaseCount);
            },
            show: () => BattlePassManager.Existing?.CelebratePurchase(before));
        change.On(socket => ref isUpgrade ? ref socket.UpgradeBattlePassComplete : ref socket.PurchaseBattlePassComplete, take);
        if (change.Start())
            AnalyticsManager.Design("Bundle", "PremiumBattlePass", "Buy");
    }

    private void Ask(PurchasePrice? price, bool isDeluxe)
    {
        if (price is null || AccountChange.IsUnderWay("PurchaseBattlePass") || AccountChange.IsUnderWay("UpgradeBattlePass"))
            return;

        var isUpgrade = Subscription == SubscriptionType.Premium;
        var answers = new CallBacks { confirmCallback = Pay, value = price.Cost ?? 0 };
        if (price.IsInCredits)
            Pay();
        else if (Checkout.CanPay(price))
            PageManager.Instance.ShowPageByName(ConfirmPurchasePopUp.BuyPageName, true, answers, changeBeforePageState: false);

        void Pay() => Checkout.Pay(price, payment => Buy(price, isUpgrade, isDeluxe, payment));
    }

    private void FollowSeason()
    {
        if (IsShown && IsStale)
            ShowTab();
        else if (IsShown)
            timer.Until(Season.EndTime);
    }
}
