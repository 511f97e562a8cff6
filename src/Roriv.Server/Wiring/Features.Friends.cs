using Roriv.Server.Chats;
using Roriv.Server.Friends;

namespace Roriv.Server.Wiring;

internal sealed partial class Features
{
    public FriendRequests FriendRequests => field ??= new(ground.Content.Friends, Friendships, People);

    private Friendships Friendships => field ??= new(ground.Content.Friends, Signals);

    private void AddFriends()
    {
        var (rules, random) = (ground.Content.Friends, ground.Random);
        FriendLists.Define(ground.Database);

        Presences.Changed += (store, id, _) => Friendships.Announce(People.Get(store, id));
        FriendRequests.Register(Router);
        new FriendChats(Signals, Work, random).Register(Router);

        var neighbours = new Neighbours(rules, Friendships, Residents, People, Work, random);
        neighbours.Start();
        StartingGoods.Add("friends", neighbours.Surround);
        Settled += neighbours.Welcome;

        var resultChats = new ResultChats(Signals, Work, random);
        resultChats.Register(Router);
        MatchMaker.Started += resultChats.Prepare;
        Settled += (store, outcome, _) => resultChats.Open(store, outcome);
    }
}
