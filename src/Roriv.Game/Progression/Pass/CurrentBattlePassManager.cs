/*
 * Keeps the running season's road in step with the stored pass, and plays the changes that a
 * purchase makes to it. SetHeader refreshes everything above the road, including the offer. The
 * two animations start after the store already holds the new state: SetSkipTier moves the bar up
 * to it, while SetPurchaseAnimationState holds the old pass in beforePurchase until OpenLocks lets
 * go of it. Both end in SetBattlePassDataAfterCompleteAnimation, which draws the road anew from
 * the store.
 */
using Roriv.Game.Heroes;
using Roriv.Game.Progression.Story;
using Roriv.Game.Tutorials;

namespace Roriv.Game.Progression.Pass;

/// <summary>The road of the running season, with its tokens, the offer of the pass and the way to its story.</summary>
public sealed partial class CurrentBattlePassManager(BattlePassManager page) : BaseBattlePass(BaseSeasonType.Current)
{
    private readonly StagedShow purchaseShow = new();

    /// <summary>What the road goes on showing until the locks of a bought pass open.</summary>
    private BattlePassRewards? beforePurchase;

    protected override BattlePassRoads Season => Pass.CurrentBattlePass;
    /// <summary>
    /// While beforePurchase is set, the road and the offer read the old pass, although the store
    /// holds the new one.
    /// </summary>
    protected override BattlePassRewards seasonBattlePassRewards => beforePurchase ?? Pass.Current;
    protected override Phrase SeasonTitle => Settings.SeasonTitle(Season.Id);

    /// <summary>
    /// The rewards that wait up to that tier, or with <paramref name="isLastTier"/> on the whole road and beyond.
    /// </summary>
    public int GetBattlePassNotificationByTier(int tier, bool isLastTier)
    {
        // With unclaimed rewards at tiers 3, 5 and 7, tier 5 counts two; isLastTier counts all
        // three and adds the rewards of the last tier.
        var onRoad = Pass.Current.FreeRewards.Concat(Pass.Current.PremiumRewards)
            .Count(reward => !reward.Claimed && (isLastTier || reward.Tier <= tier));
        return onRoad + (isLastTier ? Pass.Current.LastTierRewards.Count : 0);
    }

    /// <summary>
    /// Until the reward tutorial is done, scrolls is passed on as false, even when the page asks
    /// for a certain reward.
    /// </summary>
    public override void Show(BaseRewardModel? rewardToTarget, bool scrolls)
    {
        // The lesson scrolls the road itself.
        var tutorials = TutorialManager.Instance;
        base.Show(rewardToTarget, scrolls && tutorials.IsTutorialDone(BattlePassManager.tutorial_BattlePassReward));
        tutorials.ShowNextStep(BattlePassManager.tutorial_BattlePassReward, null, battlePassItems);
    }

    /// <summary>Shows the pass, goes back to the road's start, and opens the locks one after another.</summary>
    internal void SetPurchaseAnimationState(BattlePassRewards before)
    {
        // Returning here leaves beforePurchase null, so a road opened later shows the bought pass
        // at once.
        if (!IsShown)
            return;
        var feedback = Node.Add(new PassUnlockShow(Pass.Current.SubscriptionType));
        purchaseShow.Play(
            onFinish: SetBattlePassDataAfterCompleteAnimation,
            new(1.5f, _ => battlePassScroll.TravelTo(0, 0.9f, yieldsToPlayer: false), Hold: 1),
            new(0, atOnce => OpenLocks(feedback, atOnce), Hold: 0.5f),
            new(0, _ => SetBattlePassProgress(duration: 1), Hold: 0.35f));
        // Has to be set before SetBattlePass, or the redraw would show the locks open before their
        // turn.
        beforePurchase = before;
        SetBattlePass();
    }

    /// <summary>Runs the bar to the tier that was just bought, and wakes its two rewards.</summary>
    internal void SetSkipTier()
    {
        if (IsShown)
            StartRoutine(Steps());

        IEnumerator<Wait> Steps()
        {
            // The bar starts after 0.5 seconds and runs for 0.7. The rewards wake 0.3 seconds into
            // the run, and the full redraw follows after 0.3 + 0.4 = 0.7 seconds, when the bar has
            // arrived.
            yield return Wait.Seconds(0.5f);
            AudioManager.Sfx("SFX_CollectPassToken");
            SetBattlePassProgress(duration: 0.7f);
            yield return Wait.Seconds(0.3f);
            SetItemClaimState();
            UpdateTierVisual();
            CheckIfNewStoryUnlocked();
            yield return Wait.Seconds(0.4f);
            SetBattlePassDataAfterCompleteAnimation();
        }
    }

