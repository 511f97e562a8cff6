using Roriv.Game.Social;

namespace Roriv.Game.Clans.TeamUp.Roster;

/// <summary>Whether friends may invite the player, and ask to join him.</summary>
public sealed class TeamUpToggle() : RequestToggle("SetAllowReceiveTeamupRequest", Strings.Entry("UI", "TeamUpAllowRequests"))
{
    protected override ref bool Stored => ref Data.Instance.SFriends.FriendsList.AllowReceiveTeamupRequest;

    protected override bool Send(bool wanted) => SocketIOController.Instance.SetAllowReceiveTeamupRequest(wanted);

    protected override ref Action<bool>? AnswerOf(SocketIOController socket) => ref socket.SetAllowReceiveTeamupRequestComplete;
}
