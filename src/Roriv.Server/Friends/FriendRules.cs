namespace Roriv.Server.Friends;

/// <param name="VeteranFriends">The residents, by number, who are a new veteran's friends; the first has written to him.</param>
/// <param name="VeteranInvites">Those who have asked him.</param>
internal sealed record FriendRules(int MaxFriends, int MaxRequests, int MaxInvites, int[] VeteranFriends, int[] VeteranInvites);
