namespace Roriv.Rules.Answers;

/// <summary>Where a reward or an inbox entry comes from.</summary>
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
