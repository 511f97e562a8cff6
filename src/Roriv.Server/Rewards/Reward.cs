namespace Roriv.Server.Rewards;

/// <summary>The kinds of reward, under the names they have on the wire.</summary>
public enum RewardType
{
    Gold,
    Gem,
    RewardToken,
    PassTokenDoubler,
    ChoosablePowerPoint,
    ChoosableItemPowerPointCommon,
    ChoosableItemPowerPointRare,
    ChoosableItemPowerPointEpic,
    HeroPowerPoint,
    ItemPowerPoint,
    Hero,
    RandomHero,
    Skin,
    Chest,
    Event,
    Emoji,
    Spray,
    Avatar,
    Banner,
    LobbyTheme,
    MysteryBox,
    CalendarEventResourceA,
    CalendarEventResourceB,
}

/// <summary>A reward on offer, or one that was paid. It sets only the members that its type needs.</summary>
public sealed record Reward(RewardType Type)
{
    public int? Count { get; init; }
    public int? HeroId { get; init; }
    public string? ItemId { get; init; }
    public int? SkinId { get; init; }
    public int? HeroRarity { get; init; }
    public ChestType? ChestType { get; init; }
    public EventType? Feature { get; init; }

    /// <summary>Of an emoji, a spray, an avatar, a banner or a lobby theme.</summary>
    public int? Id { get; init; }

    /// <summary>What an opened chest or mystery box held. A chest on offer that has them is not rolled.</summary>
    public IReadOnlyList<Reward>? Details { get; init; }

    /// <summary>Cards for a hero or an item of the player's choice.</summary>
    internal bool NeedsChoice => Type is >= RewardType.ChoosablePowerPoint and <= RewardType.ChoosableItemPowerPointEpic;

    public static Reward Gold(int count) => new(RewardType.Gold) { Count = count };

    public static Reward Gems(int count) => new(RewardType.Gem) { Count = count };

    public static Reward Chest(ChestType type) => new(RewardType.Chest) { ChestType = type };

    internal object ToWire() => new
    {
        Type = Type.ToString(),
        Value = Id is { } id
            ? new Dictionary<string, int> { [$"{Type}Id"] = id }
            : (object)new { Count, HeroId, ItemId, SkinId, HeroRarity, ChestType, EventId = Feature },
        Details = Details?.Select(detail => detail.ToWire()),
    };
}

/// <summary>The hero, or the hero's item, that a player picked for cards of his own choice.</summary>
internal readonly record struct Choice(int HeroId, string ItemKey);

/// <summary>What one claim paid, and when.</summary>
public sealed record Receipt(string Claim, DateTimeOffset At, Reward Paid);
