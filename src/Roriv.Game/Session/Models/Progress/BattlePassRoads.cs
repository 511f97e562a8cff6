namespace Roriv.Game.Session.Models;

/// <summary>The road of one season.</summary>
public sealed class BattlePassRoads
{
    public int Id = 1;
    public int PremiumWorthiness;
    public int PremiumPlusWorthiness;
    public BattlePassDisplayInfo DisplayInfo = new();
    public List<Tiers> Tiers = [];
    public List<BaseRewardModel> premiumRewards = [];
    public List<BaseRewardModel> premiumPlusRewards = [];
    public List<BaseRewardModel> AllRewards = [];
}

/// <summary>A tier of the road, with a reward for each line that has one.</summary>
public sealed class Tiers
{
    /// <summary>What the server calls the repeatable last tier, in place of a number.</summary>
    public const string LastTierName = "LastTier";

    public int Tier;
    public BaseRewardModel? FreeReward;
    public BaseRewardModel? PremiumReward;
    public BaseRewardModel? PremiumPlusReward;

    /// <summary>The reward of the last tier.</summary>
    public BaseRewardModel? Reward;
    public int Token;
    public bool isLastTier;
}

/// <summary>The name, pictures and story of a season.</summary>
public sealed class BattlePassDisplayInfo
{
    public int battlePassId;
    public LocalizeName Name = new();
    public string BannerURL = "";
    public BattlePassStroy Story = new();
    public List<BattlePassStoryPopupData> Popups = [];
    public bool unlockedNewStory;
}

/// <summary>The story of a season.</summary>
public sealed class BattlePassStroy
{
    public string StoryBackgroundURL = "";
    public string ThumbnailURL = "";
    public List<LocalizeName> Parts = [];
}

/// <summary>A pop-up of a season's story.</summary>
public sealed class BattlePassStoryPopupData
{
    public string ImageURL = "";
    public LocalizeName Title = new();
    public LocalizeName Description = new();
    public Gradient backroundGradient;
}

/// <summary>What the lobby's battle-pass button shows.</summary>
public sealed class BattlePassDataUI
{
    public int nextTier;
    public int token;
    public bool isReward;
    public bool isLastTier;
    public int lastTierRewardViewed;
    public string publicId = "";
}

/// <summary>What the road's guide arrow points at.</summary>
public enum TargetTag
{
    None,
    Tier,
    Gift,
}

/// <summary>The edge that the road's guide arrow stands at.</summary>
public enum TargetSide
{
    Left,
    Right,
}
