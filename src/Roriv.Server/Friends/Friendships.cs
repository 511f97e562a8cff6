using Roriv.Server.Community;
using Roriv.Server.Live;
using Roriv.Server.Storage;

namespace Roriv.Server.Friends;

/// <summary>
/// Makes and ends friendships, for players and residents alike, and signals the other side. Each step bears being repeated.
/// One that can be refused gives the key of the client's error text, or null.
/// </summary>
internal sealed class Friendships(FriendRules rules, Signals signals)
{
    /// <summary>A new request is waiting: the store, its sender and its receiver.</summary>
    public event Action<Store, string, Person>? Asked;

    public string? Ask(Store store, string id, Person other, DateTimeOffset now)
    {
        if (store.AreFriends(id, other.Id) || store.HasAsked(id, other.Id))
            return null;
        if (store.HasAsked(other.Id, id))
        {
            // The sender takes his answer for a request that is waiting, so he must be told as well.
            string? error = Accept(store, id, other.Id, now);
            if (error == null)
                signals.Send(store, id, SignalType.AcceptYourFriendRequest, other.Id);
            return error;
        }

        if ((RefusalToTake(store, id, other) ?? LackOfRoom(store, id, other.Id)) is { } refusal)
            return refusal;

        store.AddRequest(id, other.Id, now);
        signals.Send(store, other.Id, SignalType.NewFriendRequest, id);
        Asked?.Invoke(store, id, other);
        return null;
    }

    public string? Accept(Store store, string id, string senderId, DateTimeOffset now)
    {
        if (store.AreFriends(id, senderId))
            return null;
        if (!store.HasAsked(senderId, id))
            return "friend request not found";
        if (LackOfRoom(store, id, senderId) is { } refusal)
            return refusal;

        store.AddFriendship(id, senderId, now);
        signals.Send(store, senderId, SignalType.AcceptYourFriendRequest, id);
        return null;
    }

    public void Reject(Store store, string id, string senderId)
    {
        if (store.RemoveRequest(senderId, id))
            signals.Send(store, senderId, SignalType.RejectYourFriendRequest, id);
    }

    public void Withdraw(Store store, string id, string receiverId)
    {
        if (store.RemoveRequest(id, receiverId))
            signals.Send(store, receiverId, SignalType.DeleteFriendRequest, id);
    }

    public void End(Store store, string id, string friendId)
    {
        if (store.RemoveFriendship(id, friendId))
            signals.Send(store, friendId, SignalType.DeleteFriend, id);
    }

    /// <summary>Tells somebody's friends where he is now.</summary>
    public void Announce(Person person)
    {
        var where = person.Presence.Where;
        var state = new
        {
            person.Id,
            Status = where == Whereabouts.Offline ? "offline" : "online",
            Place = where == Whereabouts.Battle ? "battle" : "menu",
            GameId = "",
        };

        // A late one could undo a newer one, and every list of friends brings the present state anyway.
        foreach (var friend in person.Store.FriendsOf(person.Id))
            signals.Send(person.Store, friend.Id, SignalType.ChangeOnlineStatus, state, mayBeLate: false);
    }

    private string? RefusalToTake(Store store, string id, Person other) =>
        !other.Account.TakesFriendRequests ? "friend requests closed"
        : store.RequestsOf(id).Count >= rules.MaxRequests ? "your requests are full"
        : store.InvitesOf(other.Id).Count >= rules.MaxInvites ? "their invites are full"
        : null;

    private string? LackOfRoom(Store store, string id, string otherId) =>
        store.FriendsOf(id).Count >= rules.MaxFriends ? "your friends are full"
        : store.FriendsOf(otherId).Count >= rules.MaxFriends ? "their friends are full"
        : null;
}
