namespace Roriv.Game.Battle.Results.Afterwards;

/// <summary>A party's vote on playing again. All must be ready in time; one refusal ends it.</summary>
public sealed class PartyRematch : Component
{
    private const int TotalCounter = 15;

    public readonly Label counterText = Kit.Title("", 44).Hidden().Named("RematchCountdown");
    public readonly KitButton playAgainBtn;
    public readonly KitButton exitRematchBtn;

    private readonly RepeatedRequest endMatch = new();
    private readonly RepeatedRequest friendsList = new();
    private readonly RepeatedRequest readiness = new();
    private readonly Action search;
    private readonly Action leave;
    private bool hasRefusal;
    private bool isLeaving;
    private int? secondsLeft;

    public PartyRematch(Action search, Action leave, float buttonHeight)
    {
        (this.search, this.leave) = (search, leave);
        counterText.KeepsLatinDigits = true;
        playAgainBtn = Kit.PrimaryButton(Strings.Entry("FinishPanel", "PlayAgain"), PlayAgain, buttonHeight)
            .Wide(330).Named("PlayAgain");
        exitRematchBtn = Kit.SecondaryButton(Strings.Entry("FinishPanel", "Lobby"), ExitRematch, buttonHeight)
            .Wide(230).Named("ExitRematch");
    }

    private static SocketIOController Socket => SocketIOController.Instance;

    private static TeamUpModel Party
    {
        get => Data.Instance.STeamUp.Team;
        set => Data.Instance.STeamUp.Team = value;
    }

    private static bool HasCompany => Party.TeamPlayers.Count > 1;
    private static TeamPlayer? Me => Party.TeamPlayers.Find(member => member.Id == Data.Instance.SPlayerProfile.player.id);

    /// <summary>Withdraws the player's readiness. From then on the only way is out.</summary>
    public void CancelPlayAgain()
    {
        if (!HasCompany)
            return;
        StopCounter();
        (playAgainBtn.Interactable, exitRematchBtn.Interactable) = (false, true);
        SendReady(false);
    }

    protected override void OnCreated()
    {
        this.Listen(Socket, s => ref s.GetSignalComplete, GetSignalComplete);
        this.Listen(Socket, s => ref s.SetTeamupReadyComplete, SetTeamupReadyComplete);
        this.Listen(Socket, s => ref s.GetFriendsListComplete, GetFriendsListComplete);
        this.Listen(Socket, s => ref s.EndTeamupMatchComplete, EndTeamupMatchComplete);
        this.Listen(Socket, s => ref s.FindTeamMatchComplete, FindTeamMatchComplete);
        this.Listen(Socket, s => ref s.CancelFindTeamMatchComplete, CancelFindTeamMatchComplete);
        endMatch.Start(this, () => Socket.EndTeamupMatch());
        if (!HasCompany)
            friendsList.Start(this, () => Socket.GetFriendsList());
    }

    private void PlayAgain()
    {
        AudioManager.Sfx("SFX_StartGame");
        exitRematchBtn.Interactable = false;
        SendReady(true);
    }

    private void ExitRematch()
    {
        AudioManager.Sfx("SFX_Back_Menu");
        (isLeaving, playAgainBtn.Interactable) = (true, false);
        SendReady(false);
    }

    private void SendReady(bool isReady) => readiness.Start(this, () => Socket.SetTeamupReady(isReady));

    private void SetTeamupReadyComplete(TeamUpModel myTeam, string error)
    {
        readiness.Stop();
        if (error == "")
            Party = myTeam;
        else
            Warn(error);

        // Neither a refusal nor a party that has broken up may keep the player on this page.
        if (error != "" || Me is not { IsReady: true })
        {
            hasRefusal |= error == "";
            exitRematchBtn.Interactable = true;
            if (isLeaving)
                leave();
            return;
        }
        (playAgainBtn.Interactable, exitRematchBtn.Interactable) = (false, !HasCompany);
        StartCounter();
        CheckTeamUpMathMake();
    }

    private void GetSignalComplete(SignalModel signal)
    {
        if (!HasCompany || signal is not TeammateChangedReadySignal change)
            return;
        Party.State = change.TeamState;
        Party.TeamPlayers.Find(member => member.Id == change.PlayerId)?.IsReady = change.IsReady;
        hasRefusal |= !change.IsReady;
        if (change.IsReady)
            StartCounter();
        CheckTeamUpMathMake();
    }

    private void GetFriendsListComplete(FriendsListModel friends, TeamUpModel myTeam, List<TeamUpModel> friendsTeams)
    {
        friendsList.Stop();
        Party = myTeam;
        if (Party.TeamPlayers.Exists(member => member.IsReady))
            StartCounter();
        CheckTeamUpMathMake();
    }

    private void EndTeamupMatchComplete(TeamUpModel myTeam)
    {
        endMatch.Stop();
        Party = myTeam;
        CheckTeamUpMathMake();
    }

    private void FindTeamMatchComplete(Models.MatchMake match, TeamUpModel? myTeam, string error)
    {
        if (myTeam is null && error == "")
            return;
        Warn(error);
        if (error == "")
            Party = myTeam!;
        else if (Party.State == TeamState.MatchMake)
            Party = new();
        CheckTeamUpMathMake();
    }

    private void CancelFindTeamMatchComplete(string status)
    {
        if (status != "ok" || !HasCompany)
            return;
        Party.State = TeamState.Menu;
        Me?.IsReady = false;
    }

    private void CheckTeamUpMathMake()
    {
        if (!HasCompany)
            return;
        if (Party.State == TeamState.MatchMake && Search.MatchMake.Existing is not { enableMatchMake: true })
        {
            StopCounter();
            search();
        }
        else if (Party.State != TeamState.MatchMake && hasRefusal && Me is { IsReady: true })
        {
            CancelPlayAgain();
        }
    }

    /// <summary>There is one countdown for a page.</summary>
    private void StartCounter()
    {
        if (secondsLeft is not null)
            return;
        secondsLeft = TotalCounter;
        counterText.SetActive(true);
        Repeat(SetCounter, firstDelay: 0, period: 1);
    }

    private void SetCounter()
    {
        if (secondsLeft >= 0 && Party.State == TeamState.Menu && !hasRefusal)
        {
            counterText.Text = $"{secondsLeft--}s";
            return;
        }
        StopCounter();
        CancelPlayAgain();
    }

    private void StopCounter()
    {
        CancelCall(SetCounter);
        counterText.SetActive(false);
    }

    private static void Warn(string error)
    {
        if (Strings.Find("ErrorTable", error) is { Length: > 0 } text)
            ToastTextManager.Instance.ShowText(text);
    }
}
