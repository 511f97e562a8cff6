/*
 * Removes a friend, a sent request or a received invitation by one common course. AskToRemove
 * opens a confirmation pop-up, whose callback runs Remove. That passes the subclass's Send to the
 * inherited Ask, with a listener on the subclass's answer event, and Store then takes the entry
 * out of the local list.
 */
namespace Roriv.Game.Social.Friends;

/// <summary>Takes somebody off one of the lists, once the player has confirmed it.</summary>
public abstract class Removal(string request, CallbackOf<SocketIOController, FriendRemovalAnswer> answer) : FriendAction
{
    protected override Phrase Success => Strings.Entry("UI", "FriendRequestDeleted!");
    protected override TextType SuccessStyle => TextType.Warning;
    protected abstract Phrase Question { get; }

    /// <summary>
    /// Nothing is sent here: the request waits in confirmCallback. The name is put into the
    /// question now, so the pop-up gets a finished string.
    /// </summary>
    public void AskToRemove(UserData user) => PageManager.Instance.ShowPageByName(
        nameof(SureToDeleteFriendPopUp),
        data: new DeleteFriendCallBacks
        {
            value = Question.With("{name}", user.name).ToString(),
            confirmCallback = () => Remove(user),
        });

    protected abstract bool Send(string playerId);

    protected abstract void Store(string playerId);

    /// <summary>
    /// Store gets the id that the answer carries, not the one in user, and is handed to hear as a
    /// callback instead of being run directly.
    /// </summary>
    private void Remove(UserData user) => Ask(request, user, Send,
        (change, hear) => change.On(answer, (id, error) => hear(id, error, () => Store(id))), callback: null);
}

/// <summary>Ends a friendship.</summary>
public sealed class DeleteFriend() : Removal("DeleteFriend", socket => ref socket.DeleteFriendComplete)
{
    protected override Phrase Success => Strings.Entry("UI", "FriendDeleted!");
    protected override TextType SuccessStyle => TextType.Confirm;
    protected override Phrase Question => Strings.Entry("UI", "SureToRemoveYourFriend");

    protected override bool Send(string playerId) => Socket.DeleteFriend(playerId);

    /// <summary>
    /// The |= keeps a flag that an earlier change has raised: if it is true and nothing matches
    /// here, it stays true. FriendsTab lowers it when it rebuilds the rows.
    /// </summary>
    protected override void Store(string playerId) =>
        Lists.RefereshFriends |= Lists.Friends.RemoveAll(friend => friend.Id == playerId) > 0;
}

/// <summary>Takes back a request that the player has sent.</summary>
public sealed class CancelRequest() : Removal("DeleteFriendRequest", socket => ref socket.DeleteFriendRequestComplete)
{
    protected override Phrase Question => Strings.Entry("UI", "SureToCancelYourRequest");

    protected override bool Send(string playerId) => Socket.DeleteFriendRequest(playerId);

    protected override void Store(string playerId) =>
        Lists.RefereshRequests |= Lists.Requests.RemoveAll(sent => sent.Id == playerId) > 0;
}

/// <summary>Turns another player's request down.</summary>
public sealed class RejectInvite() : Removal("RejectFriendRequest", socket => ref socket.RejectFriendRequestComplete)
{
    protected override Phrase Question => Strings.Entry("UI", "SureToDeleteFriendInvite");

    protected override bool Send(string playerId) => Socket.RejectFriendRequest(playerId);

    protected override void Store(string playerId) =>
        Lists.RefereshInvites |= Lists.Invites.RemoveAll(invite => invite.Id == playerId) > 0;
}
