/*
 * Answers the requests about friends, sent requests and received invites, as well as the search
 * for a player. Requests that name another player go through About, which finds him; Making and
 * Removing wrap the steps of Friendships and shape their answers. The lists are read from the
 * store and the people behind them looked up, and two events let other features add keys.
 */
using System.Text.Json.Nodes;
using Roriv.Server.Community;
using Roriv.Server.Requests;
using Roriv.Server.Storage;

namespace Roriv.Server.Friends;

/// <summary>The requests about a player's three lists, and the search for others.</summary>
internal sealed class FriendRequests(FriendRules rules, Friendships friendships, People people)
{
    /// <summary>Lets another feature add its keys to the whole list.</summary>
    public event Action<Request, JsonObject>? Listing;

    /// <summary>The same for the entry of one friend.</summary>
    public event Action<Person, JsonObject>? Describing;

    public void Register(Router router)
    {
        router.ForPlayer("GetFriendsList", List);
        router.ForPlayer("GetFriendsOnlineStatus", OnlineStates);
        router.ForPlayer("SearchPublicId", Search);
        // The assignment both stores the choice and supplies the value for the answer.
        router.ForPlayer("SetReceiveFriendRequest",
            request => new { Value = request.Player.TakesFriendRequests = request.Payload.Flag("Value") });
        // Ask needs the whole person, since it checks whether he takes requests; Accept makes do
        // with his id.
        router.ForPlayer("SendFriendRequest",
            Making((request, other) => friendships.Ask(request.Store, request.Player.Id, other, request.Now)));
        router.ForPlayer("AcceptFriendRequest",
            Making((request, other) => friendships.Accept(request.Store, request.Player.Id, other.Id, request.Now)));
        router.ForPlayer("RejectFriendRequest", Removing(friendships.Reject));
        // Withdraw removes a request that the player has sent, while Reject removes one that he
        // has received.
        router.ForPlayer("DeleteFriendRequest", Removing(friendships.Withdraw));
        router.ForPlayer("DeleteFriend", Removing(friendships.End));
    }

    /// <summary>The client adds "RequestTime" to its clock, so a time in the past is negative.</summary>
    private static JsonObject Entry(Person person, TimeSpan age) => Answer.Keys(new
    {
        person.Id,
        LastSelectedHero = person.HeroId,
        MetaData = person.Card,
        Trophy = person.Trophies,
        RequestTime = "-" + Answer.Duration(age),
    });

    /// <summary>
    /// Each bond gets a JsonObject of its own, because a JSON node can have only one parent.
    /// </summary>
    private static JsonArray Entries(List<Bond> bonds, Func<Bond, JsonObject> describe) => [.. bonds.Select(describe)];

    /// <summary>
    /// The steps behind it can rely on a person who exists and isn't the player himself. The null
    /// case must stay first, since the second one reads the Id.
    /// </summary>
    private Handler About(Func<Request, Person, object> handle) => request =>
        people.Find(request.Store, request.Payload.Text("PlayerId")) switch
        {
            null => Refusal.Error("friend not found"),
            var other when other.Id == request.Player.Id => Refusal.Error("friend is yourself"),
            var other => handle(request, other),
        };

    /// <summary>
    /// A step returns null on success and also when there was nothing left to do, so a repeated
    /// request gets the entry again. The age is zero because the step counts as taken just now.
    /// </summary>
    private Handler Making(Func<Request, Person, string?> step) =>
        About((request, other) => step(request, other) is { } error ? Refusal.Error(error) : Entry(other, TimeSpan.Zero));

    /// <summary>
    /// The answer is the same whether or not something was removed, so a repeat isn't an error.
    /// </summary>
    private Handler Removing(Action<Store, string, string> step) => About((request, other) =>
    {
        step(request.Store, request.Player.Id, other.Id);
        return new { other.Id };
    });

    private JsonObject List(Request request)
    {
        var (store, id) = (request.Store, request.Player.Id);
        // Serves both pending lists; the age runs from the day the request was stored.
        JsonObject Pending(Bond bond) => Entry(people.Get(store, bond.Id), request.Now - bond.Since);

        var list = Answer.Keys(new
        {
            ActiveReceiveRequest = request.Player.TakesFriendRequests,
            MAX_FRIENDS = rules.MaxFriends,
            MAX_REQUESTS = rules.MaxRequests,
            MAX_INVITES = rules.MaxInvites,
        });
        list["Friends"] = Entries(store.FriendsOf(id), bond => Friend(people.Get(store, bond.Id), bond.Since, request.Now));
        list["Requests"] = Entries(store.RequestsOf(id), Pending);
        list["Invites"] = Entries(store.InvitesOf(id), Pending);
        // Raised last, so a subscriber sees the finished list and can add to it or replace a key.
        Listing?.Invoke(request, list);
        return list;
    }

    /// <summary>
    /// Extends the common entry with what only friends are shown: presence and whether team-up is
    /// unlocked. Describing comes last, for the same reason as Listing.
    /// </summary>
    private JsonObject Friend(Person friend, DateTimeOffset since, DateTimeOffset now)
    {
        var entry = Entry(friend, now - since);
        entry["OnlineState"] = Answer.Keys(friend.Presence.ToWire(now));
        entry["IsTeamupUnlocked"] = friend.Account.Unlocked.Contains(EventType.TeamUp);
        Describing?.Invoke(friend, entry);
        return entry;
    }

    /// <summary>
    /// A lighter form of the list, with no card or trophies. ToList does the lookups here, while
    /// the request's store is in use; a lazy sequence would put them off until the answer is
    /// written.
    /// </summary>
    private object OnlineStates(Request request) => new
    {
        Result = request.Store.FriendsOf(request.PlayerId).Select(bond => people.Get(request.Store, bond.Id))
            .Select(who => new { who.Id, LastSelectedHero = who.HeroId, OnlineState = who.Presence.ToWire(request.Now) })
            .ToList(),
    };

    /// <summary>
    /// Finding nobody is a normal result with no entries, unlike in About, where it is an error. A
    /// hit has no bond behind it, so its age is zero.
    /// </summary>
    private object Search(Request request)
    {
        var hit = people.FindByTypedId(request.Store, request.Payload.Text("PublicId"));
        return new { Result = hit != null ? [Entry(hit, TimeSpan.Zero)] : Answer.None };
    }
}
