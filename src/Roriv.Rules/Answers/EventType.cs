namespace Roriv.Rules.Answers;

/// <summary>The features of the lobby that the trophy road unlocks.</summary>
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
