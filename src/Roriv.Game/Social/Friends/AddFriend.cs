/*
 * Sends a friend request through Ask and stores the answer among the sent requests.
 */
namespace Roriv.Game.Social.Friends;

/// <summary>Asks another player to be a friend.</summary>
public sealed class AddFriend : FriendAction
{
    protected override Phrase Success => Strings.Entry("UI", "FriendRequestSent!");

    /// <summary>
    /// Store runs only when the error is empty, and Ask then demands a matching id, so the request
    /// isn't null there.
    /// </summary>
    public void Add(UserData userData, Action? callback) => Ask("SendFriendRequest", userData, Socket.SendFriendRequest,
        (change, hear) => change.On(socket => ref socket.SendFriendRequestComplete,
            (request, error) => hear(request?.Id, error, () => Store(request!))),
        callback);

    private static void Store(RequestFriendModel request)
    {
        // Someone already asked or already a friend gets no second entry.
        if (Lists.Requests.Concat<BaseFriendModel>(Lists.Friends).Any(entry => entry.Id == request.Id))
            return;

        Lists.Requests.Add(request);
        Lists.RefereshRequests = true;
    }
}
