/*
 * Fetches the tournaments and shows them as a scrolling list of cards. ShowPage or a finished
 * countdown leads to Fetch, which clears the list and starts the request;
 * GetAllTournamentsComplete stores the answer in TournamentFacts.Store, and Init builds the cards
 * from there. The cards report their pictures through FinishInitialTournamentSlot, and when none
 * is left in preparing, PlayAnimation reveals them in turn. The sort button only reorders the
 * cards that are already there.
 */
using Roriv.Game.Events.Tournaments.Claiming;
using Roriv.Game.Lobby;
using Roriv.Game.Shop;
using static Roriv.Game.Events.Tournaments.TournamentLook;

namespace Roriv.Game.Events.Tournaments.Listing;

/// <summary>The list of tournaments. A slot never changes: when a countdown ends, the list is fetched and built anew.</summary>
public sealed class TournamentPanelController : Component
{
    public const string TimerFinished = "TournamentTimerFinishedEvent";

    private const float showSlotDelay = 0.3f;
    private static readonly TimeSpan getTournamentTimeInterval = TimeSpan.FromMinutes(3);

    private readonly RepeatedRequest request = new();
    private readonly PacedCall reload;
    private readonly Node content = Column(gap: 20).Padded(16, 8);
    private readonly Node emptyRoot = Kit.EmptyNote("tournament", "NoTournaments").Hidden();
    /// <summary>
    /// Ids of the cards that still wait for their pictures.
    /// </summary>
    private readonly HashSet<string> preparing = [];
    private List<TournamentBaseSlot> tournamentsSlot = [];
    private ScrollView scroll = null!;
    private bool sortByDate = true;
    /// <summary>
    /// False from Fetch until its first answer. It starts true, so an answer that this list didn't
    /// ask for is dropped, as is a second one.
    /// </summary>
    private bool receiveData = true;

    /// <summary>The card that a reloaded list keeps in view, and its distance from the view's middle.</summary>
    private (string Id, float Distance) place;

    /// <summary>When the slots were made; none while the list is empty.</summary>
    private DateTime? getTournamentTime;

    public TournamentPanelController()
    {
        reload = new PacedCall(ReloadIfShown);
        SortButton = Kit.PlainButton(SortText, OnSortBtnClick, 64).Named("Sort");
    }

    /// <summary>It names the present order. The page places it.</summary>
    public KitButton SortButton { get; }

    private static TournamentsSlot Store => TournamentFacts.Store.tournamentsSlot;

    private Phrase SortText => TournamentText(sortByDate ? "SortByDate" : "SortByTotalScore");

    public void ShowPage(bool loadTournamentFromTab)
    {
        // A list made at 12:00 is kept for a change of tab until 12:03. Without a list the time is
        // null, the comparison is false and the fetch goes ahead.
        if (loadTournamentFromTab && Clock.Now <= getTournamentTime + getTournamentTimeInterval)
            return;

        place = default;
        Fetch();
    }

    public void HidePage()
    {
        request.Stop();
        Checkout.Uncover();
    }

    public void ResetContent()
    {
        getTournamentTime = null;
        preparing.Clear();
        emptyRoot.SetActive(false);
        content.DestroyChildren();
    }

    /// <summary>A slot has its pictures. With the last one they all jump in.</summary>
    public void FinishInitialTournamentSlot(string tournamentId)
    {
        // An id that is no longer awaited, because it has reported or ResetContent cleared it,
        // starts nothing.
        if (!preparing.Remove(tournamentId) || preparing.Count > 0)
            return;
        Uncover();
        PlayAnimation();
    }

