using Roriv.Game.Cosmetics.Choosing;
using Roriv.Game.Lobby;
using Roriv.Game.Tutorials;
using static Roriv.Game.Events.Calendar.RunningEvent;
using MatchMake = Roriv.Game.Battle.MatchMake;

namespace Roriv.Game.Events.Calendar;

/// <summary>The page "CalendarEvent". It lives with the lobby, fetches the event and watches for its end and the next.</summary>
public sealed partial class CalenderEventsManager : Page
{
    public const string PageName = "CalendarEvent";

    /// <summary>No answer tells when the next event begins.</summary>
    private const float LookAgainSeconds = 60;

    private readonly RepeatedRequest request = new();
    private readonly PacedCall refetch;
    private bool hasHadAnswer;
    private bool askedAsNewcomer;

    /// <summary>It waits under another page, and is to come back as it was left.</summary>
    private bool isCovered;

    public CalenderEventsManager() => (pageName, refetch) = (PageName, new(GetCalendarEvent));

    /// <summary>The shop's items show their prices anew.</summary>
    public event Action? OnCurrenciesUpdated;

    /// <summary>None outside the lobby.</summary>
    public static CalenderEventsManager? Existing =>
        PageManager.Existing?.GetPageByName(PageName) as CalenderEventsManager;

    public override void SetPageEvents()
    {
        this.Listen(SocketIOController.Instance, socket => ref socket.GetCalendarEventComplete,
            (CalendarEventAnswer)OnGetCalendarEventComplete);
        ShowLobbyButton();
        GetCalendarEvent();
        Repeat(Watch, firstDelay: 0.5f, period: 0.5f);
        Repeat(LookForNextEvent, firstDelay: LookAgainSeconds, period: LookAgainSeconds);
    }

    public void GetCalendarEvent()
    {
        askedAsNewcomer = TutorialManager.Instance.IsNewcomer;
        request.Start(this, () => SocketIOController.Instance.GetCalendarEvent());
    }

    /// <param name="data">The <see cref="RewardsType"/> to scroll to, if any.</param>
    public override void ShowPage(object? data)
    {
        Data.Instance.IsCalendarEventMatch = false;
        CurrenciesManager.Instance.Hide();
        if (!Store.HasActiveEvent)
        {
            Close();
            return;
        }

        // Right after a battle, the last lobby's answer will do for the first look.
        TakeSeason(Event.SeasonId);
        Initialize();
        if (eventPageController is null)
            FetchContents();
        else if (!isCovered || data is RewardsType)
            eventPageController.ScrollToTarget(GetScrollPosition(data as RewardsType? ?? RewardsType.None));
    }

    public override void HidePage(object? data) => isCovered = PageManager.Existing?.pageStack.Contains(this) == true;

    public override void Back() => BackWithSound();

    public void Battle()
    {
        // The mode page and the choosers lead here too, and a party's search is never an event's.
        if (Party.Exists)
        {
            Utility.Instance.SetWarningDescription("CalendarEvent", "LockEventInTeamUpState");
            return;
        }

        if (Party.RefusesSearch())
            return;

        AudioManager.Sfx("SFX_StartGame");
        Data.Instance.IsCalendarEventMatch = true;
        ChangePageState(false);
        MatchMake.Instance.SetState(true, CancelMatchMake);
    }

    public void CancelMatchMake()
    {
        AudioManager.Sfx("SFX_Back_Menu");
        MatchMake.Instance.SetState(false);
        ChangePageState(true);
    }

    private void OnGetCalendarEventComplete(string status, CalendarEventData data)
    {
        request.Stop();
        if (!AnswerStatus.IsSuccess(status))
            return;

        // Only a new lobby's first answer can follow an event battle. A later one may come during a search for one.
        var isBackFromBattle = !hasHadAnswer && Data.Instance.IsCalendarEventMatch;
        hasHadAnswer = true;
        Keep(data);
        if (!Store.HasActiveEvent)
        {
            EndEvent();
            return;
        }

        ShowLobbyButton();
        TakeSeason(data.SeasonId);
        if (isBackFromBattle)
            ReturnFromBattle();
        if (Root.ActiveSelf)
            Initialize();
    }

    /// <summary>On a slow line he may have gone on to another page by now, and stays there.</summary>
    private void ReturnFromBattle()
    {
        Data.Instance.IsCalendarEventMatch = false;
        if (PageManager.Instance.activePage is UIManager { isActivated: true })
            PageManager.Instance.ShowPageByName(pageName, saveLast: true);
    }

    /// <summary>The page's own countdowns stop while it is hidden.</summary>
    private void Watch()
    {
        if (request.IsPending && !hasHadAnswer)
            return;

        if (!Store.HasActiveEvent && Event.SeasonId > 0)
            OnEventTimerFinish();
        else if (askedAsNewcomer && !TutorialManager.Instance.IsNewcomer)
            GetCalendarEvent();
    }

    private static void Keep(CalendarEventData data)
    {
        var isOther = data.SeasonId != Event.SeasonId;
        Store.EventData = data;
        if (isOther)
            EventManager.Instance.SendGlobalEvent(RewardSources.Changed);
    }

    private void LookForNextEvent()
    {
        if (!Store.HasActiveEvent && !request.IsPending)
            GetCalendarEvent();
    }

    private void OnEventTimerFinish()
    {
        Keep(new());
        EndEvent();
        refetch.Request(this);

        // For the parting gift.
        if (Utility.Instance.GetUIManager() is { } lobby)
            lobby.inboxButtonUI.ReloadInboxNotifications(lobby);
    }

    private void OnKeyTimerFinish() => refetch.Request(this);

    private void EndEvent()
    {
        Data.Instance.IsCalendarEventMatch = false;
        ShowLobbyButton();
        Close();
    }

    /// <summary>Goes back from this page, through any questions that lie on it.</summary>
    private void Close()
    {
        var pages = PageManager.Instance;
        if (pages.activePage != this || !isActivated || pages.HasLastPage)
            return;

        while (pages.activePopUp is not null)
            pages.BackToLastPage();
        pages.BackToLastPage();
    }

    private static void ShowLobbyButton()
    {
        if (Utility.Instance.GetUIManager() is not { } lobby)
            return;

        lobby.calendarEventButtonUI.Initialize();
        lobby.questButtonUI.SetActive(!Store.HasActiveEvent);
    }
}
