namespace Roriv.Server.Parties;

/// <summary>Why a request is refused, as keys of the client's "ErrorTable".</summary>
internal static class PartyErrors
{
    public const string Locked = "This feature is unavailable for you";
    public const string NoFriend = "friend not found";
    public const string FriendOffline = "Friend is offline";
    public const string FriendBusy = "Friend is busy";
    public const string FriendLocked = "Friend has no team-up";
    public const string FriendRefuses = "Friend refuses team-up";
    public const string FriendInTeam = "Friend is in a team";
    public const string AlreadyInTeam = "Already in a team";
    public const string NoTeam = "Team not found";
    public const string Busy = "Team is busy";
    public const string Full = "Team is full";
    public const string Expired = "Team request expired";
    public const string NotAllowed = "Not allowed in team";
    public const string DoubledHero = "Duplicated hero";
}
