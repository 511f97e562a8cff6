/*
 * Pairs each unlockable reward with a record that holds only the id of what is unlocked. Sprays,
 * emojis, avatars, banners and lobby themes fix their kind in the base call, while event and
 * battle-pass rewards take it from the caller, who must pass a matching one.
 */
namespace Roriv.Game.Session.Models;

/// <summary>A spray.</summary>
public sealed class SprayRewardModel(SprayValueModel value) : RewardModel<SprayValueModel>(RewardsType.Spray, value);

public sealed record SprayValueModel(int SprayId);

/// <summary>An emoji.</summary>
public sealed class EmojiRewardModel(EmojiValueModel value) : RewardModel<EmojiValueModel>(RewardsType.Emoji, value);

public sealed record EmojiValueModel(int EmojiId);

/// <summary>An avatar.</summary>
public sealed class AvatarRewardModel(AvatarValueModel value) : RewardModel<AvatarValueModel>(RewardsType.Avatar, value);

public sealed record AvatarValueModel(int AvatarId);

/// <summary>A banner.</summary>
public sealed class BannerRewardModel(BannerValueModel value) : RewardModel<BannerValueModel>(RewardsType.Banner, value);

public sealed record BannerValueModel(int BannerId);

/// <summary>A lobby theme.</summary>
public sealed class LobbyThemeRewardModel(LobbyThemeValueModel value)
    : RewardModel<LobbyThemeValueModel>(RewardsType.LobbyTheme, value);

public sealed record LobbyThemeValueModel(int Id);

/// <summary>A lobby feature; the id is an <see cref="EventType"/>.</summary>
public sealed class EventRewardModel(RewardsType type, EventValueModel value) : RewardModel<EventValueModel>(type, value);

/// <summary>
/// Ids follow EventType's numbering, not RewardsType's: Quests is 2 here but 53 there, and TeamUp 6
/// against 58, so no fixed offset converts them.
/// </summary>
public sealed record EventValueModel(int EventId);

/// <summary>The battle pass of a season.</summary>
public sealed class BattlePassRewardModel(RewardsType type, BattlePassValueModel value)
    : RewardModel<BattlePassValueModel>(type, value);

/// <summary>
/// Compares by value, as a record: two with the same SeasonId are equal.
/// </summary>
public sealed record BattlePassValueModel(int SeasonId);
