using Roriv.Game.Events.Tournaments.Listing;
using Roriv.Game.Lobby;
using Roriv.Game.Shop;
using MatchMake = Roriv.Game.Battle.MatchMake;

namespace Roriv.Game.Events.Tournaments.Detail;

/// <summary>The first tab of a tournament's page: its ranking, the player's hearts, and the way into its battles.</summary>
public sealed partial class TournamentDetailPanelController : Component
{
    private const float OfferDelay = 1;
    private static readonly TimeSpan getTournamentTimeInterval = TimeSpan.FromMinutes(3);

    private readonly RepeatedRequest request = new();
    private readonly PacedCall askAgain;
    private TournamentSlot slot = new();
    private DateTime? getTournamentTime;

    /// <summary>This showing follows a battle, whose points are to fly in.</summary>
    private bool collectState;

    public TournamentDetailPanelController() => askAgain = new PacedCall(AskIfShown);

    /// <summary>A new detail is in the store.</summary>
    public event Action? Refreshed;

    private static SocketIOController Socket => SocketIOController.Instance;

    public void ShowPage(TournamentDetailPanelShowData data)
    {
        if (data.loadTournamentFromTab && Clock.Now <= getTournamentTime + getTournamentTimeInterval)
        {
            SetDetailButton(comeFromBuy: false);
            return;
        }

        (slot, collectState) = (data.slot, data.collectState);
        Forget();
        LoaderManager.Instance.Show(Node);
        AskIfShown();
    }

    public void HidePage()
    {
        request.Stop();
        Checkout.Uncover();
    }

    /// <summary>Empties it, so that the next showing asks.</summary>
    public void Forget()
    {
        getTournamentTime = null;
        leaderboard.ResetLeaderboard();
        root.SetActive(false);
    }

    public void ShowMatchMake()
    {
        AudioManager.Sfx("SFX_StartGame");
        if (!slot.joined || slot.HasEnded)
            return;

        // An invitation can be accepted over this page, and a party's search is never a tournament's.
        if (Party.Exists)
        {
            Utility.Instance.SetWarningDescription("Tournament", "LockTournamentInTeamUpState");
            return;
        }

        if (Party.RefusesSearch())
            return;

        if (slot.attempt < 1)
        {
            OfferHearts();
            return;
        }

        var (page, search) = (Node.GetInParent<Page>()!, MatchMake.Instance);
        Data.Instance.IsCalendarEventMatch = false;
        search.SetTournamentData(slot.tournamentId, slot.mode);
        search.SetState(true, () =>
        {
            AudioManager.Sfx("SFX_Back_Menu");
            search.SetState(false);
            page.ChangePageState(true);
        });
        page.ChangePageState(false);
    }

    public void BuyTournamentChanceButton()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        if (slot.chargingFee is { } fee)
            TournamentFees.Recharge(this, slot, fee, () => SetDetailButton(comeFromBuy: true));
    }

    protected override void OnCreated()
    {
        this.Listen(Socket, socket => ref socket.GetTournamentDetailComplete, GetTournamentDetailComplete);
        this.Listen(Socket, socket => ref socket.GetBattlePassComplete,
            (BattlePass _, QuestModel _) => CallLater(RefreshBattleButton, 0.05f));
    }

    private void AskIfShown()
    {
        var id = slot.tournamentId;
        if (Node.ActiveInTree)
            request.Start(this, () => Socket.GetTournamentDetail(id));
    }

    private void GetTournamentDetailComplete(TournamentDetailModel? model)
    {
        if ((model is not null && model.tournamentDetail.tournamentId != slot.tournamentId) || !request.Stop())
            return;
        if (model is null)
        {
            EventManager.Instance.SendGlobalEvent(TournamentDetailManager.TimerFinished);
            return;
        }

        // Only a refresh has covered the panel; otherwise the overlay may be a payment's.
        if (getTournamentTime is null)
            Checkout.Uncover();
        getTournamentTime = Clock.Now;
        Store(model);
        TournamentsManager.Existing?.GetTournamentsSummeryData();
        Draw(model.tournamentDetail);
        Refreshed?.Invoke();
    }

    private void Store(TournamentDetailModel model)
    {
        TournamentFacts.Store.tournamentDetail = model.tournamentDetail;
        slot = TournamentFacts.Listed(slot.tournamentId) ?? slot;
        (slot.joined, slot.attempt, slot.myRank) = (true, model.attempt, model.myRank);
        (slot.chargingFee, slot.nextRechargeTime) = (model.chargingFee, model.nextRechargeTime);
        slot.top3 = model.tournamentDetail.topRanks.FindAll(ranked => ranked.rank is >= 1 and <= 3);
    }

    private void Draw(TournamentDetail detail)
    {
        root.SetActive(true);
        (modeIcon.Picture, modeName.Phrase) = (slot.ModeLook?.icon, TournamentLook.ModeName(slot));
        RefreshBattleButton();
        SetDetailButton(comeFromBuy: false);
        leaderboard.SetLeaderboardItems(slot, detail.topRanks);

        var seen = SwapSeenPoints();
        if (collectState && seen < slot.myRank.score)
            leaderboard.CollectPoints(seen);
        if (collectState && slot.attempt == 0)
            After(OfferDelay, OfferHearts);
        collectState = false;
    }

    /// <summary>Saves his score on the device, and gives the one that he saw last.</summary>
    private int SwapSeenPoints()
    {
        const string key = nameof(TournamentPointSaveData);
        var saved = SaveManager.Load<TournamentPointSaveData>(key) ?? new();
        var entry = saved.tournamentsSavePoint.Find(entry => entry.tournamentId == slot.tournamentId);
        if (entry is null)
            saved.tournamentsSavePoint.Add(entry = new() { tournamentId = slot.tournamentId, point = slot.myRank.score });
        (var seen, entry.point) = (entry.point, slot.myRank.score);
        SaveManager.Save(key, saved);
        return seen;
    }

    private void OfferHearts()
    {
        if (slot.attempt > 0 || PageManager.Instance.activePopUp is not null)
            return;

        var callBacks = new CallBacks { confirmCallback = BuyTournamentChanceButton };
        var offer = new TournamentBuyHeartData { tournament = slot, callBacks = callBacks };
        PageManager.Instance.ShowPageByName(nameof(SureToBuyTournamentHeartPopUp), data: offer);
    }

    private void RefreshBattleButton()
    {
        if (Data.Instance.SBattlePass.HasData)
            battleButton.SetBattleButtonData();
    }
}
