namespace Roriv.Game.Session.Models;

/// <summary>A chest with its contents, which are rewards of any kind.</summary>
public sealed class ChestRewardModel(RewardsType type, ChestValueModel value) : RewardModel<ChestValueModel>(type, value);

public sealed record ChestValueModel(ChestType ChestType, List<BaseRewardModel> Details);

/// <summary>A mystery box with its contents.</summary>
public sealed class MysteryBoxRewardModel(MysteryBoxValueModel value)
    : RewardModel<MysteryBoxValueModel>(RewardsType.MysteryBox, value);

public sealed record MysteryBoxValueModel(List<BaseRewardModel> Details);

/// <summary>A calendar event's box with its contents.</summary>
public sealed class CalendarEventBoxRewardModel(RewardsType type, CalendarEventBoxValueModel value)
    : RewardModel<CalendarEventBoxValueModel>(type, value);

public sealed record CalendarEventBoxValueModel(BoxType Rarity, List<BaseRewardModel> Details);

/// <summary>A pack of pins.</summary>
public sealed class PinPackRewardModel(RewardsType type, PinPackValueModel value) : RewardModel<PinPackValueModel>(type, value);

public sealed record PinPackValueModel(int PinPackType);
