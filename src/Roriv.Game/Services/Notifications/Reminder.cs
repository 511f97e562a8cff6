namespace Roriv.Game.Services.Notifications;

/// <summary>The kind of a reminder. Its name is part of its texts' keys and is its channel's name.</summary>
public enum NotificationType
{
    None, ReturnGame, Quest, ModeChange, Return24, Return48, Return96, Return144, Return244, Return720, DailyShopOffer,
    FullPassToken, CollectBattleRewardChest, FinishBattleRewardChest, StartBattleRewardChest, RecoveryHealth,
    FinishedTournament, StartedTournament,
}

/// <summary>Something that the player could be reminded of, and when.</summary>
public sealed record Reminder(NotificationType Type, DateTime Time)
{
    public string LargeIcon { get; init; } = "iconlarge";

    /// <summary>What "{data}" in its text stands for.</summary>
    public string Data { get; init; } = "";

    public string ChannelSuffix { get; init; } = "";

    /// <summary>One of the calls to come back, which share their texts.</summary>
    public bool IsReturnCall => Type is >= NotificationType.Return24 and <= NotificationType.Return720;
}
