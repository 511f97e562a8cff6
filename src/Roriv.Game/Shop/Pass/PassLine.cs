using Roriv.Game.Rewards;

namespace Roriv.Game.Shop.Pass;

/// <summary>All that a line gives of one kind, or of one size of chest.</summary>
public sealed record RewardSum(BaseRewardModel First, int Value);

/// <summary>One of the running season's two paid lines, as the shop presents it.</summary>
public sealed record PassLine(bool IsPlus)
{
    private static readonly RewardsType[] DisplayOrder =
    [
        RewardsType.Hero, RewardsType.Skin, RewardsType.RandomHero, RewardsType.LobbyTheme, RewardsType.Chest, RewardsType.Gold,
        RewardsType.Gem, RewardsType.ChoosablePowerPoint, RewardsType.ChoosableItemPowerPointCommon,
        RewardsType.ChoosableItemPowerPointRare, RewardsType.ChoosableItemPowerPointEpic, RewardsType.RewardToken,
    ];

    public List<BaseRewardModel> Rewards => IsPlus ? Road.premiumPlusRewards : Road.premiumRewards;

    public int Worthiness => IsPlus ? Road.PremiumPlusWorthiness : Road.PremiumWorthiness;

    public Tone Tone => IsPlus ? Palette.Of(Rarity.Mythic) : Palette.Saffron;

    private static BattlePassRoads Road => Data.Instance.SBattlePass.BattlePass.CurrentBattlePass;

    /// <summary>Its name, in the colours that its owners' names get.</summary>
    public Label Title(float size) => Kit.Title(Strings.Entry("BattlePass", IsPlus ? "PremiumPlusPass" : "PremiumPass"), size)
        .With(new RTLGradientSetter(IsPlus ? "battlepass-2" : "battlepass-1"));

    /// <summary>Each hero, skin and theme has a name of its own, and so stands alone.</summary>
    public List<RewardSum> Sums() =>
    [
        .. Rewards.GroupBy(reward => $"{(int)reward.Type} {RewardLook.Of(reward)?.Name}")
            .Select(kind => new RewardSum(kind.First(), kind.Sum(reward => RewardAmount.Of(reward) ?? 1)))
            .OrderBy(sum => BundleGroups.Rank(DisplayOrder, sum.First.Type)),
    ];
}
