using Roriv.Game.Progression.Trophies;
using Roriv.Game.Social.Leaderboards.Rows;

namespace Roriv.Game.Social.Leaderboards;

/// <summary>A tab of the leaderboards: it asks for its board, keeps it for a few minutes, and asks again when it ends.</summary>
public abstract partial class Board : Component
{
    /// <summary>A player placed beyond this many rows gets a fixed one below them.</summary>
    public const int leaderboardItemCount = 100;

    private static readonly TimeSpan getLeaderBoardTimeInterval = TimeSpan.FromMinutes(3);

    private readonly RepeatedRequest request = new();
    private List<BoardRow> leaderBoardItems = [];
    private DateTime getLeaderBoardTime;
    private bool leaderBoardData, recieveLeaderBoard;

    protected static SocketIOController Socket => SocketIOController.Instance;

    protected static SLeaderBoard Store => Data.Instance.SLeaderBoard;

    protected static Player Me => Data.Instance.SPlayerProfile.player;

    protected BoardRow? ListedOwnRow { get; private set; }

    protected abstract DateTime EndDate { get; }

    /// <summary>It ends with the trophy road's season, and so has the road fetched anew then.</summary>
    protected virtual bool IsSeasonal => true;

    private bool IsRunning => IsSeasonal
        ? Data.Instance.STrophyRoad is { receiveData: true } road && road.TrophyRoadData.CurrentSeasonEndDate > Clock.Now
        : EndDate > Clock.Now;

    public void ShowPage()
    {
        Node.SetActive(true);
        SetTimer();
        if (IsRunning && recieveLeaderBoard && Clock.Now <= getLeaderBoardTime + getLeaderBoardTimeInterval)
        {
            RefreshMyLeaderBoard();
            return;
        }

        // The rows of a board that has ended stay until the new one comes.
        if (IsRunning && leaderBoardData)
            SetRows([]);
        else if (!IsRunning)
            ReloadTrophyRoad();
        getLeaderBoardTime = Clock.Now;
        LoaderManager.Instance.Show(loadingRoot);
        request.Start(this, GetLeaderBoard);
    }

    protected abstract void Ask();

    /// <summary>The listed rows of the stored board, the best first.</summary>
    protected abstract IEnumerable<BoardRow> Rows();

    /// <summary>The fixed row, if the player is to have one.</summary>
    protected abstract BoardRow? FixedRow();

    protected abstract IEnumerable<Winner> Winners();

    /// <summary>Only the first answer to a request counts.</summary>
    protected void TakeAnswer(Action store)
    {
        if (recieveLeaderBoard || getLeaderBoardTime == default)
            return;

        HideOverlay();
        request.Stop();
        store();
        leaderBoardData = recieveLeaderBoard = true;
        SetRows(Rows());
        emptyNote.SetActive(leaderBoardItems.Count == 0);
        SetMyLeaderBoardItem(FixedRow());
        podium.Show(Winners());
        SetTimer();
    }

    /// <summary>Lets a board bring its listed own row up to date.</summary>
    protected virtual void RefreshListedOwnRow() { }

    /// <summary>A new season's end and the trophies that are left come with the road, perhaps after the board.</summary>
    protected override void OnFrame()
    {
        if (!recieveLeaderBoard || EndDate <= Clock.Now || EndDate == timer.endTime)
            return;

        SetTimer();
        RefreshMyLeaderBoard();
    }

    protected override void OnDisabled() => HideOverlay();

    private void GetLeaderBoard()
    {
        recieveLeaderBoard = false;
        Ask();
    }

    private void SetRows(IEnumerable<BoardRow> rows)
    {
        leaderBoardItems = content.Refill(rows, row => row.Named($"Place {row.Rank}"));
        ListedOwnRow = leaderBoardItems.Find(row => row.isMe);
        emptyNote.SetActive(false);
        SetMyLeaderBoardItem(null);
        ScrollToTop();
    }

    private void RefreshMyLeaderBoard()
    {
        RefreshListedOwnRow();
        SetMyLeaderBoardItem(FixedRow());
    }

    /// <summary>An end that has passed is not counted down to: its finish would ask again at every answer.</summary>
    private void SetTimer()
    {
        timer.Node.Parent?.SetActive(EndDate > Clock.Now);
        if (EndDate > Clock.Now)
            timer.Show(EndDate, TimerType.Auto, SetFinishTimer);
    }

    private void SetFinishTimer()
    {
        ReloadTrophyRoad();
        GetLeaderBoard();
    }

    private void ReloadTrophyRoad()
    {
        if (IsSeasonal)
            (PageManager.Instance.GetPageByName(TrophyRoadManager.PageName) as TrophyRoadManager)?.ReloadTrophyRoad();
    }

    /// <summary>The overlay is shared, and may cover another tab by now.</summary>
    private void HideOverlay()
    {
        if (Exists && loadingRoot.Children.Count > 0)
            LoaderManager.Existing?.Hide();
    }
}
