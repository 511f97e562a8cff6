namespace Roriv.Server.Rewards;

/// <summary>Where a reward or an entry of the inbox comes from. The wire has the numbers.</summary>
public enum Place
{
    None,
    TrophyRoad,
    ResetTrophyRoad,
    FreeBattlePass,
    PremiumBattlePass,
    Shop,
    Instagram,
    SystemMessage,
    BroadcastMessage,
    PersonalMessage,
    GiftCode,
    ShopBundle,
    Gift,
    BattleReward,
    GiftBundle,
    Tournament,
    CharacterSelect,
    PiggyBank,
    FortuneWheel,
    Achievements,
    Clan,
    CalendarEvent,
}
