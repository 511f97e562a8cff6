using MatchMake = Roriv.Game.Battle.MatchMake;

namespace Roriv.Game.Lobby;

// Keeps the stored party and friends current, and locks the lobby while the player is ready.
public sealed partial class UIManager
{
    private const float HeroLockSeconds = 1;

    private readonly RepeatedRequest friendsRequest = new();
    private readonly RepeatedRequest readyRequest = new();
    private float readyButtonClickTime = float.NegativeInfinity;

    private static List<FriendModel> Friends => Stores.SFriends.FriendsList.Friends;

    private static bool IsSearching => MatchMake.Existing?.enableMatchMake == true || IsIntroducingMode;

    private static bool IsPartySearching => Party.Team.State == TeamState.MatchMake;

    /// <summary>True, with a toast, while the player is ready in a party. Whatever opens a page asks this first.</summary>
    public bool IsTeamUpReady() => Refuses(Party.IsLocked);

    public bool IsInTeamUp() => Party.Exists;

    /// <summary>The hero must not change while a ready request is on its way.</summary>
    public bool CanClickCharacterSelect() => !Refuses(Clock.Time - readyButtonClickTime <= HeroLockSeconds);

    public void TeamUp() => teamUpButtonUI.TeamUp();

    /// <summary>The stack is emptied, or the back key would lead from the lobby into the pages that were left.</summary>
    public void ComeForward()
    {
        if (!isActivated && !IsSearching)
            PageManager.Instance.ShowPageByName(pageName, flushStack: true);
    }

    /// <summary>A show under way, such as a chest's, is seen to its end first.</summary>
    public void ComeForwardAfterShow()
    {
        static bool IsShowOver() => PageManager.Instance.activePage is not { MayBeInterrupted: false };

        if (isActivated || IsShowOver())
            ComeForward();
        else
            After(Wait.Until(IsShowOver), ComeForward);
    }

    private static bool Refuses(bool isLocked)
    {
        if (isLocked)
            Utility.Instance.SetWarningDescription("UI", "ui locked in teamUp Ready state");

        return isLocked;
    }

    private static void StoreTeam(TeamUpModel team)
    {
        Stores.STeamUp.Team = team;
        Stores.STeamUp.FriendsTeams.RemoveAll(other => other.Id == team.Id);
    }

    private void ListenToTeamUp()
    {
        this.Listen(Connection, socket => ref socket.GetFriendsListComplete, (FriendsListAnswer)OnFriendsList);
        this.Listen(Connection, socket => ref socket.GetSignalComplete, OnSignal);
        this.Listen(Connection, socket => ref socket.AcceptRejectTeamupInviteComplete, (TeamAnswer)OnTeamChanged);
        this.Listen(Connection, socket => ref socket.SendTeamupInviteToPlayerComplete, (TeamAnswer)OnTeamChanged);
        this.Listen(Connection, socket => ref socket.SendTeamupJoinRequestToPlayerComplete, (TeamAnswer)OnTeamChanged);
        this.Listen(Connection, socket => ref socket.AcceptRejectTeamupJoinRequestComplete, (TeamAnswer)OnTeamChanged);
        this.Listen(Connection, socket => ref socket.KickTeamupPlayerComplete, (TeamKickAnswer)OnKicked);
        this.Listen(Connection, socket => ref socket.LeaveTeamComplete, (TeamLeaveAnswer)OnLeft);
        this.Listen(Connection, socket => ref socket.SetTeamupReadyComplete, (TeamAnswer)OnReadyAnswer);
        this.Listen(Connection, socket => ref socket.FindTeamMatchComplete, (SearchAnswer)OnTeamSearch);
        this.Listen(Connection, socket => ref socket.CancelFindTeamMatchComplete, Party.OnSearchCancelled);
    }

    private void AskForFriends() => friendsRequest.Start(this, () => Connection.GetFriendsList());

