namespace Roriv.Server.Tutorials;

/// <summary>The tutorials, under their names on the wire. Up to <see cref="InviteFriend"/> they come in this order.</summary>
public enum TutorialTask
{
    BattleOne,
    BattleTwo,
    BattleThree,
    BattleReward,
    HeroLevelup,
    ChangeHero,
    BattleFour,
    TrophyRoadReward,
    BattlePassReward,
    ShopFreeReward,
    TutorialReward,
    InviteFriend,

    Rate,
    Instagram,

    Mode_1,
    Mode_2,
    Mode_3,
    Mode_4,
    Mode_5,
    Mode_10,
}
