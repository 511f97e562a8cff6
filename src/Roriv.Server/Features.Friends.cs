/*
 * Wires up friendships, friend chats, the residents who act as neighbours, and the chats after a
 * battle. They meet through events: a changed presence is announced to friends, and a settled
 * battle reaches the neighbours first and the result chat second.
 */
using Roriv.Server.Chats;
using Roriv.Server.Friends;

namespace Roriv.Server;

internal sealed partial class Features
{
    /// <summary>
    /// Null until AddFriends has run, so whatever subscribes to its events must be wired later.
    /// </summary>
    public FriendRequests FriendRequests { get; private set; } = null!;

    private void AddFriends()
    {
        var (rules, random) = (ground.Content.Friends, ground.Random);
        // The friend tables must be defined before anything below queries them.
        FriendLists.Define(ground.Database);

        var friendships = new Friendships(rules, Signals);
        Presences.Changed += (store, id, _) => friendships.Announce(People.Get(store, id));
        FriendRequests = new FriendRequests(rules, friendships, People);
        FriendRequests.Register(Router);
        new FriendChats(Signals, Work, random).Register(Router);

        var neighbours = new Neighbours(rules, friendships, Residents, People, Work, random);
        neighbours.Start();
        StartingGoods.Add("friends", neighbours.Surround);
        Settled += neighbours.Welcome;

        var resultChats = new ResultChats(Signals, Work, random);
        resultChats.Register(Router);
        MatchMaker.Started += resultChats.Prepare;
        Settled += (store, outcome, _) => resultChats.Open(store, outcome);
    }
}