    public void OnSortBtnClick()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        sortByDate = !sortByDate;
        SortButton.Label.Phrase = SortText;
        var order = Records(isResorted: true).ConvertAll(record => record.tournamentId);
        tournamentsSlot =
            [.. tournamentsSlot.Where(slot => slot.Exists).OrderBy(slot => order.IndexOf(slot.baseSlot.tournamentId))];
        // Brought forward one by one in the new order, so the last card ends in front and the
        // siblings stand as sorted.
        tournamentsSlot.ForEach(slot => slot.Node.BringToFront());
        scroll.Offset = 0;
        PlayAnimation();
        // A loader that is already up is left to whoever showed it, and isn't taken away after a
        // second.
        if (LoaderManager.Instance.IsShown)
            return;
        LoaderManager.Instance.Show(showImage: false);
        CallLater(Checkout.Uncover, 1);
    }

    protected override Node Build() => Group(scroll = Kit.Scroll(content), emptyRoot);

    protected override void OnCreated()
    {
        this.Listen(SocketIOController.Instance, socket => ref socket.GetAllTournamentsComplete, GetAllTournamentsComplete);
        this.Listen(TimerFinished, () => reload.Request(this));
    }

    /// <summary>A reveal that was cut short by another tab begins again.</summary>
    protected override void OnEnabled()
    {
        // While pictures are missing, the last report starts the reveal, so nothing is done here.
        if (preparing.Count == 0 && tournamentsSlot.Exists(slot => slot is { Exists: true, IsRevealed: false }))
            PlayAnimation();
    }

    /// <summary>
    /// Published records must be matched first, as the second arm would take every history record.
    /// What remains goes to the card that casts its record to TournamentSlot.
    /// </summary>
    private static TournamentBaseSlot SlotFor(BaseTournamentSlot record) => record switch
    {
        TournamentHistorySlot { published: true } => new TournamentRewardSlotController(),
        TournamentHistorySlot => new TournamentLotterySlotController(),
        _ => new TournamentSlotController(),
    };

    private void Fetch()
    {
        ResetContent();
        receiveData = false;
        LoaderManager.Instance.Show(Node);
        request.Start(this, () => SocketIOController.Instance.GetAllTournaments());
    }

    /// <summary>
    /// Notes the card nearest the middle before Fetch destroys them all: of the distances -300, 40
    /// and 500 it keeps 40. If a second reload comes before the first is answered, the time is null
    /// and the earlier place stays.
    /// </summary>
    private void ReloadIfShown()
    {
        if (!Node.ActiveInTree)
            return;

        // A list that is still on its way has no place of its own yet.
        if (getTournamentTime is not null)
            place = tournamentsSlot.Select(PlaceOf).DefaultIfEmpty().MinBy(card => Math.Abs(card.Distance));
        Fetch();
    }

    private (string Id, float Distance) PlaceOf(TournamentBaseSlot slot) =>
        (slot.baseSlot.tournamentId, scroll.Offset - scroll.OffsetOf(slot));

    /// <summary>The overlay is the scene's, and another page may have taken it.</summary>
    private void Uncover()
    {
        if (Node.ActiveInTree)
            Checkout.Uncover();
    }

    private void GetAllTournamentsComplete(List<TournamentSlot> tournaments, List<TournamentHistorySlot> history)
    {
        request.Stop();
        if (receiveData)
            return;

        receiveData = true;
        (Store.tournamentSlots, Store.tournamentHistorySlots, Store.receiveData) = (tournaments, history, true);
        TournamentsManager.Existing?.GetTournamentsSummeryData();
        // The answer is stored even for a hidden list, but no cards are built. The time is still
        // null then, so the next ShowPage fetches again.
        if (Node.ActiveInTree)
            Init();
    }

    private void Init()
    {
        var records = Records(isResorted: false).FindAll(record => record.ModeLook is not null);
        records.RemoveAll(record => record is TournamentHistorySlot { published: true } past && !past.HasPrize);
        getTournamentTime = Clock.Now;
        // All ids are entered before any card starts to load, so the first report can't pass for
        // the last.
        preparing.UnionWith(records.Select(record => record.tournamentId));
        tournamentsSlot = content.Refill(records, SlotFor);
        foreach (var (slot, record) in tournamentsSlot.Zip(records))
            slot.Init(record, this);
        // Puts the held card back at its old distance. With 40 noted and the card now at 500, the
        // offset becomes 540; if the card has gone, the list starts at 0.
        scroll.Offset = tournamentsSlot.Find(slot => slot.baseSlot.tournamentId == place.Id) is { } held
            ? scroll.OffsetOf(held) + place.Distance
            : 0;

        emptyRoot.SetActive(records.Count == 0);
        // With no card there is no report to take the loader away, so it is done here.
        if (records.Count == 0)
            Uncover();
    }

    private void PlayAnimation()
    {
        // They stand last, where few scroll to, and the lobby would call them new for ever.
        foreach (var coming in Store.tournamentSlots.Where(slot => slot.IsComing))
            TournamentSlotController.MarkSeen(TournamentSlotController.SeenComing, coming.tournamentId);
        // The first card starts at once, the third after 0.6 seconds. Destroyed cards are left out
        // before the numbering and leave no gap.
        foreach (var (i, slot) in tournamentsSlot.Where(slot => slot.Exists).Index())
            slot.PlayAnimation(showSlotDelay * i);
    }

    /// <summary>Prizes first, then what has ended, his own, those that he can join, and those to come.</summary>
    private List<BaseTournamentSlot> Records(bool isResorted)
    {
        // Each group is sorted by itself, so no order moves a card out of its group. Published
        // records without unclaimed rewards fall into none; the history tab shows those.
        var (past, listed) = (Store.tournamentHistorySlots, Store.tournamentSlots);
        var running = listed.FindAll(slot => !slot.HasEnded && !slot.IsComing);
        return
        [
            .. Sorted(past.Where(slot => slot is { published: true, hasUnclaimedRewards: true }), slot => slot.endDate.Ticks),
            .. Sorted(past.Where(slot => !slot.published), slot => slot.endDate.Ticks),
            .. Sorted(listed.Where(slot => slot.HasEnded), slot => slot.endDate.Ticks),
            .. Sorted(running.Where(slot => slot.joined), slot => slot.startDate.Ticks),
            .. Sorted(running.Where(slot => !slot.joined), slot => slot.startDate.Ticks),
            .. Sorted(listed.Where(slot => slot.IsComing), slot => isResorted ? slot.startDate.Ticks : -slot.startDate.Ticks),
        ];

        // The order is descending, so a negated date comes out ascending: a fresh list sorted by
        // date puts the soonest coming tournament first, the sort button the latest.
        IEnumerable<T> Sorted<T>(IEnumerable<T> group, Func<T, long> date) where T : BaseTournamentSlot =>
            group.OrderByDescending(slot => sortByDate ? date(slot) : slot.totalScores);
    }
}
