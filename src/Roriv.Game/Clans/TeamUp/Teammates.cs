using Roriv.Game.Clans.TeamUp.PopUps;
using Roriv.Game.Lobby;
using Roriv.Game.Social.Actions;

namespace Roriv.Game.Clans.TeamUp;

/// <summary>What the lobby's strip, the page and the pop-ups all ask of a party's members, and do with them.</summary>
public static class Teammates
{
    public static string MyId => Data.Instance.SPlayerProfile.player.id;

    public static List<FriendModel> Friends => Data.Instance.SFriends.FriendsList.Friends;

    extension(TeamPlayer member)
    {
        public bool IsMe => member.Id == MyId;
        public UserData User => new() { playerId = member.Id, name = member.TeamMetaData.Name };

        /// <summary>The player leads the party, or has brought this member in.</summary>
        public bool MayBeKicked(string leaderId) => member.InviterId == MyId || leaderId == MyId;
    }

    public static bool Lists(this TeamUpModel team, string id) => team.TeamPlayers.Exists(member => member.Id == id);

    public static bool IsInAnotherTeam(this FriendModel friend) =>
        friend.IsInTeam || Data.Instance.STeamUp.FriendsTeams.Exists(team => team.Lists(friend.Id));

    /// <summary>True, with a toast, while the player is ready.</summary>
    public static bool RefusesWhileReady() => Utility.Instance.GetUIManager()?.IsTeamUpReady() == true;

    /// <summary>Asks before somebody is removed. For the player himself that is leaving.</summary>
    public static void AskToRemove(UserData user)
    {
        if (RefusesWhileReady())
            return;

        AudioManager.Sfx("SFX_Correct_Button");
        if (user.playerId == MyId)
            PageManager.Instance.ShowPageByName(nameof(TeamUpLeavePopUp), saveLast: true);
        else
            PageManager.Instance.ShowPageByName(nameof(TeamUpKickPlayerPopUp), saveLast: true, new KickData { userData = user });
    }

    public static void ShowActions(TeamPlayer member, string leaderId, Node anchor)
    {
        if (member.IsMe || RefusesWhileReady())
            return;

        var contact = PlayerActions.IsFriend(member.Id) ? BoxPopUpItemTypes.Message : BoxPopUpItemTypes.Add;
        BoxPopUpItemTypes[] kick = member.MayBeKicked(leaderId) ? [BoxPopUpItemTypes.KickTeamUpPlayer] : [];
        var actions = PlayerActions.Of([BoxPopUpItemTypes.Profile, contact, .. kick, BoxPopUpItemTypes.Report]);
        BoxPopUpManager.Instance.ShowBoxPopUp(member.User, anchor, actions, PlayerActions.NameReport(member.User));
    }

    /// <summary>Whether a pending member was invited or has asked.</summary>
    public static Phrase PendingMark(TeamPlayer member) =>
        member.IsInvite ? Strings.Entry("UI", "TeamUpInviting") : Strings.Entry("UI", "TeamUpJoining");

    /// <summary>The stored party lists them as the server does; every view has those who joined first.</summary>
    public static List<TeamPlayer> Others() =>
        [.. Party.Team.TeamPlayers.Where(member => !member.IsMe).OrderByDescending(member => member.Joined)];
}
