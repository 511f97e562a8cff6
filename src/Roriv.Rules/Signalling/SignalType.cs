namespace Roriv.Rules.Signalling;

/// <summary>What a signal tells of. The numbers are those on the wire.</summary>
public enum SignalType
{
    NewFriendRequest,
    AcceptYourFriendRequest,
    RejectYourFriendRequest,
    DeleteFriend,
    DeleteFriendRequest,
    NewFriendMessage,
    ChangeOnlineStatus,
    TeamUpInvite,
    TeamUpJoinRequest,
    TeamUpChange,
    TeammateChangedHero,
    TeammateChangedReady,
    NewTeamupMessage,
    GameResultMessage,
    TeammateChangeLobbyTheme,
    ClanChanged,
}
