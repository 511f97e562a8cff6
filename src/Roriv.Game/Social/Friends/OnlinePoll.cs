/*
 * Polls the server for the friends' online state and last hero. While the component is enabled, a
 * tick each second decides whether a request is due. The answer comes through the socket event,
 * ends that request, is written into the stored friends and is then reported through onAnswer.
 */
namespace Roriv.Game.Social.Friends;

/// <summary>While its node is on screen, it refreshes now and then where the friends are and which heroes they have.</summary>
public sealed class OnlinePoll(Action onAnswer) : Component
{
    private const float onlineStateInterval = 120;

    private readonly RepeatedRequest request = new();
    private float lastReceiveOnlineState = float.NegativeInfinity;

    private static List<FriendModel> Friends => Data.Instance.SFriends.FriendsList.Friends;

    protected override void OnCreated() =>
        this.Listen(SocketIOController.Instance, socket => ref socket.GetFriendsOnlineStatusComplete, OnAnswer);

    protected override void OnEnabled() => Repeat(Tick, firstDelay: 0, period: 1);

    protected override void OnDisabled()
    {
        CancelCall(Tick);
        request.Stop();
    }

    private void Tick()
    {
        // An answer at time 300 holds the next request back until 420. Starting from negative
        // infinity makes the first tick with a friend on the list ask at once.
        if (Friends.Count > 0 && !request.IsPending && Clock.Time - lastReceiveOnlineState >= onlineStateInterval)
            request.Start(this, () => SocketIOController.Instance.GetFriendsOnlineStatus());
    }

    private void OnAnswer(List<OnlineFriendState> states)
    {
        if (!request.Stop())
            return;

        lastReceiveOnlineState = Clock.Time;
        foreach (var state in states)
        {
            // A friend removed since the request was sent is no longer found, and his state is
            // dropped.
            if (Friends.Find(friend => friend.Id == state.Id) is { } friend)
                (friend.OnlineState, friend.LastSelectedHero) = (state.OnlineState, state.LastSelectedHero);
        }
        onAnswer();
    }
}
