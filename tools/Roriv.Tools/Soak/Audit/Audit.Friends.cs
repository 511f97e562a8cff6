using Roriv.Server.Community;

namespace Roriv.Tools.Soak;

internal static partial class Audit
{
    /// <summary>Friends come and go by the clock, and the server tells of it up to a second later.</summary>
    public static bool KnowsWhereFriendsAre(Playtest game) => game.Server.Features.Transact(store =>
        Data.Instance.SFriends.FriendsList.Friends.TrueForAll(friend =>
            WhereaboutsIn(friend.OnlineState) == game.Server.Features.People.Get(store, friend.Id).Presence.Where));

    private static IEnumerable<string> FriendsOnClient()
    {
        var (lists, counts) = (Data.Instance.SFriends.FriendsList, Data.Instance.SChat.Chats.ChatNotifications);
        return Listed(
            lists.Friends.Select(friend => (friend.Id, counts.Find(entry => entry.Id == friend.Id)?.Notifications ?? -1)),
            lists.Requests.Select(request => request.Id),
            lists.Invites.Select(invite => invite.Id));
    }

    private static IEnumerable<string> FriendsOnServer(Playtest game)
    {
        var (unread, requests, invites) = game.Server.ReadFriends(game.PlayerId);
        return Listed(unread.Select(friend => (friend.Key, friend.Value)), requests, invites);
    }

    private static IEnumerable<string> Listed(
        IEnumerable<(string Id, int Unread)> friends, IEnumerable<string> requests, IEnumerable<string> invites) =>
    [
        .. friends.Select(friend => $"friend {friend.Id} with {friend.Unread} unread"),
        .. requests.Select(id => $"request to {id}"),
        .. invites.Select(id => $"invitation from {id}"),
    ];

    private static Whereabouts WhereaboutsIn(OnlineState state) =>
        !state.IsOnline ? Whereabouts.Offline : state.IsInMenu ? Whereabouts.Menu : Whereabouts.Battle;
}
