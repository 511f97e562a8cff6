namespace Roriv.Game.Social.Actions;

/// <summary>What the callers of the <see cref="BoxPopUpManager"/> have in common.</summary>
public static class PlayerActions
{
    /// <summary>These buttons, in this order. The two that only tell a state are disabled.</summary>
    public static List<BoxPopUpItemTypeState> Of(params IEnumerable<BoxPopUpItemTypes> types) =>
    [
        .. types.Select(type => new BoxPopUpItemTypeState
        {
            type = type,
            state = type is not (BoxPopUpItemTypes.Friend or BoxPopUpItemTypes.Invited),
        }),
    ];

    public static bool IsFriend(string playerId) =>
        Data.Instance.SFriends.FriendsList.Friends.Exists(friend => friend.Id == playerId);

    /// <summary><c>Friend</c> or <c>Invited</c>, or else the step towards friendship that is the player's to take.</summary>
    /// <param name="ownRequestFirst">Which counts when each has asked the other.</param>
    public static BoxPopUpItemTypes StandingWith(string playerId, bool ownRequestFirst = false)
    {
        var lists = Data.Instance.SFriends.FriendsList;
        var isInvited = lists.Requests.Exists(request => request.Id == playerId);
        return IsFriend(playerId) ? BoxPopUpItemTypes.Friend
            : isInvited && ownRequestFirst ? BoxPopUpItemTypes.Invited
            : lists.Invites.Exists(invite => invite.Id == playerId) ? BoxPopUpItemTypes.Accept
            : isInvited ? BoxPopUpItemTypes.Invited
            : BoxPopUpItemTypes.Add;
    }

    /// <summary>A report that offers the name as its reason.</summary>
    public static ReportUser NameReport(UserData user) =>
        new() { userData = user, reportTypes = [new() { reportType = ReportType.InvalidName, reportValue = user.name }] };
}
