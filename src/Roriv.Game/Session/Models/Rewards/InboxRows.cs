namespace Roriv.Game.Session.Models;

/// <summary>A row of an inbox bundle.</summary>
public abstract class BaseBundleRewardDataType
{
    public RewardsType bundleRewardType;

    /// <summary>The row's rank in the bundle, lowest first.</summary>
    public int GetBundleRewardType() => BundleInboxModel.RankOf(bundleRewardType);
}

/// <summary>A row of one item.</summary>
public sealed class BundleRewardDataType : BaseBundleRewardDataType
{
    public BundleRewardModel bundleReward = new();
}

/// <summary>A row of chests of one size.</summary>
public sealed class BundleBoxRewardDataType : BaseBundleRewardDataType
{
    public List<BundleRewardModel> bundleRewards = [];
}

/// <summary>A row of mystery boxes.</summary>
public sealed class BundleMysteryBoxRewardDataType : BaseBundleRewardDataType
{
    public List<BundleRewardModel> bundleRewards = [];
}
