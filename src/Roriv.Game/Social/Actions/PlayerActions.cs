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

    /// <summary>A report that offers the name as its reason.</summary>
    public static ReportUser NameReport(UserData user) =>
        new() { userData = user, reportTypes = [new() { reportType = ReportType.InvalidName, reportValue = user.name }] };
}
