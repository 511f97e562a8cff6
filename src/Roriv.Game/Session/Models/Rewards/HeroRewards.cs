namespace Roriv.Game.Session.Models;

/// <summary>A hero.</summary>
public sealed class HeroRewardModel(RewardsType type, HeroValueModel value) : RewardModel<HeroValueModel>(type, value);

public sealed record HeroValueModel(int HeroId);

/// <summary>A hero of some rarity, drawn by the server.</summary>
public sealed class RandomHeroRewardModel(RewardsType type, RandomHeroValueModel value)
    : RewardModel<RandomHeroValueModel>(type, value);

public sealed record RandomHeroValueModel(int HeroRarity);

/// <summary>Power points of one hero.</summary>
public sealed class HeroPowerPointRewardModel(RewardsType type, HeroPowerPointValueModel value)
    : RewardModel<HeroPowerPointValueModel>(type, value)
{
    internal override int? Amount => Value.Count;
}

public sealed record HeroPowerPointValueModel(int HeroId, int Count);

/// <summary>Power points of one item of a hero.</summary>
public sealed class ItemPowerPointRewardModel(RewardsType type, ItemPowerPointValueModel value)
    : RewardModel<ItemPowerPointValueModel>(type, value)
{
    internal override int? Amount => Value.Count;
}

public sealed record ItemPowerPointValueModel(int HeroId, string ItemId, int Count);

/// <summary>A skin of a hero.</summary>
public sealed class SkinRewardModel(RewardsType type, SkinValueModel value) : RewardModel<SkinValueModel>(type, value);

public sealed record SkinValueModel(int HeroId, int SkinId);

/// <summary>An active ability of a hero.</summary>
public sealed class ActiveRewardModel(RewardsType type, ActiveValueModel value) : RewardModel<ActiveValueModel>(type, value);

public sealed record ActiveValueModel(int HeroId, int ActiveId);

/// <summary>A passive ability of a hero.</summary>
public sealed class PassiveRewardModel(RewardsType type, PassiveValueModel value) : RewardModel<PassiveValueModel>(type, value);

public sealed record PassiveValueModel(int HeroId, int PassiveId);
