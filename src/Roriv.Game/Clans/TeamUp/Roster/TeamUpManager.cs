using Roriv.Game.Social.Actions;

namespace Roriv.Game.Clans.TeamUp.Roster;

/// <summary>
/// The page on which a party is formed. The lobby hears every answer before it and keeps the stores, so this only draws them.
/// </summary>
public sealed class TeamUpManager : Page
{
    public const string PageName = "TeamUpPopUp";

    private const float refreshFriendsListInterval = 30;

    private readonly Node teamUpFriendContent = Column(gap: 12).Padded(14);
    private readonly Node friendsTeams = Column(gap: 20).FillWidth();
    private readonly Node friendTeamTitle = Kit.Heading(Strings.Entry("UI", "TeamUpFriendsTeams"), 32);
    private readonly Node noFriends = Column(gap: 20,
        Kit.Spotlit(Kit.Icon("friends", 180), 240),
        Kit.Paragraph(Strings.Entry("UI", "TeamUpNoFriends"), 32).Tinted(Palette.Lilac).Wide(600));

    private readonly MyTeam myTeam = new();
    private readonly RepeatedRequest friendsRequest = new();
    private List<TeamUpFriend> teamUpFriends = [];

    private static SocketIOController Socket => SocketIOController.Instance;

    public override void SetPageEvents()
    {
        TeamAnswer redraw = (_, error) => OnAnswer(error);
        this.Listen(Socket, s => ref s.GetFriendsListComplete, (FriendsListAnswer)((_, _, _) => OnFriendsList()));
        this.Listen(Socket, s => ref s.GetSignalComplete, OnSignal);
        this.Listen(Socket, s => ref s.SendTeamupInviteToPlayerComplete, redraw);
        this.Listen(Socket, s => ref s.AcceptRejectTeamupInviteComplete, redraw);
        this.Listen(Socket, s => ref s.SendTeamupJoinRequestToPlayerComplete, redraw);
        this.Listen(Socket, s => ref s.AcceptRejectTeamupJoinRequestComplete, redraw);
        this.Listen(Socket, s => ref s.KickTeamupPlayerComplete, (TeamKickAnswer)((_, _, error) => OnAnswer(error)));
        this.Listen(Socket, s => ref s.LeaveTeamComplete, (TeamLeaveAnswer)((_, _, error) => OnAnswer(error)));
    }

    public override void SetPageProperty() => GetFriendsList();

    public override void ShowPage(object? data) => Redraw();

    public override void Back() => BackWithSound();

    /// <summary>Asks into a friend's party: its leader if he is a friend, or else a member who is.</summary>
    public void SendRequest(TeamUpModel friendTeam)
    {
        var addressee = friendTeam.TeamPlayers.Where(member => PlayerActions.IsFriend(member.Id))
            .OrderByDescending(member => member.Id == friendTeam.Leader)
            .FirstOrDefault(friendTeam.TeamPlayers[0]);
        TeamUpRequests.Change(this, "SendTeamupJoinRequestToPlayer", () => Socket.SendTeamupJoinRequestToPlayer(addressee.Id))
            .Start(socket => ref socket.SendTeamupJoinRequestToPlayerComplete, addressee.TeamMetaData.Name);
    }

    protected override Node BuildView() => Kit.FullPage(Strings.Entry("UI", "LobbyTeamUp"), Back,
        Row(gap: 36,
            Group(Kit.Scroll(Column(gap: 20, Kit.Heading(Strings.Entry("UI", "TeamUpMyTeam"), 32),
                myTeam, friendTeamTitle, friendsTeams).Padded(0, 0, 20, 8)))
                .FillWidth().FillHeight(),
            Column(gap: 20,
                Kit.Heading(Strings.Entry("UI", "TeamUpOnlineFriends"), 32),
                Group(noFriends, Kit.Scroll(teamUpFriendContent)).With(Kit.Well(24)).FillWidth().FillHeight(),
                new TeamUpToggle()).Wide(820).FillHeight()).Fill()).AtDusk();

    private void GetFriendsList() => friendsRequest.Start(this, () => Socket.GetFriendsList());

    private void OnFriendsList()
    {
        friendsRequest.Stop();
        CancelCall(GetFriendsList);
        CallLater(GetFriendsList, refreshFriendsListInterval);
        Redraw();
    }

    private void OnAnswer(string error)
    {
        if (error == "")
            Redraw();
    }

    private void OnSignal(SignalModel signal)
    {
        if (signal is TeammateChangedHeroSignal change)
        {
            Teammates.Friends.Find(friend => friend.Id == change.PlayerId)?.LastSelectedHero = change.HeroId;
            myTeam.Init(Party.Team, this);
        }

        if (signal is OnlineStatusSignal or TeammateChangedHeroSignal)
            InitTeamUpFriends();
    }

    private void Redraw()
    {
        InitTeamUpFriends();
        myTeam.Init(Party.Team, this);
        InitFriendsTeam();
    }

    /// <summary>Rows are kept, so that an answer doesn't take a button away from under the mouse.</summary>
    private void InitTeamUpFriends()
    {
        var listed = Teammates.Friends.FindAll(friend => friend.OnlineState.IsOnline || Party.Team.Lists(friend.Id));
        var rows = listed.ConvertAll(friend => RowOf(friend.Id).Init(friend));
        foreach (var gone in teamUpFriends.Except(rows))
            gone.Node.Destroy();

        SortTeamUpFriendsOrder(rows);
        noFriends.SetActive(rows.Count == 0);
    }

    private void SortTeamUpFriendsOrder(List<TeamUpFriend> rows)
    {
        teamUpFriends = [.. rows.OrderBy(row => row.GetStateOrder()).ThenByDescending(row => row.friendData.Trophy)];
        teamUpFriends.ForEach(row => row.Node.BringToFront());
    }

    private TeamUpFriend RowOf(string id) =>
        teamUpFriends.Find(row => row.friendData.Id == id) ?? teamUpFriendContent.Add(new TeamUpFriend());

    private void InitFriendsTeam()
    {
        var teams = Data.Instance.STeamUp.FriendsTeams.FindAll(team => team.Id != Party.Team.Id);
        friendsTeams.DestroyChildren();
        friendTeamTitle.SetActive(teams.Count > 0);
        foreach (var team in teams.OrderBy(team => team.GetOrder()))
            friendsTeams.Add(new FriendTeam()).Init(team, this);
    }
}
