using Roriv.Server.Friends;

namespace Roriv.Server;

/// <summary>A player's three lists, by id.</summary>
/// <param name="Unread">Every friend, with the number of his messages that the player hasn't read.</param>
public sealed record FriendSummary(Dictionary<string, int> Unread, List<string> Requests, List<string> Invites);

public sealed partial class PracticeServer
{
    public FriendSummary ReadFriends(string playerId) => Transact(store => new FriendSummary(
        store.FriendsOf(playerId)
            .ToDictionary(bond => bond.Id, bond => FriendChat.Load(store, playerId, bond.Id).UnreadBy(playerId)),
        store.RequestsOf(playerId).ConvertAll(bond => bond.Id),
        store.InvitesOf(playerId).ConvertAll(bond => bond.Id)));
}
