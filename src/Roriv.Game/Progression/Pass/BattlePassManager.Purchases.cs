/*
 * Carries the two purchases of the battle pass from the question to the stored result. A tier skip
 * runs from the pop-up through SkipTier to the server, and the answer goes to StoreSkip and then
 * to the road's animation. A bought pass arrives in PurchaseBattlePassComplete, where
 * StorePurchase writes it and CelebratePurchase shows it. Both paths write the pass into the
 * shared store before the road is animated, because the road draws itself from that store.
 */
using Roriv.Game.Lobby;
using Roriv.Game.Lobby.Progress;
using Roriv.Game.Progression.Roads;
using Roriv.Game.Shop;

namespace Roriv.Game.Progression.Pass;

// Skipping a tier, which is paid for here, and the pass itself, which is paid for in the shop.
public sealed partial class BattlePassManager
{
    private static Player Player => Data.Instance.SPlayerProfile.player;

    public void ShowSkipTierByGemPopUp()
    {
        // The key is the one SkipTier starts its change under, so no second question is asked
        // while a skip is still unanswered.
        if (AccountChange.IsUnderWay("SkipBattlePassTier"))
            return;
        var requireGem = Store.BattlePass.BattlePassConfig.SkipTier;
        // A balance equal to the price is enough: with a price of 50, 50 gems lead to the
        // confirmation and 49 to the pop-up whose confirm button opens the shop's gem tab.
        var canPay = Player.gem >= requireGem;
        var answers = new CallBacks { confirmCallback = canPay ? SkipTier : () => OpenShop("Gem"), value = requireGem };
        PageManager.Instance.ShowPageByName(
            canPay ? ConfirmPurchasePopUp.SkipPageName : nameof(RequireGemPopUp), data: answers, parent: Node);
    }

    public void ShowUnlockBattlePassPopUp()
    {
        OpenShop("BattlePass");
        AnalyticsManager.Design("BattlePass", "PremiumBattlePass", "Select");
    }

    /// <summary>Stores a bought or upgraded pass, in any scene. False when it is no news, as the answer to a repeat is.</summary>
    public static bool StorePurchase(BattlePassRewards current, DateTime endTime, int gem, int? cash)
    {
        var pass = Store.BattlePass;
        // Balances and tags are written before the check for a repeat, so a repeated answer still
        // refreshes them and skips just the pass, the analytics and the lobby button.
        Player.SetBalances(gem: gem, cash: cash);
        EventManager.Instance.SendGlobalEvent("UpdateCurrencyData");
        var tag = (int)current.SubscriptionType - 1;
        (Player.tags["BattlePass"], Player.profile.profileData.PlayerMetaData.Tags["BattlePass"]) = (tag, tag);
        if ((current.Id, current.SubscriptionType) == (pass.Current.Id, pass.Current.SubscriptionType))
            return false;

        (pass.Current, pass.EndTime) = (current, endTime);
        AnalyticsManager.Design("BattlePass", $"Id{current.Id}", "Buy");
        SaveLobbyButton();
        return true;
    }

    public void CelebratePurchase(BattlePassRewards before)
    {
        if (!RoadParts.MayInterrupt)
            return;
        // The road has to be in front first, since SetPurchaseAnimationState does nothing while it
        // is not shown.
        ComeToFront(RoadPanel);
        currentBattlePassManager.SetPurchaseAnimationState(before);
    }

    internal static void OpenShop(string tab) => PageManager.Instance.ShowPageByName(
        ShopManager.PageName, saveLast: true, new OpenShopData { fixOnTargetState = true, fixOnTargetType = tab });

    /// <summary>Otherwise the lobby would replay what was bought as if it had been won.</summary>
    private static void SaveLobbyButton() =>
        Utility.Instance.GetUIManager()?.Node.GetInChildren<BattlePassButtonUI>(includeInactive: true)?.SaveRewardDataUI();

    private static void StoreSkip(BattlePassRewards current, int gem)
    {
        // Taken before SetBalances overwrites the old balance: 120 gems held and 90 in the answer
        // make 30 paid.
        var paid = Player.gem - gem;
        Store.BattlePass.Current = current;
        Player.SetBalances(gem: gem);
        EventManager.Instance.SendGlobalEvent("UpdateCurrencyData");
        SaveLobbyButton();
        AnalyticsManager.Instance.SendResourceEvent(ResourceFlowType.Sink, "Gem", paid, "BattlePassTier", "Consume");
    }

    private void SkipTier()
    {
        // Fixed once, outside the request's lambda, so the request names the same tier however
        // late it is sent.
        var nextTier = Store.BattlePass.Current.CurrentTier + 1;
        var change = new AccountChange(this, "SkipBattlePassTier", () => SocketIOController.Instance.SkipBattlePassTier(nextTier))
        {
            Failed = GetBattlePassData,
        };
        change.On(socket => ref socket.SkipBattlePassTierComplete, (current, gem) => change.Take(
            store: () => StoreSkip(current, gem),
            show: () =>
            {
                currentBattlePassManager.SetSkipTier();
                questManager.Init();
            })).Start();
    }

    private void PurchaseBattlePassComplete(
        BattlePassRewards current, DateTime endTime, int gem, int? cash, int paidPurchaseCount)
    {
        // Read before StorePurchase replaces it; the road needs the old pass to show its locks
        // closed until they open.
        var before = Store.BattlePass.Current;
        if (StorePurchase(current, endTime, gem, cash))
            CelebratePurchase(before);
    }
}
