/*
 * Runs the vote over the socket and starts the search once the server has put the team into its
 * MatchMake state. The two buttons send the player's readiness; answers and signals bring
 * Party.Team up to date, and CheckTeamUpMathMake then searches, withdraws or waits. A countdown
 * starts with the first readiness it learns of and withdraws the player when it runs out.
 * NormalGameAchievement supplies the search and leave actions, and places the buttons and the text
 * in its own row.
 */
namespace Roriv.Game.Battle;

/// <summary>A party's vote on playing again. All must be ready in time; one refusal ends it.</summary>
public sealed class PartyRematch : Component
{
    /// <summary>
    /// In seconds. The text goes from 15 to 0, and the tick after the 0 withdraws the player.
    /// </summary>
    private const int TotalCounter = 15;

    public readonly Label counterText = Kit.Title("", 44).Hidden().Named("RematchCountdown");
    public readonly KitButton playAgainBtn;
    public readonly KitButton exitRematchBtn;

    private readonly RepeatedRequest endMatch = new();
    private readonly RepeatedRequest friendsList = new();
    private readonly RepeatedRequest readiness = new();
    private readonly Action search;
    private readonly Action leave;
    /// <summary>
    /// Once set it stays set, so a friend who becomes ready again cannot revive the vote.
    /// </summary>
    private bool hasRefusal;
    /// <summary>
    /// Set while the exit waits for the server's answer.
    /// </summary>
    private bool isLeaving;
    /// <summary>
    /// Null only until the first countdown starts. StopCounter leaves it as it is, which keeps
    /// StartCounter from beginning a second one.
    /// </summary>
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

    /// <summary>It doesn't wait for the friends list, which a client that rejoined the battle has never had.</summary>
    private static bool HasCompany => Party.Team.TeamPlayers.Count > 1;

    /// <summary>Withdraws the player's readiness. From then on the only way is out, also if the party has broken up.</summary>
    public void CancelPlayAgain()
    {
        // SetCounter comes here on its last tick, so the repeating call has to be cancelled or it
        // would withdraw again each second.
        StopCounter();
        (playAgainBtn.Interactable, exitRematchBtn.Interactable) = (false, true);
        if (HasCompany)
            SendReady(false);
    }

    protected override void OnCreated()
    {
        this.Listen(Socket, s => ref s.GetSignalComplete, GetSignalComplete);
        this.Listen(Socket, s => ref s.SetTeamupReadyComplete, SetTeamupReadyComplete);
        this.Listen(Socket, s => ref s.GetFriendsListComplete, GetFriendsListComplete);
        this.Listen(Socket, s => ref s.EndTeamupMatchComplete, EndTeamupMatchComplete);
        this.Listen(Socket, s => ref s.FindTeamMatchComplete, FindTeamMatchComplete);
        this.Listen(Socket, s => ref s.CancelFindTeamMatchComplete, Party.OnSearchCancelled);
        endMatch.Start(this, () => Socket.EndTeamupMatch());
        // The answer to this request carries the player's team as well, so it can fill in a party
        // that is not known here yet.
        if (!HasCompany)
            friendsList.Start(this, () => Socket.GetFriendsList());
    }

    private void PlayAgain()
    {
        AudioManager.Sfx("SFX_StartGame");
        // Locked until the answer comes. SetTeamupReadyComplete opens it again after an error, or
        // when nobody else is left in the party.
        exitRematchBtn.Interactable = false;
        SendReady(true);
    }

    private void ExitRematch()
    {
        // Does not leave at once: the refusal goes to the server first, and SetTeamupReadyComplete
        // leaves when it is answered, even with an error.
        AudioManager.Sfx("SFX_Back_Menu");
        (isLeaving, playAgainBtn.Interactable) = (true, false);
        SendReady(false);
    }

    private void SendReady(bool isReady) => readiness.Start(this, () => Socket.SetTeamupReady(isReady));

    private void SetTeamupReadyComplete(TeamUpModel myTeam, string error)
    {
        readiness.Stop();
        if (error == "")
            Party.Team = myTeam;
        else
            Party.ShowError(error);

        // Neither a refusal nor a party that has broken up may keep the player on this page.
        if (error != "" || Party.Me is not { IsReady: true })
        {
            // An error is no refusal; only an accepted answer that leaves the player not ready
            // counts as one.
            hasRefusal |= error == "";
            exitRematchBtn.Interactable = true;
            if (isLeaving)
                leave();
            isLeaving = false;
            return;
        }
        (playAgainBtn.Interactable, exitRematchBtn.Interactable) = (false, !HasCompany);
        StartCounter();
        CheckTeamUpMathMake();
    }

    private void GetSignalComplete(SignalModel signal)
    {
        // Alone there is no vote, and the socket's other signals are not meant for this page.
        if (!HasCompany || signal is not TeammateChangedReadySignal change)
            return;
        Party.Team.State = change.TeamState;
        Party.Member(change.PlayerId)?.IsReady = change.IsReady;
        hasRefusal |= !change.IsReady;
        if (change.IsReady)
            StartCounter();
        CheckTeamUpMathMake();
    }

    private void GetFriendsListComplete(FriendsListModel friends, TeamUpModel myTeam, List<TeamUpModel> friendsTeams)
    {
        friendsList.Stop();
        Party.Team = myTeam;
        // A friend may have become ready before this list arrived, in which case no signal will
        // start the countdown.
        if (Party.Team.TeamPlayers.Exists(member => member.IsReady))
            StartCounter();
        CheckTeamUpMathMake();
    }

    private void EndTeamupMatchComplete(TeamUpModel myTeam)
    {
        endMatch.Stop();
        Party.Team = myTeam;
        CheckTeamUpMathMake();
    }

    private void FindTeamMatchComplete(Models.MatchMake match, TeamUpModel? myTeam, string error)
    {
        if (Party.TakeSearchAnswer(myTeam, error))
            CheckTeamUpMathMake();
    }

    private void CheckTeamUpMathMake()
    {
        if (!HasCompany)
            return;
        // Several answers and signals can report the same MatchMake state, so a search that is
        // already running must not be started again.
        if (Party.Team.State == TeamState.MatchMake && MatchMake.Existing is not { enableMatchMake: true })
        {
            StopCounter();
            search();
        }
        else if (Party.Team.State != TeamState.MatchMake && hasRefusal && Party.Me is { IsReady: true })
        {
            // Someone has refused, so the player's own readiness is taken back. The answer to that
            // finds him not ready and returns before this check, so it does not go round in
            // circles.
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
        // The count goes on only while the team is still in the menu and nobody has refused;
        // otherwise the tick withdraws the player.
        if (secondsLeft >= 0 && Party.Team.State == TeamState.Menu && !hasRefusal)
        {
            counterText.Text = $"{secondsLeft--}s";
            return;
        }
        CancelPlayAgain();
    }

    private void StopCounter()
    {
        CancelCall(SetCounter);
        counterText.SetActive(false);
    }
}