    /// <param name="changeOnline">Only marks and counts have changed, so that the teammates' figures can stay.</param>
    private void RedrawParty(bool changeOnline)
    {
        TeamUpUIMenu.SetTeamUpUI(Friends, changeOnline);
        TeamChatButtonUI.SetStatus(Party.Team);
        modeButtonUI.SetModeButtonData();
        CheckTeamUpState();
    }

    /// <summary>Every member follows into the search when the party's state says so; nobody's button starts it.</summary>
    private void CheckTeamUpState()
    {
        if (!Stores.STrophyRoad.HasData || !Stores.STeamUp.HasData)
            return;

        EventManager.Instance.SendGlobalEvent(Party.IsLocked ? "Lock_Button_Event" : "UnLock_Button_Event");
        if (!IsPartySearching || IsSearching)
            return;

        // The party's page and chat stay open to one who is ready, but a cancelled search leads back to the bare lobby.
        ComeForward();
        PageManager.Instance.pageStack.Clear();
        LoadMatchMake();
    }

    private void TeamupSetReady(TeamPlayer me)
    {
        readyButtonClickTime = Clock.Time;
        if (Party.Team.TeamPlayers.Exists(other => other != me && other.HeroId == me.HeroId))
            Utility.Instance.SetWarningDescription("ErrorTable", "Duplicated hero");
        else
            readyRequest.Start(this, () => Connection.SetTeamupReady(true));
    }

    private void TeamupCancelReady()
    {
        readyButtonClickTime = float.NegativeInfinity;
        readyRequest.Start(this, () => Connection.SetTeamupReady(false));
    }

    private void OnFriendsList(FriendsListModel friends, TeamUpModel myTeam, List<TeamUpModel> friendsTeams)
    {
        friendsRequest.Stop();
        Stores.SFriends.Take(friends);
        friendsButtonUI.SetAddFriendsNotification();

        var store = Stores.STeamUp;
        if (store.receiveData && myTeam.TeamPlayers.Count < store.Team.TeamPlayers.Count && Party.Me is { IsReady: true })
            Utility.Instance.SetWarningDescription("UI", "somebody went out from your team");

        (store.Team, store.FriendsTeams, store.receiveData) = (myTeam, friendsTeams, true);
        RedrawParty(changeOnline: false);
        TeamUpUIMenu.CheckJoinInTeamUp(myTeam);
        if (!firstLoad)
            RefreshStates();
    }

    private void OnTeamChanged(TeamUpModel myTeam, string error)
    {
        if (!string.IsNullOrEmpty(error))
            return;

        StoreTeam(myTeam);
        RedrawParty(changeOnline: false);
    }

    private void OnKicked(TeamUpModel myTeam, string friendId, string error)
    {
        if (string.IsNullOrEmpty(error))
            Friends.Find(friend => friend.Id == friendId)?.IsInTeam = false;

        OnTeamChanged(myTeam, error);
    }

    private void OnLeft(TeamUpModel myTeam, TeamUpModel leftTeam, string error)
    {
        if (!string.IsNullOrEmpty(error))
            return;

        var friendsTeams = Stores.STeamUp.FriendsTeams;
        if (leftTeam.TeamPlayers.Count > 1 && !friendsTeams.Exists(team => team.Id == leftTeam.Id))
            friendsTeams.Add(leftTeam);

        OnTeamChanged(myTeam, error);
        AskForFriends();
    }

    private void OnReadyAnswer(TeamUpModel myTeam, string error)
    {
        readyRequest.Stop();
        if (!string.IsNullOrEmpty(error))
        {
            Party.ShowError(error);
            return;
        }

        if (Party.Me is not { IsReady: true } && Party.MeIn(myTeam) is { IsReady: true } me)
            TeamUpUIMenu.ShowReadyHeroAnimation(me.Id);

        StoreTeam(myTeam);
        RedrawParty(changeOnline: true);
    }

    private void OnTeamSearch(Models.MatchMake match, TeamUpModel? myTeam, string error)
    {
        if (Party.TakeSearchAnswer(myTeam, error))
            RedrawParty(changeOnline: true);
    }
}
