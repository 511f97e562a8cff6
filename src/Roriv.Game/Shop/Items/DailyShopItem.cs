using Roriv.Game.Heroes;
using Roriv.Game.Rewards;
using Roriv.Game.Tutorials;

namespace Roriv.Game.Shop.Items;

/// <summary>One of the day's offers. Those in the positions 4 to 6 lie in chains until the trophy road unlocks them.</summary>
/// <param name="index">Its position, from 1.</param>
public sealed partial class DailyShopItem(DailySlot offer, int index) : SlotShopItem(offer, offer.Reward!)
{
    private const int UnknownMilestone = 10000;

    private static HashSet<int> ChainsToBreak => Data.Instance.SShop.chainsToBreak;

    private bool lockState => (index, Data.Instance.SPlayerData.PlayerData.UnlockedEvents)
        is (4, { ShopDailyOffer4: false }) or (5, { ShopDailyOffer5: false }) or (6, { ShopDailyOffer6: false });

    private Phrase warning => Strings.Entry("UI", "UnlockByTrophy")
        .With("{count}", FeatureLock.MilestoneOf(EventType.ShopDailyOffer4 + index - 4) ?? UnknownMilestone);

    public static bool CanShow(BaseRewardModel? reward) => reward is GoldRewardModel or PassTokenDoublerRewardModel
        or HeroPowerPointRewardModel or RandomHeroRewardModel or ChestRewardModel or ItemPowerPointRewardModel;

    public override void Select()
    {
        if (lockState)
        {
            Utility.Instance.SetWarningDescription($"{warning}", TextType.Warning);
        }
        else
        {
            AudioManager.Sfx("SFX_Correct_Button");
            Offer();
        }

        ShopAnalytics.Count("UI_Shop", "Daily", slot.Id);
    }

    protected override void Ask()
    {
        if (Reward is GoldRewardModel)
            Buy();
        else
            base.Ask();
    }

    protected override void Report(ShopPurchase purchase)
    {
        // Only the stored slot has been marked, and that may belong to a newer catalogue than this card.
        ((DailySlot)slot).Claimed = true;
        TutorialManager.Instance.DoneTutorial(ShopManager.tutorial_ShopFreeReward, slot);
        ShopAnalytics.Count("UI_Shop", "Daily", slot.Id, "Successful");

        var isCards = Reward is HeroPowerPointRewardModel or ItemPowerPointRewardModel;
        if ((isCards || Reward is ChestRewardModel) && price.Currency is CurrencyType.Gold or CurrencyType.Gem)
        {
            var paidIn = price.Currency == CurrencyType.Gold ? GAResourceEventCurrencyType.Coin : GAResourceEventCurrencyType.Gem;
            ShopAnalytics.Sink(paidIn, price.Cost, "ShopDailyOffer");
        }

        ShopAnalytics.Source(Reward, isCards && price.IsFree ? "FreeShopDailyOffer" : "ShopDailyOffer");
        purchase.Rewards.ForEach(reward => ShopAnalytics.Contents(reward, "ShopDailyOfferChest"));
    }

    protected override void OnCreated() => this.Listen("UnLockShopOffer", UpdateOfferState);

    protected override void Refresh()
    {
        base.Refresh();
        if (slider is not null)
            Goods.ProgressOf(Reward)?.ShowOn(slider);
    }

    /// <summary>Chains that were opened while the card was out of sight break when it is next seen.</summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        UpdateOfferState();
    }

    private void UpdateOfferState()
    {
        if (!lockState && LockObject is { Exists: true } cover && Node.ActiveInTree)
        {
            StopAllRoutines();
            StartRoutine(BreakLock(cover));
        }
    }
}
