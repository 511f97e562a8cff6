/*
 * Defines the three tabs by their stale flag, texts, limit and sorted cards, while FriendsTab
 * decides when to rebuild. Friends and sent requests have a search; friends and invitations keep
 * track of what has been seen.
 */
using Roriv.Game.Social.Friends.Rows;

namespace Roriv.Game.Social.Friends.Tabs;

/// <summary>The friends: those who are online first, then by trophies.</summary>
public sealed class FriendManager : FriendsTab
{
    public FriendManager() : base("Friends", Strings.Entry("UI", "FriendsTab")) => (Search, Seen) = (new(), SeenIds.Friends);

    /// <summary>
    /// By reference, because FriendsTab lowers the store's own flag through it and the poll raises
    /// it.
    /// </summary>
    protected override ref bool IsStale => ref Lists.RefereshFriends;
    protected override Phrase Heading => Strings.Entry("UI", "FriendsTitle");
    protected override Phrase EmptyText => Strings.Entry("UI", "FriendsEmpty");
    protected override int Limit => Lists.MAX_FRIENDS;

    protected override IEnumerable<BaseFriend> SortedRows()
    {
        // False sorts before true, so the negation puts those online first: a friend online with
        // 100 trophies precedes one offline with 900. The sorted list replaces the stored one, and
        // as the sort is stable, equal friends keep their order at the next rebuild.
        Lists.Friends =
            [.. Lists.Friends.OrderBy(friend => !friend.OnlineState.IsOnline).ThenByDescending(friend => friend.Trophy)];
        return Lists.Friends.Select(friend => new FriendComponent(friend));
    }

    /// <summary>
    /// Each answer that the poll takes raises the flag, even if no state has changed, and the tab's
    /// next frame on screen then rebuilds and re-sorts the cards.
    /// </summary>
    protected override Node Build() => base.Build().With(new OnlinePoll(() => IsStale = true));
}

/// <summary>The requests that the player has sent, the earliest first.</summary>
public sealed class RequestFriendManager : FriendsTab
{
    public RequestFriendManager() : base("FriendsRequest", Strings.Entry("UI", "RequestFriendsTab")) => Search = new();

    protected override ref bool IsStale => ref Lists.RefereshRequests;
    protected override Phrase Heading => Strings.Entry("UI", "RequestFriendsTitle");
    protected override Phrase EmptyText => Strings.Entry("UI", "RequestFriendsEmpty");
    protected override int Limit => Lists.MAX_REQUESTS;

    /// <summary>
    /// Unlike the friends, the requests are sorted for display only, and the stored list keeps its
    /// order.
    /// </summary>
    protected override IEnumerable<BaseFriend> SortedRows() =>
        Lists.Requests.OrderBy(request => request.RequestTime).Select(request => new RequestFriendComponent(request));
}

/// <summary>The requests that others have sent to the player, the earliest first.</summary>
public sealed class InviteFriendManager : FriendsTab
{
    public InviteFriendManager() : base("InviteFriends", Strings.Entry("UI", "InviteFriendsTab")) => Seen = SeenIds.Invites;

    protected override ref bool IsStale => ref Lists.RefereshInvites;
    protected override Phrase Heading => Strings.Entry("UI", "InviteFriendsTitle");
    protected override Phrase EmptyText => Strings.Entry("UI", "InviteFriendsEmpty");
    protected override int Limit => Lists.MAX_INVITES;

    protected override IEnumerable<BaseFriend> SortedRows() =>
        Lists.Invites.OrderBy(invite => invite.RequestTime).Select(invite => new InviteFriendComponent(invite));
}