    protected override void SetHeader()
    {
        tokenProgress.Show(Pass);
        skipTierText.Show(CurrencyType.Gem, Pass.BattlePassConfig.SkipTier);
        // With 30 tiers, indices 0 to 29, the skip is offered up to 27 and hidden from 28 on, so
        // this button does not lead to the last tier.
        skipTier.SetActive(Pass.Current.CurrentTier < Season.Tiers.Count - 2);
        SetPurchaseState();
        archiveButton.SetActive(Settings.IsStoryFeatureReleased);
        CheckIfNewStoryUnlocked();
    }

    protected override IElement? MarkOf(int tierIndex) =>
        Settings.IsStoryFeatureReleased ? BattlePassStoryMark.At(tierIndex, Season.DisplayInfo) : null;

    private void OpenLocks(PassUnlockShow feedback, bool atOnce)
    {
        feedback.Node.Destroy();
        // Cleared before the states are set below, since SetPurchaseState would otherwise read the
        // old pass.
        beforePurchase = null;
        if (atOnce)
            return;
        // The index counts the paid items, not the locks that open: items 0, 1 and 2 wait 0, 0.15
        // and 0.3 seconds, and one that stays locked leaves a gap.
        foreach (var (index, item) in Items.Where(item => item.IsPaid).Index())
        {
            // A line above the bought pass keeps its lock, as premium plus does after a purchase
            // of premium.
            if (item.ShowsLock && ((BattlePassClaimModel)item.claimModel).rewardLine <= Pass.Current.SubscriptionType)
                item.SetToUnLock(index * 0.15f);
        }

        SetItemClaimState();
        SetPurchaseState();
    }

    /// <summary>
    /// Starts from wherever the bar stands now, so it needs no former tier.
    /// </summary>
    private void SetBattlePassProgress(float duration) => Tween
        .Value(battlePassProgress.Reach, GetCurrentTokenLocation(), duration, reach => battlePassProgress.Reach = reach)
        .For(battlePassProgress.Node);

    private void SetBattlePassDataAfterCompleteAnimation()
    {
        SetBattlePass();
        EventManager.Instance.SendGlobalEvent("ResetTierState", currentTier);
    }

    /// <summary>Premium can be upgraded only since there are stories.</summary>
    private void SetPurchaseState()
    {
        // Free is offered premium to unlock. Premium is offered premium plus as an upgrade once
        // stories are released, and otherwise counts as owned. Premium plus is owned.
        var held = seasonBattlePassRewards.SubscriptionType;
        var isOffered = held == SubscriptionType.Free || (held == SubscriptionType.Premium && Settings.IsStoryFeatureReleased);
        var isPlus = held == SubscriptionType.PremiumPlus || (isOffered && held == SubscriptionType.Premium);
        activeObject.SetActive(isOffered);
        ownedObject.SetActive(!isOffered);
        premiumLabel.Phrase = isPlus ? PassText("PremiumPlusPass") : PassText("PremiumPass");
        buyButton.Label.Phrase = held == SubscriptionType.Free ? PassText("Unlock") : PassText("Upgrade");
        valueText.Text = $"{Season.PremiumPlusWorthiness}x";
        ShowPrize(isPlus ? Season.premiumPlusRewards : Season.premiumRewards);
    }

    private void CheckIfNewStoryUnlocked()
    {
        if (Settings.IsStoryFeatureReleased && StoryProgress.CheckIfNewStoryUnlocked())
            storyNotification.ShowNew();
        else
            storyNotification.Hide();
    }

    private void OnClickStoryArchiveButton()
    {
        page.ShowArchive();
        // Marked as seen as well as hidden, because the next SetHeader asks StoryProgress again
        // whether to show the mark.
        StoryProgress.OnStoryNotificationSeen();
        storyNotification.Hide();
    }
}
