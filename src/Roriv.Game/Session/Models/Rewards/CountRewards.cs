namespace Roriv.Game.Session.Models;

/// <summary>Gold.</summary>
public sealed class GoldRewardModel(RewardsType type, BaseValueModel value) : CountRewardModel(type, value);

/// <summary>Gems.</summary>
public sealed class GemRewardModel(RewardsType type, BaseValueModel value) : CountRewardModel(type, value);

/// <summary>Tokens that advance the battle pass.</summary>
public sealed class PassTokenRewardModel(RewardsType type, BaseValueModel value) : CountRewardModel(type, value)
{
    public PassTokenRewardModel() : this(RewardsType.PassToken, new BaseValueModel(0)) { }
}

/// <summary>Reward tokens.</summary>
public sealed class RewardTokenRewardModel(RewardsType type, BaseValueModel value) : CountRewardModel(type, value);

/// <summary>Doublers of the pass tokens won in battles.</summary>
public sealed class PassTokenDoublerRewardModel(RewardsType type, BaseValueModel value) : CountRewardModel(type, value);

/// <summary>Power points for a hero of the player's choice.</summary>
public sealed class ChoosablePowerPointRewardModel(RewardsType type, BaseValueModel value) : CountRewardModel(type, value);

/// <summary>Power points for an item of the player's choice, of the rarity that the kind names.</summary>
public sealed class ChoosableItemPowerPointRewardModel(RewardsType type, BaseValueModel value) : CountRewardModel(type, value)
{
    public Rarity rarity = (Rarity)(type - RewardsType.ChoosableItemPowerPointCommon);
}

/// <summary>The first resource of a calendar event.</summary>
public sealed class ResourceARrwardModel(RewardsType type, BaseValueModel value) : CountRewardModel(type, value);

/// <summary>The second resource of a calendar event.</summary>
public sealed class ResourceBRrwardModel(RewardsType type, BaseValueModel value) : CountRewardModel(type, value);
