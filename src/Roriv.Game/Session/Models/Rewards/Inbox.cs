namespace Roriv.Game.Session.Models;

/// <summary>The messages and bundles that wait for the player, newest first.</summary>
public sealed class Inbox
{
    public List<BaseInboxModel> inboxData = [];
}

/// <summary>An entry of the inbox.</summary>
public class BaseInboxModel
{
    public string Id = "";
    public Place Type;
    public LocalizeName Title = new();
    public DateTime Time;
}

/// <summary>A text message.</summary>
public sealed class MessageInboxModel : BaseInboxModel
{
    public LocalizeName Description = new();
    public bool Seen;
}

/// <summary>Rewards that were handed out together and are claimed one by one.</summary>
public class BundleInboxModel : BaseInboxModel
{
    private static readonly RewardsType[] DisplayOrder =
    [
        RewardsType.Gold, RewardsType.Gem, RewardsType.PassToken, RewardsType.RewardToken, RewardsType.PassTokenDoubler,
        RewardsType.ChoosablePowerPoint, RewardsType.HeroPowerPoint, RewardsType.RandomHero, RewardsType.Chest,
        RewardsType.Hero, RewardsType.Skin,
    ];

    public Place Place = Place.ShopBundle;
    public List<BundleRewardModel> Items = [];

    /// <summary>The rows that show this bundle: chests grouped by size, mystery boxes together, the rest alone.</summary>
    public List<BaseBundleRewardDataType> MergeBundleRewards() =>
        BundleGroups.Of(Items, item => item.Reward, [ChestType.SmallBox, ChestType.BigBox, ChestType.MegaBox])
            .Select(group => Row(group.type, group.items))
            .OrderBy(row => row.GetBundleRewardType())
            .ToList();

    internal static int RankOf(RewardsType type) => BundleGroups.Rank(DisplayOrder, type);

    private static BaseBundleRewardDataType Row(RewardsType type, List<BundleRewardModel> items) => type switch
    {
        RewardsType.Chest => new BundleBoxRewardDataType { bundleRewardType = type, bundleRewards = items },
        RewardsType.MysteryBox => new BundleMysteryBoxRewardDataType { bundleRewardType = type, bundleRewards = items },
        _ => new BundleRewardDataType { bundleRewardType = type, bundleReward = items[0] },
    };
}

/// <summary>A bundle that comes with a message.</summary>
public sealed class GiftInboxModel : BundleInboxModel
{
    public LocalizeName Description = new();
}

/// <summary>An item of a bundle. One of an unknown kind has no reward but keeps its place, since claims go by index.</summary>
public sealed class BundleRewardModel
{
    public int itemIndex;
    public bool Claimed;
    public BaseRewardModel? Reward;
}
