namespace Roriv.Game.Session.Models;

/// <summary>The kind of a reward. The kinds from 50 on are lobby items that are only shown like rewards.</summary>
public enum RewardsType
{
    None,
    Gold,
    Gem,
    PassToken,
    RewardToken,
    PassTokenDoubler,
    ChoosablePowerPoint,
    HeroPowerPoint,
    Hero,
    RandomHero,
    Skin,
    Pin,
    Active,
    Passive,
    Chest,
    PinPack,
    Event,
    ItemPowerPoint,
    ChoosableItemPowerPointCommon,
    ChoosableItemPowerPointRare,
    ChoosableItemPowerPointEpic,
    Spray,
    Emoji,
    Avatar,
    Banner,
    MysteryBox,
    LobbyTheme,
    CalendarEventBox,
    CalendarEventResourceA,
    CalendarEventResourceB,
    CloseChest = 50,
    OpenChest,
    ModeSwitching,
    Quests,
    ShopDailyOffer4,
    ShopDailyOffer5,
    ShopDailyOffer6,
    BattlePass,
    TeamUp,
    Tournament,
    PiggyBank,
    EmojiSpray,
    Clan,
    CloseCalendarEventBox,
    OpenCalendarEventBox,
}

/// <summary>The lobby feature that an event reward unlocks.</summary>
public enum EventType
{
    ModeSwitching = 1,
    Quests,
    ShopDailyOffer4,
    ShopDailyOffer5,
    ShopDailyOffer6,
    TeamUp,
    Tournament,
    PiggyBank,
    EmojiSpray,
    Clan,
}

/// <summary>The size of a chest.</summary>
public enum ChestType
{
    None = -1,
    SmallBox,
    BigBox,
    MegaBox,
}

/// <summary>The rarity of a calendar event's box.</summary>
public enum BoxType
{
    None = -1,
    Common,
    Epic,
    Legendary,
}
