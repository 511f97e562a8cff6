/*
 * Keeps the road of one season in step with the stored battle pass. Show turns the node on and
 * calls SetBattlePass, which does nothing on a hidden road, rebuilds the columns through Init when
 * the season's record has changed, and then refreshes timer, token, tier marks and claim states.
 * Setting the claim states also notes the next gift on the free and the paid side, and OnScroll
 * points the arrows at those and at the tier target. Subclasses choose the season and its rewards.
 */
using Roriv.Game.Lobby;
using Roriv.Game.Progression.Roads;

namespace Roriv.Game.Progression.Pass;

/// <summary>The road of one season: a column for each tier, with a paid reward over the bar and a free one under it.</summary>
public abstract partial class BaseBattlePass(BaseSeasonType seasonType) : Component
{
    /// <summary>In the order made: for each tier the paid reward and then the free one, and at last the repeating one.</summary>
    public readonly List<BaseTrophyRoad> battlePassItems = [];

    /// <summary>
    /// Holds no mark for the last tier, so FIndTargetTier finds nothing for that tier's reward, and
    /// Show then doesn't scroll.
    /// </summary>
    private readonly List<SlicerTrophyRoad> battlePassTiers = [];
    private readonly PacedCall reloadAtSeasonEnd = new(() => BattlePassManager.Existing?.ReloadBattlePass());

    /// <summary>The season that the columns were made from. Each full answer brings a new record.</summary>
    private BattlePassRoads? builtFor;

    public bool IsShown => NodeIfBuilt is { ActiveInTree: true };

    protected static BattlePass Pass => Data.Instance.SBattlePass.BattlePass;
    protected static BattlePassData Settings => BattlePassData.Settings;
    protected abstract BattlePassRoads Season { get; }
    protected abstract BattlePassRewards seasonBattlePassRewards { get; }
    protected IEnumerable<BattlePassItem> Items => battlePassItems.Cast<BattlePassItem>();
    protected int currentTier => seasonBattlePassRewards.CurrentTier;

    private float sliderSize => XOf(Season.Tiers.Count - 1);

    /// <param name="rewardToTarget">A reward whose tier the road scrolls to, in place of the player's own.</param>
    /// <param name="scrolls">False leaves the road where it stood, as after a reward or a change of tab.</param>
    public virtual void Show(BaseRewardModel? rewardToTarget, bool scrolls)
    {
        Node.SetActive(true);
        SetBattlePass();
        // SetBattlePass has just made the token the target, so a wanted reward must replace it
        // afterwards, and the arrows be worked out again.
        tierTarget = rewardToTarget is null ? currentTokenObject : FIndTargetTier(rewardToTarget);
        OnScroll();
        if (scrolls && tierTarget is not null)
            battlePassScroll.TravelTo(battlePassScroll.OffsetOf(tierTarget), 2).Eased(Ease.OutExpo);
    }

    /// <summary>
    /// Hides the road but keeps its columns and builtFor, so the next Show rebuilds them only if
    /// the season's record has changed.
    /// </summary>
    public void Close() => NodeIfBuilt?.SetActive(false);

    /// <summary>Brings the road up to the stored pass, if it is on screen.</summary>
    public void SetBattlePass()
    {
        if (!IsShown)
            return;
        var hasRoad = Season.Tiers.Count > 0 && Pass.HasProgress;
        battlePassScroll.Content.SetActive(hasRoad);
        if (!hasRoad)
            return;

        // Asked before Init, which overwrites builtFor. On the first build it is false, and Show
        // alone decides whether to scroll.
        var isNewSeason = builtFor is not null && builtFor.Id != Season.Id;
        if (builtFor != Season)
            Init();
        timer.Show(Pass.EndTime, TimerType.Auto, () => reloadAtSeasonEnd.Request(this));
        SetHeader();
        SetCurrentTokenLocation();
        UpdateTierVisual();
        SetItemClaimState();
        if (isNewSeason)
            battlePassScroll.TravelTo(battlePassScroll.OffsetOf(currentTokenObject), Settings.moveToTargetDuration);
    }

    /// <summary>What a season shows beside its road.</summary>
    protected virtual void SetHeader() { }

    protected virtual IElement? MarkOf(int tierIndex) => null;

    /// <summary>Halfway to the next tier; on the top one, at the bar's end.</summary>
    protected float GetCurrentTokenLocation()
    {
        // A tier that isn't in the list gives -1, taken here as the first. With five tiers and the
        // default steps, index 1 gives 400 + 120 = 520, and index 3, the last before the repeating
        // tier, gives the bar's end at 1180.
        var index = Math.Max(0, Season.Tiers.FindIndex(tier => tier.Tier == currentTier));
        return index == Season.Tiers.Count - 2 ? sliderSize : XOf(index) + Settings.roadStepLenght / 2;
    }

    protected void UpdateTierVisual() => battlePassTiers.ForEach(mark => mark.UpdateView(mark.currentTier, currentTier));

