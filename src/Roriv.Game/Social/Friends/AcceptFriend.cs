namespace Roriv.Game.Social.Friends;

/// <summary>Accepts another player's request to be a friend.</summary>
public sealed class AcceptFriend : FriendAction
{
    protected override Phrase Success => Strings.Entry("UI", "AcceptedFriendRequest!");

    public void Accept(UserData userData, Action? callback) => Ask("AcceptFriendRequest", userData, Socket.AcceptFriendRequest,
        (change, hear) => change.On(socket => ref socket.AcceptFriendRequestComplete,
            (friend, error) => hear(friend?.Id, error, () => Store(friend!))),
        callback);

    private static void Store(FriendModel friend)
    {
        Lists.RefereshInvites |= Lists.Invites.RemoveAll(invite => invite.Id == friend.Id) > 0;
        if (Lists.Friends.Exists(known => known.Id == friend.Id))
            return;

        // The answer doesn't say where he is; the list that is fetched next does.
        friend.OnlineState.LastSeen = Clock.Now;
        Lists.Friends.Add(friend);
        Lists.RefereshFriends = true;
    }
}
