namespace Roriv.Game.Session.Models;

/// <summary>The contents of a bundle on sale.</summary>
public sealed class BundleModel
{
    public List<BaseRewardModel> items = [];

    /// <summary>The groups that show the bundle: chests by size, mystery boxes together, the rest alone.</summary>
    public List<BaseBundleReward> MergeBundleRewards() =>
        BundleGroups.Of(items, item => item, [ChestType.MegaBox, ChestType.BigBox, ChestType.SmallBox])
            .Select(group => Group(group.type, group.items))
            .OrderBy(group => group.GetBundleRewardType())
            .ToList();

    private static BaseBundleReward Group(RewardsType type, List<BaseRewardModel> rewards) => type switch
    {
        RewardsType.Chest => new BundleBoxReward { bundleRewardType = type, bundleRewards = rewards },
        RewardsType.MysteryBox => new BundleMysteryBoxReward { bundleRewardType = type, bundleRewards = rewards },
        _ => new BundleReward { bundleRewardType = type, bundleReward = rewards[0] },
    };
}

/// <summary>A group on a bundle's card.</summary>
public abstract class BaseBundleReward
{
    private static readonly RewardsType[] DisplayOrder =
    [
        RewardsType.Chest, RewardsType.Gold, RewardsType.Gem, RewardsType.PassToken, RewardsType.RewardToken,
        RewardsType.PassTokenDoubler, RewardsType.ChoosablePowerPoint, RewardsType.HeroPowerPoint, RewardsType.RandomHero,
        RewardsType.Hero, RewardsType.Skin,
    ];

    public RewardsType bundleRewardType;

    /// <summary>The reward that stands for the group.</summary>
    public abstract BaseRewardModel First { get; }

    /// <summary>The group's rank on the card, lowest first.</summary>
    public int GetBundleRewardType() => BundleGroups.Rank(DisplayOrder, bundleRewardType);

    /// <summary>The number shown with the group; 0 for a kind without an amount.</summary>
    public abstract int GetValue();
}

/// <summary>A group of one reward.</summary>
public sealed class BundleReward : BaseBundleReward
{
    public BaseRewardModel bundleReward = new();

    public override BaseRewardModel First => bundleReward;

    public override int GetValue() => bundleReward.Amount ?? 0;
}

/// <summary>A group of chests of one size.</summary>
public sealed class BundleBoxReward : BaseBundleReward
{
    public List<BaseRewardModel> bundleRewards = [];

    public override BaseRewardModel First => bundleRewards[0];

    public override int GetValue() => bundleRewards.Count;
}

/// <summary>A group of mystery boxes.</summary>
public sealed class BundleMysteryBoxReward : BaseBundleReward
{
    public List<BaseRewardModel> bundleRewards = [];

    public override BaseRewardModel First => bundleRewards[0];

    public override int GetValue() => bundleRewards.Count;
}