    /// <summary>The first reward that waits on the free line is the next, and so is the first on the paid lines.</summary>
    protected void SetItemClaimState()
    {
        (giftTargetFree, giftTargetPremium) = (null, null);
        // The list's order decides the result: GetItemState fills the gift targets as it goes, so
        // lower tiers must come first, and the repeating reward, which reads both targets, last.
        foreach (var item in Items)
        {
            var line = item.priceType switch
            {
                BasePriceType.Premium => SubscriptionType.Premium,
                BasePriceType.PremiumPlus => SubscriptionType.PremiumPlus,
                _ => SubscriptionType.Free,
            };
            var isLastTier = item.priceType == BasePriceType.Reward;
            item.notification.ShowCount(isLastTier ? seasonBattlePassRewards.LastTierRewards.Count : 0);
            item.SetState(new BattlePassClaimModel
            {
                placeType = Place.FreeBattlePass,
                stateType = isLastTier ? GetLastItemState() : GetItemState(item, line),
                tier = item.trophyMilestone,
                seasonType = seasonType,
                priceType = item.priceType,
                isPrevious = seasonType == BaseSeasonType.Previous,
                rewardLine = line,
                lastTier = isLastTier ? Tiers.LastTierName : "",
                subsciptionType = seasonBattlePassRewards.SubscriptionType,
            });
        }

        OnScroll();
    }

    private TrophyState GetItemState(BattlePassItem item, SubscriptionType line)
    {
        var entry = TierClaim.EntryOf(seasonBattlePassRewards, line, item.trophyMilestone);
        if (entry is { Claimed: true })
            return TrophyState.Received;
        // Relies on the enum's order to tell which lines the subscription covers. It comes after
        // the claimed check, so a reward already taken shows as received whatever the
        // subscription.
        if (entry is null || line > seasonBattlePassRewards.SubscriptionType)
            return TrophyState.Lock;
        // The first open item on a side takes the target, and ??= keeps it for the later ones.
        // With free rewards open at tiers 3 and 4, tier 3 becomes Receivable and tier 4 Open.
        var next = item.IsPaid ? giftTargetPremium ??= item.Node : giftTargetFree ??= item.Node;
        return next == item.Node ? TrophyState.Receivable : TrophyState.Open;
    }

    /// <summary>
    /// The repeating reward has its turn only when no tier reward is left open on either side;
    /// until then a waiting one is merely Open.
    /// </summary>
    private TrophyState GetLastItemState() =>
        seasonBattlePassRewards.LastTierRewards.Count == 0 ? TrophyState.Lock
        : (giftTargetFree ?? giftTargetPremium) is null ? TrophyState.Receivable
        : TrophyState.Open;

    private void SetCurrentTokenLocation()
    {
        var position = GetCurrentTokenLocation();
        // A running tween is left to finish, as setting the reach here would cut across it.
        if (!battlePassProgress.IsTweening())
            battlePassProgress.Reach = position;
        currentTokenObject.X = position;
        // On the top tier the position equals sliderSize, where the repeating reward stands, so
        // the token is hidden.
        currentTokenObject.Alpha = position < sliderSize ? 1 : 0;
        tierTarget = currentTokenObject;
    }

    /// <summary>
    /// Steps are even but for the last. With five tiers and the default steps the places are 160,
    /// 400, 640, 880 and 160 + 240 * 3 + 300 = 1180. The test for index 0 keeps a lone tier at 160.
    /// </summary>
    private float XOf(int index) => Settings.firstStepLenght + (index > 0 && index == Season.Tiers.Count - 1
        ? Settings.roadStepLenght * (index - 1) + Settings.lastStepLenght
        : Settings.roadStepLenght * index);

    private void Init()
    {
        builtFor = Season;
        // Both lists are emptied together with the layers, or they would go on holding destroyed
        // nodes.
        Array.ForEach([backsContent, rewardContent, tierContent], layer => layer.DestroyChildren());
        battlePassItems.Clear();
        battlePassTiers.Clear();
        battlePassProgress.Wide(sliderSize);
        battlePassScroll.Content.Wide(sliderSize + Settings.firstStepLenght + 40);
        imageDownloader.Download(Season.DisplayInfo.BannerURL);
        (seasonName.Phrase, seasonNumber.Phrase) = (Season.DisplayInfo.Name.AsPhrase(), SeasonTitle);
        foreach (var (index, tier) in Season.Tiers.Index())
            SetTier(index, tier);
    }

    private void SetTier(int index, Tiers tier)
    {
        var x = XOf(index);
        var paidLine = tier.PremiumPlusReward is null ? BasePriceType.Premium : BasePriceType.PremiumPlus;
        CreateBattlePassItem(tier, tier.PremiumPlusReward ?? tier.PremiumReward, paidLine)
            ?.OnRoad(x, Settings.premiumItemPositionY);
        CreateBattlePassItem(tier, tier.FreeReward, BasePriceType.Free)?.OnRoad(x, Settings.freeItemPositionY)
            .root.Scaled(Settings.freeItemScale);
        CreateBattlePassItem(tier, tier.Reward, BasePriceType.Reward)?.OnRoad(x, 0);
        // The bar ends at this tier, so it gets neither a column nor a mark.
        if (tier.isLastTier)
            return;

        backsContent.Add(ColumnBack(isPlus: paidLine == BasePriceType.PremiumPlus, x));
        battlePassTiers.Add(tierContent.Add(new SlicerTrophyRoad().Init(tier.Tier, currentTier, seasonType).OnRoad(x, 0)));
        tierContent.Holding(MarkOf(index)?.OnRoad(x + 63, 0));
    }

    private BattlePassItem? CreateBattlePassItem(Tiers tier, BaseRewardModel? reward, BasePriceType line)
    {
        // Null when the tier has no reward on this line, or one without a look; the callers then
        // place nothing.
        if (reward is null || RoadRewardLook.Of(reward) is not { } look)
            return null;
        var item = new BattlePassItem(new() { TrophyMilestone = tier.Tier, Type = reward.Type, Reward = reward }, look, line);
        battlePassItems.Add(rewardContent.Add(item.Named(tier.isLastTier ? Tiers.LastTierName : $"{line} {tier.Tier}")));
        return item;
    }
}
