using Roriv.Game.Lobby;
using Roriv.Game.Lobby.Buttons;
using Roriv.Game.Lobby.Stand;

namespace Roriv.Game.Clans.TeamUp;

// Not built yet: the teammates' cards and figures, kicking and leaving, and the pop-ups for invitations and join requests.
/// <summary>The party beside the lobby's hero. It also sets the caption of the battle button.</summary>
public sealed class TeamUpUIMenu : Component
{
    private readonly Label teamUpAddLeftFriendCount = Kit.Text("", 20).Tinted(Palette.Pistachio.Light);
    private Node teamUpAddLeft = null!;
    private Node teamUpAddLeftOnlineFriend = null!;

    private static bool IsUnlocked => Data.Instance.SPlayerData.PlayerData.UnlockedEvents.TeamUp;

    private UIManager LobbyPage => Utility.Instance.GetUIManager(Node)!;

    /// <param name="changeOnline">Only marks and counts have changed, so that the teammates' figures can stay.</param>
    public void SetTeamUpUI(List<FriendModel> friends, bool changeOnline)
    {
        var me = IsUnlocked && Party.Exists ? Party.Me : null;
        var caption = me is not { Joined: true } ? "Battle" : me.IsReady ? "Cancel" : "Ready";
        LobbyPage.battleButtonUI.battleButtonName.Phrase = Strings.Entry("UI", caption);

        var invitable = friends.Count(CanBeInvited);
        teamUpAddLeft.SetActive(IsUnlocked && !Party.Exists);
        teamUpAddLeftOnlineFriend.SetActive(invitable > 0);
        teamUpAddLeftFriendCount.Phrase = Strings.Entry("UI", "OnlineFriendCount").With("{count}", invitable);
    }

    public void CheckJoinInTeamUp(TeamUpModel team) { }

    public void ShowTeamUpInvitePopUp(string teamId, TeamPlayer teamPlayer) { }

    public void ShowTeamUpRequestPopUp(string teamId, TeamPlayer teamPlayer) { }

    public void ShowReadyHeroAnimation(string id)
    {
        if (IsUnlocked && id == Data.Instance.SPlayerProfile.player.id)
            MenuCharacterController.Instance.GetSelectedHero()?.PlayReadyAnimation(isMe: true);
    }

    protected override Node Build() => Group(
        teamUpAddLeft = TeamUpButtonUI.AddTeammate("AddTeammateLeft", () => LobbyPage.TeamUp()).At(-500, -120).Hidden()
            .Holding(teamUpAddLeftOnlineFriend = Kit.Pill(32, teamUpAddLeftFriendCount).Pin(Anchor.Top, 0, -36)));

    protected override void OnEnabled()
    {
        if (Data.Instance.STeamUp.receiveData)
            SetTeamUpUI(Data.Instance.SFriends.FriendsList.Friends, changeOnline: true);
    }

    private static bool CanBeInvited(FriendModel friend) =>
        friend is { OnlineState: { IsOnline: true, IsInMenu: true }, AllowReceiveTeamupRequest: true, IsInTeam: false }
        && !Data.Instance.STeamUp.FriendsTeams.Append(Party.Team)
            .Any(team => team.TeamPlayers.Exists(member => member.Id == friend.Id));
}
