namespace Roriv.Game.Battle;

/// <summary>
/// Covers the game while the server looks for a match, presents the players, loads the battle behind itself and fades
/// once that has been joined.
/// </summary>
public sealed partial class MatchMake : MonoSingleton<MatchMake>
{
    private const string ActiveModeKey = "ActiveMode";
    private const float AskingInterval = 1;
    private const float TipSeconds = 10;

    private bool isSetUp;
    private bool isEnteringBattle;
    private bool isEventMatch;

    /// <summary>As the search began. The stored party can change under it, and only this kind's cancel is listened for.</summary>
    private bool isPartySearch;

    /// <summary>The player asked to leave this search. A cancel that is told before belongs to an earlier one.</summary>
    private bool hasAskedToLeave;

    private GameMode activeMode;
    private string tournamentId = "";
    private GameMode tournamentMode;
    private Action? cancelMatchMake;
    private int tipIndex = -1;

    /// <summary>The screen is open.</summary>
    public bool enableMatchMake { get; private set; }

    private static SBattleData Store => Data.Instance.SBattleData;
    private static SocketIOController Socket => SocketIOController.Instance;

    /// <summary>An invitation that came while a mode was being introduced doesn't make the search a party's.</summary>
    private static bool IsInParty =>
        Party.Team is { State: TeamState.MatchMake } or { TeamPlayers.Count: > 1 } && Party.Me is not { Joined: false };

    public bool GetState() => enableMatchMake;

    /// <summary>Opening starts a search. Its cancel action closes the screen again and puts the opener's page back.</summary>
    public void SetState(bool state, Action? cancelMatchMake = null)
    {
        enableMatchMake = state;
        if (state)
            PhysicalBack.Hold(this);
        else
            PhysicalBack.Release(this);
        content.SetActive(state);
        this.cancelMatchMake = state ? cancelMatchMake : null;
        if (state)
            ShowMachMake();
        else
            SetTournamentData("", GameMode.None);
    }

    /// <summary>Makes the next search an attempt in that tournament.</summary>
    public void SetTournamentData(string tournamentId, GameMode tournamentMode) =>
        (this.tournamentId, this.tournamentMode) = (tournamentId, tournamentMode);

    /// <summary>Only asks: a match may have been found meanwhile, so the answer decides.</summary>
    public void Exit()
    {
        hasAskedToLeave = true;
        if (isPartySearch)
            Socket.CancelFindTeamMatch();
        else
            Socket.CancelFindMatch();
    }

    public void OnJoinComplete()
    {
        SetTournamentData("", GameMode.None);
        isEnteringBattle = false;
        content.FadeTo(0, 0.5f).OnComplete(() => content.SetActive(false));
        After(0.25f, EndSearch);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ResetCallbacks();
    }

    private void ShowMachMake()
    {
        PageManager.Existing?.CloseAllCLosablePopUps();
        StopAllRoutines();
        ResetCallbacks();
        (isSetUp, hasAskedToLeave, isPartySearch) = (false, false, IsInParty);
        Store.matchMake = new();
        isEventMatch = Data.Instance.IsCalendarEventMatch;
        activeMode = isEventMatch && Data.Instance.CalendarEventData.EventData is { } running
            ? running.GameMode
            : SaveManager.Load<GameMode>(ActiveModeKey);
        ShowEmptyScreen(isAlone: !isPartySearch && activeMode == GameMode.Hunt);
        AudioManager.Instance.Play(AudioType.Music, "Music_MatchMaking", loop: true);
        StartRoutine(Search(isPartySearch ? PartyRequest() : SoloRequest()));
    }

    private Action<bool> SoloRequest()
    {
        Socket.FindMatchComplete += FindMatchComplete;
        Socket.CancelFindMatchComplete += CancelFindMatchComplete;
        var isDefault = !isEventMatch && activeMode == VisualDataMenu.Instance.GameModesData.stableMode;
        return isFirst => Socket.FindMatch(isDefault, isFirst, tournamentId, tournamentMode, isEventMatch);
    }

    private Action<bool> PartyRequest()
    {
        Socket.FindTeamMatchComplete += FindMatchComplete;
        Socket.CancelFindTeamMatchComplete += CancelFindMatchComplete;
        return _ => Socket.FindTeamMatch();
    }

    private IEnumerator<Wait> Search(Action<bool> ask)
    {
        for (var isFirst = true; !Store.matchMake.IsFound; isFirst = false)
        {
            ask(isFirst);
            yield return Wait.Seconds(AskingInterval);
        }
        yield return Wait.For(PresentMatch());
    }

    private void FindMatchComplete(Models.MatchMake record, TeamUpModel? team, string error)
    {
        if (record.IsCanceled && !isPartySearch && !hasAskedToLeave)
            return;
        if (error != "" || record.IsCanceled)
        {
            ExitMatch();
            return;
        }
        ShowCount(Math.Max(record.playersCount, 1), Store.matchMake.playerRequired);
        Store.matchMake = record;
        if (!isSetUp && record.playerRequired != 0)
            Initial(record);
    }

    private void CancelFindMatchComplete(string status)
    {
        if (status == "ok" && hasAskedToLeave)
            ExitMatch();
    }

    private void Initial(Models.MatchMake record)
    {
        isSetUp = true;
        activeMode = record.mode;

        // A tournament's or an event's mode is not the player's choice, and the lobby may not even offer it.
        if (tournamentId == "" && !isEventMatch)
            SaveManager.Save(ActiveModeKey, activeMode);
        ShowMode();
        ShowCount(record.teammates.Count + 1, record.playerRequired);
        exitButton.SetActive(record.canCancel);
        StartRoutine(RotateTips());
        DealCards(record);
    }

    private IEnumerator<Wait> RotateTips()
    {
        var tips = Strings.Keys("Tips");
        tip.SetActive(true);
        while (true)
        {
            tipIndex = tipIndex < 0 ? Chance.Range(0, tips.Count) : (tipIndex + 1) % tips.Count;
            tipsDescription.Phrase = Strings.Entry("Tips", tips[tipIndex]);
            yield return Wait.Seconds(TipSeconds);
        }
    }

    private void ExitMatch()
    {
        Store.matchMake.status = "canceled";
        if (isEnteringBattle)
            AbandonBattle();
        EndSearch();
        AudioManager.Instance.Play(AudioType.Music, "Music_Menu", loop: true);
        cancelMatchMake?.Invoke();
    }

    private void EndSearch()
    {
        enableMatchMake = false;
        PhysicalBack.Release(this);
        StopAllRoutines();
        ResetCallbacks();
    }

    private void ResetCallbacks()
    {
        if (SocketIOController.Existing is not { } socket)
            return;
        socket.FindMatchComplete -= FindMatchComplete;
        socket.FindTeamMatchComplete -= FindMatchComplete;
        socket.CancelFindMatchComplete -= CancelFindMatchComplete;
        socket.CancelFindTeamMatchComplete -= CancelFindMatchComplete;
    }
}
